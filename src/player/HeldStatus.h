#pragma once

#include "platform/Guarded.h"
#include "platform/records/Record.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"

// What subscription and badge have in common: the player holds them for some days, and the server counts.
class HeldStatus {
public:
    static constexpr std::chrono::seconds Patience{ 60 };

    // Takes the server's answer as a record. One that says nothing changes nothing.
    template <class Answer, class Job>
    static Post::Callback Reading(Job job)
    {
        return [job](const Post::Respond &respond) {
            if (!respond.data.isEmpty())
                Guarded("Reading what the player holds", [&] { job(FromDocument<Answer>(respond.data)); });
        };
    }

    // How long it lasts, for a RichLabel, in the player's language.
    static QString DaysLeft(int days, const QString &name);
};
