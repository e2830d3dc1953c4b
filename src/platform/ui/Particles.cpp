#include "Particles.h"

#include "platform/Random.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QtMath>

namespace {

constexpr size_t Most = 300;

// Shares one texture among all its pictures.
class ParticleNode : public QSGNode {
public:
    std::unique_ptr<QSGTexture> texture;
    QString madeFrom;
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
    passed = owed = 0;
    Emit(burst);
}

void Particles::Stop()
{
    playing = false;
}

void Particles::Emit(int count)
{
    while (count-- > 0 && particles.size() < Most) {
        const float angle = qDegreesToRadians(direction + Random::Float(-spread / 2, spread / 2));
        const float pace = speed * Random::Float(0.5f, 1);
        particles.push_back({ {}, { pace * std::cos(angle), pace * std::sin(angle) }, 0 });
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
        if (duration > 0 && passed >= duration)
            Stop();
    }
    if (particles.empty()) {
        if (once && !playing)
            Destroy(this);
        return;
    }
    for (Particle &particle : particles) {
        particle.age += seconds;
        particle.speed.setY(particle.speed.y() - gravity * seconds);
        particle.position += particle.speed * seconds;
    }
    std::erase_if(particles, [this](const Particle &particle) { return particle.age >= lifetime; });
    update();
}

QSGNode *Particles::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    auto *node = static_cast<ParticleNode *>(old);
    if (particles.empty()) {
        delete node;
        return nullptr;
    }
    if (!node)
        node = new ParticleNode;
    if (node->madeFrom != source.value()) {
        node->madeFrom = source;
        const QImage image = Sprite(node->madeFrom).Image(QSize(int(size), int(size)));
        node->texture.reset(window()->createTextureFromImage(image));
    }
    while (size_t(node->childCount()) > particles.size())
        delete node->firstChild();
    while (size_t(node->childCount()) < particles.size()) {
        auto *faded = new QSGOpacityNode;
        auto *image = window()->createImageNode();
        image->setTexture(node->texture.get());
        image->setFlag(QSGNode::OwnedByParent);
        faded->setFlag(QSGNode::OwnedByParent);
        faded->appendChildNode(image);
        node->appendChildNode(faded);
    }
    QSGNode *child = node->firstChild();
    for (const Particle &particle : particles) {
        const float left = 1 - particle.age / lifetime, side = size * (0.4f + 0.6f * left);
        auto *image = static_cast<QSGImageNode *>(child->firstChild());
        image->setRect(width() / 2 + particle.position.x() - side / 2,
                       height() / 2 - particle.position.y() - side / 2, side, side);
        static_cast<QSGOpacityNode *>(child)->setOpacity(left);
        child = child->nextSibling();
    }
    return node;
}

#include "moc_Particles.cpp"
