#pragma once

#include "GiftUtil.h"
#include "platform/ui/Sprite.h"

#include <map>

// All types of rewards, by their names on the server. The rewards of one gift are given in this order.
NAMED_ENUM(GiftItem, int, avatar, coin, ticket, lucky, xp, cup, vip, vipm, ticket_donate, coin_donate,
           sticker_pack, chat_pack, chamber_cup, double_avatar, border, back_card, front_card,
           green_verification, tournament_point, diamond, profile_visitor, music, tournament_booster,
           gold_spin, souvenir, NormalSpin)

// How a type of reward is given. Each feature registers its own:
//     const GiftKind cups(GiftItem::chamber_cup,
//                         GiftKind::Number(0, [](int id, const GrantSource &) { ... }));
class GiftKind {
public:
    // Returns whether the player has got it.
    using Give = std::function<bool(const QString &value, const GrantSource &source)>;
    // For rewards with an amount or an id. A value below `least` isn't given.
    static Give Number(int least, std::function<bool(int value, const GrantSource &source)> give);

    // For rewards whose value is an id. Each function is optional.
    struct Catalogue {
        std::function<std::vector<GiftUtil::Item>()> items; // for items that a player can only own once
        std::function<Sprite(int id)> picture;
        std::function<QString(int id)> cover; // the URL of a cover, which is shown instead
    };

    GiftKind(GiftItem item, Give give, Catalogue catalogue = {});

    GiftItem item;
    Give give;
    Catalogue catalogue;

    static const std::map<GiftItem, GiftKind> &All();
    static const GiftKind *Of(const QString &item); // null if unknown
    static const GiftKind *Of(GiftRewardType type) { return Of(NameOf(type)); }
};
