/*
 * Replaces the growing bar by a single wait, after which share and marks appear together, without
 * the explosion effect.
 */
#include "ResultSlotPortrait.h"

COMPONENT(ResultSlotPortrait);

void ResultSlotPortrait::Describe(Fields& fields) {
    ResultSlot::Describe(fields);
    FIELDS(progressBarActivationTime);
}

Routine ResultSlotPortrait::ShowRoutine(float share, bool isExplode, bool isMostValuablePlayer) {
    co_await Seconds(progressBarActivationTime);
    progressBar->SetFillAmount(share);
    ShowMarks(isExplode, isMostValuablePlayer);
}
