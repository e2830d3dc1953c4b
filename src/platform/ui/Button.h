#pragma once

#include "Touchable.h"

#include <functional>

// Looks come from the screen: `pressed`, `hovered`, `usable`.
class Button : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, usable, true)   // false: greyed and deaf
    SCENE_VALUE(bool, listens, true)  // false: deaf, but looks as ever
    SCENE_VALUE(bool, isNext, false)  // the thing to do next on its screen: Enter presses it
    SCENE_VALUE(bool, hovered, false) // the mouse points at it

public:
    using Touchable::Touchable;
    using Action = std::function<void()>;

    // Several actions can hang on one click; they run in the order of adding, each under its own guard.
    void AddClick(Action action) { actions.push_back(std::move(action)); }
    void SetClick(Action action) { actions = { std::move(action) }; } // in place of all others

    // As if tapped. Does nothing while it is hidden, not usable or not listening.
    Q_INVOKABLE void Press();

signals:
    void clicked(); // for screens: onClicked finds only a small letter

protected:
    virtual void Pressing() {} // before its actions
    void Tapped(const TouchEvent &) override { Press(); }

private:
    std::vector<Action> actions;
};
