#pragma once

#include "core/records/ModelTypes.h"

#include <QStringList>

#include <vector>

struct Challenge;

// Players of a range of levels, who have a channel of their own.
struct LevelChatTier {
    QString id;
    int minimumLevel = 0;
    int maximumLevel = 0; // the first that is no longer in it
    QString serverID;     // the channel's name
    bool isEnable = false;
};

// What it takes to write in one kind of chat.
struct ChatConfig {
    ChatConfigType chatConfigType = ChatConfigType::None;
    ChatVisibility chatVisibility = ChatVisibility::None; // free texts, or given phrases only
    int minLevel = 0;
    bool needVip = false;
    bool greenVerificationNormalChat = false; // who has the green badge may write freely all the same
    bool isClosed = false;
};

// Who may read and write where, as the server has set it.
class ChatRules {
public:
    std::vector<LevelChatTier> levelChatTiers;
    std::vector<ChatConfig> chatConfigs;
    QStringList chatAdmins; // by their ids
    QStringList blackWords; // as they are typed, without spaces

    // Each of these keeps what it could read.
    void GetLevelChatData(const std::vector<Challenge> &gameData);
    void GetChatConfigsData(const std::vector<Challenge> &gameData);
    void SetupChatAdmins();
    void SetupBlackWords();

    LevelChatTier GetChatTierByLevel(int playerLevel) const;
    bool IsChatTierChannel(const QString &channelName) const;
    ChatConfig GetChatConfig(ChatConfigType config) const;
    void SetClosed(ChatConfigType config, bool isClosed); // of a kind that has a configuration
    bool IsAdmin(const QString &playerId) const { return chatAdmins.contains(playerId); }
    bool IsChatOk(const QString &msg) const;
};
