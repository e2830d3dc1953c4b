#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class QPainter;

// How a souvenir looks in a city. While it rests, the ground draws it with all others; it is active only
// while it glows, hops or follows the finger.
class CityTileHelper : public SceneObject {
    Q_OBJECT

public:
    explicit CityTileHelper(QQuickItem *parent = nullptr);

    QPointF world; // the middle of its ground

    void Show(const QString &newSprite, float newCells); // so wide
    void MoveTo(QPointF newWorld);
    void SetFlipX(bool mirrored);
    bool IsFlipX() const { return isFlipX; }

    void EnableGlowEffect(); // and is easier to hit
    void DisableGlowEffect();
    void SetDragAlpha(float alpha);
    void ResetAlpha();
    void PlayCreateAnimation(); // it lands with a hop

    bool IsHitAt(QPointF point) const;
    void DrawOn(QPainter &painter, qreal ratio) const; // the ground

protected:
    void Update(float seconds) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    QImage Image(qreal ratio) const;
    QRectF Place() const; // on the ground, y down
    void Settle();

    QString sprite;
    float cells = 1;
    bool isFlipX = false;
    bool isPulsing = false;
    bool isDragged = false;
    float pulseTimer = 0;
    float hop = 1; // the share of its way that is done
    QPropertyNotifier sharpness;
};
