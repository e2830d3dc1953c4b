#pragma once

#include "platform/services/Preferences.h"

#include <QUuid>

// What the server hands out once, such as a gift. Until its answer has been taken it is asked for under the
// same key: so one that was lost comes again, even when the game has ended in between.
//     const Claim claim(code);
//     Social::ValidateGiftToken(code, onDone, onError, {}, claim.Key());
class Claim {
public:
    explicit Claim(const QString &what) : name(QStringLiteral("claim ") + what) {}

    QString Key() const
    {
        if (!Preferences::Has(name))
            Preferences::SetText(name, QUuid::createUuid().toString(QUuid::Id128));
        return Preferences::Text(name);
    }
    void Taken() const { Preferences::Remove(name); } // in the frame in which the player gets it

private:
    QString name;
};
