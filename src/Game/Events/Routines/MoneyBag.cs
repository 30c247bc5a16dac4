/*
 * Models the money bag and plays its small movements. The constructor builds both states at once,
 * the open mouth and the tied tuft with its bow, and Tie changes between them by switching
 * visibility. Offer stretches the whole bag, while Swallow squeezes the body alone. The shapes all
 * go through the local Part, which smooths them and puts a common prefix before their keys.
 */
namespace Pennyway;

/// <summary>The linen bag for the day's money: open at first, then drawn together with a ribbon.</summary>
sealed class MoneyBag
{
    public const string Name = "MoneyBag";

    const float BagScale = 1.2f;

    static readonly Color linen = Color.Hex("F1CF94");
    static readonly Color fold = Color.Hex("D9AC68");
    static readonly Color ribbon = Color.Hex("E4574A");

    readonly Node body, mouth, tuft, bow;

    public Node Node { get; }
    /// <summary>
    /// The body ends at 0.166, which at a scale of 1.2 is about 0.2 m above the foot; the sum holds
    /// for an upright bag.
    /// </summary>
    public Vector3 Neck => Node.Position + new Vector3(0, 0.2f, 0);

    public MoneyBag(Node parent, ShopCatalog catalog)
    {
        Node = new(Name, parent) { Scale = new(BagScale) };
        catalog.Shadow(Node, new(0, 0.003f, 0), new(0.34f, 0.3f), round: true, 0.8f);
        body = Part("Body", Node, g =>
        {
            // Pairs of radius and height from the foot up: widest with 0.122 at 0.064, and 0.044
            // at the neck.
            g.Color(linen).Lathe(default,
                [0.05f, 0, 0.094f, 0.006f, 0.118f, 0.034f, 0.122f, 0.064f, 0.112f, 0.098f, 0.088f, 0.13f, 0.06f, 0.152f, 0.044f, 0.166f],
                32);
            g.Color(fold);
            for (int i = 0; i < 9; i++)                                   // gathers below the neck
            {
                // Nine gathers stand 40 degrees apart and run from the neck down onto the
                // shoulder.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9 + 0.2f);
                g.Tube(new(cos * 0.05f, 0.163f, sin * 0.05f), new(cos * 0.094f, 0.125f, sin * 0.094f), 0.0045f, 8, 0.001f);
            }
        });
        mouth = Part("Mouth", Node, g =>
        {
            g.Color(linen).Lathe(default, [0.044f, 0, 0.05f, 0.012f, 0.074f, 0.04f, 0.086f, 0.052f], 28);
            // The rim starts where the outside ends, and the dark inside where the rim ends, so no
            // gap shows between the three.
            g.Color(fold).Lathe(default, [0.086f, 0.052f, 0.076f, 0.051f], 28);
            g.Color("7A5132").Lathe(default, [0.076f, 0.051f, 0.05f, 0.016f, 0, 0.01f], 28);
        });
        // The height at which the body's outline ends; move both together.
        mouth.LocalPosition = new(0, 0.166f, 0);
        mouth.Scale = new(1.05f, 0.9f, 1.05f);
        tuft = Part("Tuft", Node, g =>
            g.Color(linen).Lathe(default, [0.042f, 0, 0.044f, 0.01f, 0.066f, 0.036f, 0.064f, 0.046f, 0.034f, 0.05f, 0, 0.044f], 28));
        (tuft.LocalPosition, tuft.Active) = (mouth.LocalPosition, false);
        bow = Part("Bow", Node, g =>
        {
            g.Color(ribbon).Lathe(new(0, -0.008f, 0), [0.047f, 0, 0.052f, 0.004f, 0.052f, 0.012f, 0.047f, 0.016f], 16);
            foreach (float side in Geo.Sides)
            {
                g.Ball(new Vector3(side * 0.04f, 0.006f, -0.056f), new Vector3(0.034f, 0.02f, 0.012f), 2, 0, Maths.Euler(0, 0, side * 20));
                g.Box(new(side * 0.02f, -0.03f, -0.062f), new(0.014f, 0.05f, 0.004f), 0, Maths.Euler(0, 0, side * 22));
            }
            g.Color("F47C6C").Ball(new Vector3(0, 0, -0.06f), new Vector3(0.013f, 0.014f, 0.012f), 1);
        });
        (bow.LocalPosition, bow.Active) = (new(0, 0.163f, 0), false);
        // Just before the cloth, whose radius is at most 0.122, so the coin doesn't sink into it.
        var badge = new Node("Badge", Node) { LocalPosition = new(0, 0.07f, -0.124f), LocalRotation = Maths.Euler(8, 0, 0) };
        SignKit.Fit(badge.Add(new SpriteRenderer { Sprite = catalog.Coin, Order = 2 }), 0.105f);

        Node Part(string name, Node to, Action<Geo> build) => Geo.Shared("MoneyBag" + name, to, default, new(catalog.Toon), g =>
        {
            g.Smoothed = true;
            build(g);
        });
    }

    /// <summary>Lets the bag stretch a little to be noticed.</summary>
    public void Offer() => Node.PunchScale(new(-0.12f, 0.22f, -0.12f), 0.5f, 4, 0.4f).Real();

    public void Swallow()
    {
        // Brings the body back to rest first, so swallows in quick succession don't add up and
        // leave it misshapen.
        body.StopTweens(finish: true);
        body.PunchScale(new(0.1f, -0.08f, 0.1f), 0.26f, 4, 0.5f).Real();
    }

    public void Tie(bool atOnce = false)
    {
        (mouth.Active, tuft.Active, bow.Active) = (false, true, true);
        // By now the bag is tied; the rest is movement, and without it the parts keep the scale
        // they were built with.
        if (atOnce) return;
        tuft.Scale = new(1.5f, 0.7f, 1.5f);
        tuft.ScaleTo(1, 0.2f).Ease(Ease.OutBack).Real();
        // Set at once, so the bow doesn't show at full size during its delay of 0.08 s.
        bow.Scale = new(0.2f);
        bow.ScaleTo(1, 0.3f).Ease(Ease.OutBack, 3).Delay(0.08f).Real();
    }
}
