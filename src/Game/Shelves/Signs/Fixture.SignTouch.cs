namespace Pennyway;

/// A finger on the unit's sign.
partial class Fixture
{
    const float PostUpward = 0.5f, WallUpward = 0.75f;                    // of a thumb's room that lies above the board

    /// One of `NameTaps`; `thumb` and `pad` are shares of the view's height.
    public int SignTouch(in TapView view, Vector2 screen, float thumb, float pad, out float distance)
    {
        distance = float.MaxValue;
        return SignShown ? NameTaps.Touch(view, screen, SignNode, SignSize, thumb, SignOnPost ? PostUpward : WallUpward, pad, out distance) : NameTaps.Off;
    }
}
