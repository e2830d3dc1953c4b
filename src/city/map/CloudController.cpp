#include "CloudController.h"

#include "platform/Random.h"
#include "platform/ui/Picture.h"

#include <cmath>

using namespace Qt::StringLiterals;

void CloudController::AddCloud()
{
    const QStringList &all = pictures;
    const QRectF area = spawnArea;
    const auto cloud = Create<Picture>(this);
    cloud->SetSource(all.at(Random::Int(0, int(all.size()))));
    cloud->setSize(QSizeF(cloud->GetSprite().Image().size()) * Random::Float(minScale, maxScale));
    cloud->setOpacity(0.5);
    cloud->SetPosition({ Random::Float(float(area.left()), float(area.right())),
                         Random::Float(float(area.top()), float(area.bottom())) });
    clouds.push_back({ cloud, Random::Float(speedRange.value().x(), speedRange.value().y()) });
}

void CloudController::RefreshClouds()
{
    if (pictures.value().isEmpty()) {
        qWarning("there are no clouds to choose from");
        SetActive(false);
        return;
    }
    const size_t wanted = size_t(std::max(0.0f, std::nearbyint(intensity * float(maxCloudCount))));
    while (clouds.size() < wanted)
        AddCloud();
    while (clouds.size() > wanted) {
        Destroy(clouds.back().object);
        clouds.pop_back();
    }
}

void CloudController::Update(float seconds)
{
    const QRectF area = spawnArea;
    const QVector2D way = direction.normalized();
    const auto wrapped = [](float value, float moves, qreal least, qreal most) {
        return moves > 0 && value > most ? float(least) : moves < 0 && value < least ? float(most) : value;
    };
    for (const Cloud &cloud : clouds) {
        const QVector2D at = cloud.object->Position() + way * cloud.speed * seconds;
        cloud.object->SetPosition({ wrapped(at.x(), way.x(), area.left(), area.right()),
                                    wrapped(at.y(), way.y(), area.top(), area.bottom()) });
    }
}

#include "moc_CloudController.cpp"
