#include "OnlineOperations.h"

#include "platform/records/Record.h"

using namespace Qt::StringLiterals;

void Social::NotifyGame(const QString &roomId, const QStringList &channels, const QString &password,
                        const Callback &onComplete, const Callback &onError)
{
    Post::Request(Kind::notify_game, By::Post, onComplete, onError, {},
                  { { u"room_id"_s, roomId },
                    { u"channels"_s, ToJson(std::vector(channels.begin(), channels.end())) },
                    { u"password"_s, password } });
}
