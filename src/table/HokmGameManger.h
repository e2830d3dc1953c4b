#pragma once

#include "HokmHelper.h"
#include "hokm/deals/HakemDraw.h"
#include "hokm/rules/HokmTable.h"
#include "platform/SceneBinding.h"

class HokmUIHelper;
struct FrontCardInfo;

// How many have watched the game, given to its table and bet on it, where others could.
struct WatchedCounts {
    bool counted = false;
    int visitors = 0;
    int donations = 0;
    int predictions = 0;
};

// The one table of the main scene: its seats, its 52 cards, and each step of a game on it. Whose steps they
// are is its leader's business. What is only caught up with, such as a saved game, happens at once and
// quietly.
class HokmGameManger : public SceneObject, public HokmTable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(HokmUIHelper, hokmUIHelper)
    SCENE_TEMPLATE(cardHelper)

public:
    static inline Ref<HokmGameManger> Instance;
    using SceneObject::SceneObject;

    static constexpr float cardMoveSpeed = 0.05f, cardMoveToNextPlayer = 0.08f; // pauses while dealing

    Ref<HokmHelper> leader;
    RefList<CardHelper> mainDeck; // by their place in the deck
    WatchedCounts spectators;
    int playedNum = 0;       // games since the last advert between two of them
    int needRemoveCards = 0; // that the player has still to give away, in a duel

    Ref<CardHelper> Card(int index) const { return mainDeck.at(index); }
    const FrontCardInfo &FrontCard() const; // what the player's cards look like
    void FillMainDeck();
    void ReturnToDeck(const Ref<CardHelper> &card);

    // --- a hand; the Dealer gives its cards
    void SetGameWinCondition(int points);
    void ShowTable();
    void InitRound(); // an empty table and a whole deck
    Task ChoiceHakem(std::vector<DrawnCard> cards);
    void ChooseHokm(KhalType kind, bool atOnce = false);
    // The one way from a seat's hand to the table. A card that isn't accepted stays where it is.
    PlayKind PutCard(int seat, int index, bool atOnce = false);
    bool ChangeTurn(int seat); // true when the trick is complete instead
    Task TakeTrick();          // to the side that has won it
    int TakeTrickAtOnce();     // the seat that has won it
    Task TakeHand(HandScore score);

    // --- the end
    void ResetTable();       // nothing of a game stays on it
    void EndGame(bool lose); // breaks it off; one that is played out ends in its leader
    void CheckForForceStuff(std::function<void()> then = nullptr); // adverts, and what waits for their end
    void VisitShop(); // after some games, once the player is at home

protected:
    void Created() override;

private:
    bool IsShopNext() const;
};
