#pragma once

#include <QString>

#include <functional>

// Breaks a text into lines that other games, which don't wrap by themselves, can show.
class ChatUtitl {
public:
    using WidthOf = std::function<float(const QString &line)>;

    // A line breaks before the last space among the few characters at its end, or wherever it is full.
    static QString AddBreakPoints(const QString &msg, float maxWidth, int maxDistanceFromBreakLine,
                                  const WidthOf &widthOf);
};
