/*
 * Checks that the event bus copes with handlers that join, leave, raise again or throw during a
 * raise, by comparing the order of the notes in heard; handlers are kept statically per event
 * type, so each test starts and ends with Clear.
 */
namespace Pennyway.Tests.InFramework;

public sealed class EventBusTests : IDisposable
{
    readonly record struct Bell(int Number) : IEvent;

    readonly HeadlessHost host = new();
    readonly List<string> heard = [];

    public EventBusTests() => EventBus<Bell>.Clear();

    public void Dispose()
    {
        EventBus<Bell>.Clear();
        host.Faults.Clear();
        host.Dispose();
    }

    [Fact]
    public void Handlers_may_come_and_go_while_an_event_is_told()
    {
        void A(Bell bell)
        {
            heard.Add("a" + bell.Number);
            if (bell.Number != 1) return;
            EventBus.Unsubscribe<Bell>(C);
            EventBus.Subscribe<Bell>(D);
            EventBus.Raise(new Bell(2));
        }
        void B(Bell bell) => heard.Add("b" + bell.Number);
        void C(Bell bell) => heard.Add("c" + bell.Number);
        void D(Bell bell) => heard.Add("d" + bell.Number);

        Action<Bell> b = B;
        EventBus.Subscribe<Bell>(A);
        EventBus.Subscribe(b);
        EventBus.Subscribe(b);
        EventBus.Subscribe<Bell>(C);
        EventBus.Raise(new Bell(1));

        // A hears bell 1, removes C, adds D and raises bell 2, which runs to its end before B
        // hears bell 1. D joined too late for bell 1. Subscribing b twice counts once, so A, B and
        // D remain.
        Assert.Equal(["a1", "a2", "b2", "d2", "b1"], heard);
        Assert.Equal(3, EventBus<Bell>.SubscriberCount);
    }

    [Fact]
    public void One_broken_handler_keeps_nobody_else_from_hearing()
    {
        EventBus.Subscribe<Bell>(_ => throw new InvalidOperationException("broken"));
        EventBus.Subscribe<Bell>(_ => heard.Add("other"));
        EventBus.Raise(new Bell(1));
        Assert.Equal(["other"], heard);
    }
}
