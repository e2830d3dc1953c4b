#include "UILeaderBoardItem.h"

#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Label.h"
#include "look/Say.h"
#include "platform/records/AnyJson.h"
#include "player/ExpManager.h"
#include "shop/AvatarUtil.h"
#include "table/BasePlayer.h"

using namespace Qt::StringLiterals;

namespace {

QString IconOf(const QString &boardName)
{
    return boardName == u"richest"_s              ? u"tokens/ticket"_s
           : boardName == u"level"_s              ? u"tokens/xp"_s
           : boardName == u"souvenir_city_like"_s ? u"icons/heart"_s
                                                  : u"tokens/cup"_s;
}

}

void UILeaderBoardItem::Initial(const Place &place, const PlayerLook &look)
{
    const QString number = QString::number(place.score);
    playerScoreLbl->SetText(place.boardName == u"level"_s ? number : NumberExtensionsUtil::Grouped(number));
    rank = place.rank + 1;
    icon = IconOf(place.boardName);
    const bool tickets = place.ticket > 0;
    const int amount = tickets ? place.ticket : place.coin;
    reward = amount > 0 ? NumberExtensionsUtil::Grouped(QString::number(amount)) : QString();
    rewardIcon = tickets ? u"ticket"_s : u"coin"_s;
    rewardLbl.Do([&](Say &label) {
        label.SetWords(amount <= 0 ? Words()
                       : tickets ? Words{ u"Reward %1 tickets"_s.arg(reward), u"جایزه %1 بلیت"_s.arg(reward) }
                                 : Words{ u"Reward %1 coins"_s.arg(reward), u"جایزه %1 سکه"_s.arg(reward) });
    });
    basePlayer->PlayerSetup(look, { .particles = false });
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
             .border = isKing           ? -1
                       : legendary >= 0 ? -2 - legendary
                                        : 0,
             .verification = number("VERIFICATION_TYPE", 0),
             .level = level,
             .vip = number("VIP", 0) == 1,
             .vipm = number("VIPm", 0) == 1 };
}

#include "moc_UILeaderBoardItem.cpp"
