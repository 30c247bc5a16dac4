using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>An arrow at the screen's edge while the thief is out of sight; a tap takes the view to him.</summary>
sealed class ThiefPointer(Thieves thieves) : HudPart(thieves.Shop)
{
    const float LeftAt = 0.135f;                                          // of the screen's width: beside the buttons at its edges
    const float RightAt = 0.89f;                                          // of the screen's width
    const float HeightAt = 0.5f;                                          // of the screen's height
    const float TapReach = 0.13f;                                         // of the screen's height
    const float HeightAtTill = 0.82f;                                     // of the screen's height: over the price board
    const float FromLeftAtTill = 320;                                     // canvas units from the edge: beside the button for the lights
    const float FromRightAtTill = 580;                                    // canvas units from the edge: beside what is told of the purse
    const float PointerSize = 150;                                        // canvas units, with its mark

    RectNode? face, arrow;

    /// <summary>The arrow, while it shows in the right half of the picture.</summary>
    public RectNode? AtRight => face is { Alive: true, Active: true } && ScreenRect(face).X > Screen.Width / 2f ? face : null;

    /// <summary>Points at a thief who is out of sight; null: at nobody.</summary>
    public void Follow(Thief? thief)
    {
        var at = thief == null ? default : Shop.View.ToView(thief.HeadTop);
        if (thief == null || InView(at))
        {
            if (face is { Alive: true, Active: true }) face.Active = false;
            return;
        }
        if (!face.Alive) Build();
        bool leftHalf = at.X < 0.5f, ahead = at.Z > 0;
        var left = ahead ? leftHalf : !leftHalf;                          // behind one's back all changes sides
        var place = Place(left) * new Vector2(Screen.Width, Screen.Height);
        if (Hud.Root.FromScreen(place, out var local)) face!.Anchored = local - Hud.Root.Area.Center;
        arrow!.LocalRotation = Maths.Euler(0, 0, Turn(left));
        if (face!.Active) return;
        face.Active = true;
        UIBuild.ToFront(face);
        Juice.PopIn(face, 0.3f);
    }

    bool InView(Vector3 at) =>
        Shop.Mode == ShopMode.Roam && Shop.ViewFloor == 0 && at is { Z: > 0, X: > 0.04f and < 0.96f, Y: > 0.05f and < 0.95f };

    Vector2 Place(bool left)
    {
        if (Shop.ViewFloor != 0) return new(0.5f, 0.2f);
        if (Shop.Mode != ShopMode.Till) return new(left ? PastButtons() : RightAt, HeightAt);
        var wide = Hud.Root.Area.Width;
        return new(left ? FromLeftAtTill / wide : 1 - FromRightAtTill / wide, HeightAtTill);
    }

    // The arrow's place beside the buttons on the left: a shelf has some as long as their words.
    float PastButtons()
    {
        var size = PointerSize * Screen.Height / Hud.Root.Area.Height;
        var (x, y) = (LeftAt * Screen.Width - size / 2, HeightAt * Screen.Height - size / 2);
        while (x < Screen.Width / 2f && Hud.ControlUnder(new(x, y, size, size)) is { } other) x = Math.Max(x, ScreenRect(other).Max.X) + 1;
        return (x + size / 2) / Screen.Width;
    }

    // The way the arrow points, in degrees; upstairs it points down.
    float Turn(bool left)
    {
        if (Shop.ViewFloor != 0) return 180;
        return left ? 90 : -90;
    }

    /// <summary>Whether a finger means the arrow, though it misses it.</summary>
    public bool IsMeantBy(Vector2 finger)
    {
        if (face is not { Alive: true, Active: true }) return false;
        var area = ScreenRect(face);
        return Vector2.Distance(finger, new(area.X + area.Width / 2, area.Y + area.Height / 2)) < TapReach * Screen.Height;
    }

    void Build()
    {
        var button = UIBuild.Button("ThiefPointer", Hud.Root, "", Palette.Coral, 20, thieves.LookAtHim);
        face = UIBuild.Anchor(button.Rect, Middle, default, new(128));
        UIKit.Round(button);
        arrow = Icon(UIBuild.Face(button), "arrow", Middle, default, 78).Rect;
        arrow.ScaleTo(1.18f, 0.42f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(arrow);
        var mark = UIBuild.Panel("Mark", face, Palette.Cream, raycast: false);
        UIBuild.Anchor(mark.Rect, Vector2.One, new(4, 4), new(52));
        UIKit.Lift(mark, Palette.Coral, 3, 3, 0.25f);
        UIBuild.Stretch(UIBuild.Text("Text", mark.Node, "!", 40, Palette.Coral).Rect);
        face.Active = false;
    }
}
