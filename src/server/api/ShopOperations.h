#pragma once

#include "SocialOperation.h"

// Payments, balances, gifts and donations.
namespace Social {

inline constexpr Operation<QString, QString, int, QString> PaymentCreate{ Kind::payment_create, By::Post,
                                                                          "authority sku amount payload" };
inline constexpr Operation<QString> PaymentVerify{ Kind::paymentVerify, By::Put, "key" };
inline constexpr Operation<> GetUnCompletePurchases{ Kind::get_uncompleted_purchases, By::Get };
inline constexpr Operation<> GetUnCompletePurchasesSibApp{ Kind::get_uncompleted_purchases_sibapp, By::Get };
inline constexpr Operation<QString> PaymentValidateSibApp{ Kind::paymentValidateSibApp, By::Put,
                                                           "purchase_Id" };
inline constexpr Operation<QString> VerifyPayment{ Kind::verify_payment, By::Post, "payload" };

// Records a purchase or a gift. Does nothing without a token.
void Transaction(const QString &purchaseToken, const QString &itemId, int amount,
                 const Callback &onComplete = nullptr, const Callback &onError = nullptr);

// `price` is a bid in tickets, `seconds` how long it holds.
void Auctions(const QString &action, const QString &id, int price, int seconds,
              const Callback &onComplete = nullptr, const Callback &onError = nullptr);

inline constexpr Operation<QString, QString> AddClientResource{ Kind::action_add_resource, By::Put,
                                                                "resource_name resource_name_coin" };
inline constexpr Operation<QString, int> AddDiamondResource{ Kind::action_create_diamond, By::Post,
                                                             "resource_name value" };

inline constexpr Operation<QString> ValidateGiftToken{ Kind::gift, By::Put, "gift_id" };
inline constexpr Operation<QString> ValidateInviteToken{ Kind::gift, By::Put, "gift_id invited=true" };
inline constexpr Operation<QString> ValidatePassLevelInviteToken{ Kind::gift, By::Put,
                                                                  "gift_id pass_level=true" };
// Arguments: the contents as JSON, the buyer's clan, and whether the card is for all of its members.
inline constexpr Operation<QString, QString, TrueOrFalse> CreateGiftCard{
    Kind::giftCard, By::Post, "custom_gifts clan_id is_clan_gift"
};
// Arguments: the receiver, a message, an amount, its DonationType and the DonateGiftCardType.
inline constexpr Operation<QString, QString, int, EnumNumber, SmallEnumName> SendDonateGift{
    Kind::send_donate_gift, By::Post, "client_id message amount donation_type type"
};
// A spectator's donation to the players in a room.
inline constexpr Operation<EnumNumber, int, int, QString, QString, QString, QString, QString, QString,
                           QString>
    DoDonateAction{ Kind::donate, By::Post, "donation_type index piggy_share backer p1 p2 p3 p4 p5 p6" };

}
