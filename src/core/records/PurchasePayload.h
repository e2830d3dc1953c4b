#pragma once

#include "platform/records/Record.h"

#include <memory>

NAMED_ENUM(PurchasePayloadType, int, None, VexaOffer, Sticker = 20, GiftCode = 30, NewbieOffer = 40,
           ChatPack = 50, TournamentBooster = 60)

// A purchase for money, and its price.
struct PurchasePayloadData {
    int Price = 0;

    virtual ~PurchasePayloadData() = default;
    virtual void Fields(FieldList &list) = 0;
    int GetPrice() const { return Price; }
};

// Sent through the store with a purchase and returned by it, so that the shop knows what to deliver.
struct PurchasePayload {
    PurchasePayloadType Type = PurchasePayloadType::None;
    QString Payload; // the data, as JSON

    void Fields(auto &list) { list("1", Type)("2", Payload); }

    static QString SerializePayload(PurchasePayloadType type, const PurchasePayloadData &data);
    static PurchasePayload DeserializePayload(const QString &text); // throws if the text is invalid
    std::unique_ptr<PurchasePayloadData> GetPayload() const;        // null for an unknown type
};
