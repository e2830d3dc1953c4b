#pragma once

#include "platform/Scenes.h"
#include "platform/services/AppEvents.h"
#include "platform/services/Files.h"
#include "platform/services/OpenUrl.h"
#include "platform/ui/Button.h"
#include "server/api/Social.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "shop/VipManager.h"
#include "shop/packs/PackCell.h"
#include "shop/packs/VipPack.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <cstdio>

// A player who pays, for tests that kill games and servers meanwhile: robot FOLDER buyer. It buys what it
// finds in a file "buy", and is back from the browser with a file "back". It tells what it sees:
//     home
//     owns COINS DAYS       whenever it changes; the days are those of VIP+
//     page ADDRESS          where its browser would be now
//     free                  the game no longer waits for the payment
class RobotBuyer {
public:
    RobotBuyer()
    {
        OpenUrl::opener = [](const QUrl &page) {
            Say(QStringLiteral("page ") + page.toString());
            return true;
        };
    }

    void Act()
    {
        if (!UIManager::instance || !Social::HasAccount())
            return;
        if (!std::exchange(isHome, true))
            Say(QStringLiteral("home"));
        const QString owned = QStringLiteral("owns %1 %2")
                                  .arg(int(GameManager::instance->Coin))
                                  .arg(VipManager::VIP() ? VipManager::creditTime : 0);
        if (owned != std::exchange(lastOwned, owned))
            Say(owned);
        if (Take(QStringLiteral("back")))
            AppEvents::SetPlayerHere(true);
        if (const auto product = Take(QStringLiteral("buy")))
            wanted = *product;
        if (!wanted.isEmpty() && Buy(wanted))
            wanted.clear();
        const bool waits = LoadingPanelHelper::instance->ActiveSelf();
        if (std::exchange(waited, waits) && !waits)
            Say(QStringLiteral("free"));
    }

private:
    static std::optional<QString> Take(const QString &file)
    {
        const auto content = Files::Read(file);
        if (!content)
            return std::nullopt; // it may appear just now, to be read next time
        Files::Remove(file);
        return QString::fromUtf8(*content);
    }

    // In the shop, by the button of the pack, once that can be pressed.
    static bool Buy(const QString &product)
    {
        ShopPanel::instance->tab = product.startsWith(u"vip") ? 2 : 0;
        ShopPanel::instance->Open();
        for (const auto &cell : Scenes::Stage().FindAll<PackCell>()) {
            if (cell->id == product && cell->ActiveInScene())
                return Press(cell);
        }
        for (const auto &cell : Scenes::Stage().FindAll<VipPack>()) {
            if (cell->isPlus && cell->ActiveInScene())
                return Press(cell);
        }
        return false;
    }

    static bool Press(const Ref<SceneObject> &cell)
    {
        cell->FindAll<Button>().back()->Press(); // the price; the whole pack can be a button, too
        return true;
    }

    static void Say(const QString &line)
    {
        std::puts(qPrintable(line));
        std::fflush(stdout);
    }

    QString lastOwned;
    QString wanted;
    bool isHome = false;
    bool waited = false;
};
