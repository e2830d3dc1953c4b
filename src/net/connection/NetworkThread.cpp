#include "NetworkThread.h"

#include "platform/Guarded.h"

#include <QCoreApplication>
#include <QThread>
#include <QTimer>

#include <mutex>

namespace VNRPlexoConnection {

namespace {

std::mutex mutex;
QThread *thread = nullptr;
QObject *root = nullptr;
bool ended = false;

void End()
{
    NetworkThread::Post([] {
        qDeleteAll(QObjectList(root->children())); // a copy, because deleting a child changes the list
        thread->quit();
    });
    thread->wait();
    const std::lock_guard lock(mutex);
    ended = true;
    delete root;
    delete thread;
}

void StartOnce()
{
    if (thread)
        return;
    thread = new QThread;
    thread->setObjectName("network");
    root = new QObject;
    root->moveToThread(thread);
    thread->start();
    qAddPostRoutine(End);
}

}

void NetworkThread::Post(Job job)
{
    std::unique_lock lock(mutex);
    if (ended) { // runs here, because no other thread is left
        lock.unlock();
        Guarded("A job after the network thread has ended", job);
        return;
    }
    StartOnce();
    Post(root, std::move(job));
}

void NetworkThread::Post(QObject *owner, Job job)
{
    QMetaObject::invokeMethod(
        owner, [job = std::move(job)] { Guarded("A network job", job); }, Qt::QueuedConnection);
}

void NetworkThread::PostLater(std::chrono::milliseconds wait, Job job)
{
    Post([wait, job = std::move(job)] {
        QTimer::singleShot(wait, root, [job] { Guarded("A network job", job); });
    });
}

void NetworkThread::Adopt(QObject *object)
{
    const std::lock_guard lock(mutex);
    if (ended)
        return;
    StartOnce();
    object->moveToThread(thread);
}

QObject *NetworkThread::Root()
{
    return root;
}

}
