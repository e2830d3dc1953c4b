#include "BasePlayer.h"

#include "AvatarUtil.h"
#include "core/store/PlayerData.h"
#include "core/text/Fa.h"
#include "hokm/rooms/RoomOnlinePlayer.h"
#include "look/Caption.h"
#include "platform/GameTime.h"
#include "platform/services/Clipboard.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/ClientData.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/SeenPlayers.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

#include <QScopeGuard>

#include <algorithm>

using namespace Qt::StringLiterals;

int PlayerLook::BorderOf(bool isKing, int legendary)
{
    return isKing ? -1 : legendary >= 0 ? -2 - std::min(legendary, 99) : 0;
}

int PlayerLook::KnownBorder(int legendary)
{
    return Sprite::Exists(u"borders/legendary%1"_s.arg(legendary)) ? legendary : 0;
}

PlayerLook PlayerLook::Of(const RoomOnlinePlayer &player)
{
    return { .playerId = player.PlayerId,
             .name = player.Name,
             .avatar = AvatarUtil::GetAvatarSpriteById(player.Avatar),
             .normalBorder = ExpManager::LevelAt(std::max(player.Border, 1)).border,
             .border = player.Border,
             .verification = int(player.VerificationType),
             .level = player.Level,
             .isBot = player.PlayerType == OnlinePlayerType::Bot,
             .booster = player.TournamentBoosterMultiplier };
}

PlayerLook PlayerLook::Of(const client_data &player)
{
    bool isLegendary = false;
    const int legendary = player.border.toInt(&isLegendary);
    return { .playerId = player.id,
             .name = player.name,
             .avatar = AvatarUtil::GetAvatarSpriteById(player.avatarIndex),
             .normalBorder = ExpManager::LevelAt(std::max(player.level, 1)).border,
             .border = BorderOf(OwnPlayer::ChekKing(player.id), isLegendary ? legendary : -1),
             .verification = int(player.VerificationType),
             .level = player.level,
             .vip = player.isVipPlus > 0,
             .vipm = player.isVipNormal > 0 };
}

void BasePlayer::PlayerSetup(const PlayerLook &look, const Options &options)
{
    SeenPlayers::Remember(look);
    playerId = look.playerId;
    id.Do([&](Label &label) { label.SetText(look.playerId); });
    nickName.Do([&](Label &label) { label.SetText(Fa::faConvert(look.name)); });
    avatarImage->SetSprite(look.avatar);
    ShowBot(look.isBot);
    SetBorder(look, options.legendaryBorder);
    SetVerifyImage(look.verification);
    SetVip(look.vip, look.vipm);
    SetTournamentBooster(look.booster);
    SetLevel(look.level, options.level);
    DisableParticles(options.particles);
    creatorIcon.SetActive(options.creator);
}

void BasePlayer::SetBorder(const PlayerLook &look, bool canShowLegendary)
{
    isKing = look.border == -1;
    const bool legendary = look.border < -1 && canShowLegendary;
    borderImage.Do([&](Picture &picture) {
        if (look.normalBorder)
            picture.SetSprite(look.normalBorder);
    });
    const QString name = look.normalBorder.Name();
    SetBorderColor(look.border < 0              ? 0
                   : name.contains(u"violet"_s) ? 750
                   : name.contains(u"gold"_s)   ? 350
                   : name.contains(u"silver"_s) ? 150
                                                : 0);
    SetLegendaryBorder(legendary ? PlayerLook::KnownBorder(-(look.border + 2)) : -1, legendary, true);
    kingBorder.SetActive(isKing);
    if (isKing)
        borderImage.SetActive(false);
}

// A legendary border replaces that of the level.
void BasePlayer::SetLegendaryBorder(int borderIndex, bool canShow, bool canEnableParticle)
{
    const QString own = u"borders/legendary%1"_s.arg(borderIndex);
    const bool shows = canShow && borderIndex >= 0 && Sprite::Exists(own);
    legendaryBorderIndex = shows ? borderIndex : -1;
    borderImage.SetActive(true);
    if (shows)
        borderImage.Do([&](Picture &picture) { picture.SetSource(own); });
    DisableParticles(canEnableParticle);
}

void BasePlayer::SetBorderShopInfo(const Sprite &avatar, int verification, int borderIndex, bool canEnable)
{
    SetLegendaryBorder(borderIndex, true, canEnable);
    SetVerifyImage(verification);
    avatarImage->SetSprite(avatar);
}

void BasePlayer::SetVerifyImage(int type)
{
    static const char *const badges[] = { "", "badges/blue", "badges/gold", "badges/green" };
    const bool shows = type >= 1 && type <= 3;
    verifyClient.SetActive(shows);
    if (shows)
        verifyClientImage.Do([&](Picture &picture) { picture.SetSource(QLatin1StringView(badges[type])); });
}

