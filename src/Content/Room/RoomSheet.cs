/*
 * Packs the printed pictures of the room into one 1024 by 1024 texture and hands out a Print for
 * each, with all of them sharing a single surface. The constructor makes the surface first,
 * because Place reads its map, and then calls Place once per picture. Place fills rows from left
 * to right, gives the drawing a brush for the cell and moves the cursor on, so the order of the
 * calls decides where a picture lands. Painting ahead comes after the last placement.
 */
using SkiaSharp;

namespace Pennyway.Content;

/// <summary>The printed things of the shop, posters, tiles, pictures on the wall, side by side on one texture.</summary>
sealed class RoomSheet
{
    const int Width = 1024;                                               // pixels
    const int Height = 1024;
    /// <summary>
    /// Place leaves this rim out of the Print on all four sides though the picture is painted there
    /// too, so sampling just past a Print's edge still meets its own picture, not the neighbour's.
    /// </summary>
    const int Border = 2;

    readonly Drawing drawing = new(Width, Height);
    readonly Surface surface;
    /// <summary>
    /// The next free corner, counted from the top left, and the height of the tallest cell in the
    /// current row.
    /// </summary>
    int x, y, rowHeight;

    /// <summary>What hangs along the street, one after the other.</summary>
    public readonly Print[] Posters;
    public readonly Print Tile, Panel, Calendar, Coin, Sea, Milk, Tea, Tomato, Cookie, Simit, Coffee, Cake, Slate, Ribbon, Wares;

    public RoomSheet()
    {
        surface = new(new Material("RoomSheet", Look.Toon) { Map = Texture.Fitted(Width, Height, drawing) }) { Sheet = true };
        Tile = Place(128, 128, RoomPictures.Tile);
        Panel = Place(160, 185, RoomPictures.Panel);
        Calendar = Place(96, 128, RoomPictures.Calendar);
        Coin = Place(110, 110, RoomPictures.Coin);
        Sea = Place(200, 150, RoomPictures.Sea);
        Milk = Place(200, 178, pen => RoomPictures.Poster(pen, "TAZE SÜT", "FFF7EC", "3F9C9A", "CFE9F2", RoomPictures.Cow));
        Tea = Place(200, 178, pen => RoomPictures.Poster(pen, "SICAK ÇAY", "E4574A", "FFE7A8", "FFFDF7", RoomPictures.TeaGlass));
        Tomato = Place(200, 178, pen => RoomPictures.Poster(pen, "DOMATES", "FFF7EC", "5FA070", "FFE7A8", RoomPictures.Tomato));
        Cookie = Place(200, 178, pen => RoomPictures.Poster(pen, "KURABİYE", "5A4650", "F9C6D2", "FFFDF7", RoomPictures.Cookie));
        Slate = Place(300, 178, RoomPictures.Slate);
        Wares = Place(600, 400, RoomPictures.Wares);
        Coffee = Place(200, 178, pen => RoomPictures.Poster(pen, "KAHVE", "FFF7EC", "8C5A3C", "FFE7A8", RoomPictures.Coffee));
        Cake = Place(200, 178, pen => RoomPictures.Poster(pen, "YAŞ PASTA", "C8506E", "CFE9F2", "FFFDF7", RoomPictures.Cake));
        Simit = Place(200, 178, pen => RoomPictures.Poster(pen, "TAZE SİMİT", "FFF7EC", "C8553D", "FFE7A8", RoomPictures.Simit));
        // Elements run in order, so the four posters placed here follow Simit in its row, at x
        // 200, 400, 600 and 800. Coffee and Cake are on the sheet but don't hang in this list.
        Posters =
        [
            Milk, Simit,
            Tea, Place(200, 178, pen => RoomPictures.Poster(pen, "ZEYTİN", "FFF7EC", "5FA070", "F6F0D2", RoomPictures.Olives)),
            Cookie, Place(200, 178, pen => RoomPictures.Poster(pen, "SICAK EKMEK", "5A4650", "FBE3B8", "FFFDF7", RoomPictures.Bread)),
            Tomato, Place(200, 178, pen => RoomPictures.Poster(pen, "LALE", "E4574A", "CFE9F2", "FFFDF7", RoomPictures.Tulips)),
            Place(200, 178, pen => RoomPictures.Poster(pen, "ÇAM BALI", "FFF7EC", "3F9C9A", "FFF3DC", RoomPictures.Honey)),
        ];
        Ribbon = Place(300, 70, RoomPictures.Ribbon);
        surface.Material!.Map!.PaintAhead();
    }

    Print Place(int width, int height, Action<Pen> draw)
    {
        // A cell that would cross the right edge opens a new row under the tallest cell so far:
        // Tea would end at 894 + 200 = 1094, so it goes to x 0, y 185, below Panel. Only the width
        // is tested, so the heights must add up by themselves; the last row, Ribbon's, ends at 941
        // + 70 = 1011 of 1024.
        if (x + width > Width) (x, y, rowHeight) = (0, y + rowHeight, 0);
        SKRect cell = SKRect.Create(x, y, width, height);
        // The callback holds the local cell and not the moving x and y, so it paints in the right
        // place whenever it runs. The clip goes before the shift because cell is in sheet
        // coordinates.
        drawing.Brush(canvas =>
        {
            canvas.ClipRect(cell);
            canvas.Translate(cell.Left, cell.Top);
            draw(new(canvas, width, height));
        });
        // The canvas counts y from the top but the map's parts count from the bottom, hence the
        // flip: Tile at y 0 with height 128 gets 1024 - 0 - 128 + 2 = 898, and 124 by 124 pixels.
        Area inner = new(x + Border, Height - y - height + Border, width - 2 * Border, height - 2 * Border);
        var print = new Print(surface, surface.Material!.Map!.Part(inner));
        x += width;
        rowHeight = Math.Max(rowHeight, height);
        return print;
    }
}
