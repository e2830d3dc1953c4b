#include "Background.h"

#include <QThreadPool>

// Not the global thread pool: Qt also renders on it, so a frame would have to wait.
void StartInBackground(std::function<void()> job)
{
    static QThreadPool threads;
    threads.start(std::move(job));
}
