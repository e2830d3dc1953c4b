#include "VisitorVoiceMemberUIHelper.h"

#include "VisitorVoiceProfileOptionHelper.h"
#include "core/store/PlayerData.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/voice/VisitorVoiceManager.h"
#include "online/voice/VoiceManager.h"
#include "platform/ValueOr.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void VisitorVoiceMemberUIHelper::Created()
{
    On(VisitorVoiceManager::Instance, &VisitorVoiceManager::MembersChanged, [this] { Init(playerId); });
}

// Resets everything, because the cell may have shown another player before.
void VisitorVoiceMemberUIHelper::Init(const QString &player)
{
    playerId = player;
    isMe = player == PlayerData::OwnId();
    SetOtherVoiceUI(isMe || VexaNetworkVoice::Subscriber(player),
                    ValueOr(VoiceManager::MuteMembers(), player));
}

void VisitorVoiceMemberUIHelper::SetPlayerSpeaking(bool isSpeaking)
{
    speakerOn = true;
    speaking = isSpeaking;
}

void VisitorVoiceMemberUIHelper::SetOtherVoiceUI(bool isSpeakerOn, bool mute)
{
    speakerOn = isSpeakerOn;
    muted = mute;
    speaking = false;
}

void VisitorVoiceMemberUIHelper::MuteOtherPlayer()
{
    if (isMe)
        return;
    VoiceManager::SwitchMute(playerId);
    Init(playerId);
}

void VisitorVoiceMemberUIHelper::OnClickAvatarInVisitorVoicePanel()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    if (playerId.value().isEmpty())
        Panels::instance->OpenErrorPanel({ u"There is nothing to show"_s, u"چیزی برای دیدن نیست"_s });
    else if (!isMe)
        VisitorVoiceProfileOptionHelper::Instance->SetPanel(this);
}

void VisitorVoiceMemberUIHelper::OnClickVoiceReport()
{
    OnlineHokmHelper::Instance->ReportUserVoice(playerId, u"Visitor"_s);
}

#include "moc_VisitorVoiceMemberUIHelper.cpp"
