/*
 * Start launches the test program again, with a role and a data folder in its environment. In that
 * process Begin finds the role, loads the ledger, does the role's work and exits. Whoever started
 * it follows along by the lines it prints.
 */
using System.Runtime.CompilerServices;

namespace Pennyway.Tests;

/// <summary>A game that does nothing but save, in a process of its own that the tests may kill.
/// The test program becomes it when told so.</summary>
static class SaveKeeper
{
    public sealed class Ledger
    {
        public int entry;
        public int[] lines = [];                                  // all hold the entry: a mix of two saves would show
    }

    const string Role = "SAVE_KEEPER";

    sealed class DiskHost : Host;

    /// <summary>
    /// A module initializer runs before the module's other code. Without a role it returns at once,
    /// and the tests run as usual.
    /// </summary>
    [ModuleInitializer]
    internal static void Begin()
    {
        if (Environment.GetEnvironmentVariable(Role) is not { } role) return;
        using var host = new DiskHost();
        var save = new JsonSaveService();
        // Comes before the ledger is read, so that Get sees what the boot has done to the save by
        // then.
        if (role == "start") TakeWaitingCopy(save);
        var ledger = save.Get<Ledger>("ledger");
        switch (role)
        {
            case "forever": KeepSaving(save, ledger); break;
            case "reset": Reset(save); break;
            default: Once(save, ledger); break;
        }
        // Without this the test program's own entry point would run next.
        Environment.Exit(0);
    }

    /// <summary>The program that runs these tests.</summary>
    public static string TestProgram { get; } =
        Path.Combine(AppContext.BaseDirectory, AppDomain.CurrentDomain.FriendlyName + (OperatingSystem.IsWindows() ? ".exe" : ""));

    public static System.Diagnostics.Process Start(string role, string folder)
    {
        var start = new System.Diagnostics.ProcessStartInfo(TestProgram)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { [Role] = role, ["PENNYWAY_DATA"] = folder, ["DOTNET_TieredPGO"] = "0" },
        };
        return System.Diagnostics.Process.Start(start)!;
    }

    // Says each entry once it lies on the disk.
    static void KeepSaving(JsonSaveService save, Ledger ledger)
    {
        while (true)
        {
            ledger.entry++;
            ledger.lines = [.. Enumerable.Repeat(ledger.entry, 5000)];
            save.MarkDirty("ledger");
            // Even entries take SaveNow, odd ones SaveSoon and Flush, so a kill can hit either
            // path.
            if (ledger.entry % 2 == 0) save.SaveNow();
            else
            {
                save.SaveSoon();
                save.Flush();
            }
            // Printed only after the save call returns: if 7 is the last line, the kill may have
            // come while 8 was being written.
            Console.WriteLine(ledger.entry);
        }
    }

    static void Once(JsonSaveService save, Ledger ledger)
    {
        // If the ledger was loaded with 7, the two lines begin with 7 and 8.
        Console.WriteLine($"{ledger.entry} {save.Trouble}");
        ledger.entry++;
        save.MarkDirty("ledger");
        save.SaveNow();
        Console.WriteLine($"{ledger.entry} {save.Trouble}");
    }

    static void Reset(JsonSaveService save)
    {
        try
        {
            save.ResetTo(null);
            Console.WriteLine($"reset {Files.Exists(JsonSaveService.BackupFile)}");
        }
        catch (IOException)
        {
            // The ledger is asked for anew, to tell what the service holds after the failed reset.
            Console.WriteLine($"kept {save.Get<Ledger>("ledger").entry} {Files.Exists(JsonSaveService.BackupFile)}");
        }
    }

    static void TakeWaitingCopy(JsonSaveService save)
    {
        var lifecycle = new Node("App").Add(new AppLifecycle());
        new CloudSaveService(new GameConfig(), save, lifecycle, [], null).BootAsync(default);
    }
}
