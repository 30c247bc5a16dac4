using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A small card over a pot or the basket: how far it is, what it brings, and where it goes.
/// It follows its place and leaves by itself, or when the player touches something else.</summary>
sealed class PotCard(ShopDirector shop) : HudPart(shop)
{
    const float CardWidth = 580;                                          // canvas units
    const float Margin = 26;                                              // within the card
    const float AbovePlace = 30;                                          // over its place
    const float BelowPlace = 120;                                         // under its place, where there is no room above
    const float TopBarHeight = 130;                                       // of the screen, kept free
    const float ScreenMargin = 20;                                        // from the screen's edges
    const float ShortSeconds = 5;
    const float LongSeconds = 7;

    static readonly Color dry = new(0.66f, 0.86f, 1), wet = new(0.68f, 0.95f, 0.78f);
    static readonly Color gold = new(1, 0.87f, 0.5f), soft = new(1, 0.96f, 0.9f, 0.92f);

    RectNode? card;
    Func<Vector2?>? place;
    float until;
    int openedFrame;                                                      // frame

    public bool Showing => card.Alive;

    /// <summary>Shows the card over a place. `rest` explains; `basket` shows where the harvest lies.</summary>
    public void Show(Func<Vector2?> at, string name, string count, float full, string status, bool fresh, string? worth,
        string? rest = null, Action? basket = null)
    {
        Hide();
        Hud.HideHint();
        var back = UIKit.Piece("PotCard", Hud.Root, "tooltip", new(0.3f, 0.23f, 0.28f, 0.96f));
        if (UIKit.IsKit(back)) back.Color = Color.White;
        card = back.Rect;
        var y = 14f;
        Line(name, 46, Color.White, 58).Bold = true;
        Lay(UIKit.Bar(card, Palette.Mint, out var level), Margin, y + 4, CardWidth - 2 * Margin - 210, 30);
        UIKit.SetBar(level, full);
        Say(card, count, 32, CardWidth - Margin - 200, y, 200, 40, Color.White, Align.Right);
        y += 46;
        Line(status, 32, fresh ? wet : dry, 44);
        if (worth != null) Line(worth, 32, gold, 44);
        if (rest != null) Line(rest, 27, soft, 104);
        if (basket != null)
        {
            var show = ActAt(card, "ShowBasket", Tr.Get("Sepeti göster"), Palette.Mint, Margin, y + 6, CardWidth - 2 * Margin, 70, () =>
            {
                Hide();
                basket();
            }, 30);
            Picture("Icon", UIBuild.Face(show), Catalog.Icon("basket"), LeftMiddle, new(44, 0), 48);
            y += 82;
        }
        UIBuild.Anchor(card, Middle, default, new(CardWidth, y + 14));
        card.Pivot = new(0.5f, 0);
        (place, openedFrame, until) = (at, Time.Frame, Time.Real + (rest == null ? ShortSeconds : LongSeconds));
        Step();
        if (card.Alive) Juice.PopIn(card, 0.22f);

        Label Line(string text, float size, Color color, float height)
        {
            var line = Say(card!, text, size, Margin, y, CardWidth - 2 * Margin, height, color, Align.Center);
            y += height;
            return line;
        }
    }

    /// <summary>Closes the card; false: none was open.</summary>
    public bool Hide()
    {
        var open = Showing;
        card.IfAlive?.Destroy();
        card = null;
        return open;
    }

    public void Step()
    {
        if (!card.Alive) return;
        var onCard = card.FromScreen(Pointer.At, out var within) && card.Area.Contains(within);
        var elsewhere = Pointer.Pressed && Time.Frame > openedFrame && !onCard;
        if (elsewhere || Time.Real > until || !Shop.Roaming || place!() is not { } at || !Hud.Root.FromScreen(at, out var local))
        {
            Hide();
            return;
        }
        var area = Hud.Root.Area;
        float half = CardWidth / 2 + ScreenMargin, height = card.SizeDelta.Y;
        if (area.Width < 2 * half) return;                                // not laid out yet
        var y = local.Y + AbovePlace + height <= area.Max.Y - TopBarHeight ? local.Y + AbovePlace : local.Y - BelowPlace - height;
        card.Anchored = new(Math.Clamp(local.X, area.Min.X + half, area.Max.X - half), MathF.Max(y, area.Min.Y + ScreenMargin));
    }
}
