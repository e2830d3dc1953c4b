#pragma once

#include "platform/records/Enumeration.h"

NAMED_ENUM(AbTestType, int, NotSet, Default = 5)

// Which group of a running test the player belongs to. He stays in it for as long as the test runs.
class AbTestManager {
public:
    static inline QString abTestConfigKey =
        QStringLiteral("DEFAULT"); // the test that this build takes part in
    static inline AbTestType type = AbTestType::NotSet;

    // Called at the start, and by the analytics service once its settings have arrived.
    static void Init();
    static void SetupConfig(const QString &configValue);
    static QString RunningAbTestKey();
    static AbTestType GetTestType() { return type; }
    static bool IsAbTestReady() { return type != AbTestType::NotSet; }
};
