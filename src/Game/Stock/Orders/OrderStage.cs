/*
 * Draws one good on an order card: its picture on a board, a paper tag with price and box size,
 * and a tilted sticker. The constructor builds the nodes once, and Show and Refresh then only
 * change them, so a stage can pass from one good to the next. Show sets picture and sticker but
 * not the tag, so a new good needs Refresh as well.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>A good on an order's card:
/// on its board, the price of a box on paper before it, and a sticker while that is special.</summary>
sealed class OrderStage : HudPart
{
    const float TagHeight = 74;                                           // canvas units, as all here
    const float PriceText = 34;
    const float BoxText = 26;

    static readonly Color deal = Color.Hex("35A06E");

    readonly float width;
    readonly float boardTop;                                              // the board's upper edge
    readonly Image ware, sticker;
    readonly Label price, box, stickerText;

    public OrderStage(ShopDirector shop, RectNode halves, float width, float height) : base(shop)
    {
        (this.width, boardTop) = (width, height - TagHeight - 12);
        var stage = Patch(halves, "Stage", TileCream, width, height, 24);
        Board(stage, 0, boardTop, width);
        ware = UIBuild.Rect("Ware", stage).Add(new Image { KeepAspect = true, TakesTouches = false });
        // The tag starts 4 units below the board's upper edge and ends 8 above the stage's foot.
        var paper = PaperTag(stage, "", PolaroidWhite, 12, height - TagHeight - 8, width - 24, TagHeight, PriceText);
        price = paper.Find<Label>()!;
        UIBuild.Stretch(price.Rect, 6, 6, 30, 0);
        box = Words(paper, "Box", "", BoxText, SoftInk, Align.Center, BottomMiddle, new(0, 3), new(width - 32, 32));
        (sticker, stickerText) = Pill(stage, "Deal", deal, 6, 4, width - 12, 40);
        sticker.Rect.LocalRotation = Maths.Euler(0, 0, 3);
    }

    public void Show(ProductDefinition product)
    {
        (ware.Sprite, ware.Alpha) = (product.Icon, product.Icon.Alive ? 1 : 0);
        var cheap = Shop.Prices.Deals.Contains(product);
        var theme = Shop.Prices.InTheme(product);
        // Set either way, so a plain good loses the sticker of the one before.
        var special = sticker.Node.Active = cheap || theme || Shop.Prices.Dear.Contains(product);
        if (special) Stick(cheap, theme, product);
        // The picture's foot stays 7 units below the board's edge; only its top moves, from 11 to
        // 37 under a sticker, which reaches down to 44.
        var (tall, top) = (boardTop - (special ? 30 : 4), boardTop + 7);
        Lay(ware.Rect, (width - tall) / 2, top - tall, tall, tall);
    }

    // Why it is special this week: an offer, the week's theme with the price crossed out, or dear.
    void Stick(bool cheap, bool theme, ProductDefinition product)
    {
        // The offer wins over the theme. Dear is what remains, as Show calls this only if one of
        // the three holds.
        if (cheap) Say(deal, Palette.Cream, Tr.Get("%25 İNDİRİM"));
        else if (theme) Say(PolaroidWhite, SoftInk, $"<s>{Money.Format(product.BoxCost)}</s>");
        else Say(Palette.Coral, Palette.Cream, Tr.Uppered(Tr.Get("Pahalı")));

        void Say(Color paper, Color ink, string words)
        {
            (sticker.Color, stickerText.Color) = (paper, ink);
            TextFit.Set(stickerText, words, 28, 15, 28);
        }
    }

    public void Refresh(ProductDefinition product)
    {
        // This is the shop's current price, while Stick crosses out the product's own BoxCost.
        OrderCard.Rewrite(price, Money.Format(Shop.Prices.BoxCost(product)), PriceText);
        OrderCard.Rewrite(box, Tr.F("{0} adet", product.BoxSize), BoxText);
    }
}
