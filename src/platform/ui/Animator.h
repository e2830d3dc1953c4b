#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <optional>

// A state machine with layers, each of which runs one named state. The screen is told each state's progress.
// A trigger enters the state with its name; a parameter can set a state's speed, which may be negative.
class Animator : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    struct State {
        QString name;
        float length = 1; // seconds
        bool loops = false;
        QString speedParameter = {};
    };
    // The layer that contains the state.
    static constexpr int AnyLayer = -1;

    void AddState(const State &state, int layer = 0);
    int LayerCount() const { return int(layers.size()); }
    const State &CurrentState(int layer) const;
    float NormalizedTime(int layer) const; // 0 at the state's start, 1 at its end, more if it continues
    bool IsInTransition(int layer) const;

    void SetTrigger(const QString &name);
    void SetFloat(const QString &name, float value);
    void Play(const QString &state, int layer = AnyLayer, std::optional<float> from = {});
    // `duration` is relative to the length of the current state.
    void CrossFade(const QString &state, float duration, int layer = AnyLayer, float from = 0);

signals:
    void Moved(int layer, const QString &state, float normalizedTime);

protected:
    void Update(float seconds) override;

private:
    struct Layer {
        std::vector<State> states;
        size_t current = 0;
        float time = 0;
        std::optional<size_t> next;
        float nextTime = 0;
        float transition = 0; // seconds until the next state becomes the current one
    };

    float Advance(const State &state, float seconds) const;
    std::optional<std::pair<int, size_t>> Find(const QString &state, int layer) const;

    std::vector<Layer> layers;
    std::map<QString, float> parameters;
};
