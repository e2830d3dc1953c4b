#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// The player's balance, on every screen where he can win or spend something. All purses show the same, and
// rewards fly to the visible one.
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

    // The one that was shown last, or null.
    static Ref<Purse> InSight();

protected:
    void Enabled() override { shown.push_back(this); }
    void Disabled() override { std::erase(shown, Ref(this)); }

private:
    static inline QProperty<QString> coins, tickets;
    static inline std::vector<Ref<Purse>> shown;
};
