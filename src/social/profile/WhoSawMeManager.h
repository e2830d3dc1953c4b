#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ProfileStrip;
struct client_data;

// Shows the visitors of the player's profile for some days, which he can buy or be given.
class WhoSawMeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- on the open profile
    SCENE_REF(ProfileStrip, visitors)
    SCENE_VALUE(bool, isShown, false)
    SCENE_VALUE(bool, isForSale, false)
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(QString, days, "")

public:
    static inline Ref<WhoSawMeManager> Instance;
    using SceneObject::SceneObject;

    void Init();
    void GetRemainingTime(); // also schedules a reminder for the last day
    void Show(const client_data &player, bool isOwn);
    void ShowPrice();
    Q_INVOKABLE void Buy();
    // Stores the days until the server has confirmed them. An empty text means as many as the shop sells.
    void SetProfileVisitorEnable(const QString &duration);

    static int GetProfileVisitorPrice(); // 0 if it isn't for sale
    static float ProfileVisitorUsdPrice();
    static QString ProfileVisitorDuration(); // in days

protected:
    void Created() override { Instance = this; }

private:
    Task Remind();
};
