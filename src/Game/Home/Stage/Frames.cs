namespace Pennyway;

/// Calls its owner in every frame while its node is on.
sealed class Frames : Component
{
    [Fresh] public Action Each = () => { };

    protected override void Step() => Each();
}
