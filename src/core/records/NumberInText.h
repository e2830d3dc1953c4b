#pragma once

#include <QString>

#include <type_traits>

// A field whose number, flag or enumeration is written as a text: "12". A plain 12 can be read, too. Invalid
// numbers count as 0, and only 1 as true.
template <class T>
class NumberInText {
public:
    NumberInText(T value = T()) : text(QString::number(int(value))) {}

    operator T() const
    {
        const int number = text.toInt();
        if constexpr (std::is_same_v<T, bool>)
            return number == 1;
        else
            return T(number);
    }

    // Lets records read and write it.
    operator QString &() { return text; }
    operator const QString &() const { return text; }

private:
    QString text;
};
