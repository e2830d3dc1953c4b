#pragma once

#include "core/util/DebugUtil.h"
#include "net/services/voice/VexaNetworkVoiceSceneBehaviourCallbacks.h"
#include "online/voice/VoiceManager.h"

class ClanVoiceMember;
class LazyScreen;

// The voice chat of a clan. Its creator and admins decide who may speak.
class ClanVoice : public VexaNetworkVoicePlexo::VexaNetworkVoiceSceneBehaviourCallbacks {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, voicePanel)
    SCENE_REF(SceneObject, membersGrid)
    SCENE_TEMPLATE(memberRow)
    SCENE_VALUE(bool, voiceBtnParent, false) // connected
    SCENE_VALUE(bool, voiceBtn, true)        // the player may speak
    SCENE_VALUE(bool, onVoice, false)        // the player's microphone is on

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
    void ShowRoles(); // called when they may have changed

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
    Ref<ClanVoiceMember> Find(const QString &id) const; // null if the member isn't in the room

    TaskHandle giveUp;
};
