/// <summary>`tape out/ 1`: what a player hears from the title to the next morning, as a WAV file;
/// beside it each effect by the second, with its volume and pitch, and where the player was.</summary>
static class Tape
{
    const int FramesPerSecond = 30;                                       // a second
    const int FramesPerRest = 15;                                         // frames, then the music's worker catches up

    public static int Record(string folder, int days, int seed, GrownShop? shop, string from)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        Sound.Live = true;
        try
        {
            var hands = new Hands(host);
            List<float> heard = [];
            List<string> lines = [];
            var block = new float[2 * Sound.Rate / FramesPerSecond];
            var frames = 0;
            hands.Looked = () =>
            {
                if (++frames % FramesPerRest == 0) Thread.Sleep(35);
                Sound.Mix(block);
                heard.AddRange(block);
            };
            var robot = new ShopRobot(hands, shop, from.Length > 0 ? File.ReadAllText(from) : null);
            ShopSounds.Played += (clip, volume, pitch) => lines.Add(
                $"{heard.Count / 2.0 / Sound.Rate:0.000}\t{clip.Name}\t{volume:0.00}\t{pitch:0.00}\t{Where()}");
            robot.Begin();
            for (var day = 0; day < days; day++) robot.PlayDay();
            Directory.CreateDirectory(folder);
            Recital.Save(Path.Combine(folder, "tape.wav"), [.. heard], 2);
            File.WriteAllLines(Path.Combine(folder, "tape.tsv"), lines);
            return 0;

            string Where() => robot.Shop is not { Alive: true } now
                ? "title"
                : $"{now.Mode}\tfloor {now.ViewFloor}\t{now.Sounds.Current}\t{now.Day.Fraction:0.00}\t{World.First<AudioService>()?.CurrentMusic?.Name}";
        }
        finally
        {
            Sound.Live = false;
        }
    }
}
