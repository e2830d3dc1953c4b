#include "Web.h"

#include "Files.h"
#include "WebExchange.h"

#include <QCoreApplication>
#include <QThread>

#include <set>

namespace {

// The thread of all requests. It begins with the first of them.
class WebThread {
public:
    WebThread()
    {
        worker.moveToThread(&thread);
        thread.start();
    }

    ~WebThread()
    {
        Run([this] {
            running.clear();
            thread.quit();
        });
        thread.wait();
    }

    // Handed over whole: who lets go of it last frees it, which only this thread may do.
    void Begin(std::shared_ptr<WebExchange> exchange)
    {
        exchange->moveToThread(&thread);
        Run([this, exchange = std::move(exchange)] {
            running.insert(exchange);
            // Queued, because it frees the object that gives the signal.
            QObject::connect(
                exchange.get(), &WebExchange::Over, &worker,
                [this, over = std::weak_ptr(exchange)] { running.erase(over.lock()); }, Qt::QueuedConnection);
            exchange->Begin();
        });
    }

    template <class Job>
    void Run(Job job)
    {
        QMetaObject::invokeMethod(&worker, std::move(job), Qt::QueuedConnection);
    }

private:
    QThread thread;
    QObject worker;
    std::set<std::shared_ptr<WebExchange>> running;
};

std::unique_ptr<WebThread> web;

}

QByteArray WebAnswer::Header(const QByteArray &name) const
{
    for (const WebHeader &header : headers) {
        if (header.name.compare(name, Qt::CaseInsensitive) == 0)
            return header.value;
    }
    return {};
}

Web::Call Web::Send(const WebRequest &request, Done onDone, Progress onProgress)
{
    return Start(std::make_shared<WebExchange>(request, QString(), std::move(onDone), std::move(onProgress)));
}

Web::Call Web::Download(const WebRequest &request, const QString &file, Done onDone, Progress onProgress)
{
    return Start(std::make_shared<WebExchange>(request, Files::PathOf(file), std::move(onDone),
                                               std::move(onProgress)));
}

Web::Call Web::Start(std::shared_ptr<WebExchange> exchange)
{
    if (!web) {
        web = std::make_unique<WebThread>();
        static const bool closesAtTheEnd = (qAddPostRoutine(Close), true);
        Q_UNUSED(closesAtTheEnd)
    }
    Call call;
    call.exchange = exchange;
    web->Begin(std::move(exchange));
    return call;
}

void Web::Call::Cancel() const
{
    if (web)
        web->Run([exchange = exchange] {
            if (const auto running = exchange.lock())
                running->Cancel();
        });
}

void Web::Close()
{
    web.reset();
}
