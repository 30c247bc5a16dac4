using Newtonsoft.Json;

namespace Pennyway;

/// <summary>One member of staff, or a candidate on the job board.</summary>
public sealed class StaffSave
{
    public StaffRole role;
    public string? name;
    /// <summary>Index into the staff looks.</summary>
    public int look;
    public string? trait;
    /// <summary>The skill for speed; skills run from 1 to 5.</summary>
    public int speed = 1;
    public int care = 1;
    public int smile = 1;
    /// <summary>What they earn a day, in cents.</summary>
    public int wage;
    public int level = 1;
    public int xp;
    /// <summary>Training points to spend.</summary>
    public int points;
    public int till;
    /// <summary>The storey they work on; 0 = every one.</summary>
    public int floor;
    /// <summary>The last day on which they did something.</summary>
    public int workedDay;
    public string? nick;

    /// <summary>Whether a section of its own holds the row.</summary>
    [JsonIgnore] public bool apart;

    public string Shown => string.IsNullOrEmpty(nick) ? PeopleNames.Shown(name) : nick;
    public string Character => string.IsNullOrEmpty(trait) ? "" : Tr.Get(OldWords.Characters.GetValueOrDefault(trait, trait));
}
