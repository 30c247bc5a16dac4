using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A product at the wholesaler's, on its board with the price of a box;
/// beside it what the shop has, and the boxes in the cart. Or the licence that would bring more.
/// The list reuses a card for whichever line comes into sight.</summary>
sealed class OrderCard : HudPart
{
    const float CardMargin = 14;                                          // canvas units, as all here
    const float NameHeight = 46;
    const float NameText = 34;
    const float StageShare = 0.43f;                                       // of the card
    const float StepWidth = 80;                                           // a button's width
    const float StepHeight = 82;

    static readonly Color rim = new(0.88f, 0.8f, 0.72f), noShelf = Color.Hex("F8F0E4"), teaserTint = Color.Hex("F3ECFC");

    readonly OrderSheet sheet;
    readonly RectNode body, minus;
    readonly Image back;
    readonly Label name;
    readonly OrderStage stage;
    readonly OrderStock stock;
    readonly OrderTeaser teaser;
    readonly Button plus;
    OrderLine? shown;

    public OrderCard(ShopDirector shop, OrderSheet sheet, RectNode list, Vector2 size) : base(shop)
    {
        this.sheet = sheet;
        back = Rounder(UIBuild.Panel("Order", list, Color.White), 28);
        UIKit.Lift(back, rim, 3, 6, 0.16f);
        Root = back.Rect;

        body = UIBuild.Stretch(Column(Root, 4, Align.TopLeft), CardMargin, CardMargin, CardMargin, 8);
        name = UIBuild.Text("Name", body, "", NameText, Palette.Ink, Align.Left);
        name.Bold = true;
        Sized(name.Rect, size.X - 2 * CardMargin, NameHeight);

        var (wide, high) = (MathF.Round(StageShare * size.X), size.Y - 8 - NameHeight - 4 - CardMargin);
        var halves = Sized(Row(body), size.X - 2 * CardMargin, high);
        stage = new(shop, halves, wide, high);
        var room = size.X - 2 * CardMargin - wide - StackGap;
        var rows = Sized(Column(halves, 2, Align.TopLeft), room, high);
        stock = new(shop, rows, room);

        Space(rows);
        var steps = Sized(Row(rows, 0, Align.Right), room, StepHeight);
        minus = UIBuild.Quiet(Act(steps, "Minus", "<b>–</b>", Palette.Disabled, StepWidth, StepHeight, () => ChangeCart(-1), 56)).Rect;
        Count = Line(steps, "", 42, null, Align.Center);
        Count.Bold = true;
        Sized(Count.Rect, room - 2 * StepWidth, StepHeight);
        plus = Act(steps, "Plus", "+", Palette.Mint, StepWidth, StepHeight, () => ChangeCart(1), 56);

        teaser = new(shop, Root, size);
    }

    public RectNode Root { get; }

    /// <summary>The number of boxes in the cart.</summary>
    public Label Count { get; }

    public void Show(OrderLine next)
    {
        if (shown != next) Release();
        (shown, next.Card) = (next, this);
        body.Active = next.Product != null;
        teaser.Show(next.Teaser);
        if (next.Teaser != null) back.Color = teaserTint;
        if (next.Product is not { } product) return;

        TextFit.Set(name, product.DisplayName, NameText, 20, NameText);
        stage.Show(product);
        Refresh();
    }

    public void Release()
    {
        if (shown?.Card == this) shown.Card = null;
        shown = null;
    }

    /// <summary>Shows anew what the shop has, and what lies in the cart.</summary>
    public void Refresh()
    {
        if (shown?.Product is not { } product) return;
        var boxes = Shop.Ordering.Cart.Of(product);
        var snap = Shop.Stock.Of(product);
        var missing = snap.ShelfRoom < 1 && stock.WishFor(product) == null ? Shop.ShelfPlaces.WhyNone(product) : null;
        back.Color = Ground(boxes, missing);
        Count.Text = Number(boxes);
        Count.Node.Active = minus.Active = boxes > 0;
        UIBuild.SetColor(plus, boxes >= Cart.MostOfOne || missing != null && boxes < 1 ? Palette.Disabled : Palette.Mint);
        stage.Refresh(product);
        stock.Show(product, snap, missing);
    }

    static Color Ground(int boxes, string? missing)
    {
        if (boxes > 0) return DoneMint;
        return missing == null ? Color.White : noShelf;
    }

    void ChangeCart(int by)
    {
        if (shown?.Product is { } product) sheet.ChangeCart(product, by);
    }

    /// <summary>Writes a label, whose words are measured only when they change.</summary>
    public static void Rewrite(Label label, string text, float size)
    {
        if (label.Text != text) TextFit.Set(label, text, size, 15, size);
    }
}
