#pragma once

#include <QImage>
#include <QString>

#include <functional>
#include <memory>

// An ad network, whose SDK on a phone downloads ads and shows them above the game. It can call back on any
// thread. Desktops have none.
class AdNetwork {
public:
    enum Kind { Rewarded, Interstitial, Banner, Native };

    struct Failure {
        QString error; // the network's code for it
        QString message;
    };

    // The texts of a native ad, which the game shows with its own controls.
    struct Words {
        QString headline;
        QString advertiser;
        QString description;
        QString callToAction;
        QImage icon;
        QImage picture;
    };

    // The events of an ad, in this order.
    struct Listener {
        std::function<void()> loaded; // called at once if one is already loaded
        std::function<void()> shown;
        std::function<void()> clicked;
        std::function<void()> rewarded; // the player has watched it to its end
        std::function<void()> closed;
        std::function<void(const Failure &)> failed;
    };

    class Advert {
    public:
        virtual ~Advert() = default;
        virtual QString Id() const { return {}; } // the network's id of the ad
        virtual bool CanShow() const { return true; }
        // Whether the game itself draws it. Any other ad has its own window, and is closed when the player
        // touches the game again.
        virtual bool IsInGame() const { return false; }
        virtual void Show() = 0;
        virtual void Close() = 0; // hides it, or cancels loading
        virtual Words Content() const { return {}; }
        virtual void RecordClick() {}
    };

    virtual ~AdNetwork() = default;
    // `done` gets a reason if the network can't be used.
    virtual void Start(const QString &key, bool debugging, std::function<void(const Failure *)> done) = 0;
    virtual std::shared_ptr<Advert> Load(Kind kind, const QString &unit, int position, Listener listener) = 0;

    // Null if its SDK isn't part of this build.
    static std::shared_ptr<AdNetwork> Open(const QString &name) { return opener ? opener(name) : nullptr; }
    static inline std::function<std::shared_ptr<AdNetwork>(const QString &name)> opener;
};
