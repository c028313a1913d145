/*
 * Compares special kinds of flight with plain formulas or with a plain flight. The fixture's
 * Launch builds a bare weapon with the wanted flight, high enough to stay clear of the ground, and
 * Fly moves it in fixed steps. The tests update the flight directly and do not go through the
 * battle's list of weapons.
 */
#include "FlightVariants.h"
#include "game/weapons/FiringRange.h"

namespace {

class FlightVariantsTest : public FiringRange {
protected:
    // High above the ground, and launched to the upper right.
    template <class Flight>
    Flight* Launch(float angle, float speed) {
        SceneObject* const object = SceneObject::Create("Weapon");
        WeaponGeneral* const weapon = object->Add<WeaponGeneral>();
        Flight* const flight = object->Add<Flight>();
        // The weapon is not armed here, so its parent's position and its owner are filled in by
        // hand before the start.
        weapon->ParentWeaponCachedPosition = START;
        weapon->TankOwner = owner;
        weapon->SetPosition(START);
        flight->isCheckingFromTank = false;
        flight->SetStartMoveParametrs(angle, 0, speed, 0);
        return flight;
    }
    static void Fly(MovementsPhysics& flight, float seconds) {
        flight.MovementStart(START, START);
        // Half a step is taken off so that rounding in the sum cannot add a step: one second gives
        // exactly 50.
        for (float time = 0; time < seconds - STEP / 2; time += STEP) {
            flight.UpdatePosition(STEP);
        }
    }

    static constexpr Vector3 START{0, 8000, 200};
};

TEST_F(FlightVariantsTest, CirclesItsParentAcrossItsLaunch) {
    MovementsPhysicsAtomShot* const flight = Launch<MovementsPhysicsAtomShot>(90, 0);
    flight->xAxisLength = 100;
    flight->yAxisLength = 50;
    flight->stepAngle = 90;
    // Each step turns by 90 degrees. At 90 the place is (100 * cos 90, 50 * sin 90) = (0, 50), and
    // at 180 it is (-100, 0), seen from the parent.
    for (const Vector3& place : {Vector3(0, 50, 0), Vector3(-100, 0, 0)}) {
        flight->UpdatePosition(STEP);
        EXPECT_LT(Length(flight->Position() - START - place), 0.1f);
    }
}

TEST_F(FlightVariantsTest, KeepsToItsAxis) {
    MovementsPhysicsFreeze* const flight = Launch<MovementsPhysicsFreeze>(45, 1000);
    flight->freezeMoving = {1, 0};
    Fly(*flight, 1);
    EXPECT_FLOAT_EQ(flight->Position().x, START.x);
    // The other axis flies as usual: 1000 * sin 45 = 707.1 upwards in one second, less the fall.
    EXPECT_NEAR(flight->Position().y, START.y + 707.1f - GRAVITY / 2, 5);
}

TEST_F(FlightVariantsTest, ForeseesWhereItWillBe) {
    MovementsPhysicsPereodic* const swaying = Launch<MovementsPhysicsPereodic>(30, 3000);
    swaying->amplitude = 200;
    swaying->period = 0.8f;
    for (MovementsPhysics* flight : {Launch<MovementsPhysics>(30, 3000), static_cast<MovementsPhysics*>(swaying)}) {
        flight->SetStartMoveParametrs(30, 500, 3000, 0);
        Fly(*flight, 0.4f);
        // The time counts from this moment and not from the launch. The flight is 0.4 seconds old
        // and gets 40 steps of 0.02, so it is compared at 1.2 seconds, after the wind has set in.
        const Vector3 foreseen = flight->PositionAfterStart(0.8f);
        for (int i = 0; i < 40; ++i) {
            flight->UpdatePosition(STEP);
            flight->CustomUpdate(flight->Position(), flight->Position());  // the wind comes up after a second
        }
        EXPECT_LT(Length(flight->Position() - foreseen), 20);
    }
}

TEST_F(FlightVariantsTest, SwaysAroundThePlainPath) {
    MovementsPhysics* const plain = Launch<MovementsPhysics>(30, 3000);
    MovementsPhysicsPereodic* const swaying = Launch<MovementsPhysicsPereodic>(30, 3000);
    // Has an amplitude but no period, and must then fly like the plain one.
    MovementsPhysicsPereodic* const unset = Launch<MovementsPhysicsPereodic>(30, 3000);
    swaying->amplitude = unset->amplitude = 200;
    swaying->period = 0.8f;
    for (MovementsPhysics* flight :
         {plain, static_cast<MovementsPhysics*>(swaying), static_cast<MovementsPhysics*>(unset)}) {
        Fly(*flight, 0.7f);  // a quarter of a period after it begins to sway
    }
    EXPECT_LT(Length(unset->Position() - plain->Position()), 1);
    EXPECT_NEAR(swaying->Position().x, plain->Position().x, 1);
    // A quarter of a period is the peak of the swing, so nearly the whole amplitude of 200 should
    // show, and in the height alone.
    EXPECT_GT(swaying->Position().y - plain->Position().y, 150);
}

}  // namespace
