using static Pennyway.CardKit;

namespace Pennyway;

/// The seconds until the van is there, and the button that sends it round the corner: both while the shop has none of something that it brings, and on the first days too, the button then for whoever has a ticket.
sealed class VanPill : HudPart
{
    const float Pop = 0.3f, AtDoor = 3;                                   // seconds; then one sees the van itself
    const int AlwaysUntil = 5;                                            // day

    readonly Deliveries deliveries;
    readonly RectNode pill, hurry;
    readonly Label time;
    readonly Image price;
    const float Wide = 180, Truck = 74;                                   // pixels: at least, and beside the words

    int shown = -1;
    bool hurryOffered;
    float goesAt;

    public VanPill(Deliveries deliveries) : base(deliveries.Shop)
    {
        this.deliveries = deliveries;
        var plate = UIBuild.Panel("Van", Hud.Roam, Palette.Mustard, raycast: false);
        pill = UIBuild.Anchor(plate.Rect, default, new(176, 206), new(180, 54));
        Tag(plate);
        Picture("Truck", pill, Catalog.Icon("truck"), new(0, 0.5f), new(32, 0), 46);
        time = UIBuild.Text("Text", pill, "", 28, Palette.Ink);
        (time.Bold, time.AutoSize, time.MinSize, time.MaxSize) = (true, true, 18, 28);
        UIBuild.Stretch(time.Rect, 58, 10);
        UIBuild.OwnCanvas(pill, clicks: false);                           // it counts seconds

        var button = UIBuild.Button("Hurry", Hud.Roam, Tr.Get("Hızlandır"), Palette.Mint, 28, deliveries.Hurry);
        hurry = UIBuild.Anchor(button.Rect, default, new(176, 268), new(200, 62));       // above, for beside it stands the cat's bowl
        price = Picture("Price", UIBuild.Face(button), null, new(0, 0.5f), new(36, 0), 44);
        UIBuild.Stretch(button.Node.Find<Label>()!.Rect, 58, 10);
        pill.Active = hurry.Active = false;
    }

    /// Null: none is under way.
    public void Show(float? seconds)
    {
        int whole = (int)MathF.Ceiling(seconds ?? -1);
        if (whole > 0) goesAt = Time.Real + AtDoor;
        bool early = Shop.State.Day <= AlwaysUntil, awaited = seconds.HasValue && Shop.Stock.Awaited || early && Shop.State.Data.expressTickets > 0;
        if (Turn(pill, (early || awaited) && seconds.HasValue && Time.Real < goesAt)) shown = -1;
        if (whole == shown && awaited == hurryOffered) return;
        (shown, hurryOffered) = (whole, awaited);
        if (Turn(hurry, awaited && deliveries.MayHurry)) price.Sprite = Catalog.Icon(Shop.State.Data.expressTickets > 0 ? "ticket_express" : Shop.Favours.HasTicket ? "ticket_favour" : "hourglass");
        if (whole < 0) return;
        time.Text = whole < 1 ? Tr.Get("Kapıda!") : Tr.F("{0} sn", whole);
        pill.SizeDelta = pill.SizeDelta with { X = MathF.Max(Wide, time.Preferred(time.Text).X + Truck) };
        if (whole == 0) Juice.Squash(pill, 0.12f, 0.35f);
    }

    /// True: it came into view just now.
    bool Turn(RectNode part, bool on)
    {
        if (part.Active == on) return false;
        part.Active = on;
        if (on) Hud.Pop(part, Pop);
        return on;
    }
}
