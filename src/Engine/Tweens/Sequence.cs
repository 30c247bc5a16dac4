/*
 * Runs tweens and calls from one clock. `Insert` takes a tween away from `TweenRunner`; it then
 * moves with the sequence, through `Forward` and `Back`, which go over `items` in order of time.
 * `position` is the time last shown and decides which calls are due. When the sequence ends, its
 * tweens end too, and its list goes to `spare` for the next one.
 */
namespace Engine;

/// <summary>Tweens and calls on one clock, after and beside each other.</summary>
public class Sequence : Tween
{
    readonly record struct Item(float At, Tween? Tween, Action? Call);

    static readonly Stack<List<Item>> spare = new();                  // left by sequences that have ended
    static readonly List<Item> none = [];

    List<Item> items = spare.TryPop(out var left) ? left : [];        // by time
    float joinAt, position = -1;                                      // before the start, so that calls at 0 come

    public Sequence() : base(null, 0) => Ease(Engine.Ease.Linear);

    public Sequence Append(Tween next) => Insert(Duration, next);

    /// <summary>Starts together with the tween added last.</summary>
    public Sequence Join(Tween beside) => Insert(joinAt, beside);

    public Sequence Insert(float at, Tween tween)
    {
        TweenRunner.Remove(tween);
        tween.Holder = this;
        joinAt = at;
        Put(new(at, tween, null));
        // `Span` is read here, so delay and loops must be set before the tween is added.
        Duration = Math.Max(Duration, at + tween.Span);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        Duration += Math.Max(seconds, 0);
        return this;
    }

    public Sequence Call(Action call) => CallAt(Duration, call);

    public Sequence CallAt(float at, Action call)
    {
        Put(new(at, null, call));
        Duration = Math.Max(Duration, at);
        return this;
    }

    void Put(Item item)
    {
        if (!Running) return;
        // Items of equal time stay in the order they were added.
        var to = items.Count;
        while (to > 0 && items[to - 1].At > item.At) to--;
        items.Insert(to, item);
    }

    private protected override void Apply(float share)
    {
        var to = share >= 1 ? Duration : share * Duration;
        if (to >= position) Forward(to); else Back(to);
    }

    void Forward(float to)
    {
        var from = position;
        position = to;
        for (var i = 0; i < items.Count && Running; i++)
        {
            // A call runs only as time passes it: going from 1 to 1.2, one at 1.1 runs, while one
            // at 1 has run before.
            var item = items[i];
            if (item.At > to) return;
            // At the end a tween gets its full span, in case rounding left it just short.
            if (item.Tween is not null) item.Tween.AdvanceTo(to >= Duration ? Math.Max(to - item.At, item.Tween.Span) : to - item.At);
            else if (item.At > from) RunGuarded(item.Call!);
        }
    }

    // Runs backwards: only values change, for calls belong to the way there.
    void Back(float to)
    {
        // Goes last to first, so that where two tweens change one value the earlier has the last
        // word.
        var from = position;
        position = to;
        for (var i = items.Count - 1; i >= 0 && Running; i--)
            if (items[i].At <= from) items[i].Tween?.AdvanceTo(Math.Max(to - items[i].At, 0), back: true);
    }

    private protected override void NextRound(bool wentBack)
    {
        // Finishes the round first, for a long frame may have jumped over its last items. A yoyo's
        // way there is not rewound, as the next round comes back from its end.
        if (wentBack) Back(0); else Forward(Duration);
        if (!Yoyo || wentBack) RewindItems();
    }

    internal override void Rewind()
    {
        base.Rewind();
        RewindItems();
    }

    void RewindItems()
    {
        position = -1;
        foreach (var item in items) item.Tween?.Rewind();
    }

    static void RunGuarded(Action call)
    {
        try { call(); }
        catch (Exception error) { Faults.Report(error, "Sequence"); }
    }

    /// <summary>Ends what is in the sequence, whatever ended that.</summary>
    private protected override void End()
    {
        // By index, since an `OnKill` in here may end the sequence and swap `items` for `none`.
        for (var i = 0; i < items.Count; i++) items[i].Tween?.Kill();
        base.End();
        // Pushing `none` would give the shared empty list to a new sequence to fill.
        if (items == none) return;                                    // one of them has ended it already
        items.Clear();
        spare.Push(items);
        items = none;
    }
}
