/*
 * Turns the pieces of sheets into one vertex list, one index list and a row of batches. Add copies
 * a sheet's points, then takes its pieces in draw order, going into inner canvases where they
 * stand. PutInPile gives each piece to a pile of one picture, and Write lays down the indices pile
 * by pile, one batch for each. The static piles and placed pieces are shared working space that
 * Clear rewinds, so one gather must end before the next begins.
 */
namespace Engine;

/// <summary>Puts pieces with the same picture into one draw, as long as nothing between them is covered wrongly.</summary>
static class Batcher
{
    // A grid over the screen says what may touch; a row's columns are the bits of a few words.
    const int Columns = 256;
    const int Rows = 144;
    /// <summary>
    /// Columns has to stay a multiple of 64, or the last columns would have no word.
    /// </summary>
    const int Words = Columns / 64;

    const int LookBack = 48;                                     // piles

    struct Placed
    {
        internal Sheet.Piece Piece;
        internal Sheet Sheet;
        /// <summary>
        /// Next is the index in placed of the following piece of the same pile; -1 ends the chain.
        /// </summary>
        internal int FirstPoint, Next;
    }

    sealed class Pile
    {
        internal Texture? Picture;
        internal int First, Last;
        internal readonly ulong[] Cells = new ulong[Rows * Words];
    }

    static Placed[] placed = new Placed[512];
    static int count, used;
    static readonly List<Pile> piles = [];

    internal static void Gather(List<Canvas> roots)
    {
        var list = UiDrawList.Now;
        Clear(list);
        foreach (var canvas in roots) Add(canvas.Sheet, list);
        Write(list);
    }

    internal static void Gather(Sheet sheet, UiDrawList list)
    {
        Clear(list);
        Add(sheet, list);
        Write(list);
    }

    static void Clear(UiDrawList list)
    {
        list.VertexCount = list.IndexCount = count = used = 0;
        list.Batches.Clear();
    }

    static void Write(UiDrawList list)
    {
        for (var i = 0; i < used; i++) Write(piles[i], list);
        list.Version++;
    }

    static void Add(Sheet sheet, UiDrawList list)
    {
        var first = list.VertexCount;
        Grow.To(ref list.Vertices, first + sheet.PointCount);
        Array.Copy(sheet.Points, 0, list.Vertices, first, sheet.PointCount);
        list.VertexCount += sheet.PointCount;

        foreach (var piece in sheet.Pieces)
        {
            if (piece.Inner is { } inner) Add(inner.Film?.Sheet ?? inner.Sheet, list);
            else PutInPile(piece, sheet, first);
        }
    }

    /// <summary>
    /// Searches from the newest pile down and keeps the lowest one whose picture fits. A pile that
    /// the piece touches ends the search, yet may itself take the piece, which goes last in it and
    /// so is drawn over the rest. With piles A and B and a piece of picture A: clear of B it joins
    /// A, touching B it gets a new pile on top.
    /// </summary>
    static void PutInPile(Sheet.Piece piece, Sheet sheet, int firstPoint)
    {
        Span<ulong> bits = stackalloc ulong[Words];
        var (low, high) = Cells(piece.Bounds, bits);
        Pile? found = null;
        for (var i = used - 1; i >= Math.Max(0, used - LookBack); i--)
        {
            var pile = piles[i];
            if (piece.Picture is null || pile.Picture is null || pile.Picture == piece.Picture) found = pile;
            if (Touches(pile.Cells, low, high, bits)) break;
        }

        if (count == placed.Length) Array.Resize(ref placed, count * 2);
        placed[count] = new() { Piece = piece, Sheet = sheet, FirstPoint = firstPoint, Next = -1 };
        if (found is null)
        {
            found = Fresh();
            found.First = count;
        }
        else placed[found.Last].Next = count;
        found.Last = count++;
        // A pile begun without a picture takes the first one that joins it.
        found.Picture ??= piece.Picture;
        for (var row = low; row <= high; row++)
            for (var word = 0; word < Words; word++) found.Cells[row * Words + word] |= bits[word];
    }

    static Pile Fresh()
    {
        if (used == piles.Count) piles.Add(new());
        var pile = piles[used++];
        pile.Picture = null;
        Array.Clear(pile.Cells);
        return pile;
    }

    static bool Touches(ulong[] cells, int low, int high, ReadOnlySpan<ulong> bits)
    {
        for (var row = low; row <= high; row++)
            for (var word = 0; word < Words; word++)
                if ((cells[row * Words + word] & bits[word]) != 0) return true;
        return false;
    }

    /// <summary>
    /// Bounds off the screen are clamped to the outermost cells, so a piece claims at least one.
    /// </summary>
    static (int Low, int High) Cells(Area bounds, Span<ulong> bits)
    {
        var (wide, high) = (Columns / (float)Screen.Width, Rows / (float)Screen.Height);
        var left = Math.Clamp((int)(bounds.X * wide), 0, Columns - 1);
        var right = Math.Clamp((int)((bounds.X + bounds.Width) * wide), left, Columns - 1);
        var bottom = Math.Clamp((int)(bounds.Y * high), 0, Rows - 1);
        var top = Math.Clamp((int)((bounds.Y + bounds.Height) * high), bottom, Rows - 1);
        for (var word = 0; word < Words; word++)
        {
            var (from, to) = (Math.Max(left - word * 64, 0), Math.Min(right - word * 64, 63));
            // For columns 60 to 70, word 0 gets bits 60 to 63 and word 1 bits 0 to 6; in the
            // others from exceeds to, which gives none.
            bits[word] = from > to ? 0 : ulong.MaxValue >> (63 - (to - from)) << from;
        }
        return (bottom, top);
    }

    static void Write(Pile pile, UiDrawList list)
    {
        var start = list.IndexCount;
        for (var i = pile.First; i >= 0; i = placed[i].Next)
        {
            ref var part = ref placed[i];
            var corners = part.Piece.Corners;
            Grow.To(ref list.Indices, list.IndexCount + corners);
            var from = part.Sheet.Corners.AsSpan(part.Piece.FirstCorner, corners);
            var to = list.Indices.AsSpan(list.IndexCount, corners);
            // Corners count from the sheet's own first point: corner 3 of a sheet copied to 100
            // becomes 103.
            for (var corner = 0; corner < corners; corner++) to[corner] = from[corner] + part.FirstPoint;
            list.IndexCount += corners;
        }
        list.Batches.Add(new(pile.Picture, start, list.IndexCount - start));
    }
}
