#pragma once

#include <QStringList>

#include <algorithm>
#include <functional>
#include <vector>

// What a feature teaches the robots. It registers it in a file *Robot.cpp beside its tests.
struct RobotSkill {
    using Commands = std::function<bool(const QString &what, const QString &with)>;

    RobotSkill(Commands act, std::function<QStringList()> see) : act(std::move(act)), see(std::move(see))
    {
        all.push_back(this);
    }

    const Commands act;                     // returns false for a command that it doesn't know
    const std::function<QStringList()> see; // the lines that the robot prints when they change

    static bool Act(const QString &what, const QString &with = {})
    {
        return std::ranges::any_of(all, [&](const RobotSkill *each) { return each->act(what, with); });
    }

    static inline std::vector<const RobotSkill *> all;
};
