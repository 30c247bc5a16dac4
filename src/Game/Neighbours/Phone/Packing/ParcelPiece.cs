/*
 * Turns touches on one thing into calls to the board, and carries out what the board decides.
 * Begin and Drag pass the finger on to Follow, End leads to Drop and a click to Tap; the board
 * answers with Place, Settle or GoHome. The piece keeps its home and its size in the tray, while
 * the box knows whether it is packed.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>One thing of a parcel under the player's finger.</summary>
sealed class ParcelPiece : Component, IDrag, IClick
{
    const float HeldScale = 1.08f;                                        // of its size in the box

    PackBoard board = null!;
    Vector2 home;
    float inTray;

    public PackItem Item { get; private set; } = null!;

    /// <summary>Its middle in card pixels, from the card's upper left corner.</summary>
    public Vector2 Middle => new(Rect.Anchored.X, -Rect.Anchored.Y);

    public static ParcelPiece Create(PackBoard board, RectNode field, PackItem item, Vector2 home, float cell, float inTray, int number)
    {
        float width = item.Columns * cell - 18, height = item.Rows * cell - 18;
        var tile = Tile(field, "Piece", 0, 0, width, height, touch: true);
        // Icons are square: that of a long thing reaches over its tile's narrow side, where it is empty.
        float aside = item.Rows > 1 ? -0.22f * cell : 8, above = item.Columns > 1 ? -0.22f * cell : 8;
        // A tall thing's tile is 130 by 278; reaching 0.22 of a cell (33 units) over each long
        // edge gives the square picture 195 units instead of 114.
        var picture = UIBuild.Stretch(UIBuild.Rect("Picture", tile), aside, aside, above + 4, above);
        picture.Add(new Image { Sprite = item.Product.Icon, KeepAspect = true, TakesTouches = false, Color = Color.White });
        if (item.Count > 1)
        {
            var badge = PatchAt(tile, "Units", Palette.Coral, width - 82, height - 66, 90, 66, 26);
            var label = Say(badge, "×" + Number(item.Count), 42, 0, 0, 90, 66, Palette.Cream, Align.Center);
            label.Bold = true;
        }
        var piece = tile.Add(new ParcelPiece { board = board, home = home, inTray = inTray, Item = item });
        // Needed before Place: Middle, and the board's sums with it, take the anchored point as
        // the piece's centre.
        tile.Pivot = CardKit.Middle;
        piece.Place(home);
        tile.Scale = new(0.5f * inTray);
        tile.ScaleTo(inTray, 0.22f).Ease(Ease.OutBack).Delay(0.04f * number).Real().With(tile);
        return piece;
    }

    public void Place(Vector2 at) => Rect.Anchored = new(at.X, -at.Y);

    public void Begin(Touch touch)
    {
        // Stops a slide that may still run, which would pull against the finger.
        Node.StopTweens();
        UIBuild.ToFront(Node);
        Node.Scale = new(HeldScale);
        board.OnLifted();
        board.Follow(this, touch.At);
    }

    public void Drag(Touch touch) => board.Follow(this, touch.At);

    public void End(Touch touch) => board.Drop(this);

    public void Click(Touch? touch = null) => board.Tap(this);

    public void Settle(Vector2 at)
    {
        Node.StopTweens();
        UIBuild.ToFront(Node);
        Node.Scale = new(1.16f);
        Node.ScaleTo(1, 0.3f).Ease(Ease.OutBounce).Real().With(Node);
        Rect.SlideTo(new(at.X, -at.Y), 0.13f).Ease(Ease.OutQuad).Real().With(Node);
    }

    /// <summary>
    /// Moves only the picture; Follow has already freed the cells.
    /// </summary>
    public void GoHome()
    {
        Node.StopTweens();
        Node.ScaleTo(inTray, 0.15f).Real().With(Node);
        Rect.SlideTo(new(home.X, -home.Y), 0.22f).Ease(Ease.OutBack).Real().With(Node);
    }
}
