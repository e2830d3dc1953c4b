#pragma once

#include <QString>

#include <type_traits>

// A field for a number, flag or enumeration that travels as a text: "12". A plain 12 is read, too; what is no
// number counts as 0, and as a flag 1 alone is true.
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

    // How records read and write it.
    operator QString &() { return text; }
    operator const QString &() const { return text; }

private:
    QString text;
};
