using System.Runtime.CompilerServices;

namespace Pennyway.Tests.InRobot;

/// <summary>The same chance gives the same day: nothing in the shop may hang on the clock, on addresses or on the order of a set.</summary>
public class SameDayTests
{
    const string Role = "DAY_TELLER";

    /// <summary>A process of its own, because hashes of texts differ from process to process.
    /// The test program becomes it when told so.</summary>
    [ModuleInitializer]
    internal static void Begin()
    {
        if (Environment.GetEnvironmentVariable(Role) == null) return;
        using var host = new HeadlessHost(seed: 4);
        var player = new ShopRobot(new(host));
        player.Begin();
        for (var day = 1; day <= 2; day++)
        {
            using var ledger = new DayLedger(player.Shop);
            player.PlayDay();
            Console.WriteLine(ledger);
        }
        GameLifetimeScope.Current!.Resolve<ISaveService>()!.Flush();
        Console.WriteLine(Files.ReadText(JsonSaveService.ActiveFileName)!.Length);
        Environment.Exit(0);
    }

    [Fact]
    public async Task Two_processes_tell_the_same_days()
    {
        var days = await Task.WhenAll(Tell(), Tell());
        Assert.Contains("served", days[0], StringComparison.Ordinal);
        Assert.Equal(days[0], days[1]);
    }

    static async Task<string> Tell()
    {
        using var game = System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo(SaveKeeper.TestProgram)
        {
            RedirectStandardOutput = true, Environment = { [Role] = "yes" },
        })!;
        return await game.StandardOutput.ReadToEndAsync();
    }
}
