#pragma once

#include "shop/packs/PackCell.h"

class Countdown;

// The daily offer, anywhere on the screen. Hidden if there is none.
class DailyOfferCard : public PackCell {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Countdown, time)
    SCENE_VALUE(QString, avatar, "") // included in the offer

public:
    using PackCell::PackCell;

protected:
    void Created() override;

private:
    void Fill();
};
