#pragma once

#include <QString>

#include <functional>

// Prepares texts for other games, which show them as they come.
class ChatUtitl {
public:
    using WidthOf = std::function<float(const QString &line)>;

    static QString InDisplayOrder(const QString &text);
    // What an answer quotes, for this player: of a voice or a sticker only an English word travels.
    static QString QuoteToShow(const QString &quote);

    // Into lines: those games don't wrap. A line breaks before the last space among the few characters at its
    // end, or wherever it is full.
    static QString AddBreakPoints(const QString &msg, float maxWidth, int maxDistanceFromBreakLine,
                                  const WidthOf &widthOf);
};
