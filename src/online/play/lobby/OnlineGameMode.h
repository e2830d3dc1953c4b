#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "stage/kit/Carousels.h"

class Button;
class Clips;
class Countdown;
class Picture;
class UIAchievement;
struct OnlineGameModeInfo;

// Why a card of the lobby is disabled.
enum class DisableReasonType {
    None,
    LowConnection,
    UpdateGame,
    NoSeason,
    NoClan,
    NoClanInfo,
    CantPlay,
    AnotherSeason
};
Words WordsFor(DisableReasonType reason);

// The card of an online map: what a seat costs, what a win brings, who plays there, and the button to join.
class OnlineGameMode : public MapCard {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, mapImage)
    SCENE_REF(Button, enter)
    SCENE_OPTIONAL(Clips, vip) // its badge; plays "open" or "error"
    SCENE_OPTIONAL(Picture, vipImage)
    SCENE_OPTIONAL(UIAchievement, uIAchievement)
    SCENE_OPTIONAL(Countdown, timerLbl)
    SCENE_OPTIONAL(Countdown, tournamentMapTimerText)
    SCENE_OPTIONAL(Picture, tournamentMapIconImg) // the main prize
    // Texts of the card. Empty ones aren't shown.
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QString, pay, "")
    SCENE_VALUE(QString, reward, "")
    SCENE_VALUE(QString, xp, "")
    SCENE_VALUE(QString, cup, "")
    SCENE_VALUE(QString, winCondition, "")
    SCENE_VALUE(QString, onlinePlayers, "")
    SCENE_VALUE(QString, tournamentBadge, "") // tournament points for a win
    SCENE_VALUE(QString, particle, "")        // over the card
    SCENE_VALUE(int, seats, 4)
    SCENE_VALUE(int, lvlNeed, 0) // if the player's level is lower
    SCENE_VALUE(bool, isFree, false)
    SCENE_VALUE(bool, coinFee, true)
    SCENE_VALUE(bool, affordable, true)
    SCENE_VALUE(bool, haveVoice, false)
    SCENE_VALUE(bool, haveSarasNaras, false)
    SCENE_VALUE(bool, coolsDown, false) // after a game that was left
    SCENE_VALUE(QString, coverEn, "")   // why it is closed
    SCENE_VALUE(QString, coverFa, "")

public:
    using MapCard::MapCard;

    std::shared_ptr<OnlineGameModeInfo> info;
    QString id;
    int index = 0;
    bool isTournamentMap = false;

    void OnlineInit(const std::shared_ptr<OnlineGameModeInfo> &map);
    void TournamentInit(const std::shared_ptr<OnlineGameModeInfo> &map);
    // Shows a cover, or removes it if canDisable is true.
    void SetDisableCoverReason(DisableReasonType reason, bool canDisable);
    bool IsCovered() const { return !coverEn.value().isEmpty(); }
    void ToggleTournamentIcon(bool state);
    void ToggleTournamentMapActivate(bool state);
    void SetPlayersCountText(int playerCount) { seats = playerCount; }
    void ShowOnlinePlayers(int players);
    void ShowWhetherAffordable();
    void ShowLevelGate();
    void PlayVipAnimation();
    bool MayEnterNow() const override;
    void OnClickStartMap();
    void NewStartMap();
    void StartGame();
    void CoolDown(int time); // seconds; -1 for the lobby's default

private:
    void Show(const std::shared_ptr<OnlineGameModeInfo> &map);
    void ShowStakes(int rewardPercent);
    void ShowCover();
    bool HasVipBadge() const;
    void Introduce();
    void AskWhetherReady();
    void Refuse(const Words &why);
    Words WhyNot() const;    // empty if the player may join
    bool IsOutdated() const; // this version is too old for the map
    Words WhyNoDuel() const;
    void StartWar();
    void Enter();
    Task EndCoolDown(float seconds);

    DisableReasonType connectionReason = DisableReasonType::None;
    DisableReasonType clanReason = DisableReasonType::None;
    bool hasAchievement = false;
    TaskHandle coolingDown;
};
