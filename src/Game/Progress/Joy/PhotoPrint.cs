using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>A fresh print that lies over the shop, which goes on below;
/// it gets its stamp and slips into the diary. A tap sends it there at once.</summary>
sealed class PhotoPrint(ShopDirector shop) : HudPart(shop)
{
    /// <summary>A print's width by its height.</summary>
    public const float Shape = ShopCamera.Widescreen;

    const float ShrinkSeconds = 0.42f;
    const float StampAfter = 0.55f;                                       // seconds
    const float ShownSeconds = 2.3f;
    const float LeaveSeconds = 0.4f;
    const float Tilt = -3;                                                // degrees
    const float ScaleAtTill = 0.72f;                                      // of its size: it fits between the clock and the register
    static readonly Vector2 placeAtTill = new(74, 0);                     // canvas units: between the clock and the register
    static readonly Vector2 cardSize = new(1000, 690);                    // canvas units
    static readonly Vector2 pictureSize = new(932, 524);                  // canvas units

    RectNode? print;

    public bool Lies => print.Alive;

    /// <summary>Puts the photograph away as a tap does; false: none lies there.</summary>
    public bool PutAway()
    {
        if (!Lies) return false;
        print!.Get<Button>()!.Click();
        return true;
    }

    public void Lay(Texture photo, string caption, string icon)
    {
        var card = print = UIBuild.Rect("Print", Hud.Board);
        (card.AnchorMin, card.AnchorMax, card.Pivot, card.SizeDelta) = (Middle, Middle, Middle, cardSize);
        card.Add(new Image { Color = PhotoShade, TakesTouches = false });
        var paper = Square("Card", card, PolaroidWhite);
        var face = UIBuild.Stretch(paper.Rect, -6, 6, 8, -8);
        var film = UIBuild.Anchor(UIBuild.Rect("Photo", face), TopMiddle, new(0, -34), pictureSize);
        film.Add(new RawImage { Texture = photo, Color = Color.White, TakesTouches = false });
        var told = UIBuild.Text("Caption", face, Diary.FirstSentence(caption), 44, Palette.Ink, Align.Left);
        UIBuild.Anchor(told.Rect, default, new(44, 14), new(556, 96));
        WrapText(told, 28, 44, -14);
        var day = UIBuild.Text("Day", face, Tr.F("{0}. gün", Shop.State.Day), 32, Faded, Align.Right);
        UIBuild.Anchor(day.Rect, new(1, 0), new(-232, 26), new(160, 72));
        card.Add(new WhenGone { Gone = photo.Destroy });
        UIBuild.ToFront(Hud.OpenCard);                                    // one that was opened meanwhile stays on top
        var board = Hud.Board.Area;
        card.Scale = new(MathF.Min(board.Width, board.Height * Shape) / pictureSize.X);      // as large as it was seen
        var till = Shop.Mode == ShopMode.Till;
        card.ScaleTo(till ? ScaleAtTill : 1, ShrinkSeconds).Ease(Ease.OutCubic).Real().With(card);
        if (till) card.SlideTo(placeAtTill, ShrinkSeconds).Ease(Ease.OutCubic).Real().With(card);
        card.TurnTo(Maths.Euler(0, 0, Tilt), ShrinkSeconds).Ease(Ease.OutCubic).Real().With(card);
        var gone = false;
        card.Add(new Button { Target = paper, Tinted = false, Clicked = Leave });
        Tween.After(StampAfter, () =>
        {
            Stamp(face, icon == "heart" ? Catalog.Heart : Catalog.Icon(icon), Palette.Coral, new(-22, -470), -7);
            StampDown((RectNode)face.Child("Stamp")!, () => Voice?.Work.Stamp());
        }, card).Real();
        Tween.After(ShownSeconds, Leave, card).Real();

        void Leave()
        {
            if (gone) return;
            gone = true;
            if (Hud.ScreenOf("Notebook") is { } book && Hud.Board.FromScreen(book, out var there))
                card.SlideTo(there - Hud.Board.Area.Center, LeaveSeconds).Ease(Ease.InCubic).Real().With(card);
            card.ScaleTo(0, LeaveSeconds).Ease(Ease.InCubic).Real().With(card).OnDone(card.Destroy);
        }
    }
}
