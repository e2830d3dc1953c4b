#pragma once

#include "hokm/deals/DealSource.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Gives each seat its cards, from the hakem on. What decides which they are is a DealSource.
class Dealer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<Dealer> Instance;
    using SceneObject::SceneObject;

    std::array<std::vector<DealSource::Card>, 4> dealt; // in this hand, by seat

    Task GiveFirstCards(std::shared_ptr<DealSource> deal, int hakemNum); // five: enough to choose a trump
    Task GiveOtherCards(std::shared_ptr<DealSource> deal, int hakemNum); // then the hands lie ready
    void GiveAtOnce(DealSource &deal, int count);                        // until each seat holds that many
    void SortHand();                                                     // the player's own
    Task Sort(bool fan);

protected:
    void Created() override { Instance = this; }

private:
    Task GiveCard(std::shared_ptr<DealSource> deal, int hakemNum, int first, int count);
    void SetupCards(DealSource &deal, int seat, int number, bool atOnce);
};
