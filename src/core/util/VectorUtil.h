#pragma once

#include <QVector3D>

#include <cmath>

class VectorUtil {
public:
    static QVector3D Clamp(QVector3D value, QVector3D min, QVector3D max)
    {
        for (int axis = 0; axis < 3; ++axis)
            value[axis] = value[axis] < min[axis] ? min[axis] : std::fmin(value[axis], max[axis]);
        return value;
    }

    // Interpolates angles in degrees the shorter way round, with a factor for each axis.
    static QVector3D LerpAxisSeparately(QVector3D start, QVector3D end, QVector3D lerpValue)
    {
        const QVector3D share = Clamp(lerpValue, {}, { 1, 1, 1 });
        for (int axis = 0; axis < 3; ++axis)
            start[axis] += std::remainder(end[axis] - start[axis], 360.0f) * share[axis];
        return start;
    }
};
