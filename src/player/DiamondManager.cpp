#include "DiamondManager.h"

#include "PendingClaims.h"
#include "TimedStatus.h"
#include "core/records/ReplyRecords.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "stage/StartStep.h"

namespace {

// Each claim is a resource name and an amount.
const PendingClaims Owed("owed_diamonds", [](const QStringList &claim, const QString &key,
                                             const Post::Callback &onDone, const Post::Callback &onError) {
    Social::AddDiamondResource(claim.at(0), claim.at(1).toInt(), onDone, onError, TimedStatus::Timeout, key);
});

const StartStep start(StartAt::PhoneNumber, [] {
    if (Social::HasAccount())
        Owed.AskAgain([] {});
});

}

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
    Owed.Add({ resourceName, QString::number(value) }, finish,
             [fail](const Post::Respond &why) { fail(why.data); });
}
