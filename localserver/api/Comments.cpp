#include "Comments.h"

#include "Bans.h"
#include "Profanity.h"
#include "Profiles.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "localserver/chat/Channels.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int PageSize = 20;
constexpr int MaxCommentLength = 1000;
constexpr int MaxPerHour = 30; // per player and thread, so that nobody can flood it

const Tables
    tables("comments",
           { "CREATE TABLE comments (id INTEGER PRIMARY KEY AUTOINCREMENT, place TEXT, owner INTEGER,"
             " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, message TEXT,"
             " answers INTEGER REFERENCES comments(id) ON DELETE SET NULL, created INTEGER, edited INTEGER)",
             "CREATE INDEX comments_of_owner ON comments (place, owner)",
             "CREATE INDEX comments_by_answered ON comments (answers)",
             "CREATE TABLE comment_marks (comment INTEGER REFERENCES comments(id) ON DELETE CASCADE,"
             " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, likes INTEGER, PRIMARY KEY (comment, "
             "player))" });

struct Comment {
    int id = 0;
    QString place = "";
    int owner = 0;
    QString player = "", message = "";
    Nullable<int> answers;
    qint64 created = 0, edited = 0;

    void Fields(FieldList &list)
    {
        list("id", id)("place", place)("owner", owner)("player", player)("message", message);
        list("answers", answers)("created", created)("edited", edited);
    }
};

// The game expects texts, also for numbers.
Json Author(const QString &player)
{
    const Json exposed = ExposedOf(player);
    Json json{ { "client_id", player.toStdString() }, { "name", TextOf(exposed, "name").toStdString() } };
    static const std::map<const char *, int> standards{
        { "VERIFICATION_TYPE", 0 }, { "VIP", 0 },     { "VIPm", 0 },
        { "avatar", 43 },           { "boarder", 1 }, { "legendary_boarder", -1 }
    };
    for (const auto &[key, standard] : standards)
        json[key] = std::to_string(NumberIn(exposed, key, standard));
    return json;
}

int CountMarks(int comment, bool likes)
{
    return *Database::One<int>("SELECT count(*) FROM comment_marks WHERE comment = ? AND likes = ?", comment,
                               likes);
}

Json AsJson(const Comment &comment, bool isQuoted = false)
{
    Json data{ { "id", comment.id },
               { "client_id", comment.player.toStdString() },
               { "message", comment.message.toStdString() },
               { "create_time", IsoDate(comment.created) },
               { "edited_time", comment.edited ? Json(IsoDate(comment.edited)) : Json() },
               { comment.place == u"city"_s ? "map_id" : "content_id", comment.owner },
               { "reply", Json() } };
    if (!isQuoted) {
        data["like_count"] = CountMarks(comment.id, true);
        data["dislike_count"] = CountMarks(comment.id, false);
        if (comment.answers) {
            const auto answered =
                Database::One<Comment>("SELECT * FROM comments WHERE id = ?", *comment.answers);
            data["reply"] = AsJson(*answered, true);
        }
    }
    return { { "player_data", Author(comment.player) }, { "comment_data", data } };
}

// A thread as the requesting player sees it.
struct Thread {
    QString place;
    int owner;
    QString player;
    ThreadRights rights;

    Thread(const QString &place, int owner, const QString &player)
        : place(place), owner(owner), player(player)
    {
        rights = Answered(ThreadEntered{ place, owner, player }).rights;
        if (!rights.exists)
            throw Refusal(404, u"nothing to comment on"_s);
        if (IsChatAdmin(player))
            rights.writes = rights.removes = true;
    }

    void CheckWriting(const QString &text) const
    {
        if (Restriction::Of(player).IsFromChat() || Accounts::WithId(player)->IsRestricted())
            throw Refusal(403, u"chat_muted"_s);
        if (!rights.writes)
            throw Refusal(403, u"comments_disabled"_s);
        if (text.trimmed().isEmpty() || text.size() > MaxCommentLength)
            throw Refusal(400, u"no such comment"_s);
        if (IsProfane(text))
            throw Refusal(400, u"is_profanity"_s);
    }

    Comment Find(int id) const
    {
        const auto found = Database::One<Comment>(
            "SELECT * FROM comments WHERE id = ? AND place = ? AND owner = ?", id, place, owner);
        if (!found)
            throw Refusal(404, u"no such comment"_s);
        return *found;
    }

