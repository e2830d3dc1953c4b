#pragma once

#include "IAdServiceProvider.h"
#include "platform/Task.h"

#include <map>

// Requests an ad from a network, watches it, and ends it. Subclasses define how the networks differ.
class AdServiceProvider : public IAdServiceProvider, public std::enable_shared_from_this<AdServiceProvider> {
public:
    AdServiceProvider(AdProviderType type, std::shared_ptr<AdNetwork> network);

    void Start(); // starts the network's own code

    bool Request(AdItemCategoryType category, const AdRequestInfo &request, OnResult onResult,
                 OnError onError) override;
    void Destroy(const AdRequestResult &result) override;
    const AdService &GetService() const override;

protected:
    enum class Moment { Loaded, Shown, Closed };

    virtual bool Serves(AdItemCategoryType) const { return true; }
    virtual bool MustBeReady() const { return false; }                           // before it accepts requests
    virtual Moment WaitEnds(AdItemCategoryType) const { return Moment::Loaded; } // then the timeout stops
    virtual Moment UnitIsFree(AdItemCategoryType) const { return Moment::Loaded; } // for the next request
    virtual bool TellsResponse(AdItemCategoryType, AdStatus) const = 0; // whether there is a ResponseId
    virtual QString Reason(const QString &operation, const AdNetwork::Failure &failure, bool wasLoaded) const;
    virtual bool HasOneBanner() const { return false; }

private:
    struct Asked;
    using Ask = std::shared_ptr<Asked>;

    template <class Job>
    auto OnMain(const Ask &ask, Job job);
    void Await(const Ask &ask);
    void AwaitPlayer(const Ask &ask);
    void Loaded(const Ask &ask);
    void Shown(const Ask &ask);
    void Clicked(const Ask &ask);
    void Rewarded(const Ask &ask);
    void Closed(const Ask &ask);
    void Failed(const Ask &ask, const AdNetwork::Failure &failure);
    void TimedOut(const Ask &ask);
    void Reach(const Ask &ask, Moment moment);
    void Tell(const Ask &ask, AdStatus status) const;
    void Refuse(const Ask &ask, const QString &reason);
    void Release(const Ask &ask);
    AdEvent Event(const Asked &ask) const;

    const AdProviderType type;
    const std::shared_ptr<AdNetwork> network;
    bool isReady = false;
    std::map<QString, Ask> busy; // by unit
    std::vector<Ask> running;    // until the ad has left the screen
};

class AdiveryProvider : public AdServiceProvider {
public:
    explicit AdiveryProvider(std::shared_ptr<AdNetwork> network);

protected:
    Moment WaitEnds(AdItemCategoryType category) const override;
    Moment UnitIsFree(AdItemCategoryType category) const override;
    bool TellsResponse(AdItemCategoryType category, AdStatus status) const override;
};

class GoogleAdmobProvider : public AdServiceProvider {
public:
    explicit GoogleAdmobProvider(std::shared_ptr<AdNetwork> network);

protected:
    bool Serves(AdItemCategoryType category) const override
    {
        return category != AdItemCategoryType::NativeBanner;
    }
    bool MustBeReady() const override { return true; }
    bool TellsResponse(AdItemCategoryType category, AdStatus) const override
    {
        return category != AdItemCategoryType::Banner;
    }
};

class TapsellProvider : public AdServiceProvider {
public:
    explicit TapsellProvider(std::shared_ptr<AdNetwork> network);

protected:
    Moment WaitEnds(AdItemCategoryType) const override { return Moment::Shown; }
    Moment UnitIsFree(AdItemCategoryType) const override { return Moment::Shown; }
    bool TellsResponse(AdItemCategoryType category, AdStatus status) const override
    {
        return status == AdStatus::Impression || category == AdItemCategoryType::NativeBanner;
    }
    QString Reason(const QString &operation, const AdNetwork::Failure &failure,
                   bool wasLoaded) const override;
};

class PlexoAdsProvider : public AdServiceProvider {
public:
    explicit PlexoAdsProvider(std::shared_ptr<AdNetwork> network);

protected:
    bool Serves(AdItemCategoryType category) const override
    {
        return category != AdItemCategoryType::NativeBanner;
    }
    bool MustBeReady() const override { return true; }
    bool TellsResponse(AdItemCategoryType, AdStatus) const override { return false; }
    QString Reason(const QString &operation, const AdNetwork::Failure &failure,
                   bool wasLoaded) const override;
    bool HasOneBanner() const override { return true; }
};
