/*
 * Either answer is saved as given, which stops further questions; a yes switches the reminders on
 * first and then closes the same way as a no.
 */
#include "NotificationsPopup.h"

#include "NotificationManager.h"
#include "ProgressManager.h"

COMPONENT(NotificationsPopup);

void NotificationsPopup::CloseButton_OnClick() {
    ProgressManager::Instance()->SetIsNotificationsPurchased(true);
    Hide();
}

void NotificationsPopup::ExitButton_OnClick() {
    NotificationManager::Instance()->EnableNotifications();
    CloseButton_OnClick();
}
