/*
 * Compares the switch with the state last skinned in each late step, and swaps the track's picture
 * only when they differ.
 */
namespace Pennyway;

/// <summary>Gives a switch the kit's track, on or off.</summary>
public sealed class KitSwitch : Component
{
    SwitchToggle? owner;
    Image? track;
    bool? shown;

    public void Init(SwitchToggle? toggle, Image? trackImage)
    {
        (owner, track, shown) = (toggle, trackImage, null);
        LateStep();
    }

    protected override void LateStep()
    {
        if (!owner.Alive || !track.Alive) return;
        if (owner.IsOn != shown)
        {
            // Until a first skin succeeds, the track keeps its own colour and each step tries
            // again.
            if (UIKit.Skin(track, owner.IsOn ? "toggle_on" : "toggle_off")) shown = owner.IsOn;
            else if (shown == null) return;
        }
        track.Color = Color.White;
    }
}
