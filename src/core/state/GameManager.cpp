#include "GameManager.h"

#include "OfflineGameModeInfo.h"
#include "PlayerData.h"
#include "core/config/AppData.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "platform/services/Preferences.h"
#include "shell/main/UIManager.h"

using namespace Qt::StringLiterals;

GameManager::GameManager(QQuickItem *parent) : SceneObject(parent) {}

GameManager::~GameManager() = default;

void GameManager::Created()
{
    instance = this;
    Guarded("GameManager set-up", [this] { ReadConfiguration(); });
}

void GameManager::ShowProfile()
{
    if (UIManager::instance)
        UIManager::instance->SetProfileData(true);
}

// Decided once: the server's choice of a king holds until the next start.
bool GameManager::Is_King()
{
    if (isKing < 0) {
        const QString king = AppData::Text("king_id");
        isKing = !king.isEmpty() && king == Preferences::Text(u"client_id"_s);
    }
    return isKing;
}

void GameManager::SetIs_King(bool king)
{
    isKing = king;
    PlayerData::Save(u"is_king"_s, king);
}

QString GameManager::KingID() const
{
    const QString king = AppData::Text("king_id");
    if (king.isEmpty())
        throw std::out_of_range("the server names no king");
    return king;
}

int GameManager::RulesVersion()
{
    if (rulesVersion < 0)
        rulesVersion = AppData::Int("rule_ver");
    return rulesVersion;
}

int GameManager::MaxTotalCoin() const
{
    return AppData::Int("max_total_coin", 50'000'000);
}

int GameManager::MaxTotalTicket() const
{
    return AppData::Int("max_total_ticket", 1'000'000);
}

int GameManager::MaxTicket() const
{
    return AppData::Int("max_ticket", 500'000);
}

int GameManager::MaxTotalDonateTicket() const
{
    return AppData::Int("max_total_donate_ticket", 500'000);
}

int GameManager::MaxDonateTicket() const
{
    return AppData::Int("max_donate_ticket", 100'000);
}

int GameManager::MaxTotalDonateCoin() const
{
    return AppData::Int("max_total_donate_coin", 1'000'000);
}

int GameManager::MaxDonateCoin() const
{
    return AppData::Int("max_donate_coin", 100'000);
}

#include "moc_GameManager.cpp"
