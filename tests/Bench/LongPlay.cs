using System.Diagnostics;
using System.Globalization;
using Engine.Desktop;
using Pennyway;

/// A process of its own in which a full shop stays open, and tells how much memory it has then. It grows no more after the first minutes.
static class LongPlay
{
    public const string Word = "memory";

    const int Shoppers = 14;
    const float Open = 240;                                               // seconds of the game

    /// In megabytes.
    public static double Memory()
    {
        var program = Environment.ProcessPath!;
        string[] words = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(LongPlay).Assembly.Location, Word] : [Word];
        using var game = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true })!;
        var told = game.StandardOutput.ReadToEnd().TrimEnd().Split('\n')[^1];
        game.WaitForExit();
        return double.Parse(told, CultureInfo.InvariantCulture);
    }

    public static int Run()
    {
        Screen.Samples = 1;                                               // as in a window that no GPU draws
        using var host = new PictureHost(1280, 720);
        var shop = BusyShopBenchmark.Open(host, goods: 12);
        BusyShopBenchmark.Fill(host, shop, Shoppers);
        while (SoundBank.Pump(1000)) { }                                  // as where somebody listens
        SoakBenchmark.Keep(host, shop, Open);
        using var process = Process.GetCurrentProcess();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{process.WorkingSet64 / 1e6:0}"));
        return 0;
    }
}
