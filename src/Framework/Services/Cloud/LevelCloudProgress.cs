using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>Measures a save by its level and its won levels; a game may register a rule of its own after it.</summary>
public sealed class LevelCloudProgress : ICloudProgressRule
{
    public CloudProgress Read(JObject? sections)
    {
        var levels = sections?[LevelProgress.SaveKey];
        if (levels is not JObject) return new(1, 0);
        return new(Math.Max(1, (int?)levels["level"] ?? 1), (long?)levels["wins"] ?? 0);
    }

    public bool Holds(JObject? save, JObject? copy) => JToken.DeepEquals(save, copy);

    public string Describe(CloudProgress progress) => Loc.Format("menu.level", progress.Level);

    public string Detail(JObject? sections, DateTime? savedAt)
    {
        var text = Describe(Read(sections));
        return savedAt is { } at ? text + " · " + SavedText(at) : text;
    }

    public static string SavedText(DateTime utc) => utc.ToLocalTime().ToString(Loc.Get("cloud.moment"), CultureInfo.InvariantCulture);
}
