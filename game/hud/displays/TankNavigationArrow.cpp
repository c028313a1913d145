/*
 * Moves an arrow along the left or right edge of the screen while its tank is out of view. Update
 * decides by the state of the battle whether to look at the tank at all; CheckPosition then asks
 * the camera, and UpdatePosition turns the tank's screen point into a place at an edge, with
 * regard to the arrows given by SetArrows. A click is passed on with the tank through a static
 * event, so one listener can serve all arrows.
 */
#include "TankNavigationArrow.h"

#include "CameraController.h"
#include "GUIManager.h"
#include "IBattle.h"
#include "LocalisationManager.h"
#include "Retina.h"
#include "Tank.h"

COMPONENT(TankNavigationArrow);

static Vector2 ScreenSize() { return {ScreenDimensions::Width(), ScreenDimensions::Height()}; }

void TankNavigationArrow::Describe(Fields& fields) {
    FIELDS(arrowButton, arrowObject, rootSceneObject, leftPosition, rightPosition, tankSprite, distanceLabel,
           enemyColor, playerColor, clampXOffset, clampYTopOffset, clampYBottomOffset, zPosition);
}

// Brings the object in line with isActive, which starts as false. SetActive skips equal values, so
// the two must agree from the beginning.
void TankNavigationArrow::Awake() { rootSceneObject->SetActive(false); }

void TankNavigationArrow::OnEnable() { Listen(arrowButton->OnClick, &TankNavigationArrow::ArrowButton_OnClick); }

void TankNavigationArrow::ArrowButton_OnClick() { OnTankNavigationArrowPressed(parentTank); }

void TankNavigationArrow::SetParentTank(Tank* tank) {
    parentTank = tank;
    CheckTankSprite();
}

void TankNavigationArrow::CheckTankSprite() {
    // An arrow without a tank gets the enemy's color. Update repeats this, so a tank that changes
    // sides is recolored.
    tankSprite->SetColor(parentTank && parentTank->IsOnPlayersSide() ? playerColor : enemyColor);
}

void TankNavigationArrow::SetActive(bool value) {
    if (value != isActive) {
        isActive = value;
        rootSceneObject->SetActive(value);
    }
}

void TankNavigationArrow::Update() {
    const IBattle* const battle = IBattle::Current();
    // Having no battle counts as a finished one, which hides the arrow.
    const LevelState state = battle ? battle->CurrentLevelState() : LevelState::Finish;
    if (state == LevelState::Finish) {
        // In WaitMasterApprove neither branch runs, and the arrow keeps its last place and
        // visibility.
        SetActive(false);
    } else if (state != LevelState::WaitMasterApprove && parentTank) {
        CheckPosition();
        CheckTankSprite();
    }
}

void TankNavigationArrow::CheckPosition() {
    const CameraController* const camera = CameraController::InstanceIfExist();
    if (!camera) {
        return;
    }
    const Vector3 tank = parentTank->centerPoint->GetTransform().Position();
    const bool isSeen = camera->IsVisibleObject(tank);
    if (!isSeen) {
        // Placed before it is activated below, so that it doesn't come up at the place where it
        // was last needed.
        UpdatePosition(XY(camera->GetCamera().WorldToScreen(tank)) * GUIManager::GuiScale());
    }
    SetActive(!isSeen);
}

void TankNavigationArrow::CalculateDistance() const {
    constexpr float UNITS = 20;
    if (!distanceLabel) {
        return;
    }
    // Needs a parent tank and a camera. The cast drops the fraction: a way of 130 units gives 6.5
    // and is written as 6.
    const Vector2 way = XY(parentTank->Position()) - CameraController::Instance()->CameraPosition();
    distanceLabel->text = std::to_string(static_cast<int>(Length(way) / UNITS)) +
                          LocalisationManager::Instance()->GetTextByKey("ui.game.navigation.arrows.meters");
}

float TankNavigationArrow::CalculateAngleFromArrowToTank() const {
    // Both points are taken in interface coordinates, as a world position can't be compared with
    // the arrow's own.
    return AngleOf(CameraController::Instance()->OnInterface(parentTank->Position()) - XY(Position()));
}

// Local positions count from the middle of the screen. On 1024 by 768, a local (-462, 0) becomes
// (50, 384); UpdatePosition goes the opposite way when it sets the position.
Vector2 TankNavigationArrow::Place() const { return XY(GetTransform().LocalPosition()) + ScreenSize() / 2.0f; }

void TankNavigationArrow::UpdatePosition(Vector2 tankPlace) {
    constexpr float ABOVE = 35, BELOW = 45;  // designers' pixels between two arrows
    const float multiplier = Retina::Multiplier();
    const Vector2 size = ScreenSize();
    const Vector2 own = Place();
    const auto isLeft = [&](Vector2 place) { return place.x < size.x / 2; };

    // Of several at this edge, the last one counts.
    float topOffset = 0, bottomOffset = 0;
    for (const TankNavigationArrow* other : otherArrows) {
        if (!other || other == this) {
            continue;
        }
        const Vector2 place = other->Place();
        const bool isBeside = isLeft(place) == isLeft(own) && (isLeft(own) || (isActive && other->isActive));
        topOffset = isBeside && place.y >= own.y ? size.y - place.y - BELOW * multiplier : 0.0f;
        bottomOffset = isBeside && place.y <= own.y ? place.y + ABOVE * multiplier : 0.0f;
    }
    const float lowest = clampYBottomOffset * multiplier + bottomOffset;
    const float highest = size.y - clampYTopOffset * multiplier - topOffset;
    const bool isAtLeft = isLeft(tankPlace);
    constexpr float NOTCH = 40;
    const float margin = clampXOffset * multiplier + (GUIManager::IsIphoneX() ? NOTCH : 0.0f);
    // The lower limit is tested first and wins if the two limits cross, a case that std::clamp
    // doesn't allow. With a height of 768, a multiplier of 1, default clamps and no other arrows,
    // the height stays between 50 and 718.
    const Vector2 place(isAtLeft ? margin : size.x - margin,
                        tankPlace.y < lowest ? lowest : std::min(tankPlace.y, highest));
    GetTransform().SetLocalPosition(WithZ(place - size / 2.0f, zPosition));
    arrowObject->SetLocalAngle(isAtLeft ? 180 : 0);
    tankSprite->SetPosition((isAtLeft ? leftPosition : rightPosition)->Position());
}
