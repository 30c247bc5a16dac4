/*
 * Lets a developer force one track and read the state of all of them. DevTrack stores the choice
 * in DevPick, which Score obeys before the radio's station, and starts the clip at once.
 * DevTrackReport lists every track with its station, length and measurements. The measurements
 * come from a text table that Beats also depends on, through PulseOf and RestOf, so its format
 * matters to normal play too.
 */
using System.Globalization;
using System.Text;

namespace Pennyway;

// For developers: plays one track whatever the shop would choose, and tells how all of them stand.
partial class ShopMusic
{
    const string Folder = "Music/";
    /// <summary>
    /// One track a line, fields split by '|': file name, seconds written, peak, RMS in dB, then
    /// beats a minute and seconds of silence.
    /// </summary>
    const string MeasuresTable = "Music/MusicTracks";
    const float DevFade = 1;                                              // seconds

    /// <summary>The track that a developer chose; -1: none.</summary>
    public int DevPick { get; private set; } = -1;

    /// <summary>Plays a track for a developer and tells how all stand. Any number that is no track gives the radio back.</summary>
    public string DevTrack(int index)
    {
        // Releasing only clears the pick; the music itself changes when Score next runs and may
        // switch.
        if (index < 0 || index >= trackFiles.Length)
        {
            DevPick = -1;
            return Say($"[Music] Dev pick released: the radio is on \"{Stations.Name(Station)}\" (station {Station}).");
        }
        // The cached service may have been destroyed, so it is looked up again when it is no
        // longer alive.
        service = service.IfAlive ?? World.First<AudioService>();
        if (!service.Alive) return Say("[Music] No audio service yet.");
        // Holds until it is released here or Station is set, since that setter resets it to -1.
        DevPick = index;
        var clip = Clip((Song)index);
        if (clip == null) return Say($"[Music] Track {index} ({FileOf(index)}) could not be made.");
        // Picking the track that already plays leaves it running instead of starting it over.
        if (clip != service.CurrentMusic) service.PlayMusic(clip, DevFade);
        var told = $"{FileOf(index)}, {Seconds(clip):0.0} s";
        return Say($"[Music] Track {index} \"{StationName(index)}\" ({told}) plays now; DevTrack(-1) gives the radio back.");
    }

    public string DevTrackReport()
    {
        service = service.IfAlive ?? World.First<AudioService>();
        var playing = service.Alive ? service.CurrentMusic : null;
        var sources = service.Alive ? SourcesOf(service) : [];
        var table = Assets.Get<string>(MeasuresTable);

        var report = new StringBuilder($"[Music] {trackFiles.Length} tracks; radio on \"{Stations.Name(Station)}\" (station {Station}), ");
        // Floors count from 0 in the code and from 1 in the report.
        report.Append(CultureInfo.InvariantCulture, $"dev pick {DevPick}, floor followed {floorNow + 1}, ");
        report.Append(CultureInfo.InvariantCulture, $"playing {playing?.Name ?? "nothing"}, music sources {sources.Count} ({sources.Count(source => source.Playing)} sounding).");
        if (table == null) report.Append(" There is no loudness table.");
        for (var i = 0; i < trackFiles.Length; i++)
        {
            var clip = Clip((Song)i);
            report.Append(CultureInfo.InvariantCulture, $"\n  {i}: station {Stations.StationOf(i)} \"{StationName(i)}\", {FileOf(i)}, ");
            report.Append(clip == null ? "MISSING" : $"{Seconds(clip):0.0} s");
            report.Append(", ").Append(MeasuresOf(FileOf(i), table ?? ""));
            if (clip != null && clip == playing) report.Append("  <- playing");
        }
        return Say(report.ToString());
    }

    /// <summary>
    /// Finds the sources by the same name prefix as Hook. OfType drops the children that carry no
    /// AudioSource.
    /// </summary>
    static List<AudioSource> SourcesOf(AudioService service)
    {
        var children = service.Node.Children.Where(child => child.Name.StartsWith("Music ", StringComparison.Ordinal));
        return [.. children.Select(child => child.Get<AudioSource>()).OfType<AudioSource>()];
    }

    // Beats a minute, and the seconds of silence in it.
    static float PulseOf(string file) => NumberOf(file, 4);
    static float RestOf(string file) => NumberOf(file, 5);

    // 0 where the table has none.
    static float NumberOf(string file, int field)
    {
        // Field 5 needs a line of six fields; a shorter line or no table gives 0, but text that is
        // no number makes Parse throw. A rest of 0 lets Beats count to the clip's end. A pulse of
        // 120 becomes 2 beats a second there.
        var line = Measured(file, Assets.Get<string>(MeasuresTable) ?? "");
        return line?.Length > field ? float.Parse(line[field], CultureInfo.InvariantCulture) : 0;
    }

    // The last line that names the track counts.
    static string[]? Measured(string file, string table) =>
        table.Split('\n').Select(row => row.Trim().Split('|')).LastOrDefault(fields => fields.Length >= 4 && fields[0] == file);

    /// <summary>
    /// Measured accepts only lines of four fields or more, so line[3] exists. The values are shown
    /// as written, without parsing.
    /// </summary>
    static string MeasuresOf(string file, string table)
    {
        var line = Measured(file, table);
        return line == null ? "loudness not measured" : $"written {line[1]} s, peak {line[2]}, RMS {line[3]} dB";
    }

    /// <summary>
    /// Cuts the folder off, "Music/Music_ShopWaltz" to "Music_ShopWaltz", which is the key in the
    /// table. Each entry of trackFiles must therefore begin with Folder.
    /// </summary>
    static string FileOf(int track) => trackFiles[track][Folder.Length..];

    /// <summary>
    /// Tracks and stations are numbered differently because station 6 is off: track 4 is station 5,
    /// but track 5 is station 7.
    /// </summary>
    static string StationName(int track) => Stations.Name(Stations.StationOf(track));

    /// <summary>
    /// The cast comes before the division, which would otherwise drop the fraction if both counts
    /// are integers.
    /// </summary>
    static float Seconds(AudioClip clip) => clip.Frames / (float)clip.Rate;

    /// <summary>
    /// Returns the line it logs, so a command can log and answer in one statement.
    /// </summary>
    static string Say(string line)
    {
        Device.Log(line);
        return line;
    }
}
