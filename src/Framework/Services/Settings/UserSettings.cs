/*
 * Keeps the player's settings in a section of the save file and announces their changes. Getters
 * read straight from the loaded UserSettingsSave, and setters go through Set, which writes, marks
 * the save dirty and then notifies. BootAsync loads the section at its boot stage, though any
 * earlier access loads it too.
 */
namespace Tarn;

/// <summary>What the player chose in the settings; every change is kept at once.</summary>
public interface IUserSettings
{
    bool Sound { get; set; }
    bool Music { get; set; }
    bool Haptics { get; set; }
    bool Notifications { get; set; }

    /// <summary>The player's language as a code; empty: follow the device.</summary>
    string Language { get; set; }

    event Action? Changed;
}

/// <summary>What is saved of the player's choices.</summary>
public sealed class UserSettingsSave
{
    /// <summary>
    /// Fields rather than properties, because Set takes them by ref. The values here hold for a
    /// player who has saved none yet.
    /// </summary>
    public bool sound = true;
    public bool music = true;
    public bool haptics = true;
    public bool notifications = true;
    public string? language = "";
}

public sealed class UserSettings(ISaveService save) : IUserSettings, IBootTask
{
    public const string SaveKey = "settings";

    /// <summary>
    /// Fetched on first use and then kept, so reads and writes share one object.
    /// </summary>
    UserSettingsSave Data => field ??= save.Get<UserSettingsSave>(SaveKey);

    public event Action? Changed;

    public int BootOrder => BootStage.Settings;

    public Task BootAsync(CancellationToken cancel)
    {
        _ = Data;
        return Task.CompletedTask;
    }

    public bool Sound { get => Data.sound; set => Set(ref Data.sound, value); }
    public bool Music { get => Data.music; set => Set(ref Data.music, value); }
    public bool Haptics { get => Data.haptics; set => Set(ref Data.haptics, value); }
    public bool Notifications { get => Data.notifications; set => Set(ref Data.notifications, value); }

    public string Language
    {
        get => Data.language ?? "";
        set
        {
            // A null from the save reads as empty, so it is made empty first; otherwise choosing
            // "" would count as a change.
            Data.language ??= "";
            Set(ref Data.language, value ?? "");
        }
    }

    void Set<T>(ref T field, T value)
    {
        // Setting the same value again neither dirties the save nor notifies, so a listener may
        // write back what it just read without looping.
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        save.MarkDirty();
        Changed?.Invoke();
        EventBus.Raise(new UserSettingsChangedEvent());
    }
}
