#include "IOSFeatureManager.h"

#include "OwnPlayer.h"
#include "core/config/Challenge.h"
#include "core/util/EnumerableUtil.h"
#include "platform/Guarded.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::PhoneFeatures, [] { IOSFeatureManager::Init(); });

// 1 leaves a feature on, any other number turns it off.
void ReadFeatures()
{
    const std::pair<QString, bool &> features[] = {
        { u"global_chat"_s, IOSFeatureManager::isGlobalChatDisableForIOS },
        { u"cinema_comment"_s, IOSFeatureManager::isCinemaCommentDisableForIOS },
        { u"main_message"_s, IOSFeatureManager::isMainMessageDisableForIOS },
        { u"map_tutorial"_s, IOSFeatureManager::isMapTutorialDisableForIOS },
        { u"cinema_grids"_s, IOSFeatureManager::isCinemaGridDisableForIOS },
    };
    for (const auto &[name, isOff] : features)
        isOff = false;
    const Challenge *config = Challenge::Find(OwnPlayer::instance->GameData, u"ios_new_package_config");
    if (!config) {
        qInfo("ios_new_package_config Key Not Found In GameData");
        return;
    }
    for (const auto &[name, isOff] : features) {
        const ChallengeStep *step = EnumerableUtil::First(config->steps, &ChallengeStep::name, name);
        if (!step) {
            qCritical("%s Key Not Found In ios_new_package_config", qPrintable(name));
            return;
        }
        if (const auto enabled = ChallengeStepUtil::TryGetWinConditionItemIntValue(*step, u"enable"))
            isOff = *enabled != 1;
    }
}

}

void IOSFeatureManager::Init()
{
    Guarded("LoadIOSFeatureData Err", ReadFeatures);
}

QString IOSFeatureManager::GetRandomDefaultAvatarSprite()
{
    static const std::vector<QString> portraits{ u"avatars/43"_s, u"avatars/44"_s, u"avatars/45"_s,
                                                 u"avatars/46"_s };
    return EnumerableUtil::PickRandom(portraits);
}
