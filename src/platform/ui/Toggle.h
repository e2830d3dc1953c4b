#pragma once

#include "Button.h"

class Toggle : public Button {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool on READ IsOn WRITE SetQuietly NOTIFY OnChanged)

public:
    using Button::Button;

    bool IsOn() const { return on; }
    void SetOn(bool value);      // raises Switched when it changes
    void SetQuietly(bool value); // doesn't

signals:
    void OnChanged();         // for screens: always
    void Switched(bool isOn); // for the game

protected:
    void Pressing() override { SetOn(!on); }

private:
    bool on = false;
};
