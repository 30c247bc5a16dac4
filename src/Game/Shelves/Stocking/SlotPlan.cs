namespace Pennyway;

/// <summary>How goods of a product stand in a compartment: columns side by side, rows from front to back, levels up,
/// and the slots left out of the rear row.</summary>
public readonly record struct SlotPlan(int Columns, int Rows, int Stack, int Excess)
{
    const float GoodsGap = 0.008f;                                        // metres between neighbours
    const int MaxCapacity = 30;
    /// <summary>The smallest scale at which a product is still drawn.</summary>
    public const float MinFit = 0.7f;

    const float LowGoodsHeight = 0.09f;                                   // metres; lower ones stack three high
    const float LeastAir = 0.012f;                                        // around an item before the spare room is shared out
    const float SpreadShare = 0.5f;                                       // share of the spare room that goes between goods
    const float SideJitter = 0.009f;                                      // metres
    const float FrontJitter = 0.014f;                                     // metres, of the first row
    const float RearJitter = 0.018f;                                      // metres, of the others
    /// <summary>How many metres wide an item counts at least.</summary>
    public const float Thinnest = 0.005f;
    const float Lowest = 0.01f;

    public int Slots => Columns * Rows * Stack - Excess;

    /// <summary>How many slots the rear row has.</summary>
    public int RearRowSlots => Columns * Stack > Excess ? Columns * Stack - Excess : Columns * Stack;

    /// <summary>The plan for a compartment's free width, height and depth:
    /// a whole box, or half of it, or all there is room for.</summary>
    public static SlotPlan For(ProductDefinition? product, Vector3 inner)
    {
        if (product == null) return default;

        var size = product.Size;
        var columns = Side(inner.X, size.X);
        var rows = Side(inner.Z, size.Z);
        var stack = product.Stacks ? Levels(inner.Y, size.Y) : 1;
        while (stack >= 2 && columns * rows * stack > MaxCapacity) stack--;
        while (rows >= 2 && columns * rows * stack > MaxCapacity) rows--;

        var total = columns * rows * stack;
        var target = Math.Max(1, product.BoxSize);
        if (total < target)
        {
            if (target % 2 != 0) return new(columns, rows, stack, 0);
            target = Math.Min(total, target / 2);
        }
        if (target >= total) return new(columns, rows, stack, 0);

        (columns, rows, stack) = Block(target, columns, rows, stack);
        return new(columns, rows, stack, columns * rows * stack - target);
    }

    static int Side(float room, float item) => Math.Max(1, (int)MathF.Floor((room + GoodsGap) / (Math.Max(item, Thinnest) + GoodsGap)));

    static int Levels(float room, float item)
    {
        var levels = MathF.Floor(room / Math.Max(item, Lowest));
        return float.IsFinite(levels) ? (int)Math.Clamp(levels, 1, item < LowGoodsHeight ? 3 : 2) : 1;
    }

    // The block for a number of goods: an exact one, low and wide first, else the one with the fewest slots too many.
    static (int Columns, int Deep, int Stack) Block(int target, int columns, int deep, int stack)
    {
        if (stack < 1) return (columns, deep, stack);

        var widest = Math.Min(columns, target);
        for (var level = 1; level <= stack; level++)
            for (var column = widest; column >= Math.Max(1, widest / 2); column--)
                if (target % (column * level) == 0 && target / (column * level) <= deep) return (column, target / (column * level), level);

        var best = (Columns: columns, Deep: deep, Stack: stack);
        for (var level = 1; level <= stack; level++)
            for (var column = columns; column >= 1; column--)
            {
                var rows = (target + column * level - 1) / (column * level);
                if (rows > deep) continue;
                var (slots, least) = (column * rows * level, best.Columns * best.Deep * best.Stack);
                if (slots < least || slots == least && column > best.Columns) best = (column, rows, level);
            }
        return best;
    }

    static float FitScale(ProductDefinition? product, Vector3 room) => product == null ? 1 : For(product, room).FitTo(product, room);

    /// <summary>The scale at which the block fits, at most 1.</summary>
    public float FitTo(ProductDefinition product, Vector3 room)
    {
        var size = Vector3.Max(product.Size, new(Thinnest));
        int columns = Math.Max(Columns, 1), rows = Math.Max(Rows, 1);
        var scale = 1f;
        Limit(room.X, size.X * columns + (columns - 1) * GoodsGap);
        Limit(room.Y, size.Y * Math.Max(Stack, 1));
        Limit(room.Z, size.Z * rows + (rows - 1) * GoodsGap);
        return Math.Clamp(scale, 0.05f, 1);

        void Limit(float space, float need)
        {
            if (space > 0 && space < need) scale = Math.Min(scale, space / need);
        }
    }

    public static bool Fits(ProductDefinition? product, Vector3 room) => product != null && FitScale(product, room) >= MinFit;
    public static int SlotsFor(ProductDefinition? product, Vector3 inner) => For(product, inner).Slots;

    /// <summary>Lists the places and turns of all slots in the order they fill: from the rear row forward,
    /// and in a row from the middle, where the last ones left look best. The seed keeps a shelf as it was.</summary>
    public void Lay(ProductDefinition product, Vector3 inner, int seed, List<Vector3> slots, List<Quaternion> turns)
    {
        slots.Clear();
        turns.Clear();
        if (Columns < 1) return;

        var fit = FitTo(product, inner);
        var item = product.Size * fit;
        var center = product.Center * fit;
        float across = Pitch(inner.X, item.X, Columns), back = Pitch(inner.Z, item.Z, Rows);
        var staggered = Rows > 1 && !product.Stacks && LooksOut(product);
        if (staggered)                                                    // room for half a step aside
            across = Math.Clamp((inner.X - item.X) / (Columns - 0.5f), Math.Min(item.X, across), across);
        var slack = Math.Max(0, across - item.X) / 2;
        var sway = Math.Min(slack, SideJitter);
        var twist = Math.Clamp(slack * 57.29578f / Math.Max(item.X, 0.02f), 2.5f, 8);
        var between = !staggered ? 0 : Math.Clamp((inner.X - across * (Columns - 1) - item.X - sway) / 2, 0, across / 4);

        var dice = new Dice(seed);
        for (var row = Rows - 1; row >= 0; row--)
            for (var place = 0; place < Columns; place++)
                for (var level = 0; level < Stack; level++)
                {
                    var column = (Columns - 1) / 2 + (place % 2 == 0 ? -place / 2 : place / 2 + 1);
                    float side = dice.Value() - 0.5f, depth = dice.Value() - 0.5f, turn = dice.Value() - 0.5f;
                    slots.Add(new Vector3(
                        across * (column + 0.5f - Columns / 2f) + (row % 2 == 0 ? between : -between) + sway * side,
                        item.Y * (level + 0.5f),
                        back * (row + 0.5f) - inner.Z / 2 + (row == 0 ? FrontJitter : RearJitter) * depth) - center);
                    turns.Add(Quaternion.CreateFromAxisAngle(Vector3.UnitY, (product.Yaw + twist * turn * 2) * MathF.PI / 180));
                }
        var rear = Math.Max(0, Columns * Stack - Excess);                 // what is left out would stand last in the rear row
        slots.RemoveRange(rear, Excess);
        turns.RemoveRange(rear, Excess);
    }

    // Whether goods look out between those before them: of pastries or toys in line each would seem to have two heads.
    static bool LooksOut(ProductDefinition product) =>
        product.Storage == StorageKind.Cafe || product is { Storage: StorageKind.Toys, Aisle: not Aisles.Stationery };

    static float Pitch(float room, float item, int count)
    {
        var tight = item + LeastAir;
        return Math.Min(room / count, tight + Math.Max(0, room - tight * count) / count * SpreadShare);
    }
}
