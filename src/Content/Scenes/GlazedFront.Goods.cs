namespace Pennyway.Content;

// A few of the shop's own goods that are not for sale: in the window, with their labels to the street, and on the tea shelf.
partial class GlazedFront
{
    const float SillHeight = 0.54f;                                       // metres
    const float ToStreet = 180;                                           // degrees

    // Goods are made to be seen from the front, so each side of the glass has its own.
    void DressWindow()
    {
        foreach (bool indoors in (bool[])[false, true])
        {
            var holder = new Node("WindowGoods", room);
            float yaw = indoors ? 0 : ToStreet;
            Pyramid(indoors ? new(Names.WindowTins, holder) : holder, new(-3.22f, SillHeight, -0.08f), yaw, "beans", "corn");
            if (!indoors) Row(holder, new(-2.98f, SillHeight, -0.09f), -2.74f, yaw, "lokum");
            Row(indoors ? Seat(holder) : holder, new(-1.13f, SillHeight, -0.08f), -0.72f, yaw, "honey", "jam", "coffee");
            holder.Add(new StreetSide { Indoors = indoors });
        }
    }

    // Side by side as wide as they are, from `at` as far as there is room.
    void Row(Node holder, Vector3 at, float end, float yaw, params ReadOnlySpan<string> ids)
    {
        foreach (var id in ids)
        {
            if (catalog.Product(id) is not { } product || at.X + product.Size.X > end) continue;
            PutGood(holder, product, at + V(product.Size.X / 2, 0, 0), yaw);
            at.X += product.Size.X + 0.012f;
        }
    }

    // Three and two: another on top would stand before the face of whoever looks in.
    void Pyramid(Node holder, Vector3 middle, float yaw, string one, string two)
    {
        if (catalog.Product(one) is not { } first || catalog.Product(two) is not { } second) return;
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 3 - row; i++)
                PutGood(holder, (i + row) % 2 == 0 ? first : second,
                    middle + new Vector3((i - (2 - row) / 2f) * (first.Size.X + 0.004f), row * first.Size.Y, 0), yaw);
    }

    static void PutGood(Node holder, ProductDefinition product, Vector3 at, float yaw)
    {
        if (product.Spawn(holder) is { } item) (item.Position, item.Rotation) = (at, Maths.Euler(0, yaw, 0));
    }
}
