#pragma once

#include "FeedRecords.h"
#include "server/api/Ask.h"
#include "server/api/CityOperations.h"

// Sends the player's reactions to items of the feed, and remembers which he has already rated.
class CinemaReactionUtil {
public:
    // `action` is "seen", "like", "dislike" (which removes a like), or "get_news", which returns a record.
    template <class Answer = QString>
    static Ask<Answer> Do(const QString &action, int contentId = -1)
    {
        return Ask<Answer>(Social::DoVexaCinemaAction, action, contentId, -1, QStringLiteral(""), 0);
    }

    // The items that the player has liked or rated, stored on this device.
    static bool IsSendReactionBefore(int contentId);
    static void SaveReactionInHistory(int contentId);
    static void RemoveReactionFromHistory(int contentId);
};
