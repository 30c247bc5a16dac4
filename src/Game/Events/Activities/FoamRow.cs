/*
 * Shows a short-lived row of picture buttons that keeps to a moving point of the screen. Show
 * builds the row and places it through Follow, which the owner must go on calling: it moves the
 * row, lets it lapse when its time is up and hides it when the point is lost. A null face means
 * that no row is shown.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Buttons with pictures that float over a place in the shop for a moment.</summary>
sealed class FoamRow(ShopDirector shop) : HudPart(shop)
{
    const float ButtonSize = 130;                                         // canvas units
    const float AboveCup = 40;                                            // canvas units
    const float FromEdge = 20;                                            // canvas units

    static readonly Color[] colors = [Palette.Coral, Palette.Mint, Palette.Mustard, Palette.Sky];

    RectNode? face;
    /// <summary>
    /// Gives the point on the screen to float over; null hides the row for good.
    /// </summary>
    Func<Vector2?> anchor = null!;
    float until;

    public void Show(Sprite?[] pictures, float seconds, Func<Vector2?> over, Action<int> pick)
    {
        Hide();
        (anchor, until) = (over, Time.Real + seconds);
        face = UIBuild.Anchor(UIBuild.Rect("FoamRow", Hud.Roam), default, default, new(pictures.Length * ButtonSize, ButtonSize - 10));
        UIBuild.OwnCanvas(face, clicks: true);
        for (var i = 0; i < pictures.Length; i++)
        {
            // A copy for the click below, which would otherwise see the loop's final value.
            var picture = i;
            var button = UIBuild.Button("Foam" + Number(i), face, "", colors[i % colors.Length], 30, () =>
            {
                Voice?.Click();
                Hide();
                pick(picture);
            });
            UIBuild.Anchor(button.Rect, default, new(i * ButtonSize + 7, 0), new(ButtonSize - 14, ButtonSize - 14));
            UIBuild.Stretch(Picture("Icon", UIBuild.Face(button), pictures[i], Middle, default, 76).Rect, 20, 20, 22, 18);
        }
        Follow();
        // Follow may just have hidden the row, if a modal is open or the point is out of view.
        if (face.Alive) Juice.PopIn(face, 0.25f);
    }

    public void Follow()
    {
        if (!face.Alive) return;
        if (Time.Real >= until)
        {
            ShopHud.Lapse(face);
            // Forgotten here, so that the next Follow does not let it lapse again.
            face = null;
            return;
        }
        if (Hud.ModalOpen || anchor() is not { } point || !Hud.Roam.FromScreen(point, out var at))
        {
            Hide();
            return;
        }
        var area = Hud.Roam.Area;
        // Centred over the point but kept 20 units inside the area: three buttons are 390 wide, so
        // in an area of 1000 x runs from 20 to 590. The area must have room for the row and both
        // margins, as Clamp throws if its limits cross.
        face.Anchored = new(
            Math.Clamp(at.X - area.X - face.SizeDelta.X / 2, FromEdge, area.Width - face.SizeDelta.X - FromEdge),
            Math.Clamp(at.Y - area.Y + AboveCup, FromEdge, area.Height - face.SizeDelta.Y - FromEdge));
    }

    void Hide()
    {
        if (face.Alive) face.Destroy();
        face = null;
    }
}
