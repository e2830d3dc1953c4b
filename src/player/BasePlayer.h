#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

class Clips;
class Label;
class Picture;
class Caption;
struct RoomOnlinePlayer;
struct client_data;
struct Words;

// How a player looks, taken from any of the records that describe players.
struct PlayerLook {
    QString playerId;
    QString name; // in reading order
    Sprite avatar;
    Sprite normalBorder;  // of his level
    int border = 0;       // -1: the king's; -2 and below: legendary, the first being -2
    int verification = 0; // 1 blue, 2 gold, 3 green
    int level = 0;
    bool isBot = false;
    bool vip = false;  // VIP+
    bool vipm = false; // VIP
    float booster = 0; // multiplies what he wins in tournaments

    // `legendary` is sent by another player's game: -1 means none, but any number may come.
    static int BorderOf(bool isKing, int legendary);
    static int KnownBorder(int legendary); // replaces unknown ones by the first
    static PlayerLook Of(const RoomOnlinePlayer &player);
    static PlayerLook Of(const client_data &player);
};

// Shows a player at the table, in lists and in the menu. Each screen sets only the parts that it needs.
class BasePlayer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, avatarImage)
    SCENE_OPTIONAL(Label, nickName)
    SCENE_OPTIONAL(Label, id)
    SCENE_OPTIONAL(Picture, borderImage)
    SCENE_OPTIONAL(SceneObject, kingBorder)
    SCENE_OPTIONAL(Picture, myTurnImage) // a ring that shows the time left
    SCENE_OPTIONAL(SceneObject, syncingBanner)
    SCENE_OPTIONAL(SceneObject, playerDC)
    SCENE_OPTIONAL(SceneObject, playerKick)
    SCENE_LIST(SceneObject, particles)
    SCENE_OPTIONAL(SceneObject, verifyClient)
    SCENE_OPTIONAL(Picture, verifyClientImage)
    SCENE_OPTIONAL(SceneObject, isBotObj)
    SCENE_OPTIONAL(Clips, reaction) // a picture or a few words
    SCENE_OPTIONAL(Picture, reactionImage)
    SCENE_OPTIONAL(Caption, reactionWords)
    SCENE_OPTIONAL(SceneObject, creatorIcon)
    SCENE_OPTIONAL(SceneObject, vipObj)
    SCENE_OPTIONAL(Picture, vipImage)
    SCENE_OPTIONAL(SceneObject, currentLevelObj)
    SCENE_OPTIONAL(Label, currentLevelText)
    SCENE_OPTIONAL(SceneObject, tournamentBoosterObj)
    SCENE_OPTIONAL(Label, tournamentBoosterMultiplierText)
    SCENE_LIST(SceneObject, lights)

public:
    using SceneObject::SceneObject;

    int playerIndex = -1;
    QString playerId;
    bool isBot = false;
    bool isKing = false;
    int legendaryBorderIndex = -1;
    int borderColour = 0; // 750 violet, 350 gold, 150 silver, 0 none

    struct Options {
        bool particles = true;
        bool legendaryBorder = true;
        bool level = false;
        bool creator = false;
    };
    void PlayerSetup(const PlayerLook &look, const Options &options);
    void PlayerSetup(const PlayerLook &look) { PlayerSetup(look, Options()); }

    void SetBorder(const PlayerLook &look, bool canShowLegendary);
    void SetLegendaryBorder(int borderIndex, bool canShow, bool canEnableParticle);
    // Previews a legendary border in the shop.
    void SetBorderShopInfo(const Sprite &avatar, int verification, int borderIndex, bool canEnable);
    void SetVerifyImage(int type);
    void SetVip(bool vip, bool vipm);
    void SetTournamentBooster(float multiplier);
    void SetLevel(int level, bool canShowLevel);
    void SetBorderColor(int type) { borderColour = type; }
    void DisableParticles(bool canEnable);
    void ShowTurn(bool turn);
    void UIWaitFunction(float seconds); // starts his turn; the ring runs out
    // Lets players at the same table report that he is slow.
    void ShowKickButton(bool show) { playerKick.SetActive(show); }
    void ShowReaction(const Sprite &picture);
    void ShowReaction(const Words &words);
    void ShowBot(bool state);
    void ShowOtherPlayerSyncingUI(bool show) { syncingBanner.SetActive(show); }
    void ShowLowConnectionUI(bool show);
    void InitLights(int lightCount);
    void SetLights(int lightCount);
    void ResetPlayer();
    void CopyID();

    // --- taps, handled by features above this one
    static inline std::function<void(const QString &playerId, bool goToAvatarSection)> OpensProfile;
    static inline std::function<void(const QString &playerId)> ReportsSlow;
    Q_INVOKABLE void OnClickAvatar(bool goToAvatarSection = false); // opens his profile
    Q_INVOKABLE void OnClickDontPlay();                             // reports that he is too slow

protected:
    void Disabled() override;

private:
    void PlayReaction();
    Task HideLowConnection();
    Task RunClock(float seconds);

    TaskHandle hiding;
    TaskHandle clock;
};
