#pragma once

#include "HokmHelper.h"
#include "hokm/deals/HakemDraw.h"
#include "hokm/rules/HokmTable.h"
#include "platform/SceneBinding.h"

class HokmUIHelper;
struct FrontCardInfo;

// How many players have watched the game, donated to its table and bet on it, if they could.
struct WatchedCounts {
    bool counted = false;
    int visitors = 0;
    int donations = 0;
    int predictions = 0;
};

// The only table, with its seats, its 52 cards, and the steps of a game. The `leader` decides which steps
// follow. When a game is restored, they happen at once and silently.
class HokmGameManger : public SceneObject, public HokmTable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(HokmUIHelper, hokmUIHelper)
    SCENE_TEMPLATE(cardHelper)

public:
    static inline Ref<HokmGameManger> Instance;
    using SceneObject::SceneObject;

    static constexpr float cardMoveSpeed = 0.05f, cardMoveToNextPlayer = 0.08f; // seconds between dealt cards

    Ref<HokmHelper> leader;
    RefList<CardHelper> mainDeck; // by their index in the deck
    WatchedCounts spectators;
    int playedNum = 0;       // games since the last ad between games
    int needRemoveCards = 0; // that the player still has to give away in a duel

    Ref<CardHelper> Card(int index) const { return mainDeck.at(index); }
    const FrontCardInfo &FrontCard() const; // the design of the player's cards
    void FillMainDeck();
    void ReturnToDeck(const Ref<CardHelper> &card);

    // --- a hand; dealt by the Dealer
    void SetGameWinCondition(int points);
    void ShowTable();
    void InitRound(); // clears the table and restores the deck
    Task ChoiceHakem(std::vector<DrawnCard> cards);
    void ChooseHokm(KhalType kind, bool atOnce = false);
    // The only way from a hand to the table. A refused card stays in the hand.
    PlayKind PutCard(int seat, int index, bool atOnce = false);
    bool ChangeTurn(int seat); // returns true if the trick is complete instead
    Task TakeTrick();          // moves it to the team that has won it
    int TakeTrickAtOnce();     // returns the seat that has won it
    Task TakeHand(HandScore score);

    // --- the end
    void ResetTable();       // removes everything that belongs to a game
    void EndGame(bool lose); // for a game that isn't finished; otherwise `leader` ends it
    void CheckForForceStuff(std::function<void()> then = nullptr); // shows an ad first if one is due
    void VisitShop(); // after some games, if the player is in the main menu

protected:
    void Created() override;

private:
    bool IsShopNext() const;
};
