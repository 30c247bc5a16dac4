/// `heard 2`: the robot plays so many days and tells which effects it heard, how often, and how many of them at most within a second.
sealed class Hearing
{
    const float Second = 1;

    /// <summary>
    /// By the clip's name; each list grows in the order of playing.
    /// </summary>
    readonly Dictionary<string, List<(float At, float Volume)>> heard = [];
    readonly List<float> all = [];

    public static int Listen(int days, int seed, GrownShop? shop)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var robot = new ShopRobot(new Hands(host), shop);
        robot.Begin();
        var ear = new Hearing();
        // Joined only after the robot has begun, so effects from before are not in the counts.
        MarketSounds.Played += ear.Hear;
        for (var day = 0; day < days; day++) robot.PlayDay();
        // Sorted by the densest second, not by the total.
        foreach (var (name, times) in ear.heard.OrderByDescending(sound => Most([.. sound.Value.Select(time => time.At)])))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-18}{times.Count,6} times, at most {Most([.. times.Select(time => time.At)]),2} in a second, volume {times.Min(time => time.Volume):0.00} to {times.Max(time => time.Volume):0.00}"));
        Console.WriteLine($"at most {Most(ear.all)} of all in a second; never: {string.Join(' ', SoundBank.Names.Where(name => !ear.heard.ContainsKey(name)))}");
        return 0;
    }

    void Hear(AudioClip clip, float volume, float pitch)
    {
        if (!heard.TryGetValue(clip.Name, out var times)) heard[clip.Name] = times = [];
        times.Add((Time.Real, volume));
        all.Add(Time.Real);
    }

    /// <summary>
    /// Needs ascending times, which Hear provides by appending. A window slides over them: for 0,
    /// 0.4, 1.0 and 1.5 it holds 1, 2, 3 and then 2, so the result is 3. Exactly one second apart
    /// still counts as together, and an empty list gives 0.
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
