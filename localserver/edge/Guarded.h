#pragma once

#include <QDebug>

#include <exception>

// Runs what Qt calls, which no exception may pass through: whatever one player or one moment brings, the
// server goes on for all others.
template <class Job>
void Guarded(Job job)
{
    try {
        job();
    } catch (const std::exception &problem) {
        qWarning("passed over: %s", problem.what());
    }
}
