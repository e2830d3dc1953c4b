#pragma once

#include "hokm/cards/KhalType.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QColor>

class Clips;
class DuelBoard;
class Later;
class OnlineTableBar;
class Picture;
class Say;
struct KeptSeat;
struct OnlineGameModeInfo;
struct PlayCard;
struct PlayerMessageData;
struct RoomMetaData;
struct ShuffledCard;

// What the player sees and is asked at an online table, beside the cards: messages, the state of the
// connection, the choice of trumps and of a duel's cards, and the ways off the table and back.
// Its operations stand in one file a topic: OnlineUIHelper, -Connection, -Choices, -Signs, -Ways.
class OnlineUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Clips, errorPanel)
    SCENE_OPTIONAL(Picture, errorPanelTournamentIcon)
    SCENE_REF(Say, errorText)
    SCENE_REF(Clips, onlinePlayersInfo) // who plays where
    SCENE_REF(Say, onlinePlayersInfoText)
    SCENE_REF(Later, rejoinPanel)                 // offers the game that was left
    SCENE_REF(SceneObject, syncingWaitBackground) // while the table catches up with its room
    SCENE_TEMPLATE(tableBar)                      // both are built with the first game that needs them
    SCENE_TEMPLATE(duelBoard)
    SCENE_VALUE(QString, ping, "") // milliseconds, or why there are none
    SCENE_VALUE(QColor, pingTone, Qt::white)
    SCENE_VALUE(bool, unreachable, false) // the server, when the player wanted back to his table

public:
    static inline Ref<OnlineUIHelper> Instance;
    using SceneObject::SceneObject;

    // --- messages
    // A short notice. Many features use it.
    void ShowPopupUI(const Words &words, bool canShowTournamentIcon = false);
    void ShowPopupUI(const QString &textFa, const QString &textEn, bool canShowTournamentIcon = false)
    {
        ShowPopupUI({ textEn, textFa }, canShowTournamentIcon);
    }
    void OpenErrorPanel(const QString &text, bool canShowTournamentIcon)
    {
        ShowPopupUI({ text, text }, canShowTournamentIcon);
    }
    // Opens the wait page, or closes it after that many seconds.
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
    static bool IsCutOff();      // from the lobby or his table, and the game tries to connect again
    void DisableMaps(bool mode); // the connection is lost, or back

    // --- the players at the table
    void ShowSyncingUI(bool state);
    bool IsSyncing() const { return syncingWaitBackground && syncingWaitBackground->ActiveSelf(); }
    void ShowOtherPlayerSyncingUI(bool state, const QString &playerId);
    void ResetOtherPlayerSyncingUI();
    void ShowLowConnectionUI(bool state, const QString &playerId);
    void ShowEmojiReaction(int emojiIndex, const QString &playerId);
    void ShowTextReaction(int chatIndex, const QString &playerId); // by its place in the list
    void ShowInGameMessage(int id, const QString &playerId);

    // --- what is to be seen beside the cards
    void SetPing(int milliseconds); // -1 without a connection
    Q_INVOKABLE void OnClickPingInOnlineMenu();
    Q_INVOKABLE void OnClickOnlinePlayersInOnlineMenu();
    void SetOnlinePlayerInfoPopupText(int players, int rooms, int playersInChat, int playersInRooms);
    void SetPlayersCountInRoom(int rooms, int players, const QString &roomName);
    void SetAllPlayersUI(int players, int rooms);
    void SetInGameInfo(int winCondition, int playerCount, bool isCustom, bool hasPrice);
    void ShowQuickChat(bool on);                                       // the way to it
    void SetVisitorCardIndexes(int frontCardIndex, int backCardIndex); // the room's faces and backs
    void ResetCardIndexes();                                           // the player's own again
    void ResetFlags();                                                 // nothing of a game is left

    // --- what the player chooses
    void LockHand();
    void UnlockHand();
    // Ends when the choice is made, or isn't his. chosenHokm tells what he has chosen, or None.
    Task ShowHokmUI(RoomMetaData room);
    KhalType chosenHokm = KhalType::None;
    void DisableHokmUI(); // the room has chosen
    void PlayHokmAnimation(KhalType khalType, bool isNewPanel);
    // --- a duel's cards
    Task ShowRemoveCardUI();
    Task RemoveCard(PlayCard removedCard);
    void StartChoosingCard(const ShuffledCard &shuffledCard, const QString &currentPlayerId);
    void Give2PlayersCard(const ShuffledCard &shuffledCard, const QString &currentPlayerId);
    Task ChooseCard(PlayCard chosenCard);
    Q_INVOKABLE void WantCard(bool first);         // of the pair on offer
    bool SendCard(const QString &call, int index); // what the player chooses or gives away, to the room
    void ResetDuel();

    // --- off the table, and back
    Q_INVOKABLE void OnClickHomeBtn(SceneObject *popup);
    void LeaveTable(); // the player wants to
    Q_INVOKABLE void CopyRoomId();
    void OffSetting();
    void KickPlayerOut(bool inactive, bool needCoolDown, bool goToMainMenu);
    void LeaveGame(bool inactive, bool needCoolDown, bool goToMainMenu);
    void OpenOnlinePanel();
    void Reconnecting(bool isReconnecting); // offers the game that he was cut off from
    void CheckRejoin();
    void RejoinPanel(bool active);
    Q_INVOKABLE void RejoinToOldRoom(bool rejoin);

    Ref<OnlineTableBar> Bar();

protected:
    void Created() override { Instance = this; }

private:
    void SayOnWaitPage(const Words &words);
    void RejoinRoom(const KeptSeat &seat, const std::shared_ptr<OnlineGameModeInfo> &map);
    Ref<DuelBoard> Duel();
    Task WatchReconnecting();

    Ref<OnlineTableBar> shownBar;
    Ref<DuelBoard> shownDuel;
    bool waitsForHokm = false; // the player is choosing
    TaskHandle reconnecting;
};
