#pragma once

#include "NewbieOfferPack.h"
#include "NewbiePackage.h"
#include "platform/Task.h"

class Countdown;
class LazyScreen;

// Offers players one of several packs at a lower price, for some days after their registration.
class NewbieOfferManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, newbieOfferPackPanel)
    SCENE_REF(Countdown, welcomeOfferTimeRemainText) // in the main menu
    SCENE_REF(Countdown, timeRemain)
    SCENE_LIST(NewbieOfferPack, cards)
    SCENE_VALUE(bool, open, false) // has a button in the main menu

public:
    static inline Ref<NewbieOfferManager> instance;
    using SceneObject::SceneObject;

    void Init();
    void Setup();
    void LoadPacks();
    void DisableNewbie();
    Q_INVOKABLE void OnClickWelcomeOfferBtn();

    bool HavePackageSku(const QString &sku) const { return GetPackageBySku(sku); }
    const NewbiePackage *GetPackageBySku(const QString &sku) const; // null if there is none
    std::optional<int> GetPackagePrice(const QString &sku) const;
    void GiveItems(const NewbieOfferPayloadData &payload);
    static bool BoughtNewbieOfferPack();

protected:
    void Created() override { instance = this; }

private:
    Task CheckTime();
    void ShowPacks();

    std::vector<NewbiePackage> packages;
    bool isSetupBefore = false;
    qint64 endsAt = 0; // by Clock::Monotonic()
};
