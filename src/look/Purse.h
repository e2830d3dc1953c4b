#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// What the player owns, on every screen where he can win or spend it. All purses show the same, and what he
// wins flies to the one in sight.
class Purse : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString coins READ CoinText BINDABLE Coins)
    Q_PROPERTY(QString tickets READ TicketText BINDABLE Tickets)
    SCENE_REF(Label, coin)
    SCENE_REF(Label, ticket)

public:
    using SceneObject::SceneObject;

    static QBindable<QString> Coins() { return &coins; }
    static QBindable<QString> Tickets() { return &tickets; }
    static QString CoinText() { return coins; }
    static QString TicketText() { return tickets; }

    // The one that was shown last. Absent while no screen has one.
    static Ref<Purse> InSight();

protected:
    void Enabled() override { shown.push_back(this); }
    void Disabled() override { std::erase(shown, Ref(this)); }

private:
    static inline QProperty<QString> coins, tickets;
    static inline std::vector<Ref<Purse>> shown;
};
