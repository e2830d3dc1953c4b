#include "GameManager.h"

#include "OfflineGameModeInfo.h"
#include "PlayerData.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "server/settings/VexaServicesSetting.h"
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

// The server names the stores with a market, such as "cafebazaar-myket".
bool GameManager::CanPredict()
{
    const QStringList stores = AppData::Text("predict_market").split(u'-');
    return std::ranges::any_of(stores, [](const QString &store) {
        return EnumFrom<PurchaseType>(store) == VexaServices::Setting().CurrentPurchaseType();
    });
}

bool GameManager::CanShowOnlineCounter()
{
    UNBUILT("ChatManager::IsGlobalChatAdmin"); // who always sees it
    return AppData::Int("show_online_counter") != 0;
}

#include "moc_GameManager.cpp"
