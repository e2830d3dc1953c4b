#pragma once

#include "net/connection/records/ChatRecords.h"

#include <QDateTime>

#include <optional>

// Messages with their times parsed.

namespace VexaNetworkChatPlexo {

using Properties = VNRPlexoConnection::TextMap;

struct ChannelMessage {
    ChannelMessage() = default;
    explicit ChannelMessage(const VNRPlexoConnection::ChannelMessage &message);

    QString MessageId;
    QString ChannelName;
    QString SenderId;
    QString Message;
    VexaNetworkChatPlexo::Properties Properties;
    QDateTime CreateAt;
    std::optional<QDateTime> EditedAt;
};

struct PrivateMessage {
    PrivateMessage() = default;
    explicit PrivateMessage(const VNRPlexoConnection::PrivateMessage &message);

    QString MessageId;
    QString SenderId;
    QString ReceiverId;
    QString Message;
    VexaNetworkChatPlexo::Properties Properties;
    QDateTime CreateAt;
    std::optional<QDateTime> EditedAt;
};

// A channel that was joined, with its latest messages, oldest first.
struct SubscribeChannelResult {
    QString ChannelName;
    std::vector<ChannelMessage> ChannelMessages;
};

}
