namespace Pennyway;

/// <summary>An item that lies among others in a basket or a trolley of that size. What is larger than the room for one shrinks.</summary>
readonly record struct Stowed(ProductDefinition Product, Quaternion Turn, float Size, float Shrink, float High)
{
    public static Stowed In(Vector3 room, ProductDefinition product, Quaternion turn, float size)
    {
        var extent = Maths.Reach(product.Size / size, Matrix4x4.CreateFromQuaternion(turn));
        var fits = room / extent;
        var shrink = MathF.Min(MathF.Min(1, fits.Y), MathF.Min(fits.X, fits.Z));
        return new(product, turn, size, shrink, extent.Y * shrink);
    }

    /// <summary>Where to put the item, so that its own middle comes to the point `middle`.</summary>
    public (Vector3 At, Quaternion Turn, Vector3? Scale) At(Vector3 middle, Node item) =>
        (middle - Vector3.Transform(Product.Center * (Shrink / Size), Turn), Turn, Shrink < 1 ? item.WorldScale * Shrink / Size : null);

    static readonly Quaternion topAhead = Maths.Euler(0, 180, 0) * Maths.Euler(90, 0, 0);

    /// <summary>How an item lies that has fallen to the floor: what is taller than deep lies on its back,
    /// its top to the player, as few have a bottom. What is flat lies a little higher, out of the shadows.</summary>
    public static (Vector3 At, Quaternion Turn) OnFloor(ProductDefinition product, Vector3 spot)
    {
        const float shadowHeight = BodyPool.ShadowHeight * Grown.Scale + 0.001f;   // metres over the floor
        var turn = Maths.Euler(0, Dice.Free.Range(-50f, 50f), 0);
        if (product.Size.Y > product.Size.Z) turn *= topAhead;
        var height = Maths.Reach(product.Size, Matrix4x4.CreateFromQuaternion(turn)).Y;
        return (spot + new Vector3(0, MathF.Max(height / 2, shadowHeight - height / 2), 0) - Vector3.Transform(product.Center, turn), turn);
    }
}
