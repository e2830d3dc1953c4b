#pragma once

#include <QString>

#include <functional>

// Prepares texts for other games, which show them unchanged.
class ChatUtitl {
public:
    using WidthOf = std::function<float(const QString &line)>;

    static QString InDisplayOrder(const QString &text);
    // Translates a quote: for voice messages and stickers, only an English word is sent.
    static QString QuoteToShow(const QString &quote);

    // Adds line breaks, because other games don't wrap texts. A line ends at the last space among its final
    // characters, or where it is full.
    static QString AddBreakPoints(const QString &msg, float maxWidth, int maxDistanceFromBreakLine,
                                  const WidthOf &widthOf);
};
