#include "TimedStatus.h"

#include "core/text/LanguageManager.h"
#include "look/NumberLabel.h"

using namespace Qt::StringLiterals;

QString TimedStatus::DaysLeft(int days, const QString &name)
{
    return LanguageManager::Choose(
        u"You have  <color=yellow><size=50>%1</size></color>  %2 of %3 left"_s.arg(days).arg(
            days == 1 ? u"day"_s : u"days"_s, name),
        u"از %2 تو  <color=yellow><size=50>%1</size></color>  روز مانده"_s
            .arg(NumberLabel::PersianDigits(QString::number(days)))
            .arg(name));
}
