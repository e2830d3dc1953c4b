#pragma once

#include "player/OwnPlayer.h"

class StartStep;

// The centre of the main scene: the player, and what only the game as a whole can do for him.
// Its operations stand in one file a topic: GameManager, -Launch, -Menu.
class GameManager : public OwnPlayer {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<GameManager> instance;
    using OwnPlayer::OwnPlayer;

    static bool CanPredict(); // in the store that this build is made for

    // --- maps and menu
    void GameInit();
    void MapActive(); // when the page of cities is opened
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
    void SetStringFlag(const QString &value); // "Insta" or "Telegram"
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

    bool insta = false; // the link that was shown last
    bool telegram = false;

    static const std::vector<StartStep> startSteps;
};
