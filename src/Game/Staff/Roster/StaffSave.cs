using Newtonsoft.Json;

namespace Pennyway;

/// <summary>One member of staff, or a candidate on the job board.</summary>
public sealed class StaffSave
{
    public StaffRole role;
    public string? name;
    /// <summary>The number of the member's body among the staff's looks.</summary>
    public int look;
    public string? trait;
    /// <summary>How fast the member is, like every skill from 1 to 5.</summary>
    public int speed = 1;
    public int care = 1;
    public int smile = 1;
    /// <summary>The wage in cents a day.</summary>
    public int wage;
    public int level = 1;
    public int xp;
    /// <summary>Training points to spend.</summary>
    public int points;
    public int till;
    /// <summary>The storey that the member works on; 0: every one.</summary>
    public int floor;
    /// <summary>The last day on which the member did something.</summary>
    public int workedDay;
    public string? nick;

    /// <summary>Whether a section of its own holds the row.</summary>
    [JsonIgnore] public bool apart;

    public string Shown => string.IsNullOrEmpty(nick) ? PeopleNames.DisplayName(name) : nick;
    public string Character => string.IsNullOrEmpty(trait) ? "" : Tr.Get(OldWords.Characters.GetValueOrDefault(trait, trait));
}
