#include "AdUtil.h"

#include "IAdServiceProvider.h"
#include "VexaAds.h"
#include "core/util/EnumerableUtil.h"
#include "look/RichLabel.h"
#include "look/RtlLabel.h"
#include "platform/ui/Button.h"
#include "platform/ui/Picture.h"

#include <algorithm>

using namespace Qt::StringLiterals;

IAdServiceProvider *AdUtil::GetProviderByPriority(const Providers &providers,
                                                  const IAdServiceProvider *current)
{
    IAdServiceProvider *next = nullptr;
    for (const auto &provider : providers) {
        const int priority = provider->GetService().priority;
        if ((!current || priority > current->GetService().priority) &&
            (!next || priority < next->GetService().priority))
            next = provider.get();
    }
    return next;
}

IAdServiceProvider *AdUtil::GetProviderByType(const Providers &providers, AdProviderType type)
{
    const auto found = std::ranges::find_if(
        providers, [type](const auto &provider) { return provider->GetService().providerType == type; });
    return found == providers.end() ? nullptr : found->get();
}

std::optional<QString> AdUtil::TryGetRequestId(const AdRequestInfo &request, AdProviderType type,
                                               AdItemCategoryType category)
{
    const auto *items = VexaAds::Settings().Items(category);
    const AdItem *item = items ? EnumerableUtil::First(*items, &AdItem::id, request.ItemId) : nullptr;
    const AdItemProvider *unit =
        item ? EnumerableUtil::First(item->adItemProviders, &AdItemProvider::providerType, type) : nullptr;
    return unit ? std::optional(unit->androidId) : std::nullopt;
}

bool AdUtil::IsProviderValid(const AdRequestInfo &request, AdProviderType type)
{
    return !request.ProviderTypes ||
           std::ranges::find(*request.ProviderTypes, type) != request.ProviderTypes->end();
}

int AdUtil::NetworkPosition(AdProviderType type, BannerPosition position)
{
    static constexpr int Places = 6;
    static constexpr int Plexo[Places] = { 1, 4, 0, 2, 3, 5 }, Adivery[Places] = { 0, 1, 0, 0, 1, 1 };
    const int place = int(position);
    const bool isKnown = place >= 0 && place < Places;
    if (type == AdProviderType::PlexoAds)
        return isKnown ? Plexo[place] : 1;
    if (type == AdProviderType::Adivery)
        return isKnown ? Adivery[place] : 0;
    return isKnown ? place : 0;
}

void AdUtil::SetupNative(const std::shared_ptr<AdNetwork::Advert> &advert, const NativeAdView &view)
{
    const AdNetwork::Words words = advert->Content();
    SetText(view.TitleText, words.headline);
    SetText(view.AdvertiserText, words.advertiser);
    SetText(view.DescriptionText, words.description);
    SetImage(view.IconImage, words.icon);
    SetImage(view.BannerImage, words.picture);
    SetButtonText(view.CtaButton, words.callToAction);
    RegisterCallToAction(view.CtaButton, [advert] { advert->RecordClick(); });
}

// An advertiser's text is plain text in any language, so tags are escaped.
void AdUtil::SetText(const Ref<SceneObject> &object, const QString &text)
{
    if (auto *plain = qobject_cast<RtlLabel *>(object.OrNull()))
        plain->SetText(text);
    else if (auto *rich = qobject_cast<RichLabel *>(object.OrNull()))
        rich->SetText(RichLabel::Escaped(text));
}

void AdUtil::SetButtonText(const Ref<SceneObject> &object, const QString &text)
{
    if (!object)
        return;
    for (const auto &label : object->FindAll<RtlLabel>())
        return SetText(label, text);
    for (const auto &label : object->FindAll<RichLabel>())
        return SetText(label, text);
}

void AdUtil::SetImage(const Ref<SceneObject> &object, const QImage &texture)
{
    if (auto *picture = qobject_cast<Picture *>(object.OrNull()); picture && !texture.isNull())
        picture->SetSprite(Sprite::FromImage(u"advert%1"_s.arg(texture.cacheKey()), texture));
}

void AdUtil::RegisterCallToAction(const Ref<SceneObject> &object, std::function<void()> action)
{
    if (auto *button = qobject_cast<Button *>(object.OrNull()))
        button->SetClick(std::move(action));
}
