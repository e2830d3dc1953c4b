#pragma once

#include "core/records/ModelTypes.h"

#include <QStringList>

#include <vector>

struct Challenge;

// A range of levels that has its own channel.
struct LevelChatTier {
    QString id;
    int minimumLevel = 0;
    int maximumLevel = 0; // not included
    QString serverID;     // the channel's name
    bool isEnable = false;
};

// What players need to write in a type of chat.
struct ChatConfig {
    ChatConfigType chatConfigType = ChatConfigType::None;
    ChatVisibility chatVisibility = ChatVisibility::None; // free texts, or predefined phrases only
    int minLevel = 0;
    bool needVip = false;
    bool greenVerificationNormalChat = false; // players with the green badge may write freely
    bool isClosed = false;
};

// Who may write where, as the server has set it.
class ChatRules {
public:
    std::vector<LevelChatTier> levelChatTiers;
    std::vector<ChatConfig> chatConfigs;
    QStringList chatAdmins; // player ids
    QStringList blackWords; // without spaces

    // These functions keep what they could read.
    void GetLevelChatData(const std::vector<Challenge> &gameData);
    void GetChatConfigsData(const std::vector<Challenge> &gameData);
    void SetupChatAdmins();
    void SetupBlackWords();

    LevelChatTier GetChatTierByLevel(int playerLevel) const;
    bool IsChatTierChannel(const QString &channelName) const;
    ChatConfig GetChatConfig(ChatConfigType config) const;
    void SetClosed(ChatConfigType config, bool isClosed); // only for types with a configuration
    bool IsAdmin(const QString &playerId) const { return chatAdmins.contains(playerId); }
    bool IsChatOk(const QString &msg) const;
};