    void Write(const QString &text, int answered) const
    {
        CheckWriting(text);
        const auto lately = Database::One<int>("SELECT count(*) FROM comments WHERE place = ? AND owner = ?"
                                               " AND player = ? AND abs(created - ?) < 3600",
                                               place, owner, player, Now());
        if (*lately >= MaxPerHour && !rights.removes)
            throw Refusal(429, u"too often"_s);
        Database::Run("INSERT INTO comments (place, owner, player, message, answers, created, edited)"
                      " VALUES (?, ?, ?, ?, ?, ?, 0)",
                      place, owner, player, text.trimmed(),
                      answered > 0 ? Nullable<int>(Find(answered).id) : Nullable<int>(), Now());
    }

    // Also removes the author's own like or dislike, which was for the old text.
    void Edit(int id, const QString &text) const
    {
        CheckWriting(text);
        if (Find(id).player != player)
            throw Refusal(403, u"not your comment"_s);
        Database::Run("UPDATE comments SET message = ?, edited = ? WHERE id = ?", text.trimmed(), Now(), id);
        Database::Run("DELETE FROM comment_marks WHERE comment = ? AND player = ?", id, player);
    }

    void Remove(int id) const
    {
        if (!rights.removes)
            throw Refusal(403, u"not your thread"_s);
        Database::Run("DELETE FROM comments WHERE id = ?", Find(id).id);
    }

    void Mark(int id, const QString &action) const
    {
        static const QStringList known{ u"comment_like"_s, u"comment_dislike"_s, u"comment_undo_like"_s,
                                        u"comment_undo_dislike"_s };
        if (!known.contains(action))
            throw Refusal(400, u"unknown action"_s);
        Database::Run("DELETE FROM comment_marks WHERE comment = ? AND player = ?", Find(id).id, player);
        if (!action.startsWith(u"comment_undo_"_s))
            Database::Run("INSERT INTO comment_marks VALUES (?, ?, ?)", id, player,
                          action == u"comment_like"_s);
    }
};

Response Act(const Thread &thread, const Request &request)
{
    const QString action = request.Text(u"action"_s), text = request.Text(u"comment_text"_s);
    const int comment = request.Number(u"comment_id"_s);
    if (action == u"new_comment"_s)
        thread.Write(text, comment);
    else if (action == u"edit_comment"_s)
        thread.Edit(comment, text);
    else if (action == u"delete_comment"_s)
        thread.Remove(comment);
    else
        thread.Mark(comment, action);
    return {};
}

Response InFeed(const Request &request)
{
    return Act(Thread(u"feed"_s, request.Number(u"content_id"_s), request.player), request);
}

Response InCity(const Request &request)
{
    const Thread thread(u"city"_s, request.Number(u"map_id"_s), request.player);
    if (request.Text(u"action"_s) != u"get_comments"_s)
        return Act(thread, request);
    return Json{ { "comments", CommentsOn(thread.place, thread.owner, request.Number(u"comment_page"_s)) } };
}

const Operations operations(Caller::Player, { { "comment_souvenir_city", InCity },
                                              { "vexa_cinema_action?action=new_comment", InFeed },
                                              { "vexa_cinema_action?action=edit_comment", InFeed },
                                              { "vexa_cinema_action?action=delete_comment", InFeed },
                                              { "vexa_cinema_action?action=comment_like", InFeed },
                                              { "vexa_cinema_action?action=comment_undo_like", InFeed },
                                              { "vexa_cinema_action?action=comment_dislike", InFeed },
                                              { "vexa_cinema_action?action=comment_undo_dislike", InFeed } });

}

Json Server::CommentsOn(const QString &place, int owner, int page)
{
    Json all = Json::array();
    for (const Comment &comment : Database::All<Comment>(
             "SELECT * FROM comments WHERE place = ? AND owner = ? ORDER BY id DESC LIMIT ? OFFSET ?", place,
             owner, PageSize, std::clamp(page, 0, 100'000) * PageSize))
        all.push_back(AsJson(comment));
    return all;
}

int Server::CountComments(const QString &place, int owner)
{
    return *Database::One<int>("SELECT count(*) FROM comments WHERE place = ? AND owner = ?", place, owner);
}
