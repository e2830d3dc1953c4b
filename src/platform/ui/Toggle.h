#pragma once

#include "Button.h"

class Toggle : public Button {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool on READ IsOn WRITE SetQuietly NOTIFY OnChanged)

public:
    using Button::Button;

    bool IsOn() const { return on; }
    void SetOn(bool value);      // emits Switched if it changes
    void SetQuietly(bool value); // doesn't emit Switched

signals:
    void OnChanged();         // for QML, on every change
    void Switched(bool isOn); // for the game, unless set by SetQuietly

protected:
    void Pressing() override { SetOn(!on); }

private:
    bool on = false;
};
