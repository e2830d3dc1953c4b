#include "OwnPlayer.h"

#include "core/config/AppConfig.h"
#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/store/PlayerData.h"
#include "platform/Random.h"
#include "platform/services/Preferences.h"
#include "player/PlayerPanels.h"
#include "player/TimeManager.h"
#include "stage/Feature.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

// Falls back to the game's own file if the stored configuration is missing or can't be read.
template <class Take>
void ReadOrOwn(const QString &stored, const QString &ownFile, Take take)
{
    bool isRead = false;
    if (!stored.isEmpty())
        Guarded("Reading the stored configuration", [&] { isRead = take(stored); });
    if (!isRead)
        take(Authored(ownFile));
}

}

OwnPlayer::OwnPlayer(QQuickItem *parent) : SceneObject(parent) {}

OwnPlayer::~OwnPlayer() = default;

void OwnPlayer::Created()
{
    instance = this;
    Feature::player = this;
    Guarded("OwnPlayer set-up", [this] { ReadConfiguration(); });
}

void OwnPlayer::ReadConfiguration()
{
    AppConfig config;
    if (const QString stored = Preferences::Text(u"appConfig"_s); !stored.isEmpty())
        Guarded("Reading the stored configuration", [&] { config = FromDocument<AppConfig>(stored); });
    ReadOrOwn(config.data, u"app_data"_s, [](const QString &json) {
        AppData::Load(json);
        return true;
    });
    ReadOrOwn(config.game_data, u"game_data"_s, [this](const QString &json) {
        GameData = Challenge::ReadAll(json);
        return !GameData.empty();
    });
    Guarded("Reading the events", [&] { EventData = Challenge::ReadAll(config.game_event_challenge_data); });
    Preferences::SetText(u"challenge"_s, config.game_event_challenge_data);
    online_active = AppData::Int("online_active");
}

void OwnPlayer::ShowProfile()
{
    if (PlayerPanels::instance)
        PlayerPanels::instance->SetProfileData(true);
}

// Read only once, so that a new king counts from the next start.
bool OwnPlayer::Is_King()
{
    if (isKing < 0)
        isKing = ChekKing(PlayerData::OwnId());
    return isKing;
}

void OwnPlayer::SetIs_King(bool king)
{
    isKing = king;
    PlayerData::Save(u"is_king"_s, king);
}

bool OwnPlayer::ChekKing(const QString &idToChek)
{
    return !KingID().isEmpty() && KingID() == idToChek;
}

bool OwnPlayer::CanShowOnlineCounter()
{
    return (instance && instance->isChatAdmin) || AppData::Int("show_online_counter") != 0;
}

void OwnPlayer::SelectLucky()
{
    if (Lucky <= 0)
        return;
    isLucky = !isLucky;
    isLuckyMan = isLucky;
    ShowLucky();
}

void OwnPlayer::ShowLucky()
{
    emit LuckChanged(isLucky);
    AudioManager::instance->PlayAudioEffect(isLucky ? AudioManager::lucky : AudioManager::back);
}

void OwnPlayer::ResetLucky(bool canEnable)
{
    isLucky = isLuckyMan = canEnable;
    emit LuckChanged(canEnable);
}

// Helps beginners, and now and then players who keep losing.
void OwnPlayer::NeedChance()
{
    if (Level != 1 && !(LoseNum > 2 && Random::Int(0, 2) == 1))
        return;
    isLucky = true;
    LoseNum = 0;
}

void OwnPlayer::SetMapBackground(const Sprite &mapSprite, const QColor &mapColor)
{
    const auto ui = PlayerPanels::instance;
    ui->bg = (mapSprite ? mapSprite : ui->Mainbackground).Name();
    ui->bgTint = mapColor;
}

void OwnPlayer::SkipPanel()
{
    skipPanel = true;
    emit ResultClosed();
}

#include "moc_OwnPlayer.cpp"
