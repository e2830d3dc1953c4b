#include "GameManager.h"

#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/store/PlayerData.h"
#include "platform/services/Preferences.h"
#include "player/UIManager.h"
#include "shop/MarketManager.h"
#include "social/chat/ChatManager.h"
#include "stage/Feature.h"

using namespace Qt::StringLiterals;

GameManager::GameManager(QQuickItem *parent) : SceneObject(parent) {}

GameManager::~GameManager() = default;

void GameManager::Created()
{
    instance = this;
    Feature::player = this;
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
    if (isKing < 0)
        isKing = ChekKing(Preferences::Text(u"client_id"_s));
    return isKing;
}

void GameManager::SetIs_King(bool king)
{
    isKing = king;
    PlayerData::Save(u"is_king"_s, king);
}

bool GameManager::ChekKing(const QString &idToChek)
{
    return !KingID().isEmpty() && KingID() == idToChek;
}

bool GameManager::CanPredict()
{
    return MarketManager::IsAmong("predict_market");
}

bool GameManager::CanShowOnlineCounter()
{
    const bool isAdmin = ChatManager::instance && ChatManager::instance->IsChatAdmin();
    return isAdmin || AppData::Int("show_online_counter") != 0;
}

#include "moc_GameManager.cpp"
