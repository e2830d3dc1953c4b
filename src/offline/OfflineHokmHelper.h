#pragma once

#include "hokm/deals/DealSource.h"
#include "hokm/deals/PreparedDeals.h"
#include "platform/SceneBinding.h"
#include "table/HokmHelper.h"

struct OfflineRoomRoundData;

// The offline game: the player against three computer players, from the city's fee to the reward. It is kept
// card by card, and comes back to the table through the same steps. Its operations stand in one file a topic:
// OfflineHokmHelper, -Game, -Save.
class OfflineHokmHelper : public HokmHelper {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OfflineHokmHelper> Instance;
    using HokmHelper::HokmHelper;

    TaskHandle C_AiPlayCard;
    TaskHandle C_DistributeCard;
    TaskHandle C_ChoiceHakem;

    Task StartNewGameCoroutine(int value);
    void PlayCard(const Ref<CardHelper> &playedCard) override;
    void Stop() override;
    bool DrawsHakem() const override { return bool(C_ChoiceHakem); }

    // --- a saved hand comes back to the table in these steps
    void SetUpGame(int catalogueIndex); // takes the city's settings over; no fee yet
    void SetHakemAndScores(const OfflineRoomRoundData &round);
    void RejoinDistributeCard(const OfflineRoomRoundData &round);
    void RestorePlay(int seat, int cardIndex);
    void GoOn();

    void CheckForLucky(); // where the lucky option was chosen, one of the game's hands is

protected:
    void Created() override { Instance = this; }

private:
    // --- a hand
    void StartGameRound();
    Task CardsInit();
    Task ChoiceHakem();
    Task DistributeCard();
    std::shared_ptr<DealSource> ChooseDeal();
    const PreparedDeals &Prepared();
    Task ChooseHokm();
    void BeginPlay(); // with an advert in the table's menu
    void ChangeTurn(int seat);
    void LetPlay();
    Task EndRound();
    Task EndHand(bool replayed);

    // --- the game
    bool CanPay(int fee) const; // tells the player when he can't
    void PayFee();
    Task EndOfGame();
    void CountResult(bool won);

    // --- the save
    void SaveRoomMetaData(const std::vector<int> &personas);
    void SaveRoomRoundData();

    std::optional<PreparedDeals> prepared;
    int luckLeft = 2; // high cards that luck may still give while the scene lives
};
