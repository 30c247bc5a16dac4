/*
 * Builds cakes, cheese, a waffle and a sandwich, mostly by stacking layers whose heights meet.
 * Enter registers one builder that picks a method by Motif, and with Id where one Motif covers
 * several goods; Cube and Whole ask Id again inside. Some models scale with the good's W, D and H,
 * while Cheesecake and Sandwich use fixed sizes. Flat shapes from Prism are built upright and
 * turned by -90 degrees about x to lie down.
 */
namespace Pennyway.Content;

/// <summary>Models of cakes, whole and cut, cheese in wedges, a waffle, a sandwich.</summary>
static class Slices
{
    public static void Enter() => Goods.Add("slice", (g, good) =>
    {
        switch (good.Motif)
        {
            case "cube": Cube(g, good); break;
            case "whole": Whole(g, good); break;
            case "grid": g.Put(default, V(-good.Leans, 0, 0), waffle => Waffle(waffle, good)); break;
            // The case with the condition has to come before the plain "wedge", which would take
            // the cheese as well.
            case "wedge" when good.Id == "cheese": Cheese(g, good); break;
            case "wedge": Cheesecake(g, good); break;
            default: Sandwich(g, good); break;
        }
    });

    static void Cheese(Geo g, Good good)
    {
        float wide = good.W / 2, deep = good.D / 2, high = good.H;
        g.Color(good.Main);
        // The top slopes from half the height at the left to the full height at the right, so the
        // front and back are uneven quads and the left side is only half as high. The faces are
        // given one by one with the way they look, and none is made for the bottom.
        g.Poly(V(0, 0, -1), [V(-wide, 0, -deep), V(wide, 0, -deep), V(wide, high, -deep), V(-wide, high * 0.5f, -deep)]);
        g.Poly(V(1, 0, 0), [V(wide, 0, -deep), V(wide, 0, deep), V(wide, high, deep), V(wide, high, -deep)]);
        g.Poly(V(-1, 0, 0), [V(-wide, 0, -deep), V(-wide, 0, deep), V(-wide, high * 0.5f, deep), V(-wide, high * 0.5f, -deep)]);
        g.Poly(V(0, 0, 1), [V(-wide, 0, deep), V(wide, 0, deep), V(wide, high, deep), V(-wide, high * 0.5f, deep)]);
        g.Color(good.Second).Poly(V(0, 1, 0),
            [V(-wide, high * 0.5f, -deep), V(wide, high, -deep), V(wide, high, deep), V(-wide, high * 0.5f, deep)]);
        g.Color("E8A93A");
        // The holes are in fractions of half the width and of the height. Keep them under the
        // slope: at x -0.62 the cheese is only about 0.6 of its height.
        foreach (var (x, y, size) in new[]
            { (-0.62f, 0.26f, 0.13f), (-0.1f, 0.38f, 0.17f), (0.42f, 0.3f, 0.12f), (0.62f, 0.66f, 0.18f), (0.14f, 0.14f, 0.08f) })
            g.Spot(x * wide, y * high, -deep - 0.0008f, size * wide, size * wide, 9);
    }

    static void Cheesecake(Geo g, Good good)
    {
        // The three layers share their borders, at 0.018 and 0.074; move one and its neighbour
        // must follow. After the turn in Wedge, these numbers are heights above the shelf.
        Wedge(g, 0, 0.018f, "D6A56A");
        Wedge(g, 0.018f, 0.074f, "FFF3D6");
        Wedge(g, 0.074f, 0.086f, good.Second);
        // The berry's lower end is at 0.078, so it sinks 0.008 into the topping.
        g.Color("rd").Ball(V(0, 0.094f, 0.024f), V(0.017f, 0.016f, 0.017f), 1);
        g.Color("gr").Fleck(V(0.006f, 0.111f, 0.02f), V(0, 1, -0.4f), 0.016f, 0.008f);
    }

    // Its point looks to the front and a little to the side, so that both cuts show.
    static void Wedge(Geo g, float from, float to, string paint) => g.Put(V(0, 0, 0.004f), V(-90, 0, 0), slice =>
        slice.Color(paint).Prism(from, to, 0.014f, 0.06f, -0.066f, -0.034f, -0.034f, -0.058f, 0.016f, -0.064f, 0.066f, -0.04f));

    static void Cube(Geo g, Good good)
    {
        float width = good.W, depth = good.D, height = good.H;
        if (good.Id == "brownie")
        {
            (float X, float Y)[] pile = [(-0.25f, 0), (0.25f, 0), (0, 0.5f)];
            // Two pieces lie below and one on top. A piece that Has refuses is left out, so the
            // pile can be shown in part. A piece is half the height, 0.4 of dough and 0.1 of
            // icing, which is why the top one starts at 0.5.
            for (int i = 0; i < pile.Length; i++)
                if (good.Has(i, pile.Length)) g.Put(V(pile[i].X * width, pile[i].Y * height, 0), default, piece =>
                {
                    piece.Color("5A3525").Box(0, height * 0.2f, 0, width * 0.46f, height * 0.4f, depth * 0.5f, 0.004f);
                    piece.Color("8A5638").Box(0, height * 0.45f, 0, width * 0.46f, height * 0.1f, depth * 0.5f, 0.003f);
                    piece.Color("F1D3A2").Ball(V(0.004f, height * 0.5f, -depth * 0.06f), V(0.014f, 0.006f, 0.011f), 1);
                });
            return;
        }
        string[] layers = ["D9A872", "FFF6E4", "A8734A", "FFF6E4"];
        for (int i = 0; i < 4; i++)
        {
            // The even layers are a little smaller, so the cream between them stands out at the
            // sides.
            float size = i % 2 == 0 ? 0.985f : 1;
            // Four layers of 0.235 fill the cake from 0.0025 to 0.9425, and the topping after the
            // loop starts right there.
            g.Color(layers[i]).Box(0, height * (0.12f + i * 0.235f), 0, width * size, height * 0.235f, depth * size, 0.002f);
        }
        g.Color(good.Second).Box(0, height * 0.9675f, 0, width, height * 0.05f, depth);
        g.Color("8C5A3C").Ball(V(width * 0.2f, height * 1.03f, -depth * 0.12f), V(0.012f, 0.007f, 0.009f), 1);
    }

