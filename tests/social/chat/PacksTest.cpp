#include "MainSceneTest.h"

#include "platform/ui/Button.h"
#include "shop/stickers/PreDefineChatManager.h"
#include "shop/stickers/StickerHelper.h"
#include "social/chat/stickers/PackCells.h"
#include "stage/content/AssetBundleManager.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

// Packs of stickers and phrases, from the shop to the chat.
class PacksTest : public MainSceneTest {
protected:
    // Removes the packs that an earlier test has downloaded.
    PacksTest() { AssetBundleManager::assetBundlePack.Reset(); }
    Ref<PackDrawer> Open(PackDrawer::Kind kind)
    {
        component = Scenes::Find(u"PackDrawerView"_s);
        const auto drawer = SceneObject::Instantiate<PackDrawer>(component.get(), ui);
        drawer->Open(kind);
        Step(3);
        return drawer;
    }

    std::unique_ptr<QQmlComponent> component;
};

TEST_F(PacksTest, ABoughtPackIsPermanent)
{
    Start();
    manager->Coin = 2500;
    manager->Ticket = 11;
    for (const bool yes : { false, true }) {
        StickerHelper::Instance->BuyPack(2);
        PopupManager::instance->OnSubmit(yes);
        EXPECT_EQ(manager->Coin, yes ? 0 : 2500);
    }
    PreDefineChatManager::Instance->SelectChatPack(3); // costs 12 tickets
    PopupManager::instance->OnSubmit(true);
    EXPECT_EQ(manager->Ticket, 11);
    Start();
    EXPECT_TRUE(StickerHelper::Instance->Find(2)->bought);
    EXPECT_FALSE(StickerHelper::Instance->Find(3)->bought);
    EXPECT_FALSE(PreDefineChatManager::Instance->Find(3)->isBought);
    PreDefineChatManager::Instance->SaveBoughtItem(3);
    Start();
    EXPECT_TRUE(PreDefineChatManager::Instance->Find(3)->isBought);
}

// Its stickers are downloaded again after each start.
TEST_F(PacksTest, ABoughtPackIsDownloadedWhenNeeded)
{
    Start();
    auto &singer = StickerHelper::Instance->stickerPacks.emplace_back();
    singer.id = 10;
    singer.contentType = StickerContentType::URL;
    singer.baseUrl = u"bundles"_s;
    singer.bought = true;
    const auto drawer = Open(PackDrawer::Stickers);
    EXPECT_TRUE(WaitUntil([] { return StickerHelper::Instance->IsStickerPackLoaded(10); }));
    Step(3);
    drawer->GoToPack(10);
    Step(30);
    QStringList sent;
    drawer->On(drawer, &PackDrawer::StickerChosen, [&](int pack, int) { sent += QString::number(pack); });
    for (const auto &line : drawer->FindAll<PackLine>())
        line->things.front()->Press();
    EXPECT_TRUE(sent.contains(u"10"_s));
    EXPECT_FALSE(StickerHelper::Instance->GetSticker(10, 1).sprite.isEmpty());
}

TEST_F(PacksTest, TheMostUsedComesFirst)
{
    Start();
    const auto stickers = StickerHelper::Instance;
    for (const int id : { 3, 5, 5, 7 })
        stickers->AddToFavorite(1, id);
    stickers->AddToFavorite(900, 1); // a pack that no longer exists
    std::string order;
    for (const auto &sticker : stickers->GetFavoriteStickersPack().stickerItems)
        order += std::to_string(sticker.id) + ' ';
    EXPECT_EQ(order, "5 3 7 ");
}

TEST_F(PacksTest, OnlyOwnedStickersCanBeSent)
{
    Start();
    PreDefineChatManager::Instance->SaveBoughtItem(1);
    QString sent;
    for (const PackDrawer::Kind kind : { PackDrawer::Stickers, PackDrawer::Phrases }) {
        const auto drawer = Open(kind);
        drawer->On(drawer, &PackDrawer::StickerChosen,
                   [&](int pack, int id) { sent += u"%1/%2 "_s.arg(pack).arg(id); });
        drawer->On(drawer, &PackDrawer::PhraseChosen, [&](const QString &text) { sent += text; });
        const auto lines = drawer->FindAll<PackLine>();
        ASSERT_FALSE(lines.empty());
        lines.front()->things.front()->Press();
        for (const auto &offer : drawer->FindAll<PackOffer>()) {
            for (const auto &thing : offer->FindAll<PackThingButton>())
                thing->Press();
        }
        SceneObject::Destroy(drawer);
    }
    EXPECT_EQ(sent, u"1/0 سلام به همه!"_s);
}
