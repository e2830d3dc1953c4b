#pragma once

#include "FeedRecords.h"
#include "server/api/Ask.h"
#include "server/api/CityOperations.h"

// What the player does with the pieces of the feed, and which of them he has already been asked about.
class CinemaReactionUtil {
public:
    // "seen", "like", "dislike" (which takes a like back), or "get_news", whose answer is a record.
    template <class Answer = QString>
    static Ask<Answer> Do(const QString &action, int contentId = -1)
    {
        return Ask<Answer>(Social::DoVexaCinemaAction, action, contentId, -1, QStringLiteral(""), 0);
    }

    // Counts as a like by the player. It is kept on this device.
    static bool IsSendReactionBefore(int contentId);
    static void SaveReactionInHistory(int contentId);
    static void RemoveReactionFromHistory(int contentId);
};
