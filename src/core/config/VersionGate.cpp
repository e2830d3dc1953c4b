#include "VersionGate.h"

#include "StepReader.h"
#include "platform/services/AppInfo.h"

#include <QVersionNumber>

using namespace Qt::StringLiterals;

namespace {

// Against the game's own version: below 0 when that is lower, and 0 without such a gate.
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
