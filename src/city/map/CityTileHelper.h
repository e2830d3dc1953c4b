#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class QPainter;

// Draws a souvenir in a city. While it rests, the ground draws it together with all others; it is only active
// while it glows, hops or is dragged.
class CityTileHelper : public SceneObject {
    Q_OBJECT

public:
    explicit CityTileHelper(QQuickItem *parent = nullptr);

    QPointF world; // the centre of its ground

    void Show(const QString &newSprite, float newCells); // `newCells` is its width
    void MoveTo(QPointF newWorld);
    void SetFlipX(bool mirrored);
    bool IsFlipX() const { return isFlipX; }

    void EnableGlowEffect(); // also makes it easier to touch
    void DisableGlowEffect();
    void SetDragAlpha(float alpha);
    void ResetAlpha();
    void PlayCreateAnimation(); // a small hop

    QRectF Place() const; // on the ground, with y pointing down
    bool IsHitAt(QPointF point) const;
    void DrawOn(QPainter &painter, qreal ratio) const; // called by the ground

protected:
    void Update(float seconds) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    QImage Image(qreal ratio) const;
    void Settle();

    QString sprite;
    float cells = 1;
    bool isFlipX = false;
    bool isPulsing = false;
    bool isDragged = false;
    float pulseTimer = 0;
    float hop = 1; // progress, from 0 to 1
    QPropertyNotifier sharpness;
};
