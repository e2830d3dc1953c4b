#pragma once

#include "hokm/deals/DealSource.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Deals the cards, starting with the hakem. A DealSource decides who gets which.
class Dealer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<Dealer> Instance;
    using SceneObject::SceneObject;

    std::array<std::vector<DealSource::Card>, 4> dealt; // in this hand, by seat

    Task GiveFirstCards(std::shared_ptr<DealSource> deal, int hakemNum); // five, to choose a trump
    Task GiveOtherCards(std::shared_ptr<DealSource> deal, int hakemNum); // then the hands are sorted
    void GiveAtOnce(DealSource &deal, int count); // without animation, until each seat has `count` cards
    void SortHand();                              // the player's hand
    Task Sort(bool fan);

protected:
    void Created() override { Instance = this; }

private:
    Task GiveCard(std::shared_ptr<DealSource> deal, int hakemNum, int first, int count);
    void SetupCards(DealSource &deal, int seat, int number, bool atOnce);
};
