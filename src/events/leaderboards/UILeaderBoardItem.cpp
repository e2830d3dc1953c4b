#include "UILeaderBoardItem.h"

#include "LeaderBoard.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Caption.h"
#include "look/Label.h"
#include "platform/ValueOr.h"
#include "platform/records/AnyJson.h"
#include "player/AvatarUtil.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"

#include <algorithm>
#include <map>

using namespace Qt::StringLiterals;

namespace {

QString IconOf(const QString &boardName)
{
    static const std::map<QString, QString> icons{
        { u"richest"_s, u"tokens/ticket"_s },
        { u"level"_s, u"tokens/xp"_s },
        { u"cups"_s, u"icons/trophy"_s },
        { u"donate"_s, u"treasures/gift_red"_s },
        { u"donate_coin"_s, u"treasures/gift_gold"_s },
        { u"prediction"_s, u"icons/star"_s },
        { u"visitor"_s, u"icons/eye"_s },
        { u"souvenir_buyers"_s, u"treasures/gift_green"_s },
        { u"souvenir_city_like"_s, u"icons/heart"_s },
    };
    return ValueOr(icons, boardName, u"tokens/cup"_s);
}

// The boards of donors and buyers reward days of the green badge, which the server sends as tickets.
bool PaysBadges(const QString &boardName)
{
    return boardName == u"donate"_s || boardName == u"donate_coin"_s || boardName == u"souvenir_buyers"_s;
}
}

void UILeaderBoardItem::Initial(const Place &place, const PlayerLook &look)
{
    const QString number = QString::number(place.score);
    playerScoreLbl->SetText(place.boardName == u"level"_s ? number : NumberExtensionsUtil::Grouped(number));
    rank = place.rank + 1;
    icon = IconOf(place.boardName);
    const bool badges = PaysBadges(place.boardName), tickets = place.ticket > 0;
    const int amount = badges || tickets ? place.ticket : place.coin;
    reward = amount > 0 ? NumberExtensionsUtil::Grouped(amount) : QString();
    rewardIcon = badges ? u"badges/green"_s : tickets ? u"tokens/ticket"_s : u"tokens/coin"_s;
    rewardLbl.Do([&](Caption &label) {
        label.SetWords(amount <= 0 ? Words()
                       : badges    ? Words{ (amount == 1 ? u"Prize: %1 day of the green badge"_s
                                                         : u"Prize: %1 days of the green badge"_s)
                                             .arg(reward),
                                         u"جایزه: %1 روز تیک سبز"_s.arg(reward) }
                       : tickets
                           ? Words{ u"Prize: %1 tickets"_s.arg(reward), u"جایزه: %1 بلیت"_s.arg(reward) }
                           : Words{ u"Prize: %1 coins"_s.arg(reward), u"جایزه: %1 سکه"_s.arg(reward) });
    });
    basePlayer->PlayerSetup(look, { .particles = false });
}

void UILeaderBoardItem::GetProfile() const
{
    LeaderBoard::instance->GetProfile(rank - 1);
}

PlayerLook UILeaderBoardItem::LookOf(const QString &data)
{
    const auto shown = AnyJson(data);
    const auto number = [&](const char *key, int standard) {
        return StringExtensionsUtil::ToInt(TextOf(shown, key)).value_or(standard);
    };
    const int level = number("boarder", 1), legendary = number("legendary_boarder", -1);
    const bool isKing = TextOf(shown, "is_king").compare(u"true"_s, Qt::CaseInsensitive) == 0;
    const QString id = TextOf(shown, "client_id"), name = TextOf(shown, "name");
    return { .playerId = id,
             .name = name.isEmpty() ? id : name,
             .avatar = AvatarUtil::GetAvatarSpriteById(number("avatar", -1)),
             .normalBorder = ExpManager::LevelAt(std::max(level, 1)).border,
             .border = PlayerLook::BorderOf(isKing, legendary),
             .verification = number("VERIFICATION_TYPE", 0),
             .level = level,
             .vip = number("VIP", 0) == 1,
             .vipm = number("VIPm", 0) == 1,
             .booster = TextOf(shown, "tournament_booster_multiplier").toFloat() };
}

#include "moc_UILeaderBoardItem.cpp"
