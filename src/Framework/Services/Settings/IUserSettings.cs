namespace Tarn;

/// What the player chose in the settings; every change is kept at once.
public interface IUserSettings
{
    bool Sound { get; set; }
    bool Music { get; set; }
    bool Haptics { get; set; }
    bool Notifications { get; set; }

    /// A language code, or empty: follow the device.
    string Language { get; set; }

    event Action? Changed;
}
