#include "ChatRules.h"

#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/config/StepReader.h"
#include "core/util/EnumerableUtil.h"
#include "platform/records/AnyJson.h"

#include <QDebug>

using namespace Qt::StringLiterals;

namespace {

int Level(const QString &text)
{
    bool isNumber = false;
    const int level = text.toInt(&isNumber);
    if (!isNumber)
        throw std::invalid_argument("not a level: " + text.toStdString());
    return level;
}

LevelChatTier TierIn(const ChallengeStep &step)
{
    const StepReader reader(step);
    LevelChatTier tier{ .id = step.name, .serverID = reader.Text("server_id").value_or(QString()) };
    reader.Take("enable", tier.isEnable);
    if (const auto range = reader.Text("range")) {
        tier.minimumLevel = Level(range->section(u'-', 0, 0));
        tier.maximumLevel = Level(range->section(u'-', -1));
    }
    return tier;
}

ChatConfig ConfigIn(const ChallengeStep &step)
{
    const StepReader reader(step);
    ChatConfig config;
    config.chatConfigType =
        EnumFrom<ChatConfigType>(step.name, Qt::CaseInsensitive).value_or(ChatConfigType::None);
    reader.Take("vip", config.needVip);
    reader.Take("min_level", config.minLevel);
    reader.Take("type", config.chatVisibility);
    reader.Take("green_verification_normal_chat", config.greenVerificationNormalChat);
    reader.Take("is_closed", config.isClosed);
    return config;
}

}

void ChatRules::GetLevelChatData(const std::vector<Challenge> &gameData)
{
    levelChatTiers.clear();
    try {
        for (const ChallengeStep &step : Challenge::StepsOf(gameData, u"chat_tiers"))
            levelChatTiers.push_back(TierIn(step));
    } catch (const std::exception &failure) {
        qWarning("GetLevelChatData Err:%s", failure.what());
    }
}

void ChatRules::GetChatConfigsData(const std::vector<Challenge> &gameData)
{
    chatConfigs.clear();
    for (const ChallengeStep &step : Challenge::StepsOf(gameData, u"chat_configs"))
        chatConfigs.push_back(ConfigIn(step));
}

void ChatRules::SetupChatAdmins()
{
    chatAdmins.clear();
    for (const nlohmann::json &id : AnyJson(AppData::Text("chat_admins")))
        chatAdmins += TextOf(id);
}

void ChatRules::SetupBlackWords()
{
    blackWords.clear();
    for (const nlohmann::json &word : AnyJson(Authored(u"black_words"_s)))
        blackWords += TextOf(word);
}

LevelChatTier ChatRules::GetChatTierByLevel(int playerLevel) const
{
    if (levelChatTiers.empty())
        return { .minimumLevel = 120, .maximumLevel = 0, .serverID = u"level_tier1"_s, .isEnable = true };
    const auto found = std::ranges::find_if(levelChatTiers, [=](const LevelChatTier &tier) {
        return tier.minimumLevel <= playerLevel && playerLevel < tier.maximumLevel;
    });
    return found == levelChatTiers.end() ? levelChatTiers.back() : *found;
}

bool ChatRules::IsChatTierChannel(const QString &channelName) const
{
    return std::ranges::find(levelChatTiers, channelName, &LevelChatTier::serverID) != levelChatTiers.end();
}

ChatConfig ChatRules::GetChatConfig(ChatConfigType config) const
{
    const ChatConfig standard{ .chatConfigType = config, .minLevel = 50, .needVip = true };
    return EnumerableUtil::FirstOr(chatConfigs, &ChatConfig::chatConfigType, config, standard);
}

void ChatRules::SetClosed(ChatConfigType config, bool isClosed)
{
    if (ChatConfig *found = EnumerableUtil::First(chatConfigs, &ChatConfig::chatConfigType, config))
        found->isClosed = isClosed;
}

// Spaces between letters don't hide a word.
bool ChatRules::IsChatOk(const QString &msg) const
{
    const QString text = QString(msg).remove(u' ');
    return std::ranges::none_of(blackWords, [&](const QString &word) { return text.contains(word); });
}
