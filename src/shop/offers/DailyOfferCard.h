#pragma once

#include "shop/packs/PackCell.h"

class Countdown;

// The offer of the day, wherever it is shown; it hides itself while there is none.
class DailyOfferCard : public PackCell {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Countdown, time)
    SCENE_VALUE(QString, avatar, "") // that comes with it

public:
    using PackCell::PackCell;

protected:
    void Created() override;

private:
    void Fill();
};
