/*
 * Runs the save in processes of its own, started through SaveKeeper in a temporary folder, and
 * judges it by the lines they print and the files they leave. One test kills the process at odd
 * moments; the others put something in the way of a write, a reset or a cloud copy. A ledger with
 * a rising entry number shows which save was found.
 */
using System.Globalization;

namespace Pennyway.Tests.InFramework;

public sealed class SaveOnDiskTests : IDisposable
{
    const int Lanes = 6;
    const int KillsEach = 17;

    readonly string root = Directory.CreateTempSubdirectory("pennyway-save-").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public async Task A_killed_game_finds_its_last_save_whole()
    {
        var cut = 0;
        // Six lanes of 17 kills make 102. Each lane has its own folder and its own seed; only the
        // count of cut writes is shared, hence Interlocked.
        await Task.WhenAll(Enumerable.Range(0, Lanes).Select(lane => Task.Run(() =>
        {
            var folder = Directory.CreateDirectory(Path.Combine(root, $"{lane}")).FullName;
            var random = new Random(lane);
            for (var kill = 0; kill < KillsEach; kill++)
            {
                var said = SaveUntilKilled(folder, random.Next(40));
                var found = Read(folder);
                // A kill can fall after a save is on disk but before the game has said so, so one
                // entry more is right and one less is a lost save.
                Assert.InRange(found.entry, said, said + 1);
                Assert.All(found.lines, line => Assert.Equal(found.entry, line));
                if (Directory.GetFiles(folder, "*.tmp*").Length > 0) Interlocked.Increment(ref cut);
            }
        })));
        Assert.True(cut > 0, "No kill came in the middle of a write: the test proves nothing.");
    }

    // The last entry that the game said was safe.
    static int SaveUntilKilled(string folder, int milliseconds)
    {
        using var game = SaveKeeper.Start("forever", folder);
        // Waits for the first line, so that the kill does not come before a first save.
        var said = game.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        // Lines said before the kill can still be in the pipe, and the last of them counts.
        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line) said = line;
        game.WaitForExit();
        return int.Parse(said ?? game.StandardError.ReadToEnd(), CultureInfo.InvariantCulture);
    }

    static SaveKeeper.Ledger Read(string folder)
    {
        var save = Path.Combine(folder, "save.json");
        // A kill between two renames can leave no save.json, and then the backup has to be whole.
        var sections = SaveDocument.Read(File.ReadAllText(File.Exists(save) ? save : save + ".bak"), out _, out var fault);
        Assert.Null(fault);
        return SaveJson.Read<SaveKeeper.Ledger>(Assert.Single(sections).Text);
    }

    [Theory]
    [InlineData("full disk")]
    [InlineData("closed folder")]
    public void A_game_that_cannot_write_says_so_and_goes_on(string fault)
    {
        Assert.SkipUnless(fault != "full disk" || OperatingSystem.IsLinux(), "Only there is a file that is always full.");
        // Each run prints the entry it found and then the one it saved, each with its trouble.
        Assert.Equal(["0 None", "1 None"], Play());
        var unfinished = Path.Combine(root, "save.json.tmp.new");
        // The name the next write needs is taken, by a link to a device that is always full or by
        // a folder. Entry 2 fails, entry 1 stays on disk, and the run after the cleanup again goes
        // from 1 to 2.
        if (fault == "full disk") File.CreateSymbolicLink(unfinished, "/dev/full");
        else Directory.CreateDirectory(unfinished);

        Assert.Equal(["1 None", "2 NotWritten"], Play());
        Assert.Equal(1, Read(root).entry);

        if (fault == "full disk") File.Delete(unfinished);
        else Directory.Delete(unfinished);
        Assert.Equal(["1 None", "2 None"], Play());
    }

    [Fact]
    public void A_reset_that_cannot_be_written_loses_nothing()
    {
        // Two runs bring the ledger to entry 2, which the failed reset must leave in place.
        Play();
        Play();
        var unfinished = Directory.CreateDirectory(Path.Combine(root, "save.json.tmp.new"));
        Assert.Equal(["kept 2 True"], Play("reset"));
        unfinished.Delete();
        Assert.Equal("2 None", Play()[0]);
        Assert.Equal(["reset False"], Play("reset"));
        Assert.Equal("0 None", Play()[0]);
    }

    [Theory]
    [InlineData(false, 9)]
    [InlineData(true, 1)]
    public void A_cloud_copy_takes_the_saves_place_whole_or_not_at_all(bool blocked, int entry)
    {
        Play();
        var save = Path.Combine(root, "save.json");
        // With its sum renamed the altered text passes as written by hand, and entry 9 tells the
        // cloud copy from the save.
        File.WriteAllText(save + ".cloud", File.ReadAllText(save).Replace("\"sum\":", "\"was\":").Replace("\"entry\":1", "\"entry\":9"));
        if (blocked) Directory.CreateDirectory(save + ".beforecloud");

        Assert.Equal($"{entry} None", Play("start")[0]);
        Assert.False(File.Exists(save + ".cloud"));
        // File.Exists is false for a folder, so the one that blocks the name does not count.
        Assert.Equal(!blocked, File.Exists(save + ".beforecloud"));
    }

    string[] Play(string role = "once")
    {
        using var game = SaveKeeper.Start(role, root);
        // Reads to the end before waiting, since a game with a full pipe would never exit.
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return said.Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries);
    }
}
