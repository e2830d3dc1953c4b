#pragma once

#include <QString>

// Breaks a Persian text into lines of so many words, as a Label shows them.
class WordSpliter {
public:
    static QString SplitTheWord(const QString &text, int wordNum); // 0 leaves it in one
    static QString SplitTheWord(const QString &text);              // the lines of a shaped text, last first
};
