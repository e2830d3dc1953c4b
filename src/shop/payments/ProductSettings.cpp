#include "ProductSettings.h"

#include "core/config/Authored.h"
#include "core/util/EnumerableUtil.h"

QString VexaProductData::GetId(MarketType market) const
{
    const auto *other = EnumerableUtil::First(overrideSkus, &VexaProductOverrideSku::marketType, market);
    return other ? other->newSku : id;
}

ProductSettings &ProductSettings::Current()
{
    static ProductSettings settings = FromJson<ProductSettings>(Authored(QStringLiteral("VexaPaySettings")));
    return settings;
}
