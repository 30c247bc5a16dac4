namespace Pennyway;

/// <summary>A thing to pack: how many of it go in together, and how many cells it takes.</summary>
public sealed class PackItem(ProductDefinition product, int count)
{
    public ProductDefinition Product => product;
    public int Count { get; set; } = count;
    public int Columns { get; } = IsWide(product.Size) ? 2 : 1;
    public int Rows { get; } = IsTall(product.Size) ? 2 : 1;
    public int Area => Columns * Rows;

    static bool IsTall(Vector3 size) => size.Y > 1.5f * MathF.Max(size.X, size.Z);
    static bool IsWide(Vector3 size) => !IsTall(size) && size.X > 1.2f * size.Z && size.X > 1.5f * size.Y;
}

/// <summary>The cells of a box, and which thing lies in each. Column 0 is at the left, row 0 on top.</summary>
public sealed class PackBox
{
    public const int Columns = 4;
    public const int MostRows = 4;
    const int LeastRows = 2;
    const int MostArea = 12;
    const int MostItems = 8;
    const float AirShare = 0.3f;                                          // of the goods' area
    const float LeastAir = 2;                                             // cells

    readonly PackItem?[,] cells;

    public int Rows { get; }
    public List<PackItem> Items { get; }

    /// <summary>A box for these things; many are put in by kind.</summary>
    public PackBox(IEnumerable<PackItem> items)
    {
        Items = [.. items];
        if (Items.Count > MostItems || Items.Sum(item => item.Area) > MostArea)
            Items = [.. Items.GroupBy(item => item.Product).Select(kind => new PackItem(kind.Key, kind.Sum(item => item.Count)))];
        int area = Items.Sum(item => item.Area);
        float needed = area + MathF.Max(AirShare * area, LeastAir);
        Rows = Math.Clamp((int)MathF.Ceiling(needed / Columns), LeastRows, MostRows);
        cells = new PackItem?[Columns, Rows];
    }

    public bool AllPacked => Items.TrueForAll(Holds);

    public bool Holds(PackItem item) => CornerOf(item) != null;

    // Whether a thing fits there; its own cells don't stand in its way.
    bool Fits(PackItem item, int column, int row)
    {
        if (column < 0 || row < 0 || column + item.Columns > Columns || row + item.Rows > Rows) return false;
        for (int x = column; x < column + item.Columns; x++)
            for (int y = row; y < row + item.Rows; y++) if (cells[x, y] is { } held && held != item) return false;
        return true;
    }

    public void Lift(PackItem item)
    {
        for (int x = 0; x < Columns; x++)
            for (int y = 0; y < Rows; y++) if (cells[x, y] == item) cells[x, y] = null;
    }

    public void Put(PackItem item, int column, int row)
    {
        Lift(item);
        for (int x = column; x < column + item.Columns; x++)
            for (int y = row; y < row + item.Rows; y++) cells[x, y] = item;
    }

    /// <summary>Where a thing fits nearest to a point, which counts in cells from the upper left corner to the thing's middle.</summary>
    public (int Column, int Row)? Nearest(PackItem item, Vector2 middle, float within)
    {
        (int, int)? best = null;
        for (int x = 0; x < Columns; x++)
            for (int y = 0; y < Rows; y++)
            {
                float far = Vector2.Distance(new(x + item.Columns / 2f, y + item.Rows / 2f), middle);
                if (far >= within || !Fits(item, x, y)) continue;
                (best, within) = ((x, y), far);
            }
        return best;
    }

    /// <summary>Where a thing's upper left corner lies; null: it isn't in the box.</summary>
    public (int Column, int Row)? CornerOf(PackItem item)
    {
        for (int y = 0; y < Rows; y++)
            for (int x = 0; x < Columns; x++) if (cells[x, y] == item) return (x, y);
        return null;
    }

    /// <summary>Puts a thing into the first free place, from the bottom left; false: there is none.</summary>
    public bool Add(PackItem item)
    {
        for (int y = Rows - item.Rows; y >= 0; y--)
            for (int x = 0; x <= Columns - item.Columns; x++)
            {
                if (!Fits(item, x, y)) continue;
                Put(item, x, y);
                return true;
            }
        return false;
    }
}
