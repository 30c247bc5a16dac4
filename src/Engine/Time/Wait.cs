namespace Engine;

/// <summary>What a coroutine yields to be called later. None of these can be enumerated, or a guard would take them for work.</summary>
public static class Wait
{
    // The same few lengths come again and again: a pause knows nothing of its coroutine, so several can share one.
    static readonly Pause?[] game = new Pause?[64], real = new Pause?[64];

    public static object Seconds(float game) => Shared(Wait.game, game, PauseKind.Game);
    public static object Real(float seconds) => Shared(real, seconds, PauseKind.Real);
    public static object EndOfFrame { get; } = new Pause(PauseKind.FrameEnd, 0);

    /// <summary>Waits for a task: goes on in the frame after it ended, in whatever way.</summary>
    public static object For(Task task) => task;

    static Pause Shared(Pause?[] pauses, float seconds, PauseKind kind)
    {
        ref var pause = ref pauses[(BitConverter.SingleToUInt32Bits(seconds) * 2654435769u) >> 26];
        if (pause is null || pause.Seconds != seconds) pause = new(kind, seconds);
        return pause;
    }
}

/// <summary>What a routine waits for.</summary>
enum PauseKind : byte { NextFrame, Game, Real, FrameEnd, Tween, Task }

/// <summary>What a routine yields to wait.</summary>
sealed class Pause(PauseKind kind, float seconds)
{
    internal readonly PauseKind Kind = kind;
    internal readonly float Seconds = seconds;
}
