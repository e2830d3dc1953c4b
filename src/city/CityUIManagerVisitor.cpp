// What a visitor can do in a city.

#include "CityManager.h"
#include "CityUIManager.h"
#include "CityVisitor.h"
#include "hokm/rooms/RoomTypes.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "map/CityTileController.h"
#include "player/OwnPlayer.h"
#include "player/SentPresents.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"
#include "stage/audio/AudioManager.h"
#include "stage/content/SouvenirlUtil.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

void CityUIManager::ShowSouvenir(const CityTileController &tile)
{
    const auto souvenir = SouvenirlUtil::GetSouvenirById(tile.GetCitySouvenirData().id);
    touchedSouvenir = souvenir.id;
    souvenirPicture = souvenir.sprite;
    souvenirEn = souvenir.nameEn;
    souvenirFa = souvenir.nameFa;
    souvenirEditions = souvenir.maxCap;
    souvenirRarity = CityManager::instance->GetSouvenirMaxScaleMultiplier(souvenir.id);
    AudioManager::instance->PlayAudioEffect(AudioManager::bubble);
    souvenirPanel->SetActive(true);
}

void CityUIManager::OnClickOpenDonateForVisitor()
{
    toGive = OwnPlayer::instance->TicketDonate;
    Panels::instance->OpenPopup(donatePanel);
}

void CityUIManager::OnClickOpenSouvenirsForVisitor()
{
    Panels::instance->OpenPopup(souvenirsPanel);
    souvenirs->Show<CityItemHelper>(
        CityManager::instance->GetUpdatedCitySouvenirsList(),
        [](CityItemHelper &cell, const CitySouvenirData &data) { cell.Setup(data, true); });
}

void CityUIManager::OnClickDonateItem(int amount)
{
    const QString tickets = QString::number(amount);
    PopupManager::instance->Confirm(
        { u"Support this city with %1 tickets?"_s.arg(tickets),
          u"با %1 بلیت از این شهر حمایت می‌کنی؟"_s.arg(tickets) },
        [this, amount] {
            donatePanel->SetActive(false);
            if (OwnPlayer::instance->TicketDonate < amount)
                return ShowNotificationPopupUI(Phrase::NotEnoughDonationTickets);
            StartTask(Donate(amount));
        });
}

Task CityUIManager::Donate(int amount)
{
    const LoadingPage page;
    const auto city = CityManager::instance;
    const QString receiver = city->shown.ClientData.id, place = QString::number(city->shown.City->Id);
    const SentPresents::Present present{
        receiver, {}, amount, DonationType::Ticket, DonateGiftCardType::SouvenirCity
    };
    const auto sent = co_await Ask<QString>([=](const auto &done, const auto &failed) {
        SentPresents::Send(present, u"CityDonate_"_s + receiver + u'_' + place, done, failed);
    });
    OwnPlayer::instance->SaveOnline();
    if (!sent && SentPresents::IsOnItsWay(sent.why))
        co_return ShowNotificationPopupUI(SentPresents::Later());
    if (!sent)
        co_return ShowNotificationPopupUI(WhyRefused(sent.why, Phrase::NoServer));
    Panels::instance->ShowNotice({ u"Your donation has arrived"_s, u"حمایتت رسید"_s });
}
