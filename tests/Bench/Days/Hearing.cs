/// <summary>`heard 2`: the robot plays so many days and tells which effects it heard,
/// how often, and how many of them at most within a second;
/// last, how effects and music stand to each other, with what is asked of them.</summary>
sealed class Hearing
{
    const float Second = 1;
    const float HighestBeep = 1.95f;                                      // times the lowest one's pitch

    readonly Dictionary<string, List<(float At, float Volume)>> heard = [];
    readonly List<float> all = [];

    /// <summary>
    /// The ears are attached after Begin, so sounds from the robot's start aren't counted. Answers
    /// 1 if a measured value misses its limit, otherwise 0.
    /// </summary>
    public static int Listen(int days, int seed, GrownShop? shop)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, shop);
        robot.Begin();
        var (ear, till) = (new Hearing(), new TillEar());
        int frames = 0, closing = 0, beeps = 0, sharp = 0;
        ShopSounds.Played += ear.Hear;
        // Beeps are counted in any mode, while the till's ear takes in sounds only in Till mode.
        ShopSounds.Played += (clip, volume, pitch) =>
        {
            if (clip.Name == "dit") (beeps, sharp) = (beeps + 1, sharp + (pitch > HighestBeep ? 1 : 0));
            if (robot.Shop.Mode == ShopMode.Till) till.Hear(clip, volume, pitch);
        };
        hands.Looked = () =>
        {
            frames++;
            if (robot.Shop.Sounds.Current == ShopSounds.Mix.Closing) closing++;
            if (robot.Shop.Mode == ShopMode.Till) till.Pass();
        };
        for (var day = 0; day < days; day++) robot.PlayDay();
        foreach (var (name, times) in ear.heard.OrderByDescending(sound => Most([.. sound.Value.Select(time => time.At)])))
            Console.WriteLine($"{name,-18}{times.Count,6} times, at most {Most([.. times.Select(time => time.At)]),2} in a second, volume {times.Min(time => time.Volume):0.00} to {times.Max(time => time.Volume):0.00}");
        Console.WriteLine($"at most {Most(ear.all)} of all in a second; never: {string.Join(' ', SoundBank.Names.Where(name => !ear.heard.ContainsKey(name)))}");

        var (six, twelve, band) = till.Compare();
        // The samples are read on the next line without a null check, so the clip has to be
        // finished first.
        SoundBank.FinishNow(SoundBank.Named("mist"));
        var mist = SoundBank.Named("mist").Samples!.Select(sample => AudioClip.Step * sample).ToArray();
        var missed = false;
        Tell("effects more than 6 LU over the music at the till", six, 22, "%");
        Tell("effects more than 12 LU over it", twelve, 1, "%");
        Tell("the same between 2 and 5 kHz", band, 10.8, "dB");
        // Without a single beep the divisor is 1, which gives 0 % instead of NaN.
        Tell("beeps on the highest note", 100.0 * sharp / Math.Max(1, beeps), 12, "%");
        Tell("time in the closing mix", 100.0 * closing / frames, 23, "%");
        Tell("mist above 5 kHz", 100 * Loudness.Above(5000, mist), 2, "%");
        return missed ? 1 : 0;

        // Rounds to one decimal before comparing, so the verdict fits the printed figure: against
        // a limit of 22 a value of 22.04 passes as 22.0, 22.06 misses as 22.1. One miss is enough
        // for Listen to answer 1.
        void Tell(string what, double value, double most, string unit)
        {
            var miss = Math.Round(value, 1) > most;
            missed |= miss;
            Console.WriteLine($"{what,-52}{value,6:0.0} {unit,-3} ≤ {most}{(miss ? "   MISS" : "")}");
        }
    }

    void Hear(AudioClip clip, float volume, float pitch)
    {
        if (!heard.TryGetValue(clip.Name, out var times)) heard[clip.Name] = times = [];
        times.Add((Time.Real, volume));
        all.Add(Time.Real);
    }

    /// <summary>
    /// Moves a window over the times, which must ascend, as Hear appends them. For 0, 0.4, 1.0 and
    /// 1.3 the window ending at 1.0 holds three, since exactly a second still counts; at 1.3 it
    /// drops the 0 and holds three again, so the answer is 3. An empty list gives 0.
    /// </summary>
    static int Most(List<float> times)
    {
        var most = 0;
        for (int first = 0, last = 0; last < times.Count; last++)
        {
            while (times[last] - times[first] > Second) first++;
            most = Math.Max(most, last - first + 1);
        }
        return most;
    }
}
