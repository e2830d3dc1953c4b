#pragma once

#include "hokm/rules/HokmTable.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class CardHelper;
class HokmUIHelper;
struct OfflineRoomRoundData;

// The one table of the main scene: the state of its game, its 52 cards, and the flow of an offline game
// against three computer players. A saved game is played again through the same operations, only at once and
// quietly.
class HokmGameManger : public SceneObject, public HokmTable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(HokmUIHelper, hokmUIHelper)
    SCENE_TEMPLATE(cardHelper)
    SCENE_VALUE(float, cardMoveSpeed, 0.05f) // pauses while dealing
    SCENE_VALUE(float, cardMoveToNextPlayer, 0.08f)

public:
    static inline Ref<HokmGameManger> Instance;
    using SceneObject::SceneObject;

    RefList<CardHelper> mainDeck; // by their place in the deck
    TaskHandle C_AiPlayCard;
    TaskHandle C_DistributeCard;
    TaskHandle C_ChoiceHakem;

    Ref<CardHelper> Card(int index) const { return mainDeck.at(index); }
    QString Skin() const; // of the card faces that the player has chosen
    void FillMainDeck();
    void ReturnToDeck(const Ref<CardHelper> &card);

    // --- playing
    void PlayCard(const Ref<CardHelper> &playedCard);
    void ChangeTurn(int seat);
    void ChooseHokm(KhalType kind);

    // --- the game
    void SetUpGame(int catalogueIndex); // takes the city's settings over; no fee yet
    Task StartNewGameCoroutine(int value);
    void StartGameRound();
    Task EndRound();
    void EndGame(bool lose); // the player leaves
    void CheckForForceStuff();

    // --- a saved hand comes back to the table in these steps
    void RestoreTable(const OfflineRoomRoundData &round);
    void RestoreHand(const OfflineRoomRoundData &round);
    void RestorePlay(int seat, int cardIndex);
    void GoOn();

protected:
    void Created() override;

private:
    Task CardsInit();
    Task ChoiceHakem();
    void BeginTurn();
    bool CanPay(int fee) const; // tells the player when he can't
    void PayFee();
    void SaveHeader(const std::vector<int> &personas);
    Task EndHand(bool replayed);
    void CountKot(Kot kot);
    Task EndOfGame();
    void CountResult(bool won);
    void CountPlay(const PlayingCard &card, PlayKind kind);
    void Refuse(const Ref<CardHelper> &card);
    void CloseTable();
};
