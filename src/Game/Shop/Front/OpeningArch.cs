namespace Pennyway;

/// <summary>The balloons over the shop door since its first week's ceremony.</summary>
public sealed class OpeningArch : Component
{
    const float FootY = 0.37f;                                            // metres
    const float ArchHeight = 2.23f;
    const float FrontZ = 0.82f;
    const float HalfWidth = 1.72f;                                        // of its width, so that both windows stay free
    const float Roundness = 0.3f;                                         // how straight it stands: 1 is round, 0 a box
    const float SignFoot = 2.05f;                                         // the shop's name hangs over the door: balloons end below it
    const float ShineScale = 1.03f;                                       // of a balloon's size: its shine lies over its flat faces
    const int Segments = 28;
    const int Steps = 18;
    const int Balloons = 2 * (Steps + 1);

    static readonly Color[] balloons =
        [new(0.93f, 0.5f, 0.43f), new(0.98f, 0.85f, 0.45f), new(0.6f, 0.82f, 0.72f), new(0.76f, 0.66f, 0.9f), new(0.98f, 0.98f, 0.96f)];
    static readonly Color cream = new(0.98f, 0.95f, 0.88f), teal = new(0.33f, 0.66f, 0.64f), sand = new(0.93f, 0.82f, 0.62f);

    /// <summary>The place where the ribbon is cut.</summary>
    public static readonly Vector3 Ribbon = new(ShopDoor.DoorX, 1.2f, FrontZ);

    /// <summary>Puts the balloons up; null without the catalogue's paint.</summary>
    public static OpeningArch? Create(Node parent, ShopCatalog catalog, bool animate)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        var root = new Node("OpeningArch", parent);
        root.Position = default;
        var frame = Frame(root, new(paint));
        foreach (float side in Geo.Sides)
        {
            var foot = new Vector3(ShopDoor.DoorX + side * HalfWidth, LayerDepth.UnitShade, FrontZ + 0.03f);
            catalog.Shadow(root, foot, new(0.62f, 0.56f), round: true, 0.8f);
        }
        if (animate)
        {
            frame.Scale = new(1, 0, 1);
            frame.ScaleTo(1, 0.3f).Ease(Ease.OutBack).With(frame);
            BlowUp(root, paint);
        }
        else
        {
            Hang(root, paint);
            root.Add(new StreetSide());                                   // from the second day it greets the street; the room stays calm
        }
        return root.Add(new OpeningArch());
    }

    static void Hang(Node root, Material paint) => Geo.Shared("ArchBalloons", root, g =>
    {
        g.Skin = new(paint);
        for (int i = 0; i < Balloons; i++) if (At(i).Y < SignFoot) Balloon(g, At(i), i);
    });

    // One after the other; then they hang there as one.
    static void BlowUp(Node root, Material paint)
    {
        var all = new Node("Balloons", root);
        for (int i = 0; i < Balloons; i++)
        {
            int number = i;
            if (At(i).Y >= SignFoot) continue;
            var balloon = new Node("Balloon", all);
            balloon.Position = At(i);
            Geo.Shared($"ArchBalloon{i % 2}-{ColorOf(i)}", balloon, g =>
            {
                g.Skin = new(paint);
                Balloon(g, default, number);
            });
            balloon.Scale = Vector3.Zero;
            var rise = balloon.ScaleTo(1, 0.35f).Ease(Ease.OutBack).Delay(i * 0.03f).With(balloon);
            if (i < Balloons - 1) continue;
            rise.OnDone(() =>
            {
                all.Destroy();
                Hang(root, paint);
            });
        }
    }

    // Large ones along the arch, each with a smaller one beside it.
    static Vector3 At(int number)
    {
        float angle = number / 2 * MathF.PI / Steps;
        return number % 2 == 0 ? On(angle) : On(angle) + new Vector3(0.08f * MathF.Cos(angle + 0.3f), 0.06f, 0.1f);
    }

    static int ColorOf(int number) => (number / 2 + number % 2 * 2) % balloons.Length;

    static void Balloon(Geo g, Vector3 at, int number)
    {
        float radius = number % 2 == 0 ? 0.13f : 0.11f;
        g.Paint = balloons[ColorOf(number)];
        var round = new Vector3(radius, radius * 1.12f, radius);
        g.Ball(at, round, 2);
        g.Shine(at, round * ShineScale, new(-0.35f, 0.4f, 0.85f), g.Paint);
    }

    static Vector3 On(float angle)
    {
        var cos = MathF.Cos(angle);
        var aside = MathF.CopySign(MathF.Pow(MathF.Abs(cos), Roundness), cos);
        return new(ShopDoor.DoorX + HalfWidth * aside, FootY + MathF.Sin(angle) * ArchHeight, FrontZ);
    }

    static Node Frame(Node root, Surface white) => Geo.Shared("ArchFrame", root, g =>
    {
        g.Skin = white;
        g.Paint = cream;
        for (int i = 0; i < Segments; i++)
        {
            var (from, to) = (On(i * MathF.PI / Segments), On((i + 1) * MathF.PI / Segments));
            if (MathF.Max(from.Y, to.Y) < SignFoot) g.Tube(from, to, 0.02f);
        }
        foreach (float x in (ReadOnlySpan<float>)[ShopDoor.DoorX - HalfWidth, ShopDoor.DoorX + HalfWidth])
        {
            g.Paint = cream;
            g.Tube(new(x, 0.04f, FrontZ), new(x, FootY, FrontZ), 0.02f);
            g.Cylinder(new(x, 0.165f, FrontZ), 0.195f, 0.045f, white, 14);
            g.Paint = teal;
            g.Cylinder(new(x, 0, FrontZ), 0.15f, 0.2f, white, 14, 0.18f);
            g.Paint = sand;
            g.Cylinder(new(x, 0.2f, FrontZ), 0.16f, 0.016f, white, 14);
            g.Paint = balloons[0];
            g.Cylinder(new(x, 0.23f, FrontZ), 0.034f, 0.03f, white, 8);
        }
    });
}
