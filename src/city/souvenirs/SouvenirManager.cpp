#include "SouvenirManager.h"

#include "SouvenirItemHelper.h"
#include "city/CityManager.h"
#include "city/CityPrice.h"
#include "core/config/Authored.h"
#include "core/config/Challenge.h"
#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "player/SentPresents.h"
#include "server/api/Ask.h"
#include "server/api/CityOperations.h"
#include "server/api/Social.h"
#include "shop/GiftKind.h"
#include "social/profile/birthdays/BirthDayUIHelper.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/WhyRefused.h"
#include "stage/content/AssetBundleManager.h"
#include "stage/content/SouvenirlUtil.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <QUrl>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Souvenirs, [] { SouvenirManager::instance->Init(); });

// Each claim is the giver's name (encoded), the souvenir, and whether he stays anonymous.
const PendingClaims OwedGifts("owed_gift_souvenirs", [](const QStringList &claim, const QString &key,
                                                        const Post::Callback &onDone,
                                                        const Post::Callback &onError) {
    Social::ApplySouvenir(QUrl::fromPercentEncoding(claim.at(0).toUtf8()), claim.at(1), claim.at(2) == u"1",
                          onDone, onError, std::chrono::seconds(60), key);
});

const StartStep gifts(StartAt::Souvenirs, [] {
    if (Social::HasAccount())
        OwedGifts.AskAgain([] {});
});

// `value` is an id, optionally followed by "_anonymous".
bool Give(const QString &value, const GrantSource &source)
{
    const auto id = StringExtensionsUtil::ToInt(value.section(u'_', 0, 0));
    if (!id)
        return false;
    const QString giver = source.giver.isEmpty() ? u"GiftUI"_s : source.giver;
    OwedGifts.Add(
        { QString::fromLatin1(QUrl::toPercentEncoding(giver)), QString::number(*id),
          QString::number(int(value.section(u'_', 1) == u"anonymous"_s)) },
        [id](const Post::Respond &) { qInfo("Souvenir %d applied", *id); },
        [id](const Post::Respond &why) {
            qWarning("Souvenir %d not applied, err: %s", *id, qPrintable(why.data));
        });
    return true;
}

const GiftKind gift(GiftItem::souvenir, Give,
                    { .picture = [](int id) { return Sprite(SouvenirlUtil::GetSouvenirSpriteById(id)); } });

CityPrice PriceIn(const QStringList &claim)
{
    return { claim.at(2).toInt(), SouvenirPriceType(claim.at(3).toInt()) };
}

// Each claim is the receiver, the souvenir, its price and currency, and whether the giver stays anonymous. It
// is paid when it is sent, and refunded if the server refuses it.
const PendingClaims Owed(
    "owed_souvenirs",
    [](const QStringList &claim, const QString &key, const Post::Callback &onDone,
       const Post::Callback &onError) {
        const CityPrice price = PriceIn(claim);
        Social::SendSouvenir(claim.at(0), claim.at(1), price.amount, price.type, claim.at(4) == u"1", onDone,
                             onError, {}, key);
    },
    [](const QStringList &claim) { PriceIn(claim).GiveBack(u"RefusedSouvenir"_s); });
}

void SouvenirManager::Created()
{
    instance = this;
    souvenirsData = FromJson<std::vector<AssetBundlePack::Souvenir>>(Authored(u"souvenirs"_s));
}

void SouvenirManager::Init()
{
    if (Social::HasAccount() && !Owed.IsEmpty())
        Owed.AskAgain([] { OwnPlayer::instance->SaveOnline(); });
    const auto &later = AssetBundleManager::assetBundlePack.souvenirs;
    AssetBundlePack::MergeInto(souvenirsData, later, &AssetBundlePack::Souvenir::id,
                               &AssetBundlePack::Souvenir::id);
    LoadSouvenirInfos();
}

void SouvenirManager::LoadSouvenirInfos()
{
    const Challenge *record = Challenge::Find(OwnPlayer::instance->GameData, u"souvenir_config");
    if (!record) {
        qWarning("souvenir_config Key Not Found In GameData");
        return;
    }
    SouvenirlUtil::LoadSouvenirInfos(*record);
}

// --- the shop

void SouvenirCell::SetData(const AssetBundlePack::Souvenir &shown)
{
    const CityPrice asked{ shown.price, shown.priceType };
    souvenir = shown.id;
    en = shown.nameEn;
    fa = shown.nameFa;
    picture = shown.sprite;
    price = NumberExtensionsUtil::Grouped(shown.price);
    currency = asked.Currency();
    largest = CityManager::instance->GetSouvenirMaxScaleMultiplier(shown.id);
    remaining = shown.remainingCap;
    editions = shown.maxCap;
    fromSupport = asked.IsFromSupport();
}

