#include "CommentLikes.h"

#include "core/records/ProfileRecords.h"
#include "platform/services/Preferences.h"

#include <algorithm>

namespace {

struct CommentLikeHistory : BaseCommentLikeHistory {
    int ContentId = 0;

    bool IsFor(int owner, int comment) const { return ContentId == owner && CommentId == comment; }
    void Fields(FieldList &list)
    {
        list("0", ContentId);
        BaseCommentLikeHistory::Fields(list);
    }
};

using History = std::vector<CommentLikeHistory>;

std::optional<History> Read(const QString &preference)
{
    const QString kept = Preferences::Text(preference);
    if (kept.isEmpty())
        return History();
    try {
        return FromDocument<History>(kept);
    } catch (const RecordError &error) {
        qWarning("%s can't be read: %s", qPrintable(preference), error.what());
        return std::nullopt;
    }
}

auto Find(History &history, int owner, int comment)
{
    return std::ranges::find_if(history,
                                [=](const CommentLikeHistory &each) { return each.IsFor(owner, comment); });
}

}

std::optional<CommentLikes::Mark> CommentLikes::GetComment(int owner, int comment) const
{
    auto history = Read(preference);
    if (!history)
        return std::nullopt;
    const auto found = Find(*history, owner, comment);
    return found == history->end() ? Mark() : Mark{ found->Like, found->DisLike };
}

void CommentLikes::SaveLikeComment(int owner, int comment, Mark mark) const
{
    auto history = Read(preference);
    if (!history)
        return;
    auto found = Find(*history, owner, comment);
    if (found == history->end()) {
        found = history->emplace(found);
        found->ContentId = owner;
        found->CommentId = comment;
    }
    found->Like = mark.like;
    found->DisLike = mark.dislike;
    Preferences::SetText(preference, ToDocument(*history));
}

void CommentLikes::RemoveLikeComment(int owner, int comment) const
{
    auto history = Read(preference);
    if (!history)
        return;
    const auto found = Find(*history, owner, comment);
    if (found == history->end())
        return;
    history->erase(found);
    Preferences::SetText(preference, ToDocument(*history));
}
