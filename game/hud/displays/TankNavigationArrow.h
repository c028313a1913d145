#pragma once

#include "Event.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

class Tank;

// Stands at the left or right edge of the battle screen while the camera doesn't show its tank, as high as the tank is
// and clear of the other arrows. A tap asks for the camera to go there.
class TankNavigationArrow : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<Tank*> OnTankNavigationArrowPressed;

    Ref<SpriteUIItem> arrowButton;
    Ref<Transform> arrowObject;  // drawn for the right edge
    Ref<SceneObject> rootSceneObject;
    Ref<Transform> leftPosition, rightPosition;  // of the tank's picture, at either edge
    Ref<Sprite> tankSprite;
    Ref<SpriteTextMesh> distanceLabel;
    Color enemyColor, playerColor;
    // From the edges of the screen, in designers' pixels.
    float clampXOffset = 50, clampYTopOffset = 50, clampYBottomOffset = 50;
    float zPosition = 10;

    Tank* ParentTank() const { return parentTank; }
    void SetParentTank(Tank* tank);
    void SetArrows(const std::vector<Ref<TankNavigationArrow>>& arrows) { otherArrows = arrows; }
    bool IsActive() const { return isActive; }
    // Writes how far the tank is from the middle of the view.
    void CalculateDistance() const;
    float CalculateAngleFromArrowToTank() const;

protected:
    void Awake() override;
    void OnEnable() override;
    void Update() override;

private:
    // From the lower left corner, like all places here.
    Vector2 Place() const;
    void ArrowButton_OnClick();
    void SetActive(bool value);
    void CheckPosition();
    void UpdatePosition(Vector2 tankPlace);
    void CheckTankSprite();

    Ref<Tank> parentTank;
    std::vector<Ref<TankNavigationArrow>> otherArrows;
    bool isActive = false;
};
