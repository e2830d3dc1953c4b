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

// A player who pays, for tests that kill games and servers meanwhile: robot FOLDER buyer. It buys the product
// named in a file "buy", and returns from the browser when there is a file "back". It prints:
//     home
//     owns COINS DAYS       whenever this changes; DAYS are those of VIP+
//     page ADDRESS          the page that its browser would show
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
            return std::nullopt; // may still appear: the next call reads it
        Files::Remove(file);
        return QString::fromUtf8(*content);
    }

    // Presses the pack's button in the shop once it is enabled.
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
        cell->FindAll<Button>().back()->Press(); // the price button; the whole pack can be a button, too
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
