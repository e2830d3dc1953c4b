#include "Aside.h"

#include <QThreadPool>

// Qt's own threads draw: while one of them was busy here, a frame would wait.
void StartAside(std::function<void()> job)
{
    static QThreadPool threads;
    threads.start(std::move(job));
}
