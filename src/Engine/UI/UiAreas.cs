/*
 * Compares the frame's draw list with a copy of the last one, to find which rectangles need
 * drawing again. Look is the way in: it leaves early if nothing changed, else Compare gathers the
 * changed triangles in at most three boxes, Keep copies the list, and MarkCoveredTiles finds where
 * anything stands. The order matters: Compare needs the old copy that Keep overwrites, and the
 * tiles are marked with the new one. When Look returns false, Changed is empty and the whole
 * screen counts as changed. Both lists are reused by later calls.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where the interface changed since the last frame, and where there is any.
/// Most of it stands still while one button beckons.</summary>
sealed class UiAreas
{
    internal readonly record struct Area(int X, int Y, int Width, int Height);

    const int TileSize = 32;                            // pixels
    const int MostAreas = 3;
    const float MuchOfScreen = 0.5f;                    // of the screen: from here all of it is drawn anew

    readonly List<Area> changed = [], covered = [];
    readonly Bounds2[] boxes = new Bounds2[MostAreas];
    /// <summary>
    /// The last frame's corners and indices; the arrays may be longer than vertexCount and
    /// indexCount, which say how much of them counts.
    /// </summary>
    UiVertex[] vertices = [];
    int[] indices = [];
    bool[] moved = [], tiles = [];
    int vertexCount, indexCount, boxCount, version = -1, width, height;
    readonly List<long> pictureVersions = [];           // by batch

    struct Bounds2
    {
        internal Vector2 Low, High;

        internal readonly float Size => (High.X - Low.X) * (High.Y - Low.Y);
        internal readonly Bounds2 With(Vector2 low, Vector2 high) => new() { Low = Vector2.Min(Low, low), High = Vector2.Max(High, high) };
    }

    internal List<Area> Changed => changed;
    internal List<Area> Covered => covered;

    /// <summary>Finds the areas that changed since the last frame; false: too much of it changed for areas.</summary>
    internal bool Look(UiDrawList list)
    {
        changed.Clear();
        var size = (Screen.Width, Screen.Height);
        // Repainted pairs batches by their place in the list, so it is asked only when their
        // number is the same.
        bool same = size == (width, height) && list.Batches.Count == pictureVersions.Count, repainted = same && Repainted(list);
        // Covered keeps what it had, which still holds for an unchanged list.
        if (version == list.Version && same && !repainted) return true;

        // Areas need the same triangles in the same order: with equal indices, a corner's number
        // means the same in both frames. Otherwise the answer is false.
        bool alike = same && list.VertexCount == vertexCount && list.IndexCount == indexCount
            && list.Indices.AsSpan(0, indexCount).SequenceEqual(indices.AsSpan(0, indexCount)) && Compare(list, repainted);
        (width, height) = size;
        Keep(list);
        MarkCoveredTiles(list);
        return alike;
    }

    /// <summary>
    /// A picture can be painted anew while all corners stay where they are, which the list's
    /// Version alone would not show.
    /// </summary>
    bool Repainted(UiDrawList list)
    {
        for (int i = 0; i < pictureVersions.Count; i++) if (VersionOf(list.Batches[i]) != pictureVersions[i]) return true;
        return false;
    }

    static long VersionOf(in UiBatch batch) => batch.Texture?.PictureVersion ?? 0;

    bool Compare(UiDrawList list, bool repainted)
    {
        var now = MemoryMarshal.AsBytes(list.Vertices.AsSpan(0, vertexCount));
        var before = MemoryMarshal.AsBytes(vertices.AsSpan(0, vertexCount));
        if (!repainted && now.SequenceEqual(before)) return true;

        // Bytes in one corner. With 20, corner 3 is bytes 60 to 79, so a new colour or Uv counts
        // as moved just like a new place.
        int one = now.Length / vertexCount;
        for (int i = 0; i < vertexCount; i++) moved[i] = !now.Slice(i * one, one).SequenceEqual(before.Slice(i * one, one));
        boxCount = 0;
        for (int i = 0; i < indexCount; i += 3)
        {
            int a = indices[i], b = indices[i + 1], c = indices[i + 2];
            if (!moved[a] && !moved[b] && !moved[c]) continue;
            // The old place goes in as well as the new one, or what moved away would leave its
            // picture behind.
            Include(vertices[a].At, vertices[b].At, vertices[c].At);
            Include(list.Vertices[a].At, list.Vertices[b].At, list.Vertices[c].At);
        }
        // Include takes the old corners here, which is enough: triangles that moved went in above
        // with both places.
        for (int i = 0; repainted && i < pictureVersions.Count; i++)
            if (VersionOf(list.Batches[i]) != pictureVersions[i]) Include(list.Batches[i]);

        // Overlapping boxes count twice, which leans towards drawing all. At 1920 by 1080 the
        // limit is 1,036,800 pixels.
        var sum = 0f;
        for (int i = 0; i < boxCount; i++) sum += boxes[i].Size;
        if (sum > MuchOfScreen * width * height) return false;
        for (int i = 0; i < boxCount; i++) if (Clipped(boxes[i]) is { Width: > 0, Height: > 0 } area) changed.Add(area);
        return true;
    }

    void Include(in UiBatch batch)
    {
        for (int i = batch.Start; i < batch.Start + batch.Count; i += 3)
            Include(vertices[indices[i]].At, vertices[indices[i + 1]].At, vertices[indices[i + 2]].At);
    }

    // Into the box that grows least by it, or one of its own.
    void Include(Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        var (best, least) = (-1, float.MaxValue);
        for (int i = 0; i < boxCount; i++)
            if (boxes[i].With(low, high).Size - boxes[i].Size is var grows && grows < least) (best, least) = (i, grows);
        // A box takes the triangle if it grows by at most 4096 pixels. From 10 by 10 to 70 by 10
        // is 600 more and joins; one far across the screen gets its own box. Once there are three,
        // the one that grows least takes it at whatever cost.
        if (best >= 0 && (boxCount == MostAreas || least <= TileSize * TileSize * 4)) boxes[best] = boxes[best].With(low, high);
        else boxes[boxCount++] = new() { Low = low, High = high };
    }

    Area Clipped(in Bounds2 box)
    {
        // The cast cuts off fractions, so a margin is added: 10.4 to 20.6 becomes 9 up to 22, a
        // width of 13. A box wholly off the screen ends with no width or height, and Compare drops
        // it.
        int x = Math.Clamp((int)box.Low.X - 1, 0, width), y = Math.Clamp((int)box.Low.Y - 1, 0, height);
        return new(x, y, Math.Clamp((int)box.High.X + 2, 0, width) - x, Math.Clamp((int)box.High.Y + 2, 0, height) - y);
    }

    void Keep(UiDrawList list)
    {
        (version, vertexCount, indexCount) = (list.Version, list.VertexCount, list.IndexCount);
        pictureVersions.Clear();
        foreach (var batch in list.Batches) pictureVersions.Add(VersionOf(batch));
        // Both grow together because moved has one entry per corner. Neither needs its old
        // content: the corners are copied below, and Compare writes moved before reading it.
        if (vertices.Length < vertexCount) (vertices, moved) = (new UiVertex[list.Vertices.Length], new bool[list.Vertices.Length]);
        if (indices.Length < indexCount) indices = new int[list.Indices.Length];
        list.Vertices.AsSpan(0, vertexCount).CopyTo(vertices);
        list.Indices.AsSpan(0, indexCount).CopyTo(indices);
    }

    // Rows of tiles on which anything stands.
    void MarkCoveredTiles(UiDrawList list)
    {
        // Rounded up, so a height of 1080 has 34 rows and the last ends at 1088: covered areas,
        // unlike changed ones, may reach past the screen.
        int columns = (width + TileSize - 1) / TileSize, rows = (height + TileSize - 1) / TileSize;
        if (tiles.Length < columns * rows) tiles = new bool[columns * rows];
        tiles.AsSpan().Clear();
        for (int i = 0; i < indexCount; i += 3)
        {
            Vector2 a = list.Vertices[indices[i]].At, b = list.Vertices[indices[i + 1]].At, c = list.Vertices[indices[i + 2]].At;
            Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
            // Tiles are marked by the box around a triangle, so a slanted one may mark tiles that
            // it does not touch.
            int left = Math.Max((int)low.X / TileSize, 0), right = Math.Min((int)high.X / TileSize, columns - 1);
            int foot = Math.Max((int)low.Y / TileSize, 0), top = Math.Min((int)high.Y / TileSize, rows - 1);
            for (int row = foot; row <= top; row++)
                if (right >= left) tiles.AsSpan(row * columns + left, right - left + 1).Fill(true);
        }

        covered.Clear();
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                if (!tiles[row * columns + column]) continue;
                // Neighbours in a row become one area: tiles 2 to 4 give X 64 and Width 96. The
                // loop's own step then skips a tile already known to be empty.
                int from = column;
                while (column < columns && tiles[row * columns + column]) column++;
                covered.Add(new(from * TileSize, row * TileSize, (column - from) * TileSize, TileSize));
            }
    }
}
