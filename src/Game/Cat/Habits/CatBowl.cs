/*
 * Builds the bowl, its shadow, its food and the box that rays can hit, all in the constructor;
 * afterwards only the food changes. CatWalks takes it through a meal: Fill when food is served,
 * Show with half at the sixth of eight bites, Empty at the end, and Show without half if the meal
 * is broken off.
 */
namespace Pennyway;

/// <summary>The cat's bowl beside the counter, and what is in it.</summary>
public sealed class CatBowl
{
    const float TapReach = 40;                                            // metres

    readonly Node bowl;
    readonly BoxCollider hit;

    public Vector3 Place => bowl.Position;

    /// <summary>The food in the bowl, inactive when she has eaten it up.</summary>
    public Node Food { get; }

    public CatBowl(ShopCatalog catalog, Node parent)
    {
        var paint = catalog.Paint(Color.White);
        bowl = new Node("CatBowl", parent) { Scale = new(1.3f) };
        bowl.Position = GroundFloor.Bowl;
        Geo.KeepRound(Geo.Shared("CatBowlMesh3", bowl, g =>
        {
            g.Skin = new(paint);
            g.Color(new(0.36f, 0.66f, 0.66f)).Lathe(default, [0, 0, 0.088f, 0, 0.12f, 0.056f, 0.113f, 0.06f], 20);
            // The inside starts at the rim point where the outside ended, radius 0.113 and height
            // 0.06, so no gap shows between the two colours.
            g.Color(new(0.99f, 0.95f, 0.88f)).Lathe(default, [0.113f, 0.06f, 0.09f, 0.026f, 0, 0.02f], 20);
            for (int i = -1; i <= 1; i++) g.Ball(new(0.024f * i, i == 0 ? 0.043f : 0.037f, -0.114f), new Vector3(0.009f, 0.009f, 0.004f));
            g.Ball(new(0, 0.022f, -0.104f), new Vector3(0.018f, 0.013f, 0.006f));        // a paw
        }));
        catalog.Shadow(bowl, new(0, 0.003f, 0), new(0.34f, 0.3f), round: true, 0.7f);
        Food = new Node("Food", bowl) { Active = false };
        Geo.Shared("CatFoodMesh", Food, g =>
        {
            var dice = new Dice(5);
            g.Skin = new(paint);
            for (int i = 0; i < 16; i++)
            {
                float t = dice.Value(), angle = 6.28f * dice.Value();
                // For dice values from 0 to 1 a piece reaches at most 0.065 + 0.015 = 0.08 from
                // the middle, well inside the rim.
                float distance = 0.065f * dice.Value(), height = 0.032f + 0.018f * dice.Value();
                g.Paint = new(0.76f + 0.16f * t, 0.5f + 0.22f * t, 0.28f + 0.16f * t);
                g.Ball(new(MathF.Cos(angle) * distance, height, MathF.Sin(angle) * distance), new Vector3(0.015f, 0.011f, 0.015f));
            }
        });
        hit = bowl.Add(new BoxCollider { Center = new(0, 0.05f, 0), Size = new(0.32f, 0.14f, 0.32f) });
    }

    public void Fill()
    {
        Food.Active = true;
        Juice.PopIn(Food, 0.3f);
    }

    public void Show(bool half) => Food.Scale = half ? new(1, 0.5f, 1) : Vector3.One;

    /// <summary>
    /// Takes back the half height too, since Fill sets no scale of its own.
    /// </summary>
    public void Empty() => (Food.Active, Food.Scale) = (false, Vector3.One);

    /// <summary>Whether a ray meets her bowl, unless something stands before it; what only feels touches hides nothing.</summary>
    public bool Under(Ray ray)
    {
        if (!hit.Alive || !hit.Hit(ray, TapReach, out var at)) return false;
        // Looks only to 0.01 short of the bowl, so that the bowl's own box doesn't count as
        // standing before it.
        return !Rays.First(ray, at.Distance - 0.01f, out var other, triggers: false) || other.Box == hit;
    }
}
