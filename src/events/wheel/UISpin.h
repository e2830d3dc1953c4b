#pragma once

#include "SpinManager.h"
#include "shop/gift/RewardTile.h"

class Later;

// The wheel of fortune: a turn a day, and the golden wheel for who wants more.
class UISpin : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_LIST(RewardTile, fields)
    SCENE_VALUE(float, turn, 0) // degrees
    SCENE_VALUE(bool, isGolden, false)
    SCENE_VALUE(bool, isTurning, false)
    SCENE_VALUE(bool, canTurn, false)
    SCENE_VALUE(bool, canWatch, false) // a film, for another turn
    SCENE_VALUE(bool, canBuy, false)   // a golden turn
    SCENE_VALUE(bool, isOffer, false)  // the golden wheel shows what it holds, and isn't paid for
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")

public:
    static inline Ref<UISpin> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenSpin();
    Q_INVOKABLE void Spin();
    Q_INVOKABLE void WatchAndSpin();
    Q_INVOKABLE void BuyGoldenSpin();
    Q_INVOKABLE void LookAtGolden();
    Q_INVOKABLE void Leave(); // not while it turns
    void DoSpinGold();        // one was paid for or given
    void SetGoldenSpinUIPrices();

    const SpinGifInfo &Winner() const { return Now().gifts.at(Now().winner); }
    // What lies on the wheel's fields; nothing when the table has nothing for them.
    static std::vector<SpinGifInfo> DrawFields(const std::vector<SpinGifInfo> &table, bool hasSpin);
    static size_t DrawWinner(const std::vector<SpinGifInfo> &gifts); // by the chance of each

protected:
    void Created() override { instance = this; }

private:
    struct Drawn { // what a wheel holds until it is turned, whatever is looked at meanwhile
        std::vector<SpinGifInfo> gifts; // by field
        size_t winner = 0;
        bool isReady = false;
    };

    Drawn &Now() { return drawn[isGolden]; }
    const Drawn &Now() const { return drawn[isGolden]; }
    void SetUp();
    void ShowWheel(bool golden, bool hasSpin);
    void SpinInit(const std::vector<SpinGifInfo> &table, bool hasSpin);
    void ShowField(size_t field);
    Stored<QString> &KeptGift() const;
    Task Turn();
    Task TurnGold();
    Task TurnWatched();
    void GiveGift(const SpinGifInfo &won);
    void SaveGift(const SpinGifInfo &won, bool isGolden, std::function<void()> onSeen);

    Drawn drawn[2];          // silver, golden
    bool mayWatch = false;   // a film, once a day
    bool hasTurned = false;  // since it was opened or the golden one was looked at
    bool isOnHisWay = false; // and sees the golden one in passing
};
