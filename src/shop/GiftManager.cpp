#include "GiftManager.h"

#include "platform/Unbuilt.h"

void GiftManager::GetGiftFromPush(const QString &, const QString &,
                                  const std::function<void(GiftAnswer)> &onDone)
{
    UNBUILT("GiftManager::GetGiftFromPush");
    if (onDone)
        onDone(GiftAnswer::None);
}
