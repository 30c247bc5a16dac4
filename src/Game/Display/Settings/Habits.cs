namespace Pennyway;

/// <summary>What the player may switch off in the settings. Kept at once, and on until somebody minds.</summary>
public sealed class Habit(string key)
{
    public bool Enabled
    {
        get => Prefs.Get(key, 1) != 0;
        set
        {
            Prefs.Set(key, value ? 1 : 0);
            Prefs.Save();
        }
    }
}

/// <summary>The habits that can be switched off.</summary>
public static class Habits
{
    public static readonly Habit Spills = new("Pennyway.Spills.v1");
    public static readonly Habit Routines = new("Pennyway.Routines.v1");
}
