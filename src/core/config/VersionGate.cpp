#include "VersionGate.h"

#include "StepReader.h"
#include "platform/services/AppInfo.h"

#include <QVersionNumber>

using namespace Qt::StringLiterals;

namespace {

// Compares the game's version with a limit: below 0 if the game is older, and 0 without a limit.
int Compare(const ChallengeStep &step, const char *key, const char *nameInLog)
{
    const auto text = StepReader(step).Text(key);
    if (!text)
        return 0;
    qsizetype end = 0;
    const auto version = QVersionNumber::fromString(*text, &end);
    if (version.isNull() || end != text->size()) {
        qWarning("Parse %s Err: \"%s\"", nameInLog, qPrintable(*text));
        return 0;
    }
    return QVersionNumber::compare(QVersionNumber::fromString(AppInfo::Version()).normalized(),
                                   version.normalized());
}

}

bool IsForThisVersion(const ChallengeStep &step)
{
    return Compare(step, "since_version", "sinceVersion") >= 0 &&
           Compare(step, "max_version", "maxVersion") <= 0;
}
