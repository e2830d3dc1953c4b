#pragma once

#include "Picture.h"

// A picture that is animated if it is a GIF.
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
    QString name; // of the file, without the frame's number
    size_t shown = 0;
    float passed = 0;
};
