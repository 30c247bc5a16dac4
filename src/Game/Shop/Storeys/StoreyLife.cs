namespace Pennyway;

/// What moves in a storey's corner, as long as the storey is open and in view.
public sealed class StoreyLife(Action<float> move) : Component
{
    float time;

    protected override void Step() => move(time += Time.Delta);
}
