#include "AbTestManager.h"

#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "platform/services/Analytics.h"
#include "platform/services/Preferences.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::AbTests, [] {
    AbTestManager::type = AbTestType::NotSet;
    AbTestManager::Init();
});

const QString Group = u"AB_TEST_TYPE"_s, Test = u"AB_TEST_CONFIG"_s, Standard = u"DEFAULT"_s;

}

QString AbTestManager::RunningAbTestKey()
{
    return AppData::Text("running_ab_test");
}

void AbTestManager::Init()
{
    if (!Analytics::setting)
        return; // the service calls again when it has its settings
    const QString value = Analytics::setting(abTestConfigKey);
    SetupConfig(value.isNull() ? Standard : value);
}

void AbTestManager::SetupConfig(const QString &configValue)
{
    if (IsAbTestReady()) {
        qWarning("AbTestManager -> A/B Test is Configured Before, so ignore it...");
        return;
    }
    qInfo("AbTestManager -> configValue is [%s] - RunningAbTestKey: [%s] - abTestConfigKey: [%s]",
          qPrintable(configValue), qPrintable(RunningAbTestKey()), qPrintable(abTestConfigKey));
    type = AbTestType::Default;
    const auto kept = AbTestType(Preferences::Int(Group));
    if (abTestConfigKey != Preferences::Text(Test, Standard)) {
        Preferences::Remove(Group);
        PlayerData::Save(Test, abTestConfigKey);
    } else if (kept != AbTestType::NotSet && kept != AbTestType::Default) {
        qWarning("A/B Test Return Different Value From Last Time %s, So Ignore This ...",
                 qPrintable(NameOf(kept)));
        type = kept;
    }
    if (RunningAbTestKey() != abTestConfigKey)
        type = AbTestType::Default;
    if (type != AbTestType::Default)
        PlayerData::Save(Group, int(type));
}
