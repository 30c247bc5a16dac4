namespace Pennyway;

/// <summary>Calls its owner in every frame while its node is on.</summary>
sealed class Frames : Component
{
    public Action Each = () => { };
    public Action Moved = () => { };                                      // once everything stands where the frame shows it

    protected override void Step() => Each();
    protected override void LateStep() => Moved();
}
