#pragma once

#include "look/Popup.h"
#include "platform/SceneBinding.h"

class Label;

// Shows how a game has ended, and its rewards.
class GameResult : public Popup {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isDraw, false)
    SCENE_OPTIONAL(Label, finalScore)
    SCENE_REF(Label, cupWinGame)
    SCENE_OPTIONAL(Label, vipCupWinGame) // the subscription's bonus
    SCENE_REF(Label, expWinGame)
    SCENE_OPTIONAL(Label, vipXpWinGame)
    SCENE_REF(Label, coinWinGame)
    SCENE_OPTIONAL(Label, vipCoinWinGame)
    SCENE_VALUE(int, piggyTicketWinGame, 0) // added to the piggy bank
    SCENE_VALUE(bool, inTickets, false)     // otherwise the reward is in coins
    SCENE_VALUE(int, forVideo, 0)           // extra coins for watching a video
    // --- after a lost game
    SCENE_VALUE(bool, duel, false)
    SCENE_VALUE(int, ownPoints, 0)
    SCENE_VALUE(int, theirPoints, 0)
    SCENE_VALUE(int, neededPoints, 0)
    SCENE_VALUE(int, level, 1)
    SCENE_VALUE(float, levelFilled, 0) // including this game
    // --- after a game with spectators
    SCENE_VALUE(bool, hasCounts, false)
    SCENE_VALUE(int, visitors, 0)
    SCENE_VALUE(int, donations, 0)
    SCENE_VALUE(int, predictions, 0)

public:
    using Popup::Popup;

    static void OpenWon(int reward, int fee, int cups, int exp, bool onlineMode, bool isDraw,
                        bool isTicketFee, int piggyTickets);
    static void OpenLost(int exp);
    void ShowWin(int reward, int fee, int cups, int exp, bool draw, bool onlineMode, bool isTicketFee);
    void ShowLoss(int exp);
    Q_INVOKABLE void WatchForMore();

private:
    void ShowScore(); // hidden if the player left the game
};
