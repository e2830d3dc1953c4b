#include "DebugUtil.h"

#include "platform/Clock.h"

#include <QDebug>

#include <cxxabi.h>
#include <memory>
#include <stdexcept>

using namespace Qt::StringLiterals;

namespace FileStorage {

QString DebugUtil::GetTime()
{
    return Clock::Now().toString(u"yyyy-M-d  h:mm:ss AP"_s);
}

void DebugUtil::Log(LogType type, const QString &text)
{
    if (type == LogType::Log)
        qInfo().noquote() << text;
    else if (type == LogType::Error || type == LogType::Exception)
        qCritical().noquote() << text;
    else
        throw std::out_of_range("type");
}

void DebugUtil::Write(LogType level, const QString &type, const char *callingMethod, const QString &text)
{
    const QString name = level == LogType::Log     ? u"Log"_s
                         : level == LogType::Error ? u"Error"_s
                                                   : u"Exception"_s;
    Log(level, GetTime() + u" - ["_s + type + u".cs ▶ "_s + name + u" F:"_s +
                   QLatin1StringView(callingMethod) + u"] : "_s + text);
}

QString DebugUtil::NameOf(const std::type_info &type)
{
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return QString::fromLatin1(name.get()).section(u"::"_s, -1);
}

}
