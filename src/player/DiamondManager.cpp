#include "DiamondManager.h"

#include "HeldStatus.h"
#include "core/records/ReplyRecords.h"
#include "server/api/ShopOperations.h"

void DiamondManager::AddDiamond(const QString &resourceName, int value,
                                const std::function<void(const AddDiamondResponse &)> &onDone,
                                const std::function<void(const QString &why)> &onError)
{
    const auto fail = [onError](const QString &why) {
        if (onError)
            onError(why);
    };
    const auto finish = [onDone, fail](const Post::Respond &respond) {
        AddDiamondResponse answer;
        try {
            answer = FromDocument<AddDiamondResponse>(respond.data);
        } catch (const std::exception &unreadable) {
            return fail(QString::fromUtf8(unreadable.what()));
        }
        if (onDone)
            onDone(answer);
    };
    Social::AddDiamondResource(
        resourceName, value, finish, [fail](const Post::Respond &why) { fail(why.data); },
        HeldStatus::Patience);
}
