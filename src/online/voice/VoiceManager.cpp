#include "VoiceManager.h"

#include "GameVoice.h"
#include "VisitorVoiceManager.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredRecord.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "online/ClanPlay.h"
#include "platform/ValueOr.h"
#include "platform/services/Microphone.h"
#include "shop/VipManager.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

const QString MutesKey = u"player_Id"_s;

}

void VoiceManager::Started()
{
    SetMuteMembers({});
}

void VoiceManager::Destroyed()
{
    VexaNetworkVoice::Disconnect();
}

VoiceManager::Mutes VoiceManager::MuteMembers()
{
    return StoredRecord<Mutes>(MutesKey);
}

void VoiceManager::SetMuteMembers(const Mutes &mutes)
{
    PlayerData::Save(MutesKey, ToJson(mutes));
}

bool VoiceManager::SwitchMute(const QString &playerId)
{
    const auto member = VexaNetworkVoice::Subscriber(playerId);
    if (!member)
        return false;
    member->IsLocallyMuted = !member->IsLocallyMuted;
    auto mutes = MuteMembers();
    mutes[playerId] = member->IsLocallyMuted;
    SetMuteMembers(mutes);
    return member->IsLocallyMuted;
}

bool VoiceManager::KeepMute(const VoicePlayer &player)
{
    return player->IsLocallyMuted = ValueOr(MuteMembers(), player->Name);
}

void VoiceManager::SetVoiceBan(bool isBanned)
{
    isVoiceBan = isBanned;
    if (!isBanned || !VexaNetworkVoice::Connection)
        return;
    switch (voiceType) {
    case VoiceType::game:
        return GameVoice::Instance->Disconnect();
    case VoiceType::visitor:
        return VisitorVoiceManager::Instance->Dispose();
    case VoiceType::clan:
        return ClanPlay::LeaveVoice();
    default:
        VexaNetworkVoice::Disconnect();
    }
}

void VoiceManager::AskForMicrophone(const std::function<void(bool allowed)> &answered)
{
    if (Microphone::Exists())
        Microphone::AskToAllow(answered);
    else
        answered(true); // he can still listen
}

void VoiceManager::CheckVoicePermission(const std::function<void()> &onDone)
{
    AskForMicrophone([onDone](bool allowed) {
        if (allowed && onDone)
            onDone();
    });
}

bool VoiceManager::HasVip()
{
    return VipManager::VIP() || VipManager::VIPm();
}

void VoiceManager::OpenMicrophone(bool open)
{
    VexaNetworkVoice::SetIsMuted(!open);
    if (AudioManager::instance)
        AudioManager::instance->SetMixerForLocalVoice(!open);
}

void VoiceManager::ConfigVoiceSettings()
{
    VexaNetworkVoice::VoiceSettings() = { .ForwardErrorCorrection = true,
                                          .Quality = AudioQuality::Low,
                                          .FrameSize = FrameSize::Large,
                                          .NoiseSuppression = NoiseSuppressionLevels::Moderate,
                                          .VadSensitivity = VadSensitivityLevels::Low,
                                          .EchoSuppression = EchoSuppressionLevels::High };
    VexaNetworkVoice::SetRemoteVoiceVolume(1);
    VexaNetworkVoice::SetActivationMode(CommActivationMode::Open);
}

#include "moc_VoiceManager.cpp"
