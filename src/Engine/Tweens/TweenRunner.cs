namespace Engine;

/// <summary>Phase 5: all running tweens in order of making.</summary>
static class TweenRunner
{
    static Tween?[] all = new Tween?[256];
    static int count, gaps;

    internal static void Add(Tween tween)
    {
        if (count == all.Length) Array.Resize(ref all, count * 2);
        tween.RunningIndex = count;
        all[count++] = tween;
    }

    internal static void Remove(Tween tween)
    {
        if (tween.RunningIndex < 0) return;
        all[tween.RunningIndex] = null;
        tween.RunningIndex = -1;
        gaps++;
    }

    /// <summary>Moves all tweens on by a frame. What is made during the pass waits for the next one.</summary>
    internal static void Advance()
    {
        Close();
        for (int i = 0, end = count; i < end; i++) all[i]?.Advance();
    }

    static void Close()
    {
        if (gaps == 0) return;
        var to = 0;
        for (var i = 0; i < count; i++)
        {
            if (all[i] is not { } tween) continue;
            tween.RunningIndex = to;
            all[to++] = tween;
        }
        Array.Clear(all, to, count - to);
        count = to;
        gaps = 0;
    }

    /// <summary>Ends all tweens of a thing that is gone, and those that live only as long as it.</summary>
    internal static void KillAllOf(Thing thing)
    {
        while (thing.Tweens is { } tween) tween.Kill();
        while (thing.Dependents is { } tween) tween.Kill();
    }

    /// <summary>Ends the tweens that are on a thing now, not those that their last calls make.</summary>
    internal static void StopAllOf(Thing thing, bool finish)
    {
        if (thing.Tweens is not { } first) return;
        if (first.NextOfTarget is null)
        {
            Stop(first, finish);
            return;
        }
        var tweens = new List<Tween>();
        for (var tween = first; tween is not null; tween = tween.NextOfTarget) tweens.Add(tween);
        for (var i = tweens.Count - 1; i >= 0; i--) Stop(tweens[i], finish);
    }

    static void Stop(Tween tween, bool finish)
    {
        if (finish) tween.Finish();
        tween.Kill();
    }

    internal static void Reset()
    {
        Array.Clear(all);
        count = gaps = 0;
    }
}
