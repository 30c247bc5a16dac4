/*
 * Shows or hides a badge and writes its count; while enabled with Pulse set it swells and shrinks
 * in a loop, which disabling kills before the scale goes back to one.
 */
using System.Globalization;

namespace Tarn;

/// The dot or number on a button that wants attention.
public sealed class Badge : Component
{
    public Label? CountLabel;
    public bool Pulse = true;

    Tween? pulse;

    public void SetVisible(bool visible, int count = 0)
    {
        Node.Active = visible;
        if (!CountLabel.Alive) return;
        CountLabel.Node.Active = count > 0;
        // 99 is still written out, 100 becomes "99+".
        CountLabel.Text = count < 100 ? count.ToString(CultureInfo.InvariantCulture) : "99+";
    }

    protected override void OnEnabled()
    {
        if (!Pulse) return;
        Node.Scale = Vector3.One;
        pulse = Node.ScaleTo(1.15f, 0.55f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(Node);
    }

    protected override void OnDisabled()
    {
        pulse?.Kill();
        Node.Scale = Vector3.One;
    }
}
