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

// The view of the card table: seats, scores, trumps, played cards and won tricks. It has no rules of its own,
// and shows the state of HokmGameManger.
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
    SCENE_REF(SceneObject, newHokmChoicePanel) // includes hands without trumps
    SCENE_LIST(CardHelper, hokmChoiceCardsNew)
    SCENE_REF(Picture, headerChosenKhal)          // the trump, once it is chosen
    SCENE_REF(SceneObject, mainDeckTable)         // where unused cards wait
    SCENE_REF(SceneObject, tableCenterCardParent) // the pile to deal from
    SCENE_REF(SceneObject, table)                 // the felt, with the cards of the current trick
    SCENE_REF(SceneObject, tmpPlaces)             // above everything, for tricks that fly to the score
    SCENE_REF(SceneObject, localPlayerThrowCardDefaultPosition)
    SCENE_OPTIONAL(Clips, tableAnim)    // "shake"
    SCENE_OPTIONAL(Clips, introduction) // introduces the opponents before the first hand
    SCENE_VALUE(bool, locked, false)    // the player can't touch any card
    SCENE_VALUE(bool, watched, false)   // the player is a spectator, so all hands are covered
    SCENE_VALUE(bool, duel, false)
    SCENE_REF(Label, cityName)
    SCENE_REF(Label, condition) // the points that win the game
    SCENE_OPTIONAL(Label, feeText)
    SCENE_OPTIONAL(Picture, feeToken) // the currency of the fee
    SCENE_OPTIONAL(SceneObject, player01Lucky)
    SCENE_REF(HandEnd, handMoment)
    SCENE_REF(HandEnd, kotMoment) // when the player's team makes a kot; the opponents' kot uses `handMoment`

public:
    using SceneObject::SceneObject;

    // Assigns the personas to the computer's seats. Seat 0 is the player.
    void OfflinePlayersSetup(const std::vector<int> &personas);
    static std::vector<int> SetPlayerIndexes(int count);
    void SetPlayerPlacesInGame(); // hides empty seats
    // Introduces the opponents, at least until `isSeen` returns true.
    Task Introduce(std::function<bool()> isSeen = [] { return true; });
    void SetIngameNameCity(const QString &name, int value);
    void SetFeeUi(int feeAmount, bool isCoinFee);

    void ChangeKingImage(int seat, bool quietly);
    void ShowTurn(int seat); // -1 for nobody; seat 0 also sees which cards it can play
    void ClearKingLogo();

    void SetHokmChoice(bool isNewPanel);
    void SetupNewHokmPanel(bool onlySarasNaras);
    void CloseHokmChoice();
    void ShowHokm(KhalType hokm);

    void GiveCard(int seat, const Ref<CardHelper> &card, bool atOnce); // into the seat's hand
    // Moves a played card to the felt. The animation depends on `kind`.
    void ThrowCard(const Ref<CardHelper> &card, PlayKind kind, bool atOnce);
    void RefuseCard(const Ref<CardHelper> &card); // shows that it can't be played
    std::vector<Ref<CardHelper>> TrickCards() const;
    void CheckAvailableCards(); // dims the cards that seat 0 can't play
    void SetCardsColor();       // brightens them again
    void UnselectHand();
    void LockHand(bool lock);
    void ShowHands(); // shows the opponents' remaining cards at the end

    Task MoveWinnerCards(QString team);
    void ShowWonTricks();               // shows as many as the round scores say
    Task MoveToScores(HandScore score); // after showing who has won the hand
    void HideHandEnd();
    void ScoreUp(const QString &team);
    void ShowScores();
    void ClearWinCardsPlace();
    void ClearTable(); // returns its cards to the deck

protected:
    void Created() override;

private:
    int PileSeat(const QString &team) const; // the seat that shows its won tricks
    RefList<WinCard> WonTricks(const QString &team) const;
    Task GatherTricks(RefList<WinCard> tricks, Ref<SceneObject> place);
    Task SendToScore(RefList<WinCard> tricks, Ref<Label> score);
    Task CardScale(Ref<CardHelper> card, float scale);
    QVector2D PlaceOf(int seat, const Ref<CardHelper> &card) const;
};
