#include "GameManager.h"

#include "platform/Unbuilt.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

void GameManager::SetStringFlag(const QString &value)
{
    if (value == u"Insta"_s)
        insta = true;
    else if (value == u"Telegram"_s)
        telegram = true;
}

// Following the game in a social network is thanked for once.
void GameManager::OpenUrl(const QString &url)
{
    if (!::OpenUrl::Open(QUrl(url)))
        return;
    const bool thanks = (insta && Preferences::Int(u"instagram"_s) == 0) ||
                        (telegram && Preferences::Int(u"telegram"_s) == 0);
    if (thanks)
        UNBUILT("GiftManager::Gift");
}

void GameManager::OpenInstagramUrl()
{
    if (const QString link = GetInstagramLink(); !link.isEmpty())
        OpenUrl(link);
}

void GameManager::OpenContactUs()
{
    ::OpenUrl::Open(QUrl(AdminTelegramUrl()));
}
