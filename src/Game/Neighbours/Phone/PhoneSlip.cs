using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The phone in the free view: it rings until somebody answers, then counts what lies in the crate.</summary>
sealed class PhoneSlip(PhoneOrders phone) : HudPart(phone.Shop)
{
    const float RingShakeEvery = 1.1f;                                    // seconds between two
    const float UrgentShakeEvery = 1.4f;                                  // seconds between two
    const float CameraDistance = 1.4f;                                    // metres before the camera

    const float NameWidth = 240;                                          // canvas units
    const float ChipWidth = 346;                                          // canvas units
    const float TextSize = 33;                                            // canvas units

    // What it shows now: built anew when any of it changes.
    readonly record struct Showing(PhoneOrderSave? Order, bool Ringing, int Have, int Want, string? Note, bool Short);

    RectNode? slip;
    Button? take;
    Showing now;
    float shakeAt;

    public void Ring(PhoneOrderSave call)
    {
        if (!Changed(new(call, Ringing: true, 0, 0, null, Short: false)))
        {
            DrawEyes(take!.Rect, RingShakeEvery);
            return;
        }
        var ring = Plate("Ring", 0, Palette.Cream, phone.Answer);
        PictureAt(ring, phone.Portrait(call) ?? Catalog.Icon("phone"), 58, 60, 96);
        var name = Fitted(Say(ring, PhoneOrders.Caller(call), TextSize, 114, 16, NameWidth, 44));
        var calls = Fitted(Say(ring, Tr.Get("arıyor"), TextSize, 114, 60, NameWidth, 40, SoftInk));
        name.Bold = true;
        float longest = MathF.Max(name.Preferred(name.Text).X, calls.Preferred(calls.Text).X);
        float width = 240 + MathF.Min(NameWidth, longest);
        slip!.SizeDelta = new(width, Pegs.RowHeight);
        take = UIKit.RoundButton("Answer", ring, Palette.Mint, Catalog.Icon("phone"), phone.Answer, 92);
        Lay(take.Rect, width - 114, 12, 92, 92);
        HangUp();
    }

    public void Count(PhoneOrderSave? order, string? note, bool isShort, bool urgent)
    {
        if (!Changed(new(order, Ringing: false, order?.Packed ?? 0, order?.Units ?? 0, note, isShort)) || order == null)
        {
            if (order != null && urgent) DrawEyes(slip!, UrgentShakeEvery);
            return;
        }
        var chip = Plate("OrderChip", ChipWidth, order.Complete ? DoneMint : Palette.Cream, phone.Open);
        PictureAt(chip, phone.Portrait(order) ?? Catalog.Icon("phone"), 58, 60, 96);
        if (note != null) Say(chip, Tr.Get(note), TextSize, 112, 12, 206, 96, order.Complete ? PackedInk : null, Align.Center).Bold = true;
        else
        {
            PictureAt(chip, Catalog.Icon("crate"), 152, 46, 76);
            Say(chip, $"{Number(now.Have)}/{Number(now.Want)}", TextSize, 196, 24, 138, 44, null, Align.Center).Bold = true;
            Lay(UIKit.Bar(chip, Palette.Mint, out var fill), 118, 88, 212, 20);
            UIKit.SetBar(fill, now.Have / (float)now.Want);
        }
        if (isShort) Bang(chip, TopLeft, new(-8, 8), 52);
        HangUp();
    }

    // Hangs the slip up under the purse, from where small bills and tips make way.
    void HangUp()
    {
        Hud.Pegs.Lay();
        Shop.Book.Chips.MakeWay();
    }

    bool Changed(Showing next)
    {
        bool shows = slip is { Alive: true, Active: true };
        if (next == now && shows == (next.Order != null)) return false;
        bool fresh = !shows || now.Ringing != next.Ringing || now.Order != next.Order;
        now = next;
        if (next.Order == null)
        {
            if (slip.Alive) ShopHud.Lapse(slip);
            slip = null;
            return true;
        }
        Empty();
        if (fresh) Juice.PopIn(slip!, 0.3f);
        return true;
    }

    // Takes the slip's old pieces off; it hangs where it hung, for a finger on its way there.
    void Empty()
    {
        if (!slip.Alive)
        {
            slip = UIBuild.Rect("Phone", Hud.Roam);
            UIBuild.OwnCanvas(slip, clicks: true);
            Hud.Pegs.Hang(slip, Peg.Row, Pegs.Call);
        }
        for (var i = slip.Children.Count - 1; i >= 0; i--) slip.Children[i].DestroyNow();
        slip.StopTweens(finish: true);
        slip.Active = true;
    }

    Node Plate(string name, float width, Color color, Action tapped)
    {
        slip!.SizeDelta = new(width, Pegs.RowHeight);
        var plate = UIBuild.Button(name, slip, "", color, TextSize, tapped);
        UIBuild.Stretch(plate.Rect);
        return UIBuild.Face(plate);
    }

    // It moves now and then. A phone shakes, what it stands on doesn't: beside it hang other things.
    void DrawEyes(RectNode piece, float every)
    {
        if (Time.Real < shakeAt || !piece.Alive) return;
        shakeAt = Time.Real + every;
        piece.StopTweens(finish: true);
        if (piece != slip) piece.Shake(new(0, 0, 14), 0.5f, 18, turn: true).Real().With(piece);
        else piece.PunchScale(new(0.04f), 0.4f, 6, 1).Real().With(piece);
    }

    /// <summary>Lets the slip pulse, because something landed in the crate.</summary>
    public void Pulse()
    {
        if (slip is not { Alive: true, ActiveInTree: true }) return;
        slip.StopTweens(finish: true);
        slip.PunchScale(new(0.06f), 0.25f, 6, 1).Real().With(slip);
    }

    /// <summary>A place in the shop that lies under the slip.</summary>
    public Vector3 WorldPoint(Camera view)
    {
        var ray = view.RayAt(ShownMiddle(slip) ?? new(0.9f * Screen.Width, 0.8f * Screen.Height));
        return ray.From + ray.Along * CameraDistance;
    }
}
