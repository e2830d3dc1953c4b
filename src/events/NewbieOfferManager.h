#pragma once

#include "NewbieOfferPack.h"
#include "NewbiePackage.h"
#include "platform/Task.h"

class Countdown;
class Later;

// Who is new here is offered a few packs at a lower price, once, for some days after registering.
class NewbieOfferManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, newbieOfferPackPanel)
    SCENE_REF(Countdown, welcomeOfferTimeRemainText) // at home
    SCENE_REF(Countdown, timeRemain)
    SCENE_LIST(NewbieOfferPack, cards)
    SCENE_VALUE(bool, open, false) // there is a way to it from home

public:
    static inline Ref<NewbieOfferManager> instance;
    using SceneObject::SceneObject;

    void Init();
    void Setup();
    void LoadPacks();
    void DisableNewbie();
    Q_INVOKABLE void OnClickWelcomeOfferBtn();

    bool HavePackageSku(const QString &sku) const { return GetPackageBySku(sku); }
    const NewbiePackage *GetPackageBySku(const QString &sku) const; // null when there is none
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
    qint64 endsAt = 0; // by Clock::Passed()
};
