#pragma once

#include "core/records/ReplyRecords.h"
#include "platform/SceneObject.h"

#include <functional>

// The players whom the player has blocked, as the server has sent them last.
class BlockClientsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<BlockClientsManager> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    Nullable<::BlockedClients> BlockedClients;

    void Init();
    // All callbacks are optional.
    void BlockThisClient(BlockClientAction blockAction, const QString &clientId,
                         const Action &onComplete = nullptr, const Action &onError = nullptr);
    bool IsThisClientBlockedByMe(const QString &clientId) const;
    void CheckThisClientBlockedMe(const QString &clientId, const std::function<void(bool)> &onComplete,
                                  const Action &onError = nullptr);

protected:
    void Created() override;

private:
    Task Fetch();
    Task Block(BlockClientAction blockAction, QString clientId, Action onComplete, Action onError);
    Task Check(QString clientId, std::function<void(bool)> onComplete, Action onError);
};
