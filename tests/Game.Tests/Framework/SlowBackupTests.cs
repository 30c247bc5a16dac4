/*
 * Tests CloudSaveService with a real folder in which the copy is replaced by a named pipe, so that
 * whoever opens it hangs. The constructor puts the game's files and the drive under one temporary
 * folder and saves level 3. A test calls ChooseAndHang, saves further levels with Play, lets the
 * pipe go through the event in answers, and reads from the copy which level arrived. Game time
 * moves only when the host is stepped, so waiting for a task mostly means stepping as well.
 */
using System.Diagnostics;
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InFramework;

/// <summary>The backup lies in a folder that hangs for a while, as one on a network may.</summary>
public sealed class SlowBackupTests : IDisposable
{
    const int LongestWait = 10_000;                               // milliseconds; only a fault takes as long

    readonly string root = Directory.CreateTempSubdirectory("pennyway-slow-").FullName;
    readonly HeadlessHost host = new() { Repeats = false };
    readonly AppLifecycle lifecycle = new Node("App").Add(new AppLifecycle());
    readonly JsonSaveService save = new();
    readonly CloudSaveService cloud;
    readonly string copy;
    readonly ManualResetEventSlim answers = new();
    Task<bool>? waitedFor;

    public SlowBackupTests()
    {
        Files.OnDisk(Path.Combine(root, "game"));
        Prefs.Load();
        var drive = Directory.CreateDirectory(Path.Combine(root, "drive")).FullName;
        copy = Path.Combine(drive, "save.json");
        Device.FolderAsked = _ => Task.FromResult<string?>(drive);
        // A gap of 0 seconds lets one upload follow another without delay.
        cloud = new(new GameConfig { CloudSave = new() { UploadGapSeconds = 0 } }, save, lifecycle, [], null);
        Play(3);
    }

    public void Dispose()
    {
        Device.FolderAsked = null;
        // The service ends before its folder is deleted from under it.
        cloud.Dispose();
        host.Dispose();
        Directory.Delete(root, recursive: true);
    }

    void Play(int level)
    {
        save.Get<LevelProgressSave>(LevelProgress.SaveKey).level = level;
        save.MarkDirty();
        save.SaveNow();
    }

    int Level => (int)JObject.Parse(File.ReadAllText(copy))["sections"]!["levels"]!["level"]!;

    T Done<T>(Task<T> task)
    {
        // Steps the host by a millisecond at a time, since a task may need frames to go on. Result
        // is read only once the task is complete, so it can't block here.
        Assert.True(SpinWait.SpinUntil(() => { host.Step(0.001); return task.IsCompleted; }, LongestWait));
        return task.Result;
    }

    // Whoever reads a pipe waits until somebody writes into it: here once the folder answers, or when the game seems to stand still.
    void ChooseAndHang()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only there is a file that hangs.");
        Assert.Equal(CloudTap.SignedIn, Done(cloud.ChoosePlace()));
        Assert.Equal(3, Level);
        // The regular copy has to go first, as mkfifo doesn't replace an existing file.
        File.Delete(copy);
        using var pipe = Process.Start("mkfifo", copy);
        pipe.WaitForExit();
        waitedFor = Task.Run(() =>
        {
            var stuck = !answers.Wait(LongestWait);
            using var writer = new FileStream(copy, FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
            // The name is removed while the pipe is still open, so the reader gets its end of data
            // and the next write to this path makes a regular file.
            File.Delete(copy);
            return stuck;
        });
    }

    void Answer()
    {
        answers.Set();
        // True would mean that the event wasn't set within LongestWait and something had stood
        // still.
        Assert.False(waitedFor!.Result);
    }

    [Fact]
    public void Nothing_waits_for_it_and_behind_a_hidden_window_the_copy_is_made()
    {
        ChooseAndHang();
        Play(4);
        host.Pause(true);
        // Saved after the pause, so the copy holds level 4, the state at the time the window was
        // hidden.
        Play(5);                                                  // other files can be written meanwhile
        Prefs.Set("volume", 1);
        Prefs.Save();
        Answer();
        Assert.True(SpinWait.SpinUntil(() => File.Exists(copy), LongestWait));      // although no frame comes
        Assert.Equal(4, Level);
    }

    [Fact]
    public void Whoever_saves_while_a_copy_is_being_made_is_told_that_it_worked()
    {
        ChooseAndHang();
        Play(4);
        var copying = cloud.UploadNow(force: false);
        Play(5);
        // The running upload took level 4, so this tap can't be content with it: it has to wait
        // and see level 5 copied too.
        var tap = cloud.SignInOrSave();
        for (var i = 0; i < 20; i++) host.Step(0.01);
        Assert.Equal((true, false), (cloud.Busy, tap.IsCompleted));
        Answer();
        // Done(tap) is evaluated first and steps the host, so the first upload is over before its
        // Result is read.
        Assert.Equal((CloudTap.Saved, true, false), (Done(tap), copying.Result, cloud.Busy));
        Assert.Equal(5, Level);
    }

    [Fact]
    public void Nobody_is_kept_waiting_for_long_and_the_copy_may_come_later()
    {
        ChooseAndHang();
        Play(4);
        var tap = cloud.SignInOrSave();
        // Eleven seconds of game time are enough for the tap to give up, but NotSaved stays set
        // until the copy is made after all.
        host.Wait(11);
        Assert.Equal((CloudTap.NotSaved, true), (Done(tap), cloud.NotSaved));
        Answer();
        Assert.True(SpinWait.SpinUntil(() => { host.Step(0.001); return !cloud.NotSaved; }, LongestWait));
        Assert.Equal(4, Level);
    }

    [Fact]
    public void Whoever_closes_the_game_has_the_newest_copy()
    {
        ChooseAndHang();
        lifecycle.Paused += _ => Play(4);                         // as the shop does when it is left
        // Quit keeps this thread busy while the pipe hangs, so a timer has to set the event. Level
        // 4 right after Quit shows that it waited for the copy.
        using var later = new Timer(_ => answers.Set(), null, 300, Timeout.Infinite);
        host.Quit();
        Assert.Equal(4, Level);
    }
}
