/*
 * Checks two schedulers that depend on frames: RoomWork, which runs queued steps when pumped, and
 * FrameEnd, which calls its listeners as a frame closes. A step returns true while it has more to
 * do and false when finished. RoomWork is pumped by hand after host.Step, since work scheduled in
 * a frame is not run by a Pump in that same frame.
 */
namespace Pennyway.Tests.InToolkit;

public class RoomWorkTests
{
    [Fact]
    public void One_step_a_frame_the_most_urgent_first()
    {
        using var host = new HeadlessHost();
        Node shell = new("Shell"), tail = new("Tail"), gone = new("Gone");
        List<string> log = [];
        Func<bool> Steps(string name, int count) => () =>
        {
            log.Add(name);
            // Counts down its own captured copy, so Steps("shell", 2) logs twice: true first, then
            // false.
            return --count > 0;
        };
        RoomWork.Schedule(shell, 0, RoomWork.ShellAway, Steps("shell", 2));
        RoomWork.Schedule(gone, 0, RoomWork.TailInside, Steps("gone", 1));
        RoomWork.Schedule(tail, 1, RoomWork.TailOutside, Steps("outside", 1));
        RoomWork.Schedule(tail, 0, RoomWork.TailInside, Steps("old", 9));
        // Same owner and number as "old", so it takes that one's place and keeps its TailInside
        // urgency. With TailOutside it would come after the shell. The entry under number 1 is
        // separate and stays.
        RoomWork.Schedule(tail, 0, RoomWork.TailOutside, Steps("inside", 2));      // new work, still as urgent
        gone.DestroyNow();
        RoomWork.Pump();
        Assert.Empty(log);

        for (int i = 0; i < 8; i++)
        {
            host.Step(0.1);
            RoomWork.Pump();
            RoomWork.Pump();
        }
        Assert.Equal(["inside", "inside", "shell", "shell", "outside"], log);
    }

    [Fact]
    public void Work_that_asks_for_more_work_under_its_own_name_gets_it()
    {
        using var host = new HeadlessHost();
        var owner = new Node("Shell");
        bool second = false;
        RoomWork.Schedule(owner, 0, 0, () =>
        {
            // Sets the flag and returns false, so the inner work ends after one run. It is queued
            // while the outer step still runs; clearing the outer one away afterwards must not
            // take it along.
            RoomWork.Schedule(owner, 0, 0, () => !(second = true));
            return false;
        });
        for (int i = 0; i < 3; i++)
        {
            host.Step(0.1);
            RoomWork.Pump();
        }
        Assert.True(second);
        Assert.Equal(0, RoomWork.Waiting);
    }

    [Fact]
    public void A_step_that_asks_for_itself_again_comes_again()
    {
        using var host = new HeadlessHost();
        var owner = new Node("Shell");
        int left = 3;
        Func<bool> step = null!;
        step = () =>
        {
            // The very same delegate goes in again, so comparing delegates cannot tell the new
            // request from the finished one. Three runs bring left from 3 to 0.
            if (--left > 0) RoomWork.Schedule(owner, 0, 0, step);
            return false;
        };
        RoomWork.Schedule(owner, 0, 0, step);
        for (int i = 0; i < 5; i++)
        {
            host.Step(0.1);
            RoomWork.Pump();
        }
        Assert.Equal((0, 0), (left, RoomWork.Waiting));
    }

    [Fact]
    public void The_end_of_the_frame_calls_each_listener_once_and_drops_a_broken_one()
    {
        using var host = new HeadlessHost();
        int calls = 0, broken = 0;
        void Listen() => calls++;
        void Break()
        {
            broken++;
            throw new InvalidOperationException();
        }
        FrameEnd.Add(Listen);
        FrameEnd.Add(Listen);
        FrameEnd.Add(Break);
        for (int i = 0; i < 3; i++) host.Step(0.1);
        // Listen was added twice but counts once in each of three frames; Break threw in the first
        // and was not called again.
        Assert.Equal((3, 1), (calls, broken));
        host.Faults.Clear();

        FrameEnd.Remove(Listen);
        host.Step(0.1);
        Assert.Equal(3, calls);
        Assert.Null(World.Find("FrameEnd"));
    }
}
