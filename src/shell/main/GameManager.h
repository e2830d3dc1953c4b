#pragma once

#include "player/OwnPlayer.h"

class StartStep;

// The centre of the main scene: the player, and what needs several features.
// The implementation is split by topic: GameManager, GameManagerLaunch, GameManagerMenu.
class GameManager : public OwnPlayer {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<GameManager> instance;
    using OwnPlayer::OwnPlayer;

    static bool CanPredict(); // whether the store of this build allows it

    // --- maps and menu
    void GameInit();
    void MapActive(); // called when the page of cities is opened
    void StartNewGAme(int value);
    void StartVipNewGame(int value);
    void SetGameMode();
    void GotoOnlineMode(bool isPlayWithFriend, Action onDone);
    void DisableLucky();
    void CheckForLucky();
    void SetGameWinCondition(int value);
    Q_INVOKABLE void KickPlayerOut();
    Q_INVOKABLE void TransferAccount();
    void CopyRoomId();
    Q_INVOKABLE void ExitApp();
    void SetStringFlag(const QString &value); // what the next link belongs to: "Insta" or "Telegram"
    void OpenUrl(const QString &url);
    void OpenInstagramUrl();
    void OpenContactUs();

protected:
    void Created() override;
    void Started() override;

private:
    Task CheckPhoneNumberRegistration();
    void CheckRules();
    void ShowReferralGiftPanel();
    void ClaimInstallGift();
    void CheckGiftCodeIntent();

    bool insta = false; // set by SetStringFlag
    bool telegram = false;

    static const std::vector<StartStep> startSteps;
};
