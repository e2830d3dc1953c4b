#pragma once

#include "hokm/rules/HokmTable.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class CardHelper;
class Clips;
class HandEnd;
class Label;
class Picture;
class Player;
class WinCard;

// The view of the card table: seats, scores, trumps, the cards in the middle and the piles of won tricks. It
// keeps no rules: it shows what the table of HokmGameManger holds.
class HokmUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(Player, players) // by seat
    SCENE_REF(Label, mainScoreATxt)
    SCENE_REF(Label, mainScoreBTxt)
    SCENE_OPTIONAL(Clips, scoreUpA)
    SCENE_OPTIONAL(Clips, scoreUpB)
    SCENE_OPTIONAL(Label, roundScoreATxt)
    SCENE_OPTIONAL(Label, roundScoreBTxt)
    SCENE_REF(SceneObject, hokmChoicePanel)
    SCENE_LIST(CardHelper, hokmChoiceCards)
    SCENE_REF(SceneObject, newHokmChoicePanel) // with the hands that have no trump
    SCENE_LIST(CardHelper, hokmChoiceCardsNew)
    SCENE_REF(Picture, headerChosenKhal)          // the trump, once it is known
    SCENE_REF(SceneObject, mainDeckTable)         // where the deck's cards wait
    SCENE_REF(SceneObject, tableCenterCardParent) // the pile that is dealt from
    SCENE_REF(SceneObject, table)                 // the felt; the cards of a trick lie on it
    SCENE_REF(SceneObject, tmpPlaces)             // above everything, for piles on their way to the score
    SCENE_REF(SceneObject, localPlayerThrowCardDefaultPosition)
    SCENE_OPTIONAL(Clips, tableAnim)    // "shake"
    SCENE_OPTIONAL(Clips, introduction) // the opponents, before the first hand
    SCENE_VALUE(bool, locked, false)    // the player's hands off all cards
    SCENE_VALUE(bool, watched, false)   // he only watches: all hands are covered
    SCENE_REF(Label, cityName)
    SCENE_REF(Label, condition) // the points that win the game
    SCENE_OPTIONAL(Label, feeText)
    SCENE_OPTIONAL(Picture, feeToken) // in which it is paid
    SCENE_OPTIONAL(SceneObject, player01Lucky)
    SCENE_REF(HandEnd, handMoment)
    SCENE_REF(HandEnd, kotMoment) // for a kot of the player's side; one of the others isn't cheered

public:
    using SceneObject::SceneObject;

    // Seats the personas at the computer's places; seat 0 is the player himself.
    void OfflinePlayersSetup(const std::vector<int> &personas);
    static std::vector<int> SetPlayerIndexes(int count);
    void SetPlayerPlacesInGame(); // in which somebody sits
    // The others; it stands until the player has seen it.
    Task Introduce(std::function<bool()> isSeen = [] { return true; });
    void SetIngameNameCity(const QString &name, int value);
    void SetFeeUi(int feeAmount, bool isCoinFee);

    void ChangeKingImage(int seat, bool quietly);
    void ShowTurn(int seat); // -1 for nobody; seat 0 sees what it may play
    void ClearKingLogo();

    void SetHokmChoice(bool isNewPanel);
    void SetupNewHokmPanel(bool onlySarasNaras);
    void CloseHokmChoice();
    void ShowHokm(KhalType hokm);

    void GiveCard(int seat, const Ref<CardHelper> &card, bool atOnce); // into its hand
    // Brings a played card to the felt as it deserves.
    void ThrowCard(const Ref<CardHelper> &card, PlayKind kind, bool atOnce);
    void RefuseCard(const Ref<CardHelper> &card); // which the player mustn't play
    std::vector<Ref<CardHelper>> TrickCards() const;
    void CheckAvailableCards(); // dims what seat 0 may not play
    void SetCardsColor();       // and brightens all of it again
    void UnselectHand();
    void LockHand(bool lock);
    void ShowHands(); // what the others still hold, once it doesn't matter any more

    Task MoveWinnerCards(QString team);
    void ShowWonTricks();               // the piles as the scores have them
    Task MoveToScores(HandScore score); // after a moment that tells who has won the hand
    void HideHandEnd();
    void ScoreUp(const QString &team);
    void ShowScores();
    void ClearWinCardsPlace();
    void ClearTable(); // its cards go back to the deck

protected:
    void Created() override;

private:
    int PileSeat(const QString &team) const; // where its won tricks lie
    RefList<WinCard> WonTricks(const QString &team) const;
    Task GatherTricks(RefList<WinCard> tricks, Ref<SceneObject> place);
    Task SendToScore(RefList<WinCard> tricks, Ref<Label> score);
    Task CardScale(Ref<CardHelper> card, float scale);
    QVector2D PlaceOf(int seat, const Ref<CardHelper> &card) const;
};
