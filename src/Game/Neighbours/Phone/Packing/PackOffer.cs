/*
 * Shows a button for some seconds of real time and calls back if it is pressed. Show replaces an
 * offer that is still up; after that Step must run each frame to move the bar and to let the offer
 * lapse. Pressing hides the button before the callback runs, so Visible is already false there.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The button that offers to pack by hand, for as long as its bar lasts; that stands still under the mouse.</summary>
sealed class PackOffer(ShopDirector shop) : HudPart(shop)
{
    RectNode? face;
    Image? bar;
    float from, until;

    public bool Visible => face.Alive;

    public void Show(float seconds, Action accept)
    {
        Hide();
        (from, until) = (Time.Real, Time.Real + seconds);
        face = UIBuild.Rect("PackOffer", Hud.Roam);
        face.SizeDelta = new(380, 150);
        Hud.Pegs.Hang(face, Peg.Jobs, turn: 1);
        UIBuild.OwnCanvas(face, clicks: true);
        var button = UIBuild.Button("Pack", face, Tr.Get("Paketle"), Palette.Mustard, 42, () =>
        {
            Hide();
            accept();
        });
        UIBuild.Stretch(button.Rect, bottom: 40);
        var label = button.Node.Find<Label>()!;
        UIBuild.Stretch(label.Rect, 110, 20);
        Fitted(label, 26);
        Icon(UIBuild.Face(button), "parcel", LeftMiddle, new(22, 2), 84);
        UIBuild.Stretch(UIKit.Bar(face, Palette.Mustard, out bar), 16, 16, 4, 120);
        Juice.PopIn(face, 0.3f);
    }

    public void Step()
    {
        if (!face.Alive) return;
        // Both ends move on by the frame's time, so bar and remaining time stand still: 2 of 6
        // seconds left stay a third.
        if (Pointer.IsMouse && ScreenRect(face).Contains(Pointer.At)) (from, until) = (from + Time.RealDelta, until + Time.RealDelta);
        UIKit.SetBar(bar, (until - Time.Real) / (until - from));
        if (Time.Real >= until) Lapse();
    }

    /// <summary>Takes the button away, as nobody took it up.</summary>
    public void Lapse()
    {
        if (face.Alive) Hud.Pegs.Lapse(face);
        face = null;
    }

    void Hide()
    {
        if (face.Alive) face.Destroy();
        face = null;
    }
}
