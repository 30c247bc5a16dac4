using static Pennyway.CardKit;

namespace Pennyway;

/// The phone in the free view: it rings until somebody answers, then counts what lies in the crate.
sealed class PhoneSlip(PhoneOrders phone) : HudPart(phone.Shop)
{
    const float RingShake = 1.1f, UrgentShake = 1.4f;                     // seconds between two
    const float Reach = 1.4f;                                             // metres before the camera

    static readonly Vector2 ringAt = new(AimPill.At, -DayBar.RowTwo), ringSize = new(AimPill.Wide, 118), chipAt = new(-208, -154), chipSize = new(250, 182);      // beside the way between the storeys
    const float Letters = 33;

    /// What it shows now: built anew when any of it changes.
    readonly record struct Showing(PhoneOrderSave? Order, bool Ringing, int Have, int Want, string? Note, bool Short);

    RectNode? slip;
    Showing now;
    float shakeAt;

    public void Ring(PhoneOrderSave call)
    {
        if (!Changed(new(call, true, 0, 0, null, false)))
        {
            DrawEyes(RingShake, shakes: true);
            return;
        }
        Frame(TopLeft, ringAt, ringSize);                                 // before the wall: below it people pass
        var ring = Tile(slip!, "Ring", 0, 0, ringSize.X, ringSize.Y, touch: true);
        ring.Add(new Button { Target = ring.Get<Image>()!, Clicked = phone.Answer });
        Picture(ring, phone.Portrait(call) ?? Catalog.Icon("phone"), 56, 52, 92);
        Fitted(Say(ring, PhoneOrders.Caller(call), Letters, 108, 10, 234, 44)).Bold = true;
        Fitted(Say(ring, Tr.Get("arıyor"), Letters, 108, 54, 234, 40, SoftInk));
        var take = UIKit.RoundButton("Answer", ring, Palette.Mint, Catalog.Icon("phone"), phone.Answer, 92);
        Lay(take.Rect, ringSize.X - 104, 8, 92, 92);
        Beckon(take);
    }

    public void Count(PhoneOrderSave? order, string? note, bool isShort, bool urgent)
    {
        if (!Changed(new(order, false, order?.Packed ?? 0, order?.Units ?? 0, note, isShort)) || order == null)
        {
            if (order != null && urgent) DrawEyes(UrgentShake, shakes: false);
            return;
        }
        Frame(Vector2.One, chipAt, chipSize);
        var chip = Tile(slip!, "OrderChip", 0, 0, chipSize.X, chipSize.Y, order.Complete ? DoneMint : null, touch: true);
        chip.Add(new Button { Target = chip.Get<Image>()!, Clicked = phone.Open });
        Picture(chip, phone.Portrait(order) ?? Catalog.Icon("phone"), 66, 60, 92);
        Picture(chip, Catalog.Icon("crate"), 174, 60, 100);
        if (note != null) Say(chip, Tr.Get(note), Letters, 8, 104, 234, 72, order.Complete ? PackedInk : null, Align.Center).Bold = true;
        else
        {
            Lay(UIKit.Bar(chip, Palette.Mint, out var fill), 20, 118, 130, 26);
            UIKit.SetBar(fill, now.Have / (float)now.Want);
            Say(chip, $"{Number(now.Have)}/{Number(now.Want)}", Letters, 150, 110, 96, 42, null, Align.Center).Bold = true;
        }
        if (isShort) Bang(chip, TopLeft, new(-8, 8), 52);
    }

    bool Changed(Showing next)
    {
        bool shows = slip is { Alive: true, Active: true };
        if (next == now && shows == (next.Order != null)) return false;
        bool fresh = !shows || now.Ringing != next.Ringing || now.Order != next.Order;
        now = next;
        if (next.Order == null)
        {
            if (slip.Alive) slip.Active = false;
            return true;
        }
        slip?.Destroy();
        slip = UIBuild.Rect("Phone", Hud.Roam);
        UIBuild.OwnCanvas(slip, clicks: true);
        if (fresh) Juice.PopIn(slip, 0.3f);
        return true;
    }

    void Frame(Vector2 corner, Vector2 at, Vector2 size) => UIBuild.Anchor(slip!, corner, at, size);

    /// It moves now and then.
    void DrawEyes(float every, bool shakes)
    {
        if (Time.Real < shakeAt || !slip.Alive) return;
        shakeAt = Time.Real + every;
        slip.StopTweens(finish: true);
        if (shakes) slip.Shake(new(0, 0, 7), 0.45f, 18, turn: true).Real().With(slip);
        else slip.PunchScale(new(0.1f), 0.4f, 6, 1).Real().With(slip);
    }

    /// Something landed in it.
    public void Pulse()
    {
        if (slip is not { Alive: true, ActiveInTree: true }) return;
        slip.StopTweens(finish: true);
        slip.PunchScale(new(0.06f), 0.25f, 6, 1).Real().With(slip);
    }

    /// A place in the shop that lies under the slip.
    public Vector3 WorldPoint(Camera view)
    {
        var ray = view.RayAt(ShownMiddle(slip) ?? new(0.9f * Screen.Width, 0.8f * Screen.Height));
        return ray.From + ray.Along * Reach;
    }
}
