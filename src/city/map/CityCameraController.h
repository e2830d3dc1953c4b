#pragma once

#include "CityGround.h"
#include "platform/ui/Touchable.h"

#include <QRectF>

class CityTileController;

// Moves the city by dragging, zooms by wheel or with two fingers, and passes touches to the souvenirs. Until
// the player does so, it shows all souvenirs from as near as possible. Positions are in the world of
// GridManager.
class CityCameraController : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(CityGround, ground)
    SCENE_VALUE(float, above, 0) // heights that controls cover
    SCENE_VALUE(float, below, 0)

public:
    static constexpr float dragSpeed = 1, pinchSpeed = 3;
    static constexpr float zoomSpeed = 6;                // for the wheel
    static constexpr float minZoom = 5.8f, maxZoom = 19; // half the visible height
    static constexpr float orthographicSize = 10; // of the island; larger if that would cut off its sides
    static constexpr QRectF mapBounds{ -8.6, -15.6, 17.2, 25.2 };

    static inline Ref<CityCameraController> instance;
    explicit CityCameraController(QQuickItem *parent = nullptr);

    void ResetCameraPosition();                      // forgets the view that the player has chosen
    void ShowPlaced(const CityTileController &tile); // moves such a view if the souvenir is outside
    void ClampCamera();
    void SetSize(float newSize);
    float Size() const { return size; }
    QPointF Target() const { return target; }
    QPointF WorldAt(QPointF inItem) const;
    QPointF InItem(QPointF world) const;

protected:
    void Created() override;
    void Update(float seconds) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void touchEvent(QTouchEvent *event) override;
    void TouchBegan(const TouchEvent &touch) override;
    void TouchEnded(const TouchEvent &touch) override;
    bool DragBegan(const TouchEvent &) override { return true; }
    void Dragged(const TouchEvent &touch) override;
    bool Wheel(QVector2D turned) override;

private:
    void ShowSouvenirs(); // or the whole island; keeps a view that the player has chosen
    float WholeCity() const;
    QPointF Clamped(QPointF middle, float shownSize) const;
    void GlideTo(QPointF middle, float newSize);
    void TakeOver();
    float UnitsPerWorld() const { return float(height()) / (2 * size); }
    QPointF WorldOf(const TouchEvent &touch) const;
    Ref<CityTileController> TileAt(QPointF world) const;
    void Pinch(const QTouchEvent &event);
    void Place();

    QPointF position, target;
    float size = 10;
    struct Glide { // to another view
        QPointF from;
        float fromSize = 0, toSize = 0;
        float done = 1; // from 0 to 1
    } glide;
    bool chosen = false; // by the player
    Ref<CityTileController> touched;
    QVector2D pressedAt;
    bool pinching = false;
    double pinchDistance = 0;
    float pinchSize = 0;
};
