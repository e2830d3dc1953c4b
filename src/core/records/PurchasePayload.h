#pragma once

#include "platform/records/Record.h"

#include <memory>

NAMED_ENUM(PurchasePayloadType, int, None, VexaOffer, Sticker = 20, GiftCode = 30, NewbieOffer = 40,
           ChatPack = 50, TournamentBooster = 60)

// What was bought for money, and for how much.
struct PurchasePayloadData {
    int Price = 0;

    virtual ~PurchasePayloadData() = default;
    virtual void Fields(FieldList &list) = 0;
    int GetPrice() const { return Price; }
};

// Travels with a purchase through the store, so that the shop knows what to give when it comes back.
struct PurchasePayload {
    PurchasePayloadType Type = PurchasePayloadType::None;
    QString Payload; // the data's JSON

    void Fields(auto &list) { list("1", Type)("2", Payload); }

    static QString SerializePayload(PurchasePayloadType type, const PurchasePayloadData &data);
    static PurchasePayload DeserializePayload(const QString &text); // throws when the text is no such thing
    std::unique_ptr<PurchasePayloadData> GetPayload() const;        // none for an unknown type
};
