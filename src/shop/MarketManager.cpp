#include "MarketManager.h"

#include "PayUtil.h"
#include "core/config/AppData.h"
#include "look/Label.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "server/settings/VexaServicesSetting.h"

using namespace Qt::StringLiterals;

void MarketManager::SetMarketObj()
{
    const Publisher publisher = VexaServices::Setting().publisher;
    const bool atHome = publisher == Publisher::cafebazaar || publisher == Publisher::myket;
    const auto show = [](const RefList<SceneObject> &objects, bool shown) {
        for (const auto &object : objects)
            object->SetActive(shown);
    };
    show(cafeObj, publisher == Publisher::cafebazaar);
    show(myketObj, publisher == Publisher::myket);
    show(googleObj, !atHome);
    SetBgImage(atHome);
    sellsGiftCards = IsGiftCardAvailable();
    giftCardsInShop = IsAmong("gift_shop_market");
    if (!googleObj.empty())
        googleObj.front()->SetActive(IsGiftCardAvailable());
}

void MarketManager::SetBgImage(bool atHome)
{
    const QString picture = bgSprite.value().value(atHome ? 0 : 1);
    if (picture.isEmpty())
        return;
    const auto ui = PlayerPanels::instance;
    ui->Mainbackground = Sprite(picture);
    OwnPlayer::instance->SetMapBackground(ui->Mainbackground, ui->bgcolor);
}

void MarketManager::ChangeIsoCurrency()
{
    if (!PayUtil::IsForeignStore())
        return;
    for (const auto &currency : usdPay)
        currency->SetText(PayUtil::IsUsdPayment() ? PayUtil::isoCurrency : QString());
}

bool MarketManager::IsAmong(const char *setting)
{
    return std::ranges::any_of(AppData::Text(setting).split(u'-'), [](const QString &store) {
        return EnumFrom<PurchaseType>(store) == VexaServicesSetting::CurrentPurchaseType();
    });
}

#include "moc_MarketManager.cpp"
