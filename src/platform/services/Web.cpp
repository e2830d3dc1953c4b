#include "Web.h"

#include "Files.h"
#include "WebExchange.h"

#include <QCoreApplication>
#include <QThread>
#include <QTimer>

#include <chrono>
#include <map>
#include <set>

namespace {

using namespace std::chrono_literals;

// Keeps the connections of finished requests for the next ones. Only for some seconds: servers close them
// after five or more, and the device may change its network.
class SpareManagers {
public:
    using Manager = std::unique_ptr<QNetworkAccessManager>;
    static constexpr auto MaxAge = 4s;

    Manager Take()
    {
        DropOld();
        return spares.empty() ? std::make_unique<QNetworkAccessManager>()
                              : std::move(spares.extract(std::prev(spares.end())).mapped());
    }
    void Keep(Manager manager) { spares.emplace(Clock::now(), std::move(manager)); }
    void DropOld() { spares.erase(spares.begin(), spares.lower_bound(Clock::now() - MaxAge)); }

private:
    using Clock = std::chrono::system_clock; // also counts while the device sleeps
    std::multimap<Clock::time_point, Manager> spares;
};

// The thread of all requests, started with the first one.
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
            spares = {};
            thread.quit();
        });
        thread.wait();
    }

    // The exchange is moved to the thread and must be deleted there, so no other reference may remain.
    void Begin(std::shared_ptr<WebExchange> exchange)
    {
        exchange->moveToThread(&thread);
        Run([this, exchange = std::move(exchange)] {
            running.insert(exchange);
            // Queued, because it deletes the signal's sender.
            QObject::connect(
                exchange.get(), &WebExchange::Over, &worker,
                [this, over = std::weak_ptr(exchange)] { End(over.lock()); }, Qt::QueuedConnection);
            exchange->Begin(exchange->MayBeRepeated() ? spares.Take()
                                                      : std::make_unique<QNetworkAccessManager>());
        });
    }

    template <class Job>
    void Run(Job job)
    {
        QMetaObject::invokeMethod(&worker, std::move(job), Qt::QueuedConnection);
    }

private:
    void End(const std::shared_ptr<WebExchange> &exchange)
    {
        if (!exchange) // the thread has ended
            return;
        spares.Keep(exchange->TakeManager());
        running.erase(exchange);
        QTimer::singleShot(SpareManagers::MaxAge + 1s, &worker, [this] { spares.DropOld(); });
    }

    QThread thread;
    QObject worker;
    std::set<std::shared_ptr<WebExchange>> running;
    SpareManagers spares;
};

std::unique_ptr<WebThread> web;

}

QByteArray WebResponse::Header(const QByteArray &name) const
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
