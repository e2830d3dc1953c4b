#include "ThemeManager.h"

#include "core/config/Challenge.h"
#include "core/util/EnumerableUtil.h"
#include "platform/Scenes.h"
#include "platform/ValueOr.h"
#include "shell/main/GameManager.h"
#include "stage/StartStep.h"
#include "stage/content/AssetBundleManager.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Theme, [] { ThemeManager::Instance->Init(); });

using Pool = std::map<QString, QString>;

// Returns the theme's picture for the key, or an empty text if it has none or the server has disabled it.
QString PictureIn(const Pool &pool, const QString &key, const QStringList &disabled)
{
    return disabled.contains(key) ? QString() : ValueOr(pool, key);
}

}

void ThemeManager::GetThemeData()
{
    disabledSpritePoolKeys = disabledObjectPoolKeys = {};
    const auto &data = GameManager::instance->GameData;
    if (data.empty())
        return;
    const Challenge *theme = Challenge::Find(data, u"theme_data");
    const auto *step =
        theme ? EnumerableUtil::First(theme->steps, &ChallengeStep::name, u"first_config"_s) : nullptr;
    if (!step) {
        qWarning("%s",
                 theme ? "first_config Key Not Found In theme_data" : "theme_data Key Not Found In GameData");
        return;
    }
    const auto names = [&](QStringView key) {
        return ChallengeStepUtil::TryGetWinConditionItemValue(*step, key).value_or(QString()).split(u'-');
    };
    disabledSpritePoolKeys = names(u"disable_sprite_pool_keys");
    disabledObjectPoolKeys = names(u"disable_object_pool_keys");
}

void ThemeManager::Init()
{
    GetThemeData();
    const auto &theme = AssetBundleManager::assetBundlePack.themeModel;
    if (!theme || !theme->canApplyTheme)
        return;
    for (const auto &picture : Scenes::Stage().FindAll<ThemedPicture>()) {
        const QString own = PictureIn(theme->spritePool, picture->key, disabledSpritePoolKeys);
        if (!own.isEmpty())
            picture->SetSource(own);
    }
    for (const auto &place : Scenes::Stage().FindAll<ThemePlace>()) {
        const QString own = PictureIn(theme->instantiatableObjectPool, place->key, disabledObjectPoolKeys);
        if (own.isEmpty())
            continue;
        const auto picture = SceneObject::Create<Picture>(place);
        picture->setSize(place->size());
        picture->SetSource(own);
    }
}

#include "moc_ThemeManager.cpp"
