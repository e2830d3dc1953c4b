#pragma once

#include "core/util/DebugUtil.h"
#include "net/services/voice/VexaNetworkVoiceSceneBehaviourCallbacks.h"
#include "online/voice/VoiceManager.h"

class ClanVoiceMember;
class Later;

// The room where the members of a clan talk. Those who lead it decide who may speak.
class ClanVoice : public VexaNetworkVoicePlexo::VexaNetworkVoiceSceneBehaviourCallbacks {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, voicePanel)
    SCENE_REF(SceneObject, membersGrid)
    SCENE_TEMPLATE(memberRow)
    SCENE_VALUE(bool, voiceBtnParent, false) // the link stands
    SCENE_VALUE(bool, voiceBtn, true)        // he may speak
    SCENE_VALUE(bool, onVoice, false)        // his microphone is open

public:
    static inline Ref<ClanVoice> instance;

    std::vector<Ref<ClanVoiceMember>> voiceMembers;
    bool isConnectedBefore = false;

    Q_INVOKABLE void ConnectToVoice();
    Q_INVOKABLE void LeaveVoice();
    Q_INVOKABLE void PushToTalk();
    void MutePlayer(const QString &id);
    void PermissionPlayer(const QString &id);
    void SetMaySpeak(bool may);
    void ShowRoles(); // which may have changed

protected:
    void Created() override;
    void Update(float) override;

    void OnConnected() override;
    void OnConnectFail(int errorCode, const QString &message) override;
    void OnDisconnected() override;
    void OnLocalVoiceClientStateChanged(VNRPlexoConnection::PlayerState playerState) override;
    void OnSubscribeReceived(const QString &subscribedChannel) override;
    void OnUnsubscribeReceived(const QString &unSubscribedChannel) override;
    void OnPlayerUnsubscribeReceived(const QString &playerId) override;
    void OnSetOrUpdateProperties(const Properties &changed) override;
    void OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &playerState) override;
    void OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &) override;
    void OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &) override;

private:
    template <class Job>
    void Handle(const char *callback, const Job &job)
    {
        try {
            if (VoiceManager::instance->voiceType == VoiceType::clan)
                job();
        } catch (const std::exception &failure) {
            DebugUtil::LogError("Clan Voice", callback, QString::fromUtf8(failure.what()));
        }
    }

    void ConnectToVoiceAfterPermissionCheck();
    void Subscribe();
    Task GiveUp();
    void StopWaiting();
    void Enter();
    void AddMember(const QString &id);
    void Apply(const Properties &properties);
    void SetSpeaking(const QString &id, bool speaks);
    void Clear();
    void OpenMicrophone(bool open);
    Ref<ClanVoiceMember> Find(const QString &id) const; // null when he has no row

    TaskHandle giveUp;
};
