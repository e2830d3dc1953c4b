#pragma once

#include <QColor>
#include <QImage>
#include <QString>

#include <map>
#include <vector>

// The state of an actor at a moment, relative to the centre of the picture, with y down. It is interpolated
// between two moments.
struct Pose {
    double at = 0; // second
    double x = 0, y = 0;
    double size = 1;
    double turn = 0; // degrees
    double shown = 1;
};

struct Actor {
    QString picture; // one of the game's pictures
    double width = 0;
    std::vector<Pose> poses;
    QColor tint = Qt::white; // for white pictures
};

struct Cue {
    double at = 0;
    QString sound; // one of the game's sounds
    float volume = 1;
};

struct Film {
    static constexpr int Width = 576, Height = 324;

    QString name;
    QColor upper, lower; // behind `ground`, which may be transparent
    QString ground;
    std::vector<Actor> actors;
    double seconds = 0; // 0 for a still picture
    double cover = 0;   // the moment that is used as the cover
    std::vector<Cue> cues;

    static const std::vector<Film> &All();
};

// Draws videos with the game's pictures, which are in this folder.
class Painter {
public:
    explicit Painter(const QString &folder) : folder(folder) {}
    QImage Draw(const Film &film, double second);

private:
    const QImage &Picture(const QString &name, int width, const QColor &tint, bool covers = false);

    const QString folder;
    std::map<QString, QImage> drawn;
};
