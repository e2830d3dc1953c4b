#include "VexaPayFailOver.h"

#include "MarketProviderBehaviour.h"
#include "PaymentLogger.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

void Warn(const QString &text)
{
    PaymentLogger::Warning("VexaPayFailOverHelper", "TryStartNextMarket", text);
}

}

bool VexaPayPurchaseFailOverSession::TryMoveNextMarket()
{
    if (next == Markets.size())
        return false;
    CurrentMarket = Markets[next++];
    return true;
}

const MarketConfig &VexaPayFailOverHelper::GetMarketConfigForMarket(MarketType market,
                                                                    const VexaPaySettings &settings)
{
    const bool ofIos = market == MarketType::AppleStore || market == MarketType::SibApp;
    return ofIos ? settings.iosMarketConfig : settings.androidMarketConfig;
}

// The product's own market comes first, even if the settings don't contain it.
VexaPayFailOverHelper::Session VexaPayFailOverHelper::CreateSession(const VexaProduct &product,
                                                                    const VexaPaySettings &settings,
                                                                    const VexaPay::Providers &providers)
{
    std::vector<MarketType> markets;
    for (const MarketType market : GetMarketConfigForMarket(product.marketType, settings).supportedMarkets) {
        if (providers.contains(market) && !std::ranges::count(markets, market))
            markets.push_back(market);
    }
    if (markets.empty())
        return nullptr;
    if (providers.contains(product.marketType)) {
        std::erase(markets, product.marketType);
        markets.insert(markets.begin(), product.marketType);
    }
    return std::make_shared<VexaPayPurchaseFailOverSession>(product, markets);
}

VexaProduct VexaPayFailOverHelper::CloneProductForMarket(const VexaProduct &product, MarketType market)
{
    VexaProduct clone = product;
    clone.marketType = market;
    if (const QString payload = product.GetPayloadForMarket(market); !payload.isEmpty())
        clone.DeveloperPayloads[market] = payload;
    return clone;
}

// When a market returns false, it may already have started the next one, or ended the purchase.
bool VexaPayFailOverHelper::TryStartNextMarket(const Session &session, const VexaPay::Providers &providers)
{
    bool tried = false;
    while (session->TryMoveNextMarket()) {
        tried = true;
        const MarketType market = session->CurrentMarket;
        const auto provider = providers.find(market);
        if (provider == providers.end() || !provider->second) {
            Warn(u"Provider for market [%1] missing, skipping"_s.arg(NameOf(market)));
            continue;
        }
        if (provider->second->PurchaseProduct(CloneProductForMarket(session->OriginalProduct, market))) {
            PaymentLogger::Normal("VexaPayFailOverHelper", "TryStartNextMarket",
                                  u"Requested purchase on market [%1]"_s.arg(NameOf(market)));
            return true;
        }
        if (VexaPay::FailOverSession != session)
            return false;
        if (session->CurrentMarket != market)
            return true;
        Warn(u"Market [%1] returned false, trying next fallback"_s.arg(NameOf(market)));
    }
    Warn(tried ? u"No fallback markets configured"_s : u"Exhausted fallback markets"_s);
    return false;
}