void BasePlayer::SetVip(bool vip, bool vipm)
{
    vipObj.SetActive(vip || vipm);
    vipImage.Do([&](Picture &picture) { picture.SetSource(vip ? u"badges/vip_plus"_s : u"badges/vip"_s); });
}

void BasePlayer::SetTournamentBooster(float multiplier)
{
    tournamentBoosterMultiplierText.Do(
        [&](Label &label) { label.SetText(QString::number(multiplier) + u'x'); });
    tournamentBoosterObj.SetActive(multiplier > 0 && OwnPlayer::TournamentRuns());
}

void BasePlayer::SetLevel(int level, bool canShowLevel)
{
    currentLevelText.Do([&](Label &label) { label.SetText(QString::number(level)); });
    currentLevelObj.SetActive(canShowLevel);
}

// Only legendary, violet, gold and silver borders have particles.
void BasePlayer::DisableParticles(bool canEnable)
{
    for (const auto &effect : particles)
        effect->SetActive(canEnable && (legendaryBorderIndex >= 0 || borderColour > 0));
}

void BasePlayer::ShowTurn(bool turn)
{
    myTurnImage.Do([&](Picture &ring) {
        ring.fill = 1;
        ring.SetActive(turn);
    });
    StopTask(clock);
    ShowKickButton(false);
}

void BasePlayer::UIWaitFunction(float seconds)
{
    ShowTurn(true);
    StartTask(clock, RunClock(seconds));
}

// Sounds an alarm when the player's own time is nearly over.
Task BasePlayer::RunClock(float seconds)
{
    const bool isOwn = playerId == PlayerData::OwnId();
    const auto silence = qScopeGuard([isOwn] {
        if (isOwn && AudioManager::instance)
            AudioManager::instance->StopAlarm();
    });
    for (float left = seconds; left > 0; left -= GameTime::FrameSeconds()) {
        if (isOwn && left < 2)
            AudioManager::instance->PlayTimerAlarm();
        myTurnImage.Do([&](Picture &ring) { ring.fill = left / seconds; });
        co_await NextFrame();
    }
}

void BasePlayer::ShowReaction(const Sprite &picture)
{
    reactionImage.Do([&](Picture &image) { image.SetSprite(picture); });
    PlayReaction();
}

void BasePlayer::ShowReaction(const Words &words)
{
    reactionImage.Do([](Picture &image) { image.SetSprite({}); });
    reactionWords.Do([&](Caption &label) { label.SetWords(words); });
    PlayReaction();
}

// So that a reaction of one game isn't seen in the next.
void BasePlayer::Disabled()
{
    reaction.SetActive(false);
}

void BasePlayer::PlayReaction()
{
    if (!ActiveInScene())
        return;
    reaction.Do([](Clips &bubble) {
        bubble.SetActive(true);
        bubble.PlayFromStart();
    });
}

void BasePlayer::ShowBot(bool state)
{
    isBot = state;
    isBotObj.SetActive(state);
}

void BasePlayer::ShowLowConnectionUI(bool show)
{
    playerDC.SetActive(show);
    StopTask(hiding); // otherwise it hides the new warning too early
    if (show)
        StartTask(hiding, HideLowConnection());
}

Task BasePlayer::HideLowConnection()
{
    co_await Seconds(3);
    playerDC.SetActive(false);
}

void BasePlayer::InitLights(int lightCount)
{
    for (int i = 0; i < int(lights.size()); ++i)
        lights[i]->SetActive(i < lightCount);
}

void BasePlayer::SetLights(int lightCount)
{
    int burning = int(std::ranges::count_if(lights, [](const auto &light) { return light->ActiveSelf(); }));
    for (auto light = lights.rbegin(); light != lights.rend() && burning > lightCount; ++light) {
        if (!(*light)->ActiveSelf())
            continue;
        (*light)->SetActive(false);
        AudioManager::instance->PlayAudioEffect(AudioManager::losingLightClip);
        --burning;
    }
}

void BasePlayer::ResetPlayer()
{
    playerIndex = -1;
    playerId.clear();
    for (const auto &mark : { playerDC, syncingBanner, verifyClient, isBotObj })
        mark.SetActive(false);
    ShowTurn(false);
}

void BasePlayer::CopyID()
{
    if (playerId.isEmpty())
        return;
    Clipboard::SetText(playerId);
    Panels::instance->ShowNotice({ u"ID copied"_s, u"شناسه کپی شد"_s });
}

void BasePlayer::OnClickAvatar(bool goToAvatarSection)
{
    OpensProfile(playerId, goToAvatarSection);
}

void BasePlayer::OnClickDontPlay()
{
    ShowKickButton(false);
    ReportsSlow(playerId);
}

#include "moc_BasePlayer.cpp"
