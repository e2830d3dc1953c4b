#include "ChatMessages.h"

namespace VexaNetworkChatPlexo {

namespace {

QDateTime TimeOf(const QString &milliseconds)
{
    bool isNumber = false;
    const qint64 time = milliseconds.toLongLong(&isNumber);
    if (!isNumber)
        throw std::invalid_argument("invalid time: " + milliseconds.toStdString());
    return QDateTime::fromMSecsSinceEpoch(time, Qt::UTC);
}

std::optional<QDateTime> TimeIn(const QString &milliseconds)
{
    return milliseconds.isEmpty() ? std::nullopt : std::optional(TimeOf(milliseconds));
}

}

ChannelMessage::ChannelMessage(const VNRPlexoConnection::ChannelMessage &message)
    : MessageId(message.MessageId),
      ChannelName(message.ChannelName),
      SenderId(message.SenderId),
      Message(message.Message),
      Properties(message.Properties),
      CreateAt(TimeOf(message.CreateAt)),
      EditedAt(TimeIn(message.EditedAt))
{
}

PrivateMessage::PrivateMessage(const VNRPlexoConnection::PrivateMessage &message)
    : MessageId(message.MessageId),
      SenderId(message.SenderId),
      ReceiverId(message.ReceiverId),
      Message(message.Message),
      Properties(message.Properties),
      CreateAt(TimeOf(message.CreateAt)),
      EditedAt(TimeIn(message.EditedAt))
{
}

}
