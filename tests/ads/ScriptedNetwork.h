#pragma once

#include "ads/mediation/VexaAds.h"

// Ad networks controlled by a test. `adverts` lists all their ads, the latest one last.
struct ScriptedNetwork : AdNetwork {
    struct Playing : Advert {
        Kind kind;
        QString unit;
        Listener told;
        int shows = 0;
        bool isClosed = false;

        QString Id() const override { return QStringLiteral("response"); }
        void Show() override { ++shows; }
        void Close() override { isClosed = true; }

        void Watch() // watches it to the end
        {
            told.shown();
            told.rewarded();
            told.closed();
        }
    };

    static inline std::vector<std::shared_ptr<Playing>> adverts;

    // Replaces all ad networks of the device.
    static void Open()
    {
        VexaAds::Reset();
        adverts.clear();
        AdNetwork::opener = [](const QString &) { return std::make_shared<ScriptedNetwork>(); };
    }
    static void Close()
    {
        AdNetwork::opener = nullptr;
        VexaAds::Reset();
        adverts.clear();
    }

    void Start(const QString &, bool, std::function<void(const Failure *)> done) override { done(nullptr); }
    std::shared_ptr<Advert> Load(Kind kind, const QString &unit, int, Listener listener) override
    {
        auto advert = std::make_shared<Playing>();
        advert->kind = kind;
        advert->unit = unit;
        advert->told = std::move(listener);
        adverts.push_back(advert);
        return advert;
    }
};
