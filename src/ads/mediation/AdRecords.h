#pragma once

#include "core/records/ModelTypes.h"
#include "platform/Ref.h"
#include "platform/records/Record.h"
#include "platform/services/AdNetwork.h"

#include <optional>
#include <stdexcept>

class SceneObject;

NAMED_ENUM(AdItemCategoryType, int, None, RewardVideo, NativeBanner, Banner, Interstitial)
NAMED_ENUM(AdStatus, int, None, Impression, Clicked, Reward, Skipped, Closed, Unknown)
NAMED_ENUM(BannerPosition, int, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight)

// The controls that show a native ad. Each is optional.
struct NativeAdView {
    Ref<SceneObject> AdvertiserText, CtaButton, TitleText, IconImage, DescriptionText, BannerImage,
        AdChoicesImage;

    class Builder;
};

class NativeAdView::Builder {
public:
    using Part = Ref<SceneObject>;

    Builder &WithAdvertiserText(const Part &part) { return Put(&NativeAdView::AdvertiserText, part); }
    Builder &WithCtaButton(const Part &part) { return Put(&NativeAdView::CtaButton, part); }
    Builder &WithTitleText(const Part &part) { return Put(&NativeAdView::TitleText, part); }
    Builder &WithIconImage(const Part &part) { return Put(&NativeAdView::IconImage, part); }
    Builder &WithDescriptionText(const Part &part) { return Put(&NativeAdView::DescriptionText, part); }
    Builder &WithBannerImage(const Part &part) { return Put(&NativeAdView::BannerImage, part); }
    Builder &WithAdChoicesImage(const Part &part) { return Put(&NativeAdView::AdChoicesImage, part); }
    NativeAdView Build() const { return view; }

private:
    Builder &Put(Part NativeAdView::*place, const Part &part)
    {
        view.*place = part;
        return *this;
    }

    NativeAdView view;
};

// A request for an ad. ItemId is one of those in the settings.
struct AdRequestInfo {
    QString ItemId;
    BannerPosition Position = BannerPosition::Top;
    NativeAdView View = {};
    std::optional<std::vector<AdProviderType>> ProviderTypes = {}; // all, if unset
};

// An event of an ad.
struct AdRequestResult {
    ::AdProviderType AdProviderType = ::AdProviderType::Disabled;
    ::AdStatus AdStatus = ::AdStatus::None;
    QString Id; // the network's unit
    QString ItemId;
    QString ResponseId; // the network's id of the ad, if it has one
};

struct AdError {
    AdRequestInfo RequestInfo;
    ::AdItemCategoryType AdItemCategoryType = ::AdItemCategoryType::None;
    ::AdProviderType AdProviderType = ::AdProviderType::Disabled; // the one that failed, if any was reached
    QString Id;
    QString Error;
};

struct AdEvent {
    QString Id;
    QString ItemId;
    ::AdProviderType AdProviderType = ::AdProviderType::Disabled;
    AdItemCategoryType AdItemCategory = AdItemCategoryType::None;
};

class VexaAdsException : public std::runtime_error {
public:
    explicit VexaAdsException(const std::string &message = "A VexaAds Runtime error occurred!")
        : std::runtime_error(message)
    {
    }
};
