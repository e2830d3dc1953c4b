#pragma once

#include "net/connection/records/ChatRecords.h"

#include <QDateTime>

#include <optional>

// Messages as the game has them: their times are times.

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

// A channel that has been joined, with the last of what was said there, oldest first.
struct SubscribeChannelResult {
    QString ChannelName;
    std::vector<ChannelMessage> ChannelMessages;
};

}