void SouvenirManager::OpenShop(const QString &receiverId, const QString &name)
{
    receiver = receiverId.isEmpty() ? PlayerData::OwnId() : receiverId;
    receiverName = receiverId.isEmpty() ? QString() : name;
    anonymous = false;
    Panels::instance->OpenPanel(shop);
    StartTask(Fetch());
}

void SouvenirManager::CloseShop()
{
    if (BackStack::Return(shop))
        return;
    if (CityManager::instance->isCityPanelOpen)
        CityManager::instance->ToggleSouvenirsCityUI(true);
    else
        Panels::instance->OpenPanel(Panels::instance->mainMenu);
}

// Fetched each time, because every purchase changes the remaining numbers.
Task SouvenirManager::Fetch(VirtualList::Place place)
{
    if (std::exchange(listened, list) != list)
        On(list, &FetchedList::retryAsked, [this] { StartTask(Fetch()); });
    const auto told = co_await Ask<QString>(Social::GetSouvenir);
    if (!told)
        co_return list->ShowFailure();
    SouvenirlUtil::LoadSouvenirInfos(*told);
    ShowSouvenirs(place);
    if (buyPanel->ActiveSelf())
        selectedSouvenir->SetData(SouvenirlUtil::GetSouvenirById(selectedSouvenir->souvenir));
}

void SouvenirManager::ShowSouvenirs(VirtualList::Place place)
{
    std::vector<std::vector<AssetBundlePack::Souvenir>> pairs;
    for (const auto &souvenir : souvenirsData) {
        if (!souvenir.enable)
            continue;
        if (pairs.empty() || pairs.back().size() == 2)
            pairs.emplace_back();
        pairs.back().push_back(souvenir);
    }
    list->Show<SouvenirRow>(
        std::move(pairs),
        [](SouvenirRow &row, const std::vector<AssetBundlePack::Souvenir> &pair) {
            row.first->SetData(pair.front());
            row.second->SetActive(pair.size() > 1);
            row.second->SetData(pair.back());
        },
        place);
}

void SouvenirManager::OpenSouvenirBuyPanel(int id)
{
    anonymous = false;
    buyPanel->SetActive(true);
    selectedSouvenir->SetData(SouvenirlUtil::GetSouvenirById(id));
}

void SouvenirManager::OnClickBuyAndSendSouvenir()
{
    BuyAndSendSouvenir(receiver, SouvenirlUtil::GetSouvenirById(selectedSouvenir->souvenir), anonymous);
}

void SouvenirManager::ShowDescription(int id)
{
    SouvenirItemHelper::ShowDescription(id);
}

void SouvenirManager::BuyAndSendSouvenir(const QString &receiverId, const AssetBundlePack::Souvenir &souvenir,
                                         bool isAnonymous)
{
    if (CityPrice{ souvenir.price, souvenir.priceType }.CanPay())
        StartTask(Send(receiverId, souvenir, isAnonymous));
}

Task SouvenirManager::Send(QString receiverId, AssetBundlePack::Souvenir souvenir, bool isAnonymous)
{
    const LoadingPage page;
    const QString id = QString::number(souvenir.id);
    const QStringList claim{ receiverId, id, QString::number(souvenir.price),
                             QString::number(int(souvenir.priceType)), QString::number(int(isAnonymous)) };
    CityPrice{ souvenir.price, souvenir.priceType }.Pay(u"BuySouvenir_"_s + id, u"Buy_"_s + id);
    const auto sent =
        co_await Ask<QString>([=](const auto &done, const auto &failed) { Owed.Add(claim, done, failed); });
    if (!sent) {
        if (PendingClaims::IsAnswer(sent.why))
            StartTask(Fetch(VirtualList::Kept)); // the last copy may have been sold
        else
            buyPanel->SetActive(false); // it will be sent later
        co_return Panels::instance->OpenErrorPanel(
            !PendingClaims::IsAnswer(sent.why) ? SentPresents::Later()
            : sent.why.data == u"invalid_client_version"_s
                ? Words{ u"The receiver's game isn't up to date"_s,
                         u"بازی گیرنده به‌روز نیست"_s }
                : WhyRefused(sent.why, Phrase::WentWrong));
    }
    const auto city = CityManager::instance;
    if (city->isCityPanelOpen && city->shown.ClientData.id == receiverId)
        city->RestoreSouvenir({ .id = souvenir.id });
    OwnPlayer::instance->SaveOnline();
    Panels::instance->ShowNotice({ u"Souvenir sent!"_s, u"سوغاتی فرستاده شد!"_s });
    buyPanel->SetActive(false);
    if (receiverName.value().isEmpty()) {
        StartTask(Fetch(VirtualList::Kept));
    } else {
        BirthDayUIHelper::Instance->OnClickCloseSendGiftPanel();
        CloseShop();
    }
}

#include "moc_SouvenirManager.cpp"
