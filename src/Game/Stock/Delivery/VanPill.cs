using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The pill with the seconds until the van is there, and the button that sends it round the corner:
/// both while the shop has none of something that it brings, and for whoever has a ticket and has ordered.
/// On the first days they always show, the button only to whoever has a ticket.</summary>
sealed class VanPill : HudPart
{
    const float PopSeconds = 0.3f;
    const float AtDoorSeconds = 3;                                        // then one sees the van itself
    const int AlwaysUntilDay = 5;
    const float PillLeft = 189;                                           // canvas units: over the wholesaler
    const float Width = 200;                                              // at least
    const float TruckWidth = 82;                                          // beside the words

    readonly Deliveries deliveries;
    readonly RectNode pill, hurry;
    readonly Label time;
    readonly Image price;
    int shown = -1;
    bool hurryOffered;
    float goesAt;

    public VanPill(Deliveries deliveries) : base(deliveries.Shop)
    {
        this.deliveries = deliveries;
        var plate = UIBuild.Panel("Van", Hud.Roam, Palette.Mustard);
        pill = UIBuild.Anchor(plate.Rect, default, new(PillLeft, 206), new(Width, 60));
        Tag(plate);
        Picture("Truck", pill, Catalog.Icon("truck"), new(0, 0.5f), new(38, 0), 52);
        time = UIBuild.Text("Text", pill, "", 33, Palette.Ink);
        (time.Bold, time.AutoSize, time.MinSize, time.MaxSize) = (true, true, 24, 33);
        UIBuild.Stretch(time.Rect, 66, 14);
        UIBuild.OwnCanvas(pill, clicks: true);                            // it counts seconds, and no tap goes through it

        var button = UIBuild.Button("Hurry", Hud.Roam, Tr.Get("Çabuk gelsin"), Palette.Mint, 33, deliveries.Hurry);
        hurry = UIBuild.Anchor(button.Rect, default, new(PillLeft, 274), new(Width, 70));  // above, for beside it stands the cat's bowl
        price = Picture("Price", UIBuild.Face(button), null, new(0, 0.5f), new(36, 0), 50);
        var word = button.Node.Find<Label>()!;
        UIBuild.Stretch(word.Rect, TruckWidth - 8, 12);
        hurry.SizeDelta = hurry.SizeDelta with { X = MathF.Max(Width, word.Preferred(word.Text).X + TruckWidth + 8) };
        pill.Active = hurry.Active = false;
    }

    /// <summary>Shows the seconds until the van is there; null: none is under way.</summary>
    public void Show(float? seconds)
    {
        int whole = (int)MathF.Ceiling(seconds ?? -1);
        if (whole > 0) goesAt = Time.Real + AtDoorSeconds;
        var (early, ticket) = (Shop.State.Day <= AlwaysUntilDay, Shop.Deliveries.Tickets > 0);
        var awaited = seconds.HasValue && Shop.Stock.Awaited || ticket && (early || deliveries.PlayerOrdered);
        if (Turn(pill, (early || awaited) && seconds.HasValue && Time.Real < goesAt)) shown = -1;
        if (whole == shown && awaited == hurryOffered) return;
        (shown, hurryOffered) = (whole, awaited);
        var favour = Shop.Favours.HasTicket ? "ticket_favour" : "tea";
        if (Turn(hurry, awaited && deliveries.MayHurry)) price.Sprite = Catalog.Icon(ticket ? "ticket_express" : favour);
        if (whole < 0) return;
        time.Text = whole < 1 ? Tr.Get("Kapıda!") : Tr.F("{0} sn", whole);
        pill.SizeDelta = pill.SizeDelta with { X = MathF.Max(Width, time.Preferred(time.Text).X + TruckWidth) };
        if (whole == 0) Juice.Squash(pill, 0.12f, 0.35f);
    }

    // True: it came into view just now.
    bool Turn(RectNode part, bool on)
    {
        if (part.Active == on) return false;
        part.Active = on;
        if (on) Hud.Pop(part, PopSeconds);
        else if (part == hurry) ShopHud.Hide(part);
        return on;
    }
}
