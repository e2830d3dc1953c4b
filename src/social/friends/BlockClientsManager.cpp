#include "BlockClientsManager.h"

#include "server/api/Ask.h"
#include "server/api/FriendOperations.h"
#include "server/api/Social.h"
#include "stage/StartStep.h"

#include <algorithm>

namespace {

const StartStep start(StartAt::Chat, [] { BlockClientsManager::Instance->Init(); });

void Call(const BlockClientsManager::Action &action)
{
    if (action)
        action();
}

}

void BlockClientsManager::Created()
{
    if (!Instance)
        Instance = this;
}

void BlockClientsManager::Init()
{
    if (Social::HasAccount())
        StartTask(Fetch());
}

Task BlockClientsManager::Fetch()
{
    if (const auto found = co_await Ask<::BlockedClients>(Social::GetBlockedClientsAction))
        BlockedClients = *found;
}

void BlockClientsManager::BlockThisClient(BlockClientAction blockAction, const QString &clientId,
                                          const Action &onComplete, const Action &onError)
{
    if (clientId.isEmpty())
        return Call(onError);
    StartTask(Block(blockAction, clientId, onComplete, onError));
}

Task BlockClientsManager::Block(BlockClientAction blockAction, QString clientId, Action onComplete,
                                Action onError)
{
    const QString action = NameOf(blockAction).toLower();
    if (!co_await Ask<QString>(Social::BlockAction, action, clientId))
        co_return Call(onError);
    StartTask(Fetch());
    Call(onComplete);
}

bool BlockClientsManager::IsThisClientBlockedByMe(const QString &clientId) const
{
    return !clientId.isEmpty() && BlockedClients &&
           std::ranges::count(BlockedClients->BlockedClientsData, clientId,
                              &BlockedClientData::BlockedClientId);
}

void BlockClientsManager::CheckThisClientBlockedMe(const QString &clientId,
                                                   const std::function<void(bool)> &onComplete,
                                                   const Action &onError)
{
    if (clientId.isEmpty())
        return Call(onError);
    StartTask(Check(clientId, onComplete, onError));
}

Task BlockClientsManager::Check(QString clientId, std::function<void(bool)> onComplete, Action onError)
{
    const auto answer = co_await Ask<CheckBlockResponse>(Social::CheckClientBlockAction, clientId);
    if (!answer)
        co_return Call(onError);
    if (onComplete)
        onComplete(answer->IsBlocked);
}

#include "moc_BlockClientsManager.cpp"
