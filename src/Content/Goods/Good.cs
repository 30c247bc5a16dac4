namespace Pennyway.Content;

/// <summary>A product on the workbench: its measures in metres, its two colours,
/// the printed picture or variant, and its labels if it has any.</summary>
sealed record Good(string Id, float W, float H, float D, string Main, string Second, string Motif)
{
    /// <summary>The picture on its front, and on the top of what lies in a freezer.</summary>
    public Print Label, Lid;

    /// <summary>How much larger than life it is made.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Whether it is kept in a freezer.</summary>
    public bool Frozen { get; init; }

    /// <summary>Degrees that it leans back.</summary>
    public int Leans { get; init; }

    /// <summary>How many bites or sips of it are gone.</summary>
    public int Taken { get; init; }
    /// <summary>Whether it is only what the last bite or sip took, not the rest of the good.</summary>
    public bool Morsel { get; init; }

    /// <summary>How much of what is in it is left, from 0 to 1.</summary>
    public float ShareLeft => 1 - (float)Taken / ProductDefinition.Bites;

    /// <summary>Whether one of several pieces is still there: the last is eaten first.</summary>
    public bool Has(int piece, int of)
    {
        int goesWith = ProductDefinition.Bites - piece * ProductDefinition.Bites / of;
        return Morsel ? goesWith == Taken : goesWith > Taken;
    }

    /// <summary>Whether it is low and deep, so that people look down on it.</summary>
    public bool Lies => D > H * 1.25f;

    public static Good Of(ProductDefinition product)
    {
        var (size, look) = (product.Size / product.Scale, product.Look);
        return new(product.Id, size.X, size.Y, size.Z, look.Main, look.Second, look.Motif)
        {
            Scale = product.Scale, Leans = product.Leans, Frozen = product.Storage == StorageKind.Frozen,
        };
    }
}
