#pragma once

#include "net/services/voice/kelvari/VoicePlayerState.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Enumeration.h"

#include <map>

// Who the current voice chat is for. There is only one at a time.
NAMED_ENUM(VoiceType, int, game, clan, visitor, JustTalk)

// Shared by the voice chats of players, spectators and clans.
class VoiceManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<VoiceManager> instance;
    using SceneObject::SceneObject;

    VoiceType voiceType = VoiceType::game;
    bool isVoiceBan = false; // he can neither speak nor listen

    // Players whom the player has muted. Cleared at startup.
    using Mutes = std::map<QString, bool>;
    static Mutes MuteMembers();
    static void SetMuteMembers(const Mutes &mutes);
    // Mutes or unmutes a member of the channel. Returns whether he is muted now, false if he isn't there.
    static bool SwitchMute(const QString &playerId);
    // Mutes a returning player again if he was muted before. Returns whether he is.
    static bool KeepMute(const VoicePlayer &player);

    void SetVoiceBan(bool isBanned); // also ends the current voice chat

    // Requests access to the microphone, if there is one. The second function only calls back if access is
    // granted.
    static void AskForMicrophone(const std::function<void(bool allowed)> &answered);
    static void CheckVoicePermission(const std::function<void()> &onDone);
    static bool HasVip(); // others can only listen

    // While the microphone is on, music and sound effects are silent.
    static void OpenMicrophone(bool open);

    static void ConfigVoiceSettings();

protected:
    void Created() override { instance = this; }
    void Started() override;
    void Destroyed() override;
};
