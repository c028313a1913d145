#pragma once

// The steps of the two lessons.
enum class TutorialState {
    None = 0,
    FirstTutorialPopup = 1,           // a hand shows how to aim
    FirstTutorialFirstTargeting = 2,  // aim along the dots
    FirstTutorialSecondTargeting = 3,
    FirstTutorialPlayerShoot = 4,
    FirstTutorialAIShoot = 5,
    SecondTutorialTargeting = 6,         // drive to the crate
    SecondTutorialPopup = 7,             // a hand shows how to drive
    SecondTutorialChooseWeapon = 8,      // take what was in the crate
    SecondTutorialWeaponBeforeFire = 9,  // aim it
    SecondTutorialPlayerShoot = 10,
    SecondTutorialTargetingAgainWait = 11,  // until that shot is over
    SecondTutorialTargetingAgain = 12,
};
