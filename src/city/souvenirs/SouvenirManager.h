#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "stage/content/SouvenirlUtil.h"

class FetchedList;
class Later;

// One of them in the shop.
class SouvenirCell : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, souvenir, 0)
    SCENE_VALUE(QString, en, "")
    SCENE_VALUE(QString, fa, "")
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, price, "")
    SCENE_VALUE(QString, currency, "")
    SCENE_VALUE(int, largest, 1)          // cells along a side
    SCENE_VALUE(int, remaining, 0)        // that can still be had
    SCENE_VALUE(int, editions, 0)         // that will ever be made
    SCENE_VALUE(bool, fromSupport, false) // paid with what only serves to give

public:
    using SceneObject::SceneObject;

    void SetData(const AssetBundlePack::Souvenir &shown);
};

class SouvenirRow : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SouvenirCell, first)
    SCENE_REF(SouvenirCell, second)

public:
    using SceneObject::SceneObject;
};

// Fills the catalogue of souvenirs, and sells them.
class SouvenirManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- the shop
    SCENE_REF(Later, shop)
    SCENE_REF(FetchedList, list)
    SCENE_REF(Later, buyPanel)
    SCENE_REF(SouvenirCell, selectedSouvenir)
    SCENE_VALUE(QString, receiverName, "") // nobody's: the player buys for himself
    SCENE_VALUE(bool, anonymous, false)

public:
    static inline Ref<SouvenirManager> instance;
    using SceneObject::SceneObject;

    std::vector<AssetBundlePack::Souvenir> &souvenirsData = SouvenirlUtil::all;

    void Init();
    void LoadSouvenirInfos(); // as the server told them at the last start
    void OpenShop(const QString &receiverId, const QString &name); // for somebody; without an id for oneself
    Q_INVOKABLE void CloseShop();
    void ShowSouvenirs(); // that can be bought
    Q_INVOKABLE void OpenSouvenirBuyPanel(int id);
    Q_INVOKABLE void OnClickBuyAndSendSouvenir();
    Q_INVOKABLE void ShowDescription(int id);
    void BuyAndSendSouvenir(const QString &receiverId, const AssetBundlePack::Souvenir &souvenir,
                            bool isAnonymous);

protected:
    void Created() override;

private:
    Task Fetch();
    Task Send(QString receiverId, AssetBundlePack::Souvenir souvenir, bool isAnonymous);

    QString receiver;
    Ref<FetchedList> listened;
};
