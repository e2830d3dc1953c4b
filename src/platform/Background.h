#pragma once

#include "Task.h"

#include <future>

void StartInBackground(std::function<void()> job);

// Runs work that takes longer than a frame on another thread. It mustn't touch any game objects:
//     const auto mp3 = RunInBackground([samples] { return Encode(samples); });
//     co_await Until(mp3);
//     Send(mp3.get());
// If the result isn't needed any more, nothing waits for it.
template <class Work>
auto RunInBackground(Work work)
{
    auto task = std::make_shared<std::packaged_task<std::invoke_result_t<Work>()>>(std::move(work));
    auto answer = task->get_future().share();
    StartInBackground([task = std::move(task)] { (*task)(); });
    return answer;
}

template <class Answer>
Wait Until(std::shared_future<Answer> answer)
{
    return Until([answer = std::move(answer)] {
        return answer.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
}
