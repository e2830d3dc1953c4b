#pragma once

#include "hokm/cards/KhalType.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QColor>

class Caption;
class Clips;
class DuelBoard;
class LazyScreen;
class OnlineTableBar;
class Picture;
struct OnlineGameModeInfo;
struct PlayCard;
struct PlayerMessageData;
struct RoomMetaData;
struct SavedSeat;
struct ShuffledCard;

// What the player sees at an online table besides the cards: messages, the state of the connection, the
// choice of trumps and of a duel's cards, and the ways to leave and return. Implemented in one file per
// topic: OnlineUIHelper, -Connection, -Choices, -Signs, -Ways.
class OnlineUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Clips, errorPanel)
    SCENE_OPTIONAL(Picture, errorPanelTournamentIcon)
    SCENE_REF(Caption, errorText)
    SCENE_REF(Clips, onlinePlayersInfo) // how many people are online
    SCENE_REF(Caption, onlinePlayersInfoText)
    SCENE_REF(LazyScreen, rejoinPanel)            // offers to return to the last game
    SCENE_REF(SceneObject, syncingWaitBackground) // while the table catches up with its room
    SCENE_TEMPLATE(tableBar)                      // created with the first game that needs it
    SCENE_TEMPLATE(duelBoard)
    SCENE_VALUE(QString, ping, "") // milliseconds, or why there are none
    SCENE_VALUE(QColor, pingTone, Qt::white)
    SCENE_VALUE(bool, unreachable, false) // the server, when the player tried to return to his table

public:
    static inline Ref<OnlineUIHelper> Instance;
    using SceneObject::SceneObject;

    // --- messages
    // Shows a short notice.
    void ShowPopupUI(const Words &words, bool canShowTournamentIcon = false);
    void ShowPopupUI(const QString &textFa, const QString &textEn, bool canShowTournamentIcon = false)
    {
        ShowPopupUI({ textEn, textFa }, canShowTournamentIcon);
    }
    void OpenErrorPanel(const QString &text, bool canShowTournamentIcon)
    {
        ShowPopupUI({ text, text }, canShowTournamentIcon);
    }
    // Opens the waiting page, or closes it after waitTime seconds.
    void ShowWaitPageControllerUI(bool on, const Words &words, float waitTime = -1);
    void ShowPlayerMessageUI(const PlayerMessageData &data); // from the room's server

    // --- the connection
    void ShowCatchWarningPopup();
    void ShowCatchWarningUI();
    void ShowNeedsUpdateUI();
    void ShowInternalErrorUI();
    void ShowCreateRoomUI();
    void ShowJoinFailedUI();
    void ClosePasswordUI();
    void ShowWrongPasswordUI(bool canTryAgain);
    void ShowConnectedUI();
    void ShowConnectingUI();
    void ShowTimeOutUI();
    static bool IsCutOff();      // while reconnecting to the lobby or his table
    void DisableMaps(bool mode); // true if the connection is lost

    // --- the players at the table
    void ShowSyncingUI(bool state);
    bool IsSyncing() const { return syncingWaitBackground && syncingWaitBackground->ActiveSelf(); }
    void ShowOtherPlayerSyncingUI(bool state, const QString &playerId);
    void ResetOtherPlayerSyncingUI();
    void ShowLowConnectionUI(bool state, const QString &playerId);
    void ShowEmojiReaction(int emojiIndex, const QString &playerId);
    void ShowTextReaction(int chatIndex, const QString &playerId); // by index
    void ShowInGameMessage(int id, const QString &playerId);

    // --- besides the cards
    void SetPing(int milliseconds); // -1 without a connection
    Q_INVOKABLE void OnClickPingInOnlineMenu();
    Q_INVOKABLE void OnClickOnlinePlayersInOnlineMenu();
    void SetOnlinePlayerInfoPopupText(int players, int rooms, int playersInChat, int playersInRooms);
    void SetPlayersCountInRoom(int rooms, int players, const QString &roomName);
    void SetAllPlayersUI(int players, int rooms);
    void SetInGameInfo(int winCondition, int playerCount, bool isCustom, bool hasPrice);
    void ShowQuickChat(bool on);                                       // its button
    void SetVisitorCardIndexes(int frontCardIndex, int backCardIndex); // the room's card design
    void ResetCardIndexes();                                           // restores the player's own
    void ResetFlags();                                                 // clears the last game

    // --- choices
    void LockHand();
    void UnlockHand();
    // Ends when the choice is made or isn't the player's. His choice is in chosenHokm, or None.
    Task ShowHokmUI(RoomMetaData room);
    KhalType chosenHokm = KhalType::None;
    void DisableHokmUI(); // called when the trump is chosen
    void PlayHokmAnimation(KhalType khalType, bool isNewPanel);
    // --- choosing a duel's cards
    Task ShowRemoveCardUI();
    Task RemoveCard(PlayCard removedCard);
    void StartChoosingCard(const ShuffledCard &shuffledCard, const QString &currentPlayerId);
    void Give2PlayersCard(const ShuffledCard &shuffledCard, const QString &currentPlayerId);
    Task ChooseCard(PlayCard chosenCard);
    Q_INVOKABLE void WantCard(bool first);         // of the offered pair
    bool SendCard(const QString &call, int index); // sends a chosen or discarded card to the room
    void ResetDuel();

    // --- leaving and returning
    Q_INVOKABLE void OnClickHomeBtn(SceneObject *popup);
    void LeaveTable(); // called when the player wants to leave
    Q_INVOKABLE void CopyRoomId();
    void OffSetting();
    void KickPlayerOut(bool inactive, bool needCoolDown, bool goToMainMenu);
    void LeaveGame(bool inactive, bool needCoolDown, bool goToMainMenu);
    void OpenOnlinePanel();
    void Reconnecting(bool isReconnecting); // offers to return after a disconnect
    void CheckRejoin();
    void RejoinPanel(bool active);
    Q_INVOKABLE void RejoinToOldRoom(bool rejoin);

    Ref<OnlineTableBar> Bar();

protected:
    void Created() override { Instance = this; }

private:
    void SayOnWaitPage(const Words &words);
    void RejoinRoom(const SavedSeat &seat, const std::shared_ptr<OnlineGameModeInfo> &map);
    Ref<DuelBoard> Duel();
    Task WatchReconnecting();

    Ref<OnlineTableBar> shownBar;
    Ref<DuelBoard> shownDuel;
    bool waitsForHokm = false; // the player is choosing
    TaskHandle reconnecting;
};
