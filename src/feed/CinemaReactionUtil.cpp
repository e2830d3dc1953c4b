#include "CinemaReactionUtil.h"

#include "platform/services/Preferences.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

struct VexaCinemaContentHistory {
    int Id = 0;

    void Fields(FieldList &list) { list("id", Id); }
    bool operator==(const VexaCinemaContentHistory &) const = default;
};

using History = std::vector<VexaCinemaContentHistory>;
const QString Kept = u"cinema_reaction_history"_s;

// Null if the history can't be read. It is then left unchanged.
Nullable<History> Read()
{
    const QString text = Preferences::Text(Kept);
    Nullable<History> history;
    if (text.isEmpty())
        history = History();
    else
        Guarded("Reading the player's likes", [&] { history = FromDocument<Nullable<History>>(text); });
    return history;
}

}

bool CinemaReactionUtil::IsSendReactionBefore(int contentId)
{
    const auto history = Read();
    return history && std::ranges::count(*history, contentId, &VexaCinemaContentHistory::Id) > 0;
}

void CinemaReactionUtil::SaveReactionInHistory(int contentId)
{
    auto history = Read();
    if (!history)
        return;
    history->push_back({ contentId });
    Preferences::SetText(Kept, ToDocument(*history));
}

void CinemaReactionUtil::RemoveReactionFromHistory(int contentId)
{
    auto history = Read();
    if (!history)
        return;
    const auto found = std::ranges::find(*history, contentId, &VexaCinemaContentHistory::Id);
    if (found == history->end())
        return;
    history->erase(found);
    Preferences::SetText(Kept, ToDocument(*history));
}
