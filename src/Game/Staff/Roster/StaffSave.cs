using Newtonsoft.Json;

namespace Pennyway;

/// <summary>One member of staff, or a candidate on the job board.</summary>
public sealed class StaffSave
{
    public StaffRole role;
    public string? name;
    public int look;                                                      // index into the staff looks
    public string? trait;
    public int speed = 1;                                                 // skills run from 1 to 5
    public int care = 1;
    public int smile = 1;
    public int wage;                                                      // cents a day
    public int level = 1;
    public int xp;
    public int points;                                                    // training points to spend
    public int till;
    public int floor;                                                     // 0 = every storey
    public int workedDay;                                                 // the last one on which they did something
    public string? nick;

    /// <summary>Whether a section of its own holds the row.</summary>
    [JsonIgnore] public bool apart;

    public string Shown => string.IsNullOrEmpty(nick) ? PeopleNames.Shown(name) : nick;
    public string Character => string.IsNullOrEmpty(trait) ? "" : Tr.Get(OldWords.Characters.GetValueOrDefault(trait, trait));
}
