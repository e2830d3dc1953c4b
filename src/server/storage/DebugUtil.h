#pragma once

#include <QString>

#include <exception>
#include <typeinfo>

namespace FileStorage {

// The log of the file storage. All levels are always on.
class DebugUtil {
public:
    enum class LogType { Error, Assert, Warning, Log, Exception };

    static void LogNormal(const QString &type, const char *callingMethod, const QString &data)
    {
        Write(LogType::Log, type, callingMethod, data);
    }
    static void LogError(const QString &type, const char *callingMethod, const QString &error)
    {
        Write(LogType::Error, type, callingMethod, error);
    }
    // Returns its argument, for "throw LogException(...)".
    template <class Failure>
    static const Failure &LogException(const Failure &exception, const QString &type,
                                       const char *callingMethod)
    {
        Write(LogType::Exception, type, callingMethod, QString::fromUtf8(exception.what()));
        return exception;
    }

    template <class Type>
    static void LogNormal(const char *callingMethod, const QString &data)
    {
        LogNormal(NameOf(typeid(Type)), callingMethod, data);
    }
    template <class Type>
    static void LogError(const char *callingMethod, const QString &error)
    {
        LogError(NameOf(typeid(Type)), callingMethod, error);
    }
    template <class Type, class Failure>
    static const Failure &LogException(const Failure &exception, const char *callingMethod)
    {
        return LogException(exception, NameOf(typeid(Type)), callingMethod);
    }

    static QString GetTime();
    // Supports only the levels Error, Exception and Log.
    static void Log(LogType type, const QString &text);

private:
    static void Write(LogType level, const QString &type, const char *callingMethod, const QString &text);
    static QString NameOf(const std::type_info &type); // without the namespace
};

}
