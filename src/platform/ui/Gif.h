#pragma once

#include "Picture.h"

// A picture that moves, when it is a GIF; any other stands still.
class Gif : public Picture {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit Gif(QQuickItem *parent = nullptr);

protected:
    void Update(float seconds) override;

private:
    void Read();

    struct Frame {
        Sprite sprite;
        float seconds;
    };
    std::vector<Frame> frames;
    QString name; // of the whole
    size_t shown = 0;
    float passed = 0;
};
