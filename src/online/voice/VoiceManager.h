#pragma once

#include "net/services/voice/kelvari/VoicePlayerState.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Enumeration.h"

#include <map>

// Who the present talk is for: there is one at a time.
NAMED_ENUM(VoiceType, int, game, clan, visitor, JustTalk)

// What the talks at a table, among its spectators and in a clan have in common.
class VoiceManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<VoiceManager> instance;
    using SceneObject::SceneObject;

    VoiceType voiceType = VoiceType::game;
    bool isVoiceBan = false; // he may neither speak nor listen

    // Whom the player doesn't want to hear, until the game ends.
    using Mutes = std::map<QString, bool>;
    static Mutes MuteMembers();
    static void SetMuteMembers(const Mutes &mutes);
    // Makes a member of the channel silent, or heard again, and tells which. Not when he isn't there.
    static bool SwitchMute(const QString &playerId);
    static bool KeepMute(const VoicePlayer &player); // he has come back; tells whether he stays silent

    void SetVoiceBan(bool isBanned); // also in the midst of a talk

    // Asks the player for his microphone, unless he has said yes or has none. The second goes on with a yes
    // alone.
    static void AskForMicrophone(const std::function<void(bool allowed)> &answered);
    static void CheckVoicePermission(const std::function<void()> &onDone);
    static bool HasVip(); // who may speak, and not only listen

    // While the microphone is open, nothing but the others can be heard.
    static void OpenMicrophone(bool open);

    static void ConfigVoiceSettings();

protected:
    void Created() override { instance = this; }
    void Started() override;
    void Destroyed() override;
};
