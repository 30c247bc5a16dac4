namespace Pennyway;

/// <summary>Calls its owner in every frame while its node is on.</summary>
sealed class Frames : Component
{
    [Fresh] public Action Each = () => { };
    [Fresh] public Action Moved = () => { };                              // once everything stands where the frame shows it

    protected override void Step() => Each();
    protected override void LateStep() => Moved();
}
