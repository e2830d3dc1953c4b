#pragma once

#include "core/records/GiftType.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <optional>

class LazyScreen;

// Rewards for watching videos: a second gift from the wheel, a refund of the fee, more experience, or luck
// for the next game.
class VideoAddHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, popupAds)                              // offers a second gift from the wheel
    SCENE_REF(SceneObject, popUpAdsOfflineGameStartRewardedVideo) // offers luck for this game
    SCENE_REF(LazyScreen, specialOfferAdsPanel)
    SCENE_REF(SceneObject, refundPopup)
    SCENE_VALUE(bool, hasSpecialOffer, false)
    // Videos needed for the refund, and its amount.
    SCENE_VALUE(int, watched, 0)
    SCENE_VALUE(int, needed, 0)
    SCENE_VALUE(int, refund, 0)
    SCENE_VALUE(bool, refundInCoins, true)

public:
    static inline Ref<VideoAddHelper> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    struct Game { // settings of its map
        int fee = 0;
        bool inCoins = true;
        int adCount = 0;
        float winMultiplier = 0;
        float loseMultiplier = 0;
    };
    std::optional<Game> lastGame; // the one that has just ended

    static inline bool HasLuckyGift = false; // the luck of this game comes from a video

    // Offers a second gift from the wheel for a video. `again` gives it.
    void ShowPopupAds(GiftType giftType, bool isGoldenSpinState, Action again);
    Q_INVOKABLE void OnClickYesBtn();
    Q_INVOKABLE void OnClickNoBtn();

    void CheckCanShowRefundAdOrDoubleXpAd(bool isOnline, bool isLose);
    void ShowRefundAd(int refundAdCount);
    void ShowDoubleGift(float currentXpRewardMultiplier);
    Q_INVOKABLE void AnswerRefund(bool yes);
    void OnClickAdRefundBtn();
    void OnClickDoubleGiftBtn();

    void ShowOfflineGameStartRewardedVideo();
    Q_INVOKABLE void OnClickLuckyYesBtn();
    Q_INVOKABLE void OnClickLuckyNoBtn();

    Q_INVOKABLE void OpenSpecialOfferAdsPanel();
    void SpecialOfferNativeBannerAd();
    void ClansNativeBannerAd();
    static void TellNoVideo(const QString &reason = {}); // `reason` comes from RequestVideoAd

protected:
    void Created() override { Instance = this; }
    void Started() override;

private:
    bool MayOffer() const;
    Task OfferNext();
    void Offer();
    void AskForRefund();
    void GiveRefund();

    Action giftAgain;
    TaskHandle offering;
    bool wasOnline = false;
    bool wasLost = false;
};
