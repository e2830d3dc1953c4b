#include "ProfileHelper.h"

#include "ProfileManager.h"
#include "birthdays/BirthDayUIHelper.h"
#include "core/store/PlayerData.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "player/PlayerPanels.h"
#include "player/account/SmsManager.h"
#include "shop/MarketManager.h"
#include "shop/ShopInfoData.h"
#include "shop/gift/GiftCard.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

namespace {

void Refuse()
{
    Panels::instance->ShowNotice(Phrase::NotNow);
}

// Other pages can't be opened during a game.
bool IsPlaying()
{
    return VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom() ||
           PlayerPanels::instance->table->ActiveSelf();
}

}

void ProfileHelper::RegisterNumber()
{
    if (IsPlaying())
        Refuse();
    else
        SmsManager::instance->Open();
}

void ProfileHelper::OnClickCityShortcut()
{
    ProfileManager::Instance->CheckProfile(PlayerData::OwnId(), false, true);
}

void ProfileHelper::OnClickEditAvatar()
{
    player->OnClickAvatar(true);
}

void ProfileHelper::OnclickDonate()
{
    if (VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom())
        return Refuse();
    int border = -1;
    if (_clientData.HaveShopInfo())
        Guarded("Reading a player's border",
                [&] { border = FromJson<ShopInfoData>(_clientData.ShopInfoRawData).SelectedBorder; });
    const auto presents = BirthDayUIHelper::Instance;
    presents->panelType = DonateGiftCardType::Profile;
    presents->OpenSendGiftPanel({ .ClientId = _clientData.id,
                                  .ClientName = _clientData.name,
                                  .AvatarIndex = _clientData.avatarIndex,
                                  .BorderLevelIndex = _clientData.level,
                                  .LegendaryBoarderIndex = border,
                                  .VerificationType = _clientData.VerificationType });
}

void ProfileHelper::OnClickGift()
{
    if (IsPlaying() || !MarketManager::IsGiftCardAvailable())
        return Refuse();
    GiftCard::Instance->OpenFor(clientId, _clientData.vnnToken, _clientData.fcmToken);
}

void ProfileHelper::OpenSouvenirPanel()
{
    GoTo(Route::SouvenirShop, clientId);
}

void ProfileHelper::OnClickOpenCity()
{
    GoTo(Route::City, clientId);
}

void ProfileHelper::ShowClan()
{
    GoTo(Route::Clan, clanId);
}

void ProfileHelper::GoTo(Route::Place place, const QString &id) const
{
    if (IsPlaying())
        Refuse();
    else
        Route::Go(place, id, _clientData.name);
}
