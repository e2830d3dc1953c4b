#pragma once

#include "platform/Ref.h"
#include "platform/Task.h"

#include <QDateTime>

#include <map>
#include <vector>

class Animator;
class QQuickWindow;

class Utils {
public:
    using Words = std::map<QString, QString>;

    static std::vector<int> RandomList(int num);     // 0 to num - 1, shuffled
    static QString RandomList(QString str, int max); // at most so many of its characters, shuffled
    static QString CreateId(); // digits and letters alternating, without repeated letters

    static QDateTime StampToDateTime(double unixTimeStamp, bool convertToLocalTime = false);
    static qint64 SecondToTicks(int second) { return second * qint64(10'000'000); } // 100 nanoseconds each

    // Resolves two opposite buttons that are held down: the last one pressed wins. Returns 1, -1 or 0.
    // `tampSign` stores the state between calls and starts with 0.
    static int InputProcess(bool positive, bool negative, int &tampSign);

    // `update` is called each frame, with the seconds passed.
    static Task TimerGo(float time, std::function<void(float)> update, std::function<void()> onDone);

    // These filter or change a dictionary.
    static Words RemoveUsslessWords(int maxNoOfWord, int minNoOfWord, Words words);
    static Words RemoveWordsWith(const QString &alphabet, Words words);
    static Words ReplaceWordsAlphabet(const QString &oldAlphabet, const QString &newAlphabet,
                                      const Words &words);

    // Loads a dictionary from one of the game's files: rows of two texts. Repeated words are ignored.
    static Words XML_Parse(const QString &XML_FileLocation);

    // Saves to the game's folder; `onDone` gets the path.
    static Task ScreenshotAndSave(QQuickWindow *window, std::function<void(const QString &path)> onDone);

    // --- animations
    using Callback = std::function<void()>;

    struct Clip {
        QString name;
        float length = 0; // seconds
    };
    static float GetClipLength(const QString &clipName, const std::vector<Clip> &clips);
    // The layer's progress in a state, from 0 to 1; 0 if it is in another one.
    static float GetClipNormalizedtime(const Animator &animator, int layer, const QString &clipName);
    // Restarts states that don't loop and have run far beyond their end.
    static void NormilizedAnimator(Animator &animator);

    // Each plays a state until its end. `force` enters it immediately, instead of by its trigger. `value` is
    // the speed, which is set as `parameter`; a negative one plays the state backwards.
    static Task AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone, bool force);
    static Task AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone, bool force,
                             bool resume);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, float transitionSpeed,
                             QString parameter, float value, bool reverse, bool nomalizedTime,
                             Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, bool nomalizedTime, Callback onStart, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, float nomalizedTime, Callback onStart, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, bool nomalizedTime, Callback onDone);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter,
                             float value, bool reverse, bool nomalizedTime, Callback onStart, Callback onEnd);
    static Task AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, QString parameter,
                             float value, bool reverse, bool nomalizedTime, float transitionSpeed,
                             Callback onDone);
};
