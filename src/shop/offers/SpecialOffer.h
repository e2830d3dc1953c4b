#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <map>

class Countdown;
class Later;
class RewardRows;
class TournamentBadgeHelper;
struct VexaOfferPayloadData;

// The one bundle that the server offers for some days. Where it has two portraits or two card backs, the
// player chooses one of them.
class SpecialOffer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_REF(RewardRows, things)            // what is in it
    SCENE_REF(TournamentBadgeHelper, points) // of the running tournament
    SCENE_REF(Countdown, time)
    SCENE_VALUE(bool, open, false)      // there is a way to it from home
    SCENE_VALUE(bool, isCovered, false) // the newcomers' offer has its place there
    SCENE_VALUE(int, count, 0)          // how many are left
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(QString, descriptionEn, "")
    SCENE_VALUE(QString, descriptionFa, "")
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(QString, before, "")
    SCENE_VALUE(int, discount, 0)    // percent
    SCENE_VALUE(QString, choice, "") // "avatar" or "back_card", where there are two
    SCENE_VALUE(QString, first, "")  // their pictures
    SCENE_VALUE(QString, second, "")
    SCENE_VALUE(int, chosen, -1)                      // 0 or 1
    SCENE_VALUE(QStringList, stickers, QStringList()) // three of its pack, in place of a portrait
    SCENE_VALUE(bool, stickersMissed, false)          // they couldn't be fetched

public:
    static inline Ref<SpecialOffer> instance;
    using SceneObject::SceneObject;

    void Init();
    Q_INVOKABLE void OpenSpecialOffer();
    Q_INVOKABLE void Buy();
    Q_INVOKABLE void DownloadSticker();               // once more
    int Content(const QString &item, int none) const; // how many, or which one
    // Gives one that was paid for. Without its payload, the one that was last begun to be bought.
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
    qint64 endsAt = 0; // by Clock::Passed()
    std::map<QString, int> contents;
    TaskHandle opening;
    bool awaitsStickers = false;
};
