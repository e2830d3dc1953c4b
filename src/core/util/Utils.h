#pragma once

#include "platform/Task.h"

#include <QDateTime>

#include <map>
#include <vector>

class Utils {
public:
    using Words = std::map<QString, QString>;

    static std::vector<int> RandomList(int num);     // 0 to num - 1 in random order
    static QString RandomList(QString str, int max); // at most so many of its characters, in random order
    static QString CreateId();                       // digits and letters by turns, no letter twice

    static QDateTime StampToDateTime(double unixTimeStamp, bool convertToLocalTime = false);
    static qint64 SecondToTicks(int second) { return second * qint64(10'000'000); } // of 100 nanoseconds

    // Of two opposing buttons that are held, the one pressed last wins: 1, -1 or 0. `tampSign` belongs to the
    // pair and begins with 0.
    static int InputProcess(bool positive, bool negative, int &tampSign);

    // `update` is told the seconds that have passed, in each frame.
    static Task TimerGo(float time, std::function<void(float)> update, std::function<void()> onDone);

    // Of a table of words with what they stand for.
    static Words RemoveUsslessWords(int maxNoOfWord, int minNoOfWord, Words words);
    static Words RemoveWordsWith(const QString &alphabet, Words words);
    static Words ReplaceWordsAlphabet(const QString &oldAlphabet, const QString &newAlphabet,
                                      const Words &words);
};
