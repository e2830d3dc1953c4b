#pragma once

#include "SpinManager.h"
#include "shop/gift/RewardTile.h"

class LazyScreen;

// The wheel of fortune, with one free spin a day, and the golden wheel, whose spins are sold.
class UISpin : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_LIST(RewardTile, fields)
    SCENE_VALUE(float, turn, 0) // degrees
    SCENE_VALUE(bool, isGolden, false)
    SCENE_VALUE(bool, isTurning, false)
    SCENE_VALUE(bool, canTurn, false)
    SCENE_VALUE(bool, canWatch, false) // a video for another spin
    SCENE_VALUE(bool, canBuy, false)   // a golden spin
    SCENE_VALUE(bool, isOffer, false)  // shows the golden wheel before it is paid for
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
    Q_INVOKABLE void Leave(); // does nothing while the wheel turns
    void DoSpinGold();        // called when one was bought or given
    void SetGoldenSpinUIPrices();

    const SpinGifInfo &Winner() const { return Now().gifts.at(Now().winner); }
    // Returns the gifts for the wheel's fields; empty if the table has none for this player.
    static std::vector<SpinGifInfo> DrawFields(const std::vector<SpinGifInfo> &table, bool hasSpin);
    static size_t DrawWinner(const std::vector<SpinGifInfo> &gifts); // depends on their chances

protected:
    void Created() override { instance = this; }

private:
    // A wheel's gifts, which don't change until it is spun.
    struct Drawn {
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
    bool mayWatch = false;   // a video, once for each daily spin
    bool hasTurned = false;  // since the page or the golden wheel was opened
    bool isOnHisWay = false; // sees the golden wheel before the main menu
};
