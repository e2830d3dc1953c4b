#pragma once

#include "PurchasePayload.h"

struct VexaOfferPayloadData : PurchasePayloadData {
    int AvatarIndex = 0, CoinAmount = 0, LuckyAmount = 0, BackCardIndex = 0, FrontCardIndex = 0;
    int TicketAmount = 0, StickerPackIndex = 0, DiceIndex = 0, LegendaryBorderIndex = 0;
    int DonateTicketAmount = 0, VipPlusAmount = 0, DonateCoinAmount = 0, TournamentPointAmount = 0;

    void Fields(FieldList &list) override
    {
        list("1", AvatarIndex)("2", CoinAmount)("3", LuckyAmount)("4", BackCardIndex)("5", FrontCardIndex);
        list("6", TicketAmount)("7", Price)("8", StickerPackIndex)("9", DiceIndex)("10",
                                                                                   LegendaryBorderIndex);
        list("11", DonateTicketAmount)("12", VipPlusAmount)("13", DonateCoinAmount);
        list("14", TournamentPointAmount);
    }
};

struct PackPayloadData : PurchasePayloadData {
    int PackId = 0;

    void Fields(FieldList &list) override { list("1", PackId)("2", Price); }
};

struct StickerPurchasePayloadData : PackPayloadData {};

struct PreDefineChatPackPurchasePayloadData : PackPayloadData {};

struct GiftCardPayloadData : PurchasePayloadData {
    int CoinValue = 0, TicketValue = 0, VipValue = 0;
    bool IsClanGift = false;
    QString ReceiverId, VnnToken, FcmToken; // of the receiver, if it's a gift

    void Fields(FieldList &list) override
    {
        list("1", CoinValue)("2", TicketValue)("3", VipValue)("4", Price)("5", IsClanGift);
        list("6", ReceiverId)("7", VnnToken)("8", FcmToken);
    }
};

struct NewbieOfferPayloadData : PurchasePayloadData {
    int AvatarIndex = 0, CoinAmount = 0, LuckyAmount = 0, BackCardIndex = 0, FrontCardIndex = 0;
    int TicketAmount = 0, StickerPackIndex = 0, VipDuration = 0;
    QString DoubleAvatarIndex;

    void Fields(FieldList &list) override
    {
        list("1", AvatarIndex)("2", CoinAmount)("3", LuckyAmount)("4", BackCardIndex)("5", FrontCardIndex);
        list("8", TicketAmount)("9", Price)("10", StickerPackIndex)("11", VipDuration);
        list("13", DoubleAvatarIndex);
    }
};

struct TournamentBoosterPayloadData : PurchasePayloadData {
    float Duration = 0, Multiplier = 0;

    void Fields(FieldList &list) override { list("1", Duration)("2", Multiplier)("3", Price); }
};
