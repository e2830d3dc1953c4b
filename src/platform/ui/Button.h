#pragma once

#include "Touchable.h"

#include <functional>

// The look is defined by the screen, using `pressed`, `hovered` and `usable`.
class Button : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, usable, true)   // if false, it is greyed out and can't be pressed
    SCENE_VALUE(bool, listens, true)  // if false, it can't be pressed, but looks normal
    SCENE_VALUE(bool, isNext, false)  // the screen's default action: Enter presses it
    SCENE_VALUE(bool, hovered, false) // the mouse is over it

public:
    using Touchable::Touchable;
    using Action = std::function<void()>;

    // Adds an action to the click. All of them run, in this order, even if one throws.
    void AddClick(Action action) { actions.push_back(std::move(action)); }
    void SetClick(Action action) { actions = { std::move(action) }; } // replaces all others

    // Simulates a click. Does nothing if the button is hidden, or can't be pressed.
    Q_INVOKABLE void Press();

signals:
    void clicked(); // for QML, where signals must begin with a lower-case letter

protected:
    virtual void Pressing() {} // called before its actions
    void Tapped(const TouchEvent &) override { Press(); }

private:
    std::vector<Action> actions;
};
