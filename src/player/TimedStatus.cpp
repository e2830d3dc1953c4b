#include "TimedStatus.h"

#include "core/text/LanguageManager.h"
#include "look/NumberLabel.h"

using namespace Qt::StringLiterals;

QString TimedStatus::DaysLeft(int days, const QString &name)
{
    return LanguageManager::Choose(
        u"HI YOU HAVE  <color=yellow><size=50>%1</size></color>  %2 OF %3"_s.arg(days).arg(
            days == 1 ? u"DAY"_s : u"DAYS"_s, name),
        u"از اعتبار %2 شما  <color=yellow><size=50>%1</size></color>  روز باقی مانده"_s
            .arg(NumberLabel::PersianDigits(QString::number(days)))
            .arg(name));
}