    static void Whole(Geo g, Good good)
    {
        float radius = good.W / 2, high = good.H;
        switch (good.Id)
        {
            case "cake":
                g.Color(good.Main).Lathe(radius, high, [0.94f, 0, 0.96f, 0.66f, 0.88f, 0.72f, 0, 0.72f], 14);
                g.Color(good.Second).Lathe(radius, high, [1, 0, 1, 0.16f, 0.95f, 0.2f], 14);
                // The cherries stand 72 degrees apart, the first at the front, and reach from 0.68
                // to the full height, so they sink a little into the top at 0.72.
                for (int i = 0; i < 5; i++)
                    g.Color("rd").Ball(Circle(72 * i - 90, radius * 0.6f, high * 0.84f), V(radius * 0.2f, high * 0.16f, radius * 0.2f), 1);
                return;
            case "apple_pie":
                g.Put(default, V(-good.Leans, 0, 0), pie =>      // leans back to show its lattice
                {
                    pie.Color("C98845").Lathe(radius, high, [0.8f, 0, 1, 0.5f, 0.97f, 0.62f, 0.84f, 0.56f], 14);
                    pie.Color("D2622A").Top(0, high * 0.5f, 0, radius * 0.87f, radius * 0.87f, 14);
                    // Two strips run each way, 0.34 of the radius to either side of the middle.
                    // One pair lies 0.02 of the height above the other, so that crossing strips do
                    // not share a plane.
                    foreach (float turn in (float[])[45, -45]) foreach (float side in Sides)
                    {
                        pie.Color(turn > 0 ? "F3C888" : "E8B468");
                        pie.Put(V(0, high * (turn > 0 ? 0.56f : 0.54f), 0), V(0, turn, 0),
                            strip => strip.Box(0, 0, side * radius * 0.34f, radius * 1.58f, high * 0.06f, radius * 0.24f));
                    }
                });
                return;
            default:
                g.Color("DDA760").Lathe(radius, high, [0.78f, 0, 1, 0.72f, 0.88f, 0.72f], 12);
                g.Color("FFF0C8").Top(0, high * 0.6f, 0, radius * 0.9f, radius * 0.9f);
                string[] fruit = ["rd", "or", "gr", "rd", "pu", "or", "rd"];
                for (int i = 0; i < 7; i++)
                {
                    // Six fruits go round in steps of 60 degrees. The seventh would land on the
                    // first, so its reach is 0 and it takes the middle.
                    float a = i * PI / 3, reach = i == 6 ? 0 : radius * 0.56f;
                    g.Color(fruit[i]);
                    g.Ball(V(Cos(a) * reach, high * 0.72f, Sin(a) * reach), V(radius * 0.27f, high * 0.28f, radius * 0.27f), 1);
                }
                return;
        }
    }

    static void Waffle(Geo g, Good good)
    {
        // The height comes from the width, not from H, so the waffle keeps its proportions.
        float half = good.W / 2, height = good.W * 0.31f;
        g.Color("CC8A3C").Box(0, height * 0.2f, 0, good.W * 0.98f, height * 0.4f, good.W * 0.98f, 0.004f);
        g.Color("E8B05A");
        for (int i = -2; i <= 2; i++)
        {
            g.Box(i * half * 0.47f, height * 0.44f, 0, 0.01f, height * 0.18f, good.W);
            // These bars sit slightly lower than the ones across them, so the tops do not share a
            // plane where they cross.
            g.Box(0, height * 0.435f, i * half * 0.47f, good.W, height * 0.18f, 0.01f);
        }
        g.Color("FFFDF7").Ball(V(0.004f, height * 0.68f, 0), V(half * 0.38f, height * 0.3f, half * 0.38f), 1);
        g.Color(good.Second).Ball(V(-0.004f, height * 0.9f, -0.012f), V(half * 0.15f, height * 0.2f, half * 0.15f), 1);
    }

    static void Sandwich(Geo g, Good good)
    {
        // The first number is a layer's middle: bread of 0.02 at 0.01 fills 0 to 0.02, and the
        // lettuce of 0.008 at 0.025 fills 0.021 to 0.029. The widths above 1 let fillings stick
        // out of the bread.
        Layer(0.01f, 0.02f, 1, "E3BC84");
        Layer(0.025f, 0.008f, 1.05f, "gr");
        Layer(0.034f, 0.01f, 1, "rd");
        Layer(0.044f, 0.008f, 1.04f, "ye");
        Layer(0.053f, 0.008f, 1.02f, "pk");
        Layer(0.068f, 0.02f, 1, "E3BC84");
        g.Color("rd").Tube(V(0, 0.07f, -0.006f), V(0, 0.105f, -0.006f), 0.002f, 4);
        g.Color("dg").Ball(V(0, 0.104f, -0.006f), V(0.009f, 0.009f, 0.009f), 0);

        // The turn lays the triangle flat with its long side to the front, where the layers show,
        // and its point to the back.
        void Layer(float y, float height, float width, string paint) => g.Color(paint).Put(V(0, y, 0), V(-90, 0, 0), layer =>
            layer.Prism(-height / 2, height / 2, -0.086f * width, 0.048f * width, 0.086f * width, 0.048f * width, 0, -0.054f * width));
    }
}
