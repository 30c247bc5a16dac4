namespace Pennyway;

/// <summary>Which days of the shop it rains: the same days for everybody, so that tomorrow can be told today.</summary>
public static class RainCalendar
{
    const int FirstDay = 3;                                               // a new shop opens in the sun
    const float WetShare = 0.22f;                                         // of all days

    /// <summary>Whether it rains on a day. Two wet days in a row rain; from the third on, a run stays dry.</summary>
    public static bool Rainy(int day) => Wet(day) && !(Wet(day - 1) && Wet(day - 2));

    static bool Wet(int day) => day >= FirstDay && Chance(day) < WetShare;

    // 0 to 1, scattered over the days.
    static float Chance(int day)
    {
        uint mixed = unchecked((uint)day * 0x9E3779B9 + 0x7F4A7C15);
        mixed ^= mixed >> 16;
        mixed = unchecked(mixed * 0x7FEB352D);
        mixed ^= mixed >> 15;
        mixed = unchecked(mixed * 0x846CA68B);
        return ((mixed & 0xFFFFFF) ^ (mixed >> 16)) / 16777216f;
    }
}
