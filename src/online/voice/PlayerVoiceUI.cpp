#include "PlayerVoiceUI.h"

#include "GameVoice.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

void PlayerVoiceUI::Created()
{
    if (seat > 0 || microphone)
        GameVoice::Instance->seats.at(seat) = this;
    ResetVoiceUI();
}

bool PlayerVoiceUI::CanTalk()
{
    return VexaNetworkVoice::IsSubscribed() && VexaNetworkVoice::IsAvailable();
}

void PlayerVoiceUI::EnableDisableLocalVoice(bool forceMute)
{
    if (!forceMute && !VoiceManager::HasVip())
        return Panels::instance->ShowNotice(
            { u"You need VIP for this"_s, u"برای این کار اشتراک VIP لازم داری"_s });
    if (!CanTalk())
        return;
    microphoneOn = !forceMute && VexaNetworkVoice::IsMuted();
    VoiceManager::OpenMicrophone(microphoneOn);
}

void PlayerVoiceUI::MuteOtherPlayer()
{
    if (CanTalk())
        muted = VoiceManager::SwitchMute(GameVoice::PlayerAt(seat));
}

void PlayerVoiceUI::OnclickVoiceReport()
{
    const QString player = GameVoice::PlayerAt(seat);
    if (!CanTalk() || !VexaNetworkVoice::Subscriber(player))
        return;
    const QString reason = u"InGameVoice Map : %1 _ RoomID : %2"_s.arg(OnlineEntry::Current().map->id,
                                                                       OnlineHokmHelper::RoomId());
    OnlineHokmHelper::Instance->ReportUserVoice(player, reason);
}

void PlayerVoiceUI::SetPlayerSpeaking(bool now)
{
    voiceObj.SetActive(true);
    speaks = now;
}

void PlayerVoiceUI::SetLocalVoiceUI(bool on)
{
    microphone.SetActive(on);
    microphoneOn = on && !VexaNetworkVoice::IsMuted();
}

void PlayerVoiceUI::SetOtherVoiceUI(bool on, bool mute)
{
    voiceObj.SetActive(on);
    muted = mute;
    speaks = false;
}

void PlayerVoiceUI::ResetVoiceUI()
{
    microphone.SetActive(false);
    voiceObj.SetActive(false);
    microphoneOn = false;
    muted = false;
    speaks = false;
    canReport = false;
}

#include "moc_PlayerVoiceUI.cpp"
