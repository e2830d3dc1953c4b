#pragma once

#include <QString>

// Splits a Persian text into lines with a number of words each, in display order for a Label.
class WordSpliter {
public:
    static QString SplitTheWord(const QString &text, int wordNum); // 0 leaves it in one line
    static QString SplitTheWord(const QString &text);              // reverses the lines of a shaped text
};
