#include "Particles.h"

#include "platform/Random.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QtMath>

namespace {

constexpr size_t MaxParticles = 300;

// The images share one texture. It is a transform node, because the software renderer loses the position of a
// plain one in later frames.
class ParticleNode : public QSGTransformNode {
public:
    void Resize(QQuickWindow &window, size_t count)
    {
        while (size_t(childCount()) > count)
            delete firstChild();
        while (size_t(childCount()) < count) {
            auto *faded = new QSGOpacityNode;
            auto *image = window.createImageNode();
            image->setTexture(texture.get());
            image->setFlag(OwnedByParent);
            faded->setFlag(OwnedByParent);
            faded->appendChildNode(image);
            appendChildNode(faded);
        }
    }

    std::unique_ptr<QSGTexture> texture;
};

}

Particles::Particles(QQuickItem *parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
}

void Particles::Play()
{
    if (std::exchange(playing, true))
        return;
    played = true;
    passed = owed = 0;
    Emit(burst);
}

void Particles::Stop()
{
    playing = false;
}

void Particles::Emit(int count)
{
    while (count-- > 0 && particles.size() < MaxParticles) {
        const float angle = qDegreesToRadians(direction + Random::Float(-spread / 2, spread / 2));
        const float pace = speed * Random::Float(0.5f, 1);
        const float place = breadth > 0 ? Random::Float(-breadth / 2, breadth / 2) : 0;
        particles.push_back({ { place, 0 }, { pace * std::cos(angle), pace * std::sin(angle) }, 0 });
    }
    update();
}

void Particles::Enabled()
{
    if (autoPlay)
        Play();
}

void Particles::Disabled()
{
    Stop();
    particles.clear();
}

void Particles::Update(float seconds)
{
    if (playing) {
        passed += seconds;
        owed += rate * seconds;
        Emit(int(owed));
        owed -= int(owed);
        if (rate <= 0 || (duration > 0 && passed >= duration))
            Stop();
    }
    if (!particles.empty())
        Move(seconds);
    else if (once && played && !playing)
        Destroy(this);
}

void Particles::Move(float seconds)
{
    const QVector2D goal = target ? target->ScenePosition() - ScenePosition() : QVector2D();
    for (Particle &particle : particles) {
        particle.age += seconds;
        particle.speed.setY(particle.speed.y() - gravity * seconds);
        particle.position += particle.speed * seconds;
        if (target)
            particle.position += (goal - particle.position) * std::min(1.0f, particle.age / lifetime);
    }
    std::erase_if(particles, [this](const Particle &particle) { return particle.age >= lifetime; });
    update();
}

QSGNode *Particles::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    auto *node = static_cast<ParticleNode *>(old);
    const Looks wanted{ source, tint, size };
    if (particles.empty() || wanted != drawn) {
        delete node;
        node = nullptr;
    }
    if (particles.empty())
        return nullptr;
    if (!node) {
        node = new ParticleNode;
        const QImage image = Sprite(source).Image(QSizeF(size, size).toSize(), tint);
        node->texture.reset(window()->createTextureFromImage(image));
        drawn = wanted;
    }
    node->Resize(*window(), particles.size());
    QSGNode *child = node->firstChild();
    for (const Particle &particle : particles) {
        const float left = 1 - particle.age / lifetime, side = size * (0.4f + 0.6f * left);
        static_cast<QSGImageNode *>(child->firstChild())
            ->setRect(width() / 2 + particle.position.x() - side / 2,
                      height() / 2 - particle.position.y() - side / 2, side, side);
        static_cast<QSGOpacityNode *>(child)->setOpacity(left);
        child = child->nextSibling();
    }
    return node;
}

#include "moc_Particles.cpp"
