#include "UserAudienceManager.h"

#include "TimedStatus.h"

using namespace Qt::StringLiterals;

namespace {

void AskServer(const QString &action, GroupType groupType)
{
    Social::ActionUserAudience(action, NameOf(groupType), nullptr, nullptr, TimedStatus::Timeout);
}

}

void UserAudienceManager::SetUserGroup(GroupType groupType)
{
    AskServer(u"add"_s, groupType);
}

void UserAudienceManager::DropUserGroup(GroupType groupType)
{
    AskServer(u"delete"_s, groupType);
}

void UserAudienceManager::RiseTo(GroupType groupType, GroupType first)
{
    for (int below = int(first); below < int(groupType); ++below)
        DropUserGroup(GroupType(below));
    SetUserGroup(groupType);
}
