#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <map>

class Countdown;
class LazyScreen;
class RewardRows;
class TournamentBadgeHelper;
struct VexaOfferPayloadData;

// A bundle that the server offers for some days. Of two avatars or two card backs, the player chooses one.
class SpecialOffer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(RewardRows, things)            // its contents
    SCENE_REF(TournamentBadgeHelper, points) // in the running tournament
    SCENE_REF(Countdown, time)
    SCENE_VALUE(bool, open, false)      // has a button in the main menu
    SCENE_VALUE(bool, isCovered, false) // the offer for new players is shown instead
    SCENE_VALUE(int, count, 0)          // how many are left
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(QString, descriptionEn, "")
    SCENE_VALUE(QString, descriptionFa, "")
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(QString, before, "")
    SCENE_VALUE(int, discount, 0)    // percent
    SCENE_VALUE(QString, choice, "") // "avatar" or "back_card", if there are two
    SCENE_VALUE(QString, first, "")  // their pictures
    SCENE_VALUE(QString, second, "")
    SCENE_VALUE(int, chosen, -1)                      // 0 or 1; -1 if none is chosen
    SCENE_VALUE(QStringList, stickers, QStringList()) // three of the pack, instead of an avatar
    SCENE_VALUE(bool, stickersMissed, false)          // the download has failed

public:
    static inline Ref<SpecialOffer> instance;
    using SceneObject::SceneObject;

    void Init();
    Q_INVOKABLE void OpenSpecialOffer();
    Q_INVOKABLE void Buy();
    Q_INVOKABLE void DownloadSticker();               // retries the download
    int Content(const QString &item, int none) const; // an amount or an id
    // Delivers a paid offer. Without a payload, it is the last one whose purchase was started.
    bool GetOfferPackFromPayload(const VexaOfferPayloadData *payload);

protected:
    void Created() override;

private:
    struct Offer;
    void Show(const Offer &offer);
    bool IsForSale() const;
    Task OpenWhenReached();
    void ShowStickers();
    VexaOfferPayloadData Payload() const;
    void SpecialSoald();

    QString product;
    QString offerID;
    int packCost = 0;
    float usdPrice = 0;
    qint64 endsAt = 0; // by Clock::Monotonic()
    std::map<QString, int> contents;
    TaskHandle opening;
    bool awaitsStickers = false;
};
