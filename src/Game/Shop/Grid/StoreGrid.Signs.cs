namespace Pennyway;

/// An upper storey keeps a single trade, so its signs would say the same few words along the whole wall. Where a word was read just before, the sign names something that stands there.
partial class StoreGrid
{
    const float Apart = 4;                                                // metres between two signs that say the same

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
        unit.Announce(unit.SignChosen || unit.SignCategory is not { } category || !Read(category.Name, unit.CenterX) ? null : Speciality(unit));
        read.Add((unit.SignWord, unit.CenterX));
    }

    bool Read(string word, float x) => read.Exists(sign => sign.Word == word && MathF.Abs(sign.X - x) < Apart);

    /// The shortest name is read from farthest away.
    ProductDefinition? Speciality(Fixture unit)
    {
        ProductDefinition? best = null;
        foreach (var section in unit.Sections)
            if (section.Product is { } product && (best == null || product.DisplayName.Length < best.DisplayName.Length) && !Read(product.DisplayName, unit.CenterX)) best = product;
        return best;
    }
}
