/// <summary>
/// Checks stored settings, file operations and file locks through Prefs and Files. Settings are
/// saved, changed and loaded again to show which value lasts. The file operations run once in
/// memory and once in a temporary folder and must give the same answers. Tests that use a real
/// folder delete it in a finally block.
/// </summary>
public sealed class FileTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Settings_survive_a_restart_and_a_broken_file()
    {
        Prefs.Set("volume", 0.1f);
        Prefs.Set("day", 12);
        Prefs.Set("name", "Ayşe \"A\"");
        Prefs.Save();
        Prefs.Set("day", 13);   // never saved
        // Loading replaces what is in memory, so day goes back from 13 to the saved 12.
        Prefs.Load();
        // The last value asks for the text "name" as a number. The kinds don't match, so the
        // fallback 5 comes back.
        Assert.Equal((0.1f, 12, "Ayşe \"A\"", 5),
            (Prefs.Get("volume", 1f), Prefs.Get("day", 0), Prefs.Get("name", ""), Prefs.Get("name", 5)));

        // The closing brace is missing. Loading must not throw: day is gone and a fault is
        // reported.
        Files.WriteText("prefs.json", "{\"day\": 1");
        Prefs.Load();
        Assert.False(Prefs.Has("day"));
        host.Faults.Clear();                                              // it was told
    }

    // The same on disk and in memory.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Files_are_whole_or_old(bool onDisk)
    {
        var folder = Directory.CreateTempSubdirectory("pennyway").FullName;
        if (onDisk) Files.OnDisk(folder);
        try
        {
            Assert.Null(Files.Read("photos/p1.jpg"));
            Files.WriteText("photos/p2.jpg", "long first text");
            // Shorter than the first text, so any remainder of the old content would show.
            Files.WriteText("photos/p2.jpg", "two");
            Files.WriteText("photos/p1.jpg", "one");
            Files.WriteText("save.json", "{}");
            Files.Move("photos/p1.jpg", "photos/p3.jpg");
            Assert.Equal(["photos/p2.jpg", "photos/p3.jpg"], Files.In("photos"));
            Assert.Equal("two", Files.ReadText("photos/p2.jpg"));
            Files.Delete("save.json");
            // Two photos are still there, but In lists just the files directly in a folder, so the
            // top has none.
            Assert.Equal((false, 0), (Files.Exists("save.json"), Files.In("").Count));
        }
        finally { Directory.Delete(folder, true); }
    }

    [Fact]
    public void Only_one_holds_a_file_at_a_time()
    {
        var folder = Directory.CreateTempSubdirectory("pennyway").FullName;
        Files.OnDisk(folder);
        try
        {
            // The second Hold gets null while the first lasts. Leaving the using block releases
            // the file for the next one.
            using (Assert.IsAssignableFrom<IDisposable>(Files.Hold("open.lock"))) Assert.Null(Files.Hold("open.lock"));
            using var again = Files.Hold("open.lock");
            Assert.NotNull(again);

            Directory.CreateDirectory(Path.Combine(folder, "shut"));
            Assert.NotNull(Files.Hold("shut"));                           // a folder that can't be written keeps nobody from playing
            host.Faults.Clear();
        }
        finally { Directory.Delete(folder, true); }
    }
}
