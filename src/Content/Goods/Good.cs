namespace Pennyway.Content;

/// A product on the workbench: its measures in metres, its two colours, the printed picture or variant, and its labels if it has any.
sealed record Good(string Id, float W, float H, float D, string Main, string Second, string Motif)
{
    /// The picture on its front, and on the top of what lies in a freezer.
    public Print Label, Lid;

    /// How much larger than life it is made.
    public float Scale { get; init; } = 1;

    /// So many of its bites or sips are gone.
    public int Taken { get; init; }
    /// This is only what the last bite or sip took.
    public bool Morsel { get; init; }

    /// Of what is in it.
    public float Left => 1 - (float)Taken / ProductDefinition.Bites;

    /// One of several pieces is there: the last is eaten first.
    public bool Has(int piece, int of)
    {
        int goesWith = ProductDefinition.Bites - piece * ProductDefinition.Bites / of;
        return Morsel ? goesWith == Taken : goesWith > Taken;
    }

    /// Low and deep: people look down on it.
    public bool Lies => D > H * 1.25f;

    public static Good Of(ProductDefinition product)
    {
        var (size, look) = (product.Size / product.Scale, product.Look);
        return new(product.Id, size.X, size.Y, size.Z, look.Main, look.Second, look.Motif) { Scale = product.Scale };
    }
}
