#include "PurchasePayloads.h"

#include "core/util/StringExtensionsUtil.h"

using namespace Qt::StringLiterals;

namespace {

// Omits fields that are null, 0 or false.
WireTree WithoutDefaults(const WireTree &record)
{
    WireTree kept;
    kept.Open(WireValue::Map());
    const WireValue &root = record.Root();
    for (const WireValue *key = &root + 1; key != root.Next(); key = key->Next()->Next()) {
        const auto value = key->Next()->Get<WireTree>();
        const QString text = PrintJson(value);
        if (text == "null"_L1 || text == "0"_L1 || text == "false"_L1)
            continue;
        kept.Add(key->held);
        kept.Write(value);
    }
    kept.Close();
    return kept;
}

template <class Data>
std::unique_ptr<PurchasePayloadData> ReadPayload(const QString &json)
{
    return std::make_unique<Data>(FromDocument<Data>(json));
}

}

QString PurchasePayload::SerializePayload(PurchasePayloadType type, const PurchasePayloadData &data)
{
    const PurchasePayload payload{ type, PrintJson(WithoutDefaults(ToTree(data))) };
    return StringExtensionsUtil::Base64Encode(ToDocument(payload));
}

PurchasePayload PurchasePayload::DeserializePayload(const QString &text)
{
    return FromDocument<PurchasePayload>(StringExtensionsUtil::Base64Decode(text));
}

std::unique_ptr<PurchasePayloadData> PurchasePayload::GetPayload() const
{
    switch (Type) {
    case PurchasePayloadType::VexaOffer:
        return ReadPayload<VexaOfferPayloadData>(Payload);
    case PurchasePayloadType::Sticker:
        return ReadPayload<StickerPurchasePayloadData>(Payload);
    case PurchasePayloadType::GiftCode:
        return ReadPayload<GiftCardPayloadData>(Payload);
    case PurchasePayloadType::NewbieOffer:
        return ReadPayload<NewbieOfferPayloadData>(Payload);
    case PurchasePayloadType::ChatPack:
        return ReadPayload<PreDefineChatPackPurchasePayloadData>(Payload);
    case PurchasePayloadType::TournamentBooster:
        return ReadPayload<TournamentBoosterPayloadData>(Payload);
    default:
        return nullptr;
    }
}
