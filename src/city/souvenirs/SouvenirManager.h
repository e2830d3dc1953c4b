#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/VirtualList.h"
#include "stage/content/SouvenirlUtil.h"

class FetchedList;
class LazyScreen;

// A souvenir in the shop.
class SouvenirCell : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, souvenir, 0)
    SCENE_VALUE(QString, en, "")
    SCENE_VALUE(QString, fa, "")
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, price, "")
    SCENE_VALUE(QString, currency, "")
    SCENE_VALUE(int, largest, 1)          // its largest size in a city, in cells
    SCENE_VALUE(int, remaining, 0)        // copies that are still for sale
    SCENE_VALUE(int, editions, 0)         // copies in total
    SCENE_VALUE(bool, fromSupport, false) // paid from the donation purse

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

// The catalogue of souvenirs, and their shop.
class SouvenirManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- the shop
    SCENE_REF(LazyScreen, shop)
    SCENE_REF(FetchedList, list)
    SCENE_REF(LazyScreen, buyPanel)
    SCENE_REF(SouvenirCell, selectedSouvenir)
    SCENE_VALUE(QString, receiverName, "") // empty if the player buys for himself
    SCENE_VALUE(bool, anonymous, false)

public:
    static inline Ref<SouvenirManager> instance;
    using SceneObject::SceneObject;

    std::vector<AssetBundlePack::Souvenir> &souvenirsData = SouvenirlUtil::all;

    void Init();
    void LoadSouvenirInfos();                                      // from the last configuration
    void OpenShop(const QString &receiverId, const QString &name); // without an id for the player himself
    Q_INVOKABLE void CloseShop();
    void ShowSouvenirs(VirtualList::Place place = VirtualList::Begin); // those for sale
    Q_INVOKABLE void OpenSouvenirBuyPanel(int id);
    Q_INVOKABLE void OnClickBuyAndSendSouvenir();
    Q_INVOKABLE void ShowDescription(int id);
    void BuyAndSendSouvenir(const QString &receiverId, const AssetBundlePack::Souvenir &souvenir,
                            bool isAnonymous);

protected:
    void Created() override;

private:
    Task Fetch(VirtualList::Place place = VirtualList::Begin);
    Task Send(QString receiverId, AssetBundlePack::Souvenir souvenir, bool isAnonymous);

    QString receiver;
    Ref<FetchedList> listened;
};
