#include "Utils.h"

#include "core/util/EnumerableUtil.h"
#include "platform/ui/Animator.h"

namespace {

// Checked at the end of each frame, including the current one.
Task Reach(std::function<bool()> condition)
{
    while (!condition())
        co_await EndOfFrame();
}

bool Matches(const Ref<Animator> &animator, int layer, const QString &state)
{
    return animator->CurrentState(layer).name == state;
}

Task Matching(Ref<Animator> animator, int layer, QString state)
{
    co_await Run(Reach([=] { return Matches(animator, layer, state); }));
}

// Waits until the state has reached its end, or its start if the speed is negative.
Task Ending(Ref<Animator> animator, int layer, QString state, float speed, float end, float start)
{
    co_await Run(Reach([=] {
        const float time = Utils::GetClipNormalizedtime(*animator, layer, state);
        return speed >= 0 ? time >= end : time <= start;
    }));
}

constexpr float NearlyOver = 0.95f, NearlyBack = 0.01f;

// Blends to the state, and waits until it has run; backwards if `reverse` is set.
Task Sweep(Ref<Animator> animator, int layer, QString state, float duration, QString parameter, float value,
           bool reverse, bool nomalizedTime)
{
    animator->SetFloat(parameter, reverse ? -value : value);
    const float from = nomalizedTime ? animator->NormalizedTime(layer) : reverse ? 1.f : 0.f;
    animator->CrossFade(state, duration, layer, from);
    co_await Run(Reach([=] { return !animator->IsInTransition(layer); }));
    co_await Run(Ending(animator, layer, state, reverse ? -1.f : 1.f, 1, 0));
}

}

float Utils::GetClipLength(const QString &clipName, const std::vector<Clip> &clips)
{
    qDebug("%s  %zu  %s", qPrintable(clipName), clips.size(),
           clips.empty() ? "" : qPrintable(clips.front().name));
    const Clip *found = EnumerableUtil::First(clips, &Clip::name, clipName);
    return found ? found->length : 0;
}

float Utils::GetClipNormalizedtime(const Animator &animator, int layer, const QString &clipName)
{
    return animator.CurrentState(layer).name == clipName
               ? std::clamp(animator.NormalizedTime(layer), 0.f, 1.f)
               : 0;
}

void Utils::NormilizedAnimator(Animator &animator)
{
    for (int layer = 0; layer < animator.LayerCount(); ++layer) {
        const Animator::State state = animator.CurrentState(layer);
        const float time = animator.NormalizedTime(layer);
        if (!state.loops && (time > 1.3f || time < -0.5f))
            animator.CrossFade(state.name, 0, layer);
    }
}

Task Utils::AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone)
{
    animator->SetTrigger(clipName);
    co_await Run(Matching(animator, 0, clipName));
    co_await Run(Ending(animator, 0, clipName, 1, 1, 0));
    onDone();
}

Task Utils::AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, Callback onDone)
{
    co_await EndOfFrame();
    animator->SetTrigger(clipName);
    co_await Run(Matching(animator, layer, clipName));
    co_await Run(Ending(animator, layer, clipName, 1, 1, 0));
    onDone();
}

Task Utils::AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone, bool force)
{
    qDebug("AnimatorPlay: %s  %lld", qPrintable(clipName), GameTime::Frame());
    co_await Run(AnimatorPlay(animator, clipName, onDone, force, false));
}

Task Utils::AnimatorPlay(Ref<Animator> animator, QString clipName, Callback onDone, bool force, bool)
{
    if (force) {
        animator->Play(clipName);
        co_await Run(Ending(animator, 0, clipName, 1, 1, 0));
        onDone();
    } else {
        co_await Run(AnimatorPlay(animator, 0, clipName, onDone));
    }
}

Task Utils::AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, float transitionSpeed,
                         QString parameter, float value, bool reverse, bool nomalizedTime, Callback onDone)
{
    if (!Matches(animator, layer, clipName))
        animator->CrossFade(clipName, transitionSpeed, layer, reverse ? 1.f : 0.f);
    co_await Run(Matching(animator, layer, clipName));
    co_await Run(Sweep(animator, layer, clipName, transitionSpeed, parameter, value, reverse, nomalizedTime));
    onDone();
}

Task Utils::AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter, float value,
                         bool nomalizedTime, Callback onStart, Callback onDone)
{
    co_await EndOfFrame();
    animator->SetFloat(parameter, value);
    onStart();
    if (!nomalizedTime || !Matches(animator, layer, stateName) || animator->IsInTransition(layer))
        animator->Play(stateName, layer, value >= 0 ? 0.f : 1.f);
    co_await Run(Ending(animator, layer, stateName, value, NearlyOver, NearlyBack));
    onDone();
}

Task Utils::AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter, float value,
                         float nomalizedTime, Callback onStart, Callback onDone)
{
    co_await EndOfFrame();
    onStart();
    animator->SetFloat(parameter, value);
    animator->Play(stateName, layer, nomalizedTime);
    co_await Run(Ending(animator, layer, stateName, value, NearlyOver, NearlyBack));
    onDone();
}

Task Utils::AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter, float value,
                         bool nomalizedTime, Callback onDone)
{
    animator->SetFloat(parameter, value);
    if (!Matches(animator, layer, stateName))
        animator->CrossFade(stateName, 0);
    else if (!nomalizedTime)
        animator->Play(stateName, layer);
    co_await Run(
        Reach([=] { return Matches(animator, layer, stateName) && !animator->IsInTransition(layer); }));
    co_await Run(Ending(animator, layer, stateName, value, NearlyOver, NearlyBack));
    onDone();
}

Task Utils::AnimatorPlay(Ref<Animator> animator, int layer, QString stateName, QString parameter, float value,
                         bool reverse, bool nomalizedTime, Callback onStart, Callback onEnd)
{
    if (!Matches(animator, layer, stateName))
        animator->CrossFade(stateName, 0, layer, reverse ? 1.f : 0.f);
    co_await Run(Matching(animator, layer, stateName));
    onStart();
    co_await Run(Sweep(animator, layer, stateName, 0, parameter, value, reverse, nomalizedTime));
    onEnd();
}

Task Utils::AnimatorPlay(Ref<Animator> animator, int layer, QString clipName, QString parameter, float value,
                         bool reverse, bool nomalizedTime, float transitionSpeed, Callback onDone)
{
    if (!Matches(animator, layer, clipName))
        animator->SetTrigger(clipName);
    co_await Run(Matching(animator, layer, clipName));
    co_await Run(Sweep(animator, layer, clipName, transitionSpeed, parameter, value, reverse, nomalizedTime));
    onDone();
}
