#pragma once

#include "platform/Guarded.h"
#include "platform/records/Record.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"

// Shared by subscription and badge: both last some days, which the server counts.
class TimedStatus {
public:
    static constexpr std::chrono::seconds Timeout{ 60 };

    // Returns a callback that reads the response as a record. An empty response changes nothing.
    template <class Answer, class Job>
    static Post::Callback Reading(Job job)
    {
        return [job](const Post::Respond &respond) {
            if (!respond.data.isEmpty())
                Guarded("Reading the player's badge or subscription",
                        [&] { job(FromDocument<Answer>(respond.data)); });
        };
    }

    // The remaining days in the player's language, for a RichLabel.
    static QString DaysLeft(int days, const QString &name);
};
