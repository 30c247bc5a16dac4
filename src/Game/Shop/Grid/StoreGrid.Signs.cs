namespace Pennyway;

/// An upper storey keeps a single trade, so its signs would say the same few words along the whole wall. Where a word was read just before, the sign names something that stands there.
partial class StoreGrid
{
    const float Apart = 6.5f;                                              // metres between two signs that say the same
    const int Short = 14;                                                 // letters

    readonly List<(string Word, float X)> read = [];

    void SpreadWords(int floor)
    {
        if (floor == 0) return;
        read.Clear();
        foreach (var row in (ReadOnlySpan<Row>)[walls[floor], mids[floor]])
            for (var cell = 0; cell < row.Cells; cell++)
                if (row[cell] is { Alive: true, IsTill: false } unit && unit.Cell == cell) Word(unit);
    }

    void Word(Fixture unit)
    {
        unit.Sign.Announce(unit.Sign.Chosen || unit.Sign.Category is not { } category || !Read(category.Name, unit.CenterX) ? null : Speciality(unit));
        read.Add((unit.Sign.Word, unit.CenterX));
    }

    bool Read(string word, float x) => read.Exists(sign => sign.Word == word && MathF.Abs(sign.X - x) < Apart);

    /// From the top down, where nobody stands before it, the first whose name fits; else the one with the shortest.
    ProductDefinition? Speciality(Fixture unit)
    {
        ProductDefinition? best = null;
        for (var i = unit.Sections.Count - 1; i >= 0; i--)
        {
            if (unit.Sections[i].Product is not { } product || Read(product.DisplayName, unit.CenterX)) continue;
            if (product.DisplayName.Length <= Short) return product;
            if (best == null || product.DisplayName.Length < best.DisplayName.Length) best = product;
        }
        return best;
    }
}
