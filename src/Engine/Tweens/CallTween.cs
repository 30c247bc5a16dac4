namespace Engine;

/// A call that waits for its time.
sealed class CallTween(float seconds, Action call) : Tween(null, seconds)
{
    private protected override void Arrive() => call();
}
