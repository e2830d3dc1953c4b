#pragma once

#include "hokm/deals/DealSource.h"
#include "offline/OfflineRoomRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class CardHelper;

// Deals a hand: five cards to each seat from the hakem on, the choice of trumps, then twice four.
class Dealer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<Dealer> Instance;
    using SceneObject::SceneObject;

    Task DistributeCard(int hakemNum);
    // The same hand again, at once: from a saved game.
    void DealAgain(const OfflineRoomRoundData &round);

protected:
    void Created() override { Instance = this; }

private:
    std::unique_ptr<DealSource> ChooseDeal();
    const std::vector<PreparedDeal> &Prepared();
    Task DealRound(int hakemNum, int first, int count);
    void GiveCard(int seat, int number, bool atOnce);
    Task ChooseHokm(int hakemNum);
    Task Sort(bool fan);
    void SortHand();
    void FinishDeal(int hakemNum);
    void SaveRoomRoundData(int hakemNum);

    std::unique_ptr<DealSource> source;
    std::vector<OfflineShuffleCardData> dealt; // by seat
    std::optional<std::vector<PreparedDeal>> prepared;
    int luckLeft = 2; // high cards that luck may still give while the scene lives
};
