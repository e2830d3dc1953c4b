#include "Animator.h"

#include "platform/ValueOr.h"

void Animator::AddState(const State &state, int layer)
{
    if (layer >= LayerCount())
        layers.resize(size_t(layer) + 1);
    layers[size_t(layer)].states.push_back(state);
}

const Animator::State &Animator::CurrentState(int layer) const
{
    const Layer &asked = layers.at(size_t(layer));
    return asked.states.at(asked.current);
}

float Animator::NormalizedTime(int layer) const
{
    return layers.at(size_t(layer)).time;
}

bool Animator::IsInTransition(int layer) const
{
    return layers.at(size_t(layer)).next.has_value();
}

void Animator::SetTrigger(const QString &name)
{
    Play(name, AnyLayer, 0.f);
}

void Animator::SetFloat(const QString &name, float value)
{
    parameters[name] = value;
}

std::optional<std::pair<int, size_t>> Animator::Find(const QString &state, int layer) const
{
    for (int i = 0; i < LayerCount(); ++i) {
        const auto &states = layers[size_t(i)].states;
        const auto found = std::ranges::find(states, state, &State::name);
        if ((layer == AnyLayer || layer == i) && found != states.end())
            return std::pair(i, size_t(found - states.begin()));
    }
    qWarning("%s has no state %s", metaObject()->className(), qPrintable(state));
    return std::nullopt;
}

void Animator::Play(const QString &state, int layer, std::optional<float> from)
{
    const auto found = Find(state, layer);
    if (!found)
        return;
    Layer &changed = layers[size_t(found->first)];
    const bool isNew = changed.current != found->second;
    changed.current = found->second;
    changed.next.reset();
    if (from || isNew)
        changed.time = from.value_or(0);
}

void Animator::CrossFade(const QString &state, float duration, int layer, float from)
{
    const auto found = Find(state, layer);
    if (!found)
        return;
    if (duration <= 0)
        return Play(state, found->first, from);
    Layer &changed = layers[size_t(found->first)];
    changed.transition = duration * changed.states[changed.current].length;
    changed.next = found->second;
    changed.nextTime = from;
}

float Animator::Advance(const State &state, float seconds) const
{
    return state.length <= 0 ? 1 : seconds / state.length * ValueOr(parameters, state.speedParameter, 1);
}

void Animator::Update(float seconds)
{
    for (int i = 0; i < LayerCount(); ++i) {
        Layer &layer = layers[size_t(i)];
        if (layer.states.empty())
            continue;
        layer.time += Advance(layer.states[layer.current], seconds);
        if (layer.next) {
            layer.nextTime += Advance(layer.states[*layer.next], seconds);
            layer.transition -= seconds;
            if (layer.transition <= 0) {
                layer.current = *std::exchange(layer.next, std::nullopt);
                layer.time = layer.nextTime;
            }
        }
        emit Moved(i, layer.states[layer.current].name, layer.time);
    }
}

#include "moc_Animator.cpp"
