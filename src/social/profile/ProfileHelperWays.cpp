#include "ProfileHelper.h"

#include "ProfileManager.h"
#include "birthdays/BirthDayUIHelper.h"
#include "city/CityManager.h"
#include "city/souvenirs/SouvenirManager.h"
#include "clans/ClanObj.h"
#include "clans/ClanSeason.h"
#include "clans/ClansManager.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/account/SmsManager.h"
#include "shop/MarketManager.h"
#include "shop/ShopInfoData.h"
#include "shop/gift/GiftCard.h"
#include "stage/Later.h"
#include "stage/Panels.h"
#include "stage/WayBack.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

void Refuse()
{
    Panels::instance->ShowNotice(
        { u"Can't open this section Now"_s, u"امکان باز کردن این بخش در حال حاضر وجود ندارد"_s });
}

// A table can't be left for another page.
bool IsPlaying()
{
    return VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom() ||
           PlayerPanels::instance->table->ActiveSelf();
}

}

void ProfileHelper::RegisterNumber()
{
    const auto account = SmsManager::instance;
    WayBack::To(account->panel, [&] { account->Open(); });
}

void ProfileHelper::OnClickCityShortcut()
{
    ProfileManager::Instance->CheckProfile(Preferences::Text(u"client_id"_s), false, true);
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
        Guarded("What he wears",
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
    const auto card = GiftCard::Instance;
    WayBack::To(card->page, [&] { card->OpenFor(clientId, _clientData.vnnToken, _clientData.fcmToken); });
}

void ProfileHelper::OpenSouvenirPanel()
{
    if (IsPlaying())
        return Refuse();
    const auto souvenirs = SouvenirManager::instance;
    WayBack::To(souvenirs->shop, [&] { souvenirs->OpenShop(clientId, _clientData.name); });
}

void ProfileHelper::OnClickOpenCity()
{
    if (IsPlaying())
        return Refuse();
    const auto city = CityManager::instance;
    if (isLocalPlayer)
        WayBack::To(city->panel, [&] { city->OnClickOpenMyCityInMainMenu(); });
    else
        StartTask(OpenCity(clientId));
}

Task ProfileHelper::OpenCity(QString playerId)
{
    constexpr int AnyCity = -1;
    const auto page = std::make_shared<LoadingPage>();
    const auto found = co_await CityManager::GetCityByID(playerId, AnyCity);
    if (!found)
        co_return Panels::instance->ShowNotice(Phrase::Error);
    const auto city = CityManager::instance;
    city->isRandomCity = false;
    WayBack::To(city->panel, [&] { city->OpenCity(*found, true, [page] {}); });
}

void ProfileHelper::ShowClan()
{
    constexpr int LevelForClans = 50;
    if (IsPlaying())
        return Refuse();
    if (OwnPlayer::instance->Level < LevelForClans)
        return Panels::instance->OpenErrorPanel(
            { u"You Need LVL 50 To Enter the Clan"_s, u"برای ورود به اکیپ سطح 50 به بالا نیاز است"_s });
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    ClanSeason::instance->StartBannerShow();
    const auto clans = ClansManager::instance;
    const auto show = [clans, id = clanId] { clans->SelectClan({ .clan_id = id }, true, false); };
    WayBack::To(clans->clanPage, [&] {
        if (clans->clansData.clans_data.empty())
            clans->GetClans(true, false, show);
        else
            show();
    });
}
