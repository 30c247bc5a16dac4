namespace Engine;

enum DeviceEventKind { Move, Press, Release, Lost, Wheel, KeyDown, KeyUp, Text }

/// <summary>Something a hand did: a finger or the mouse (finger 0), the wheel, a key, typed text. `Lost`: a press ended without a lift.
/// Points are window pixels from the bottom left.</summary>
readonly record struct DeviceEvent(
    DeviceEventKind Kind, int Finger = 0, Vector2 At = default, float Wheel = 0, Key Key = default, string? Text = null);
