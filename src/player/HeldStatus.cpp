#include "HeldStatus.h"

#include "core/text/LanguageManager.h"
#include "look/NumberLabel.h"

using namespace Qt::StringLiterals;

QString HeldStatus::DaysLeft(int days, const QString &name)
{
    return LanguageManager::Choose(
        u"HI YOU HAVE  <color=yellow><size=50>%1</size></color>  DAYS OF %2"_s.arg(days).arg(name),
        u"از اعتبار %2 شما  <color=yellow><size=50>%1</size></color>  روز باقی مانده"_s
            .arg(NumberLabel::PersianDigits(QString::number(days)))
            .arg(name));
}
