#pragma once

#include <QColor>
#include <QImage>
#include <QString>

#include <map>
#include <vector>

// How a thing stands at a moment, seen from the middle of the picture, y down. Between two moments it glides.
struct Pose {
    double at = 0; // second
    double x = 0, y = 0;
    double size = 1;
    double turn = 0; // degrees
    double shown = 1;
};

struct Actor {
    QString picture; // one of the game's
    double width = 0;
    std::vector<Pose> poses;
    QColor tint = Qt::white; // for what is drawn in white
};

struct Cue {
    double at = 0;
    QString sound; // one of the game's
    float volume = 1;
};

struct Film {
    static constexpr int Width = 576, Height = 324;

    QString name;
    QColor upper, lower; // behind the ground, which may let them through
    QString ground;
    std::vector<Actor> actors;
    double seconds = 0; // none for a picture that stands still
    double cover = 0;   // the moment that stands for all of it
    std::vector<Cue> cues;

    static const std::vector<Film> &All();
};

// Draws films with the game's own pictures, which lie in this folder.
class Painter {
public:
    explicit Painter(const QString &folder) : folder(folder) {}
    QImage Draw(const Film &film, double second);

private:
    const QImage &Picture(const QString &name, int width, const QColor &tint, bool covers = false);

    const QString folder;
    std::map<QString, QImage> drawn;
};
