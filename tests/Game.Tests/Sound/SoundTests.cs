/*
 * Checks the sounds and music of the shop, from the raw samples to what a player gets to hear. A
 * headless host moves time on by hand, and the constructor hooks a recorder to the Played event,
 * so most effect tests call a sound and then read the heard list. The score tests fill buffers
 * directly and need no playback. Tests that change the static Sound.Live or Time.Scale put them
 * back in a finally block, as the next test would inherit them.
 */
namespace Pennyway.Tests.InSound;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// The host is made by a field initialiser and so exists before the constructor body builds its
    /// first node.
    /// </summary>
    readonly HeadlessHost host = new();
    readonly List<(string Name, float Volume, float Pitch)> heard = [];
    readonly ShopSounds sounds;

    public SoundTests()
    {
        sounds = new Node("Sounds").Add(new ShopSounds());
        ShopSounds.Played += (clip, volume, pitch) => heard.Add((clip.Name, volume, pitch));
    }

    public void Dispose()
    {
        host.Dispose();
    }

    /// <summary>
    /// FinishNow completes the clip before its samples are read. Multiplying by AudioClip.Step
    /// turns the stored values into the scale in which the peaks below are given.
    /// </summary>
    static float[] Samples(string name)
    {
        var clip = SoundBank.Named(name);
        SoundBank.FinishNow(clip);
        return [.. clip.Samples!.Select(sample => AudioClip.Step * sample)];
    }

    /// <summary>
    /// A peak of 0.7 allows a loudest sample from 0.455 to 0.714. The count must match exactly.
    /// </summary>
    [Theory]
    [InlineData("dit", 3970, 0.7f)]
    [InlineData("place_glass_0", 18375, 0.7f)]
    [InlineData("place_glass_2", 16962, 0.7f)]
    [InlineData("place_bag_1", 6174, 0.49f)]
    [InlineData("pour", 46305, 0.595f)]
    [InlineData("town", 264600, 0.7f)]
    public void A_sound_has_its_length_and_loudness(string name, int count, float peak)
    {
        var samples = Samples(name);
        Assert.Equal(count, samples.Length);
        Assert.InRange(samples.Max(MathF.Abs), 0.65f * peak, 1.02f * peak);      // what is taken back of its treble may have been its peak
        Assert.All(samples, sample => Assert.True(float.IsFinite(sample)));
    }

    [Fact]
    public void A_sound_wanted_before_its_turn_is_always_the_same_and_disturbs_no_other()
    {
        // Bag is made before dit here, and after Forget the order is reversed. Equal samples both
        // times show that a sound does not depend on what was made before it.
        float[] rushed = Samples("bag"), first = Samples("dit");
        SoundBank.Forget();
        Assert.Equal(first, Samples("dit"));
        Assert.Equal(rushed, Samples("bag"));
        Assert.Same(SoundBank.Named("bag"), SoundBank.Named("bag"));
    }

    [Fact]
    public void The_same_sound_does_not_pile_up()
    {
        // The calls fall at 0, 0.02, 0.07 and 0.22 seconds. The second is dropped, the third comes
        // at 0.6 of the volume, and the fourth is far enough from the others to be full again.
        sounds.Error();
        host.Step(0.02);
        sounds.Error();                     // dropped
        host.Step(0.05);
        sounds.Error();                     // softer
        host.Step(0.15);
        sounds.Error();
        Assert.Equal([0.42f, 0.42f * 0.6f, 0.42f], heard.Select(sound => sound.Volume));

        heard.Clear();
        // Nine calls without a step between them count as one moment, so one box sound is heard.
        for (var i = 0; i < 9; i++) sounds.Place(PlaceSound.Box, 0);
        Assert.Single(heard);               // whichever takes they are
    }

    [Fact]
    public void Of_tunes_that_begin_together_the_longest_is_heard()
    {
        // The medal has already been reported when the longer tune replaces it, so it stays in the
        // heard list, but a single voice is left playing. One second later a shorter tune is let
        // in again.
        sounds.Medal();
        sounds.DayEnd();                    // takes over
        sounds.Letter();                    // dropped
        Assert.Equal(["medal", "day_end"], heard.Select(sound => sound.Name));
        Assert.Equal("day_end", Assert.Single(sounds.Node.Components.OfType<AudioSource>(), static voice => voice.Playing).Clip!.Name);
        host.Step(1);
        sounds.Letter();
        Assert.Equal("letter", heard[^1].Name);
    }

    [Fact]
    public void A_button_taps_under_the_finger()
    {
        new Node("Button").Add(new PressBounce()).Press(null!);
        Assert.Equal("tap", Assert.Single(heard).Name);
    }

    [Fact]
    public void Headphones_plugged_in_later_hear_the_room_too()
    {
        Contents.Register();
        host.Step(0.02);
        Assert.Null(World.Find("RoomTone"));
        // Switching Live on after the first step stands for headphones plugged in late: the room
        // tone has to appear on the next step, not just at the start.
        Sound.Live = true;
        try
        {
            host.Step(0.02);
            Assert.NotNull(World.Find("RoomTone"));
        }
        finally { Sound.Live = false; }
    }

    [Fact]
    public void Streaks_climb_the_scale()
    {
        // Step 5 of the till is an octave up, which is double pitch. A streak below zero must
        // still give a proper note, here four semitones up.
        sounds.Till.Dit(5);
        sounds.Coin(-7);
        Assert.Equal(2, heard[0].Pitch, 0.001f);
        Assert.Equal(Synth.Semitones(4), heard[1].Pitch, 0.001f);
    }

    [Fact]
    public void The_limiter_lets_nothing_through_that_hurts()
    {
        var limiter = new Node("Ear").Add(new MasterLimiter());
        // The block holds four stereo frames: one within range, one too loud, one broken and one
        // quiet. The first must pass unchanged, and the NaN silences its whole frame, so its
        // neighbour of two million becomes 0 as well.
        float[] block = [0.5f, -0.5f, 3, -1, float.NaN, 2_000_000, 0.4f, 0.4f];
        limiter.Process(block, 2);
        Assert.Equal((0.5f, -0.5f), (block[0], block[1]));
        Assert.All(block, sample => Assert.InRange(sample, -1f, 1f));
        Assert.Equal((0f, 0f), (block[4], block[5]));
    }

    /// <summary>
    /// The dial does not follow the numbers: 7 comes after 5, 6 after 10, and 0 after 6. TrackOf
    /// gives -1 for a station without a track, and 12 still leads on to 1.
    /// </summary>
    [Theory]
    [InlineData(5, 7, 4)]
    [InlineData(10, 6, 8)]
    [InlineData(6, 0, -1)]
    [InlineData(12, 1, -1)]
    public void The_dial_goes_round(int station, int next, int track) =>
        Assert.Equal((next, track), (Stations.Next(station), Stations.TrackOf(station)));

    // Music is made in blocks, and its end meets its start: neither may be heard.
    [Theory]
    [MemberData(nameof(Tracks))]
    public void A_track_has_no_seams(int track)
    {
        var score = new Score(Songs.All[track]());
        // Samples are interleaved stereo, so 8000 floats are 4000 frames. The first 2000 floats of
        // parts cover 1000 frames, which is why the second fill starts at from + 1000.
        float[] whole = new float[8000], parts = new float[8000], end = new float[2], start = new float[4];
        var from = score.Frames / 3;
        score.Fill(from, whole);
        score.Fill(from, parts.AsSpan(0, 2000));
        score.Fill(from + 1000, parts.AsSpan(2000));
        for (var i = 0; i < whole.Length; i++) Assert.Equal(whole[i], parts[i], 0.0005f);

        score.Fill(score.Frames - 1, end);
        score.Fill(0, start);
        Assert.True(MathF.Abs(start[0] - end[0]) < 0.02f);
        // Silence would pass the checks above, so the stretch must also contain something audible.
        Assert.Contains(whole, sample => MathF.Abs(sample) > 0.02f);
    }

    // A second here and there tells the level; a line or a pattern that is a note too long would run into the next part.
    [Theory]
    [MemberData(nameof(Tracks))]
    public void A_track_is_as_loud_as_the_others_and_its_lines_fill_their_bars(int track)
    {
        var song = Songs.All[track]();
        var score = new Score(song);
        const int parts = 16;
        var heard = new float[parts * 2 * Score.Rate];
        // Sixteen stretches of one second each, spread evenly over the track, stand in for the
        // whole of it, which would take far longer to make.
        for (var i = 0; i < parts; i++) score.Fill(i * (score.Frames / parts), heard.AsSpan(2 * Score.Rate * i, 2 * Score.Rate));
        Assert.InRange(Loudness.Of(heard), -15.5, -13.5);

        // An empty line is allowed and means that the part leaves it out. Otherwise its signs must
        // fill the part exactly: 4 bars of 16 signs need 64.
        foreach (var part in song.Form.Select(song.Of))
            foreach (var line in new[] { part.Tune, part.Answer, part.Bass, part.Inner })
                Assert.True(Score.Signs(line).Length is var signs && (signs == 0 || signs == part.Bars * song.Bar), line);
        var patterns = song.Band.Where(voice => voice.PlaysPattern).SelectMany(voice => voice.Plays.Split('|'));
        Assert.All(patterns, pattern => Assert.Equal(song.Bar, pattern.Length));
    }

    /// <summary>A developer's pick lasts until any other number, or the radio's dial.</summary>
    [Fact]
    public void A_developer_can_pick_a_track()
    {
        Contents.Register();
        var service = new Node("Audio").Add(new AudioService());
        service.Construct(new Loud(), new GameConfig { Audio = Jukebox.Config() });
        // DevTrack just notes the pick; the call to Score that follows is what brings it to the
        // audio service. Track 6 is station 8, as tracks and stations are numbered apart.
        sounds.Music.DevTrack(6);
        sounds.Music.Score(0.1f, rainy: false, quiet: true);
        Assert.Equal("Music_OyuncakKutusu", service.CurrentMusic?.Name);
        Assert.Contains("6: station 8 \"Oyuncak Kutusu\", Music_OyuncakKutusu, 100.2 s, written 100.2 s", sounds.Music.DevTrackReport(),
            StringComparison.Ordinal);

        sounds.Music.DevTrack(9);
        sounds.Music.Score(0.1f, rainy: false, quiet: true);
        Assert.Equal("Music_MarketMorning", service.CurrentMusic?.Name);
    }

    /// <summary>The street begins once its sounds are worked out; a halted game is silent, and goes on where it was.</summary>
    [Fact]
    public void The_street_is_heard_behind_the_door()
    {
        Sound.Live = true;
        try
        {
            Node? street = null;
            // Up to 5000 frames, about 83 seconds of game time, are allowed for the street to
            // appear. The loop ends as soon as it does.
            for (var i = 0; i < 5000 && street == null; i++)
            {
                host.Step(1 / 60.0);
                street = World.Find("Street");
            }
            host.Step(0.1);
            // Three more seconds let the volume settle before it is measured.
            for (var i = 0; i < 30; i++) host.Step(0.1);
            var air = street!.Get<AudioSource>()!;
            Assert.True(air.Playing);
            Assert.InRange(air.Volume, 0.025f, 0.035f);
            Assert.Equal(4500, street.Get<LowPass>()!.Cut, 1f);

            Time.Scale = 0;
            for (var i = 0; i < 10; i++) host.Step(0.1);
            Assert.False(air.Playing);
            Time.Scale = 1;
            for (var i = 0; i < 3; i++) host.Step(0.1);
            Assert.True(air.Playing);
        }
        finally
        {
            Time.Scale = 1;
            Sound.Live = false;
        }
    }

    /// <summary>
    /// Settings with sound and music switched on. They do not change during a test, so Changed
    /// keeps no subscribers.
    /// </summary>
    sealed class Loud : IUserSettings
    {
        public bool Sound { get; set; } = true;
        public bool Music { get; set; } = true;
        public bool Haptics { get; set; }
        public bool Notifications { get; set; }
        public string Language { get; set; } = "";
        public event Action? Changed { add { } remove { } }
    }

    /// <summary>
    /// Yields one index per song, so a song added to Songs.All gets both track tests by itself.
    /// MemberData needs it public and static.
    /// </summary>
    public static TheoryData<int> Tracks => [.. Enumerable.Range(0, Songs.All.Length)];
}
