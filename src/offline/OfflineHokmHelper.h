#pragma once

#include "hokm/deals/DealSource.h"
#include "hokm/deals/PreparedDeals.h"
#include "platform/SceneBinding.h"
#include "table/HokmHelper.h"

struct OfflineRoomRoundData;

// The offline game against three computer players, from paying the fee to the reward. Each card is saved, so
// that the game can be restored with the same steps.
// The implementation is split by topic: OfflineHokmHelper, OfflineHokmHelperGame, OfflineHokmHelperSave.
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

    // --- steps that restore a saved hand
    void SetUpGame(int catalogueIndex); // applies the city's settings, without paying its fee
    void SetHakemAndScores(const OfflineRoomRoundData &round);
    void RejoinDistributeCard(const OfflineRoomRoundData &round);
    void RestorePlay(int seat, int cardIndex);
    void GoOn();

    void CheckForLucky(); // with the lucky option, about one hand per game is lucky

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
    void BeginPlay(); // also shows an ad in the table's menu
    void ChangeTurn(int seat);
    void LetPlay();
    Task EndRound();
    Task EndHand(bool replayed);

    // --- the game
    bool CanPay(int fee) const; // tells the player if he can't
    void PayFee();
    Task EndOfGame();
    void CountResult(bool won);

    // --- the save
    void SaveRoomMetaData(const std::vector<int> &personas);
    void SaveRoomRoundData();

    std::optional<PreparedDeals> prepared;
    int luckLeft = 2; // how many high cards luck may still give before the next start
};
