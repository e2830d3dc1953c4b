#include "GameManager.h"

#include "core/store/PlayerData.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "player/MailUtil.h"
#include "shop/GiftManager.h"

using namespace Qt::StringLiterals;

void GameManager::SetStringFlag(const QString &value)
{
    if (value != u"Insta"_s && value != u"Telegram"_s)
        return;
    insta = value == u"Insta"_s;
    telegram = !insta;
}

// The first visit to each social network is rewarded.
void GameManager::OpenUrl(const QString &url)
{
    if (!::OpenUrl::Open(QUrl(url)))
        return;
    const bool first = insta && Preferences::Int(u"instagram"_s) == 0;
    if (!first && !(telegram && Preferences::Int(u"telegram"_s) == 0))
        return;
    PlayerData::Save(first ? u"instagram"_s : u"telegram"_s, 1);
    const QString title = first ? u"Instagram gift"_s : u"Telegram gift"_s;
    GiftManager::Gift({ title, first ? u"هدیهٔ اینستاگرام"_s : u"هدیهٔ تلگرام"_s }, GiftManager::linkGift,
                      title);
}

void GameManager::OpenInstagramUrl()
{
    if (const QString link = GetInstagramLink(); !link.isEmpty())
        OpenUrl(link);
}

void GameManager::OpenContactUs()
{
    if (const QString link = AdminTelegramUrl(); !link.isEmpty())
        ::OpenUrl::Open(QUrl(link));
    else
        MailUtil::SendContactUsMail();
}
