namespace Pennyway.Content;

/// A few of the shop's own goods that are not for sale: in the window, with their labels to the street, and on the tea shelf.
partial class ShopScene
{
    const float Sill = 0.54f, ToStreet = 180;                             // metres, degrees

    static readonly (string Id, float X, float Y, float Z, float Yaw)[] window =
    [
        ("beans", -3.38f, Sill, -0.07f, ToStreet), ("corn", -3.265f, Sill, -0.07f, ToStreet), ("beans", -3.15f, Sill, -0.07f, ToStreet), ("corn", -3.323f, Sill + 0.12f, -0.07f, ToStreet),
        ("beans", -3.208f, Sill + 0.12f, -0.07f, ToStreet), ("corn", -3.266f, Sill + 0.24f, -0.07f, ToStreet), ("lokum", -2.93f, Sill, -0.08f, ToStreet + 12),
        ("honey", -1.08f, Sill, -0.08f, ToStreet), ("jam", -0.965f, Sill, -0.08f, ToStreet), ("coffee", -0.85f, Sill, -0.08f, ToStreet),
    ];

    void ShowGoods(Node holder, params ReadOnlySpan<(string Id, float X, float Y, float Z, float Yaw)> goods)
    {
        foreach (var (id, x, y, z, yaw) in goods)
            if (catalog.Product(id)?.Spawn(holder) is { } unit) (unit.Position, unit.Rotation) = (new(x, y, z), Maths.Euler(0, yaw, 0));
    }
}
