#pragma once

#include "platform/records/Enumeration.h"

NAMED_ENUM(AbTestType, int, NotSet, Default = 5)

// Which group of a running test the player belongs to. He stays in it as long as the test runs.
class AbTestManager {
public:
    static inline QString abTestConfigKey =
        QStringLiteral("DEFAULT"); // the test that this build takes part in
    static inline AbTestType type = AbTestType::NotSet;

    // At the start, and when the analytics service has got its settings.
    static void Init();
    static void SetupConfig(const QString &configValue);
    static QString RunningAbTestKey();
    static AbTestType GetTestType() { return type; }
    static bool IsAbTestReady() { return type != AbTestType::NotSet; }
};
