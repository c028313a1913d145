#pragma once

#include "ProgressServices.h"
#include "Saved.h"

// A moment from which the player waits for something. When it lies days ahead, since the clock was wrong, it becomes
// this one: nobody waits for that day.
struct PastDate {
    static DateTime Read(const std::string& key) {
        const DateTime now = ProgressServices::dateTimeNowWithOffSet();
        if (Saved::Read(key, DateTime::Min()) > now + TimeSpan::FromDays(1)) {
            Saved::Write(key, now);
        }
        return Saved::Read(key, DateTime::Min());
    }
};

#define SAVED_PAST_DATE(Name, key)                        \
    DateTime Name() const { return PastDate::Read(key); } \
    void Set##Name(const DateTime& value) { Saved::Write(key, value); }
