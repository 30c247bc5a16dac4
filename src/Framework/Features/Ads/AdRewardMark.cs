using System.Globalization;

namespace Tarn;

/// <summary>Remembers an earned reward while its advert still covers the game, so that it isn't lost when the game dies under it.</summary>
public static class AdRewardMark
{
    public const string Key = "tarn.ads.reward_earned";

    public static void Set(string placement)
    {
        try
        {
            Prefs.Set(Key, $"{placement}|{Time.Utc().Ticks}");
            Prefs.Save();
        }
        catch (Exception fault)
        {
            AdTrail.Note("reward mark not kept: " + fault.GetType().Name);
        }
    }

    /// <summary>Whether a reward of this kind was earned at that time or later, and never paid.</summary>
    public static bool Earned(string placement, long since)
    {
        var mark = Prefs.Get(Key, "");
        var end = mark.LastIndexOf('|');
        if (end < 0 || mark[..end] != placement) return false;
        return long.TryParse(mark[(end + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out long at) && at >= since;
    }

    public static void Clear()
    {
        try
        {
            if (!Prefs.Has(Key)) return;
            Prefs.Delete(Key);
            Prefs.Save();
        }
        catch (Exception fault)
        {
            AdTrail.Note("reward mark not cleared: " + fault.GetType().Name);
        }
    }
}
