#pragma once

// What a touch on the interface sounds like.
enum class UISoundType {
    None = 1,
    Button,
    OkButton,
    CancelButton,
    ForwardButton,
    BackButton,
    MenuButton,
    PlayButton,
    PauseButton,
    SkipButton,
};
