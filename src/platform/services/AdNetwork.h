#pragma once

#include <QImage>
#include <QString>

#include <functional>
#include <memory>

// A network of advertisers, whose own code on a phone fetches their pictures and films and shows them above
// the game. It may tell what happens from any thread. A desktop has none.
class AdNetwork {
public:
    enum Kind { Rewarded, Interstitial, Banner, Native };

    struct Failure {
        QString error; // the network's name for it
        QString message;
    };

    // What a native advert says; the game shows it with controls of its own.
    struct Words {
        QString headline;
        QString advertiser;
        QString description;
        QString callToAction;
        QImage icon;
        QImage picture;
    };

    // What happens to one advert, in this order.
    struct Listener {
        std::function<void()> loaded; // at once when one is waiting already
        std::function<void()> shown;
        std::function<void()> clicked;
        std::function<void()> rewarded; // it was watched to its end
        std::function<void()> closed;
        std::function<void(const Failure &)> failed;
    };

    class Advert {
    public:
        virtual ~Advert() = default;
        virtual QString Id() const { return {}; } // the network's name for what it serves
        virtual bool CanShow() const { return true; }
        // The game itself draws it now. What lies in a window of its own is over when the player touches the
        // game again.
        virtual bool IsInGame() const { return false; }
        virtual void Show() = 0;
        virtual void Close() = 0; // takes it off the screen, or gives up loading it
        virtual Words Content() const { return {}; }
        virtual void RecordClick() {}
    };

    virtual ~AdNetwork() = default;
    // Ends with the reason when it can't work here.
    virtual void Start(const QString &key, bool debugging, std::function<void(const Failure *)> done) = 0;
    virtual std::shared_ptr<Advert> Load(Kind kind, const QString &unit, int position, Listener listener) = 0;

    // Null where the network's code is missing.
    static std::shared_ptr<AdNetwork> Open(const QString &name) { return opener ? opener(name) : nullptr; }
    static inline std::function<std::shared_ptr<AdNetwork>(const QString &name)> opener;
};
