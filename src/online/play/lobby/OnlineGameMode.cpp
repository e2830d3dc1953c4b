#include "OnlineGameMode.h"

#include "look/Countdown.h"
#include "platform/Unbuilt.h"
#include "platform/ui/Button.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/achievements/UIAchievement.h"

void OnlineGameMode::OnlineInit(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    UNBUILT("OnlineGameMode::OnlineInit");
}

void OnlineGameMode::TournamentInit(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    UNBUILT("OnlineGameMode::TournamentInit");
}

void OnlineGameMode::SetDisableCoverReason(DisableReasonType reason, bool canDisable)
{
    UNBUILT("OnlineGameMode::SetDisableCoverReason");
}

void OnlineGameMode::ToggleTournamentIcon(bool state)
{
    UNBUILT("OnlineGameMode::ToggleTournamentIcon");
}

void OnlineGameMode::ToggleTournamentMapActivate(bool state)
{
    UNBUILT("OnlineGameMode::ToggleTournamentMapActivate");
}

void OnlineGameMode::ShowOnlinePlayers(int players)
{
    UNBUILT("OnlineGameMode::ShowOnlinePlayers");
}

void OnlineGameMode::ShowWhetherAffordable()
{
    UNBUILT("OnlineGameMode::ShowWhetherAffordable");
}

void OnlineGameMode::ShowLevelGate()
{
    UNBUILT("OnlineGameMode::ShowLevelGate");
}

void OnlineGameMode::PlayVipAnimation()
{
    UNBUILT("OnlineGameMode::PlayVipAnimation");
}

void OnlineGameMode::OnClickStartMap()
{
    UNBUILT("OnlineGameMode::OnClickStartMap");
}

void OnlineGameMode::NewStartMap()
{
    UNBUILT("OnlineGameMode::NewStartMap");
}

void OnlineGameMode::StartGame()
{
    UNBUILT("OnlineGameMode::StartGame");
}

void OnlineGameMode::CoolDown(int time)
{
    UNBUILT("OnlineGameMode::CoolDown");
}

#include "moc_OnlineGameMode.cpp"
