using Newtonsoft.Json;

namespace Pennyway;

/// What the flat's first section cannot hold: growth steps, pieces in the grown rooms, old prices.
public sealed class HomeMoreSave
{
    public const int StepScheme = 1;

    /// True only while this run has read and merged the section.
    public static bool SectionLive;
    public static HomeMoreSave? live;

    public int version = 1;
    public int step;
    public List<HomeKept> kept = [];
    public int stepScheme;
    public List<HomeOwned> legacy = [];                                   // pieces owned at the first, lower prices

    [JsonIgnore] public HomeSave? home;

    public static void SetLive(HomeMoreSave? more) => live = more;
}
