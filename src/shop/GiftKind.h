#pragma once

#include "GiftUtil.h"
#include "platform/ui/Sprite.h"

#include <map>

// What there is to give, by the names of the server. A gift's things are given in this order.
NAMED_ENUM(GiftItem, int, avatar, coin, ticket, lucky, xp, cup, vip, vipm, ticket_donate, coin_donate,
           sticker_pack, chat_pack, chamber_cup, double_avatar, border, back_card, front_card,
           green_verification, tournament_point, diamond, profile_visitor, music, tournament_booster,
           gold_spin, souvenir, NormalSpin)

// How one of them is given. Each feature registers its own:
//     const GiftKind cups(GiftItem::chamber_cup,
//                         GiftKind::Number(0, [](int id, const GrantSource &) { ... }));
class GiftKind {
public:
    // Tells whether the player has got it.
    using Give = std::function<bool(const QString &value, const GrantSource &source)>;
    // One that is counted, or has an id. A value below `least` stands for none.
    static Give Number(int least, std::function<bool(int value, const GrantSource &source)> give);

    // Where the value is an id; each may be left out.
    struct Catalogue {
        std::function<std::vector<GiftUtil::Item>()> items; // unless it can be had again and again
        std::function<Sprite(int id)> picture;
        std::function<QString(int id)> cover; // the address of a picture in its place, if it has one
    };

    GiftKind(GiftItem item, Give give, Catalogue catalogue = {});

    GiftItem item;
    Give give;
    Catalogue catalogue;

    static const std::map<GiftItem, GiftKind> &All();
    static const GiftKind *Of(const QString &item); // null for none
    static const GiftKind *Of(GiftRewardType type) { return Of(NameOf(type)); }
};
