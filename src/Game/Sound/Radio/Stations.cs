namespace Pennyway;

/// <summary>The radio's stations: the shop's own choice, the nine tracks, and off.</summary>
public static class Stations
{
    public const int Auto = 0;
    public const int Off = 6;

    static readonly string[] stationKeys =
        ["Günün havası", "Sabah", "Öğle", "Akşam", "Yağmur", "Vals", "Kapalı|radyo", "Kafe Bossa", "Oyuncak Kutusu", "İlk Çay", "Kepenk Vakti"];
    static readonly int[] dial = [0, 1, 2, 3, 4, 5, 7, 8, 9, 10, 6];      // the order of taps: off comes last

    public static int Count => stationKeys.Length;

    static int Valid(int station) => station >= 0 && station < Count ? station : Auto;

    public static bool IsExtra(int station) => station > Off && station < Count;

    /// <summary>The station to go on with; the later ones are saved in a field of their own.</summary>
    public static int Saved(int station, int extra) => IsExtra(extra) ? extra : Valid(station);

    public static string Name(int station) => Tr.Get(stationKeys[Valid(station)]);

    public static int DialPlace(int station) => Math.Max(0, Array.IndexOf(dial, Valid(station)));

    public static int Next(int station) => dial[(DialPlace(station) + 1) % dial.Length];

    /// <summary>The track that a station plays; -1 where the shop chooses, or where nothing plays.</summary>
    public static int TrackOf(int station)
    {
        if (station is > Auto and < Off) return station - 1;
        return IsExtra(station) ? station - 2 : -1;
    }

    public static int StationOf(int track) => track < Off - 1 ? track + 1 : track + 2;
}
