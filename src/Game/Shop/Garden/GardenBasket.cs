/*
 * Shows the harvest as a basket that can be tapped, with a few sample bunches and a tag for the
 * total. Create builds it, and Show then compares the saved bunches with what is drawn and
 * replaces only what differs. FlyIn and FlyOut are pure show: they move bunches through the air
 * but change neither the count nor the save, so the caller follows them with Show. A rising count
 * starts the tag's time, and LateStep places, sizes and hides the tag.
 */
namespace Pennyway;

/// <summary>The basket at the counter's end: what the garden gave, until shoppers take it.</summary>
public sealed class GardenBasket : Component
{
    const int Places = 6;                                                 // bunches in sight
    const int BunchesPerPlace = 5;                                        // bunches that each of those stands for
    const int MostInFlight = 8;
    const float TapReach = 40;                                            // metres that a tap carries
    const float TagHeight = 0.05f;                                        // share of the picture's height
    /// <summary>For how many seconds the basket's tag shows after a harvest.</summary>
    public const float TagSeconds = 6;

    static readonly Vector3 mouth = new(0, 0.2f, -0.09f), top = new(0, 0.31f, -0.09f);
    static readonly Vector3 inBag = new(0.07f, 0.1f, 0.03f);              // metres: it looks out of it
    static readonly Color ink = new(0.35f, 0.27f, 0.31f);

    /// <summary>
    /// `shown` holds for each place the index of its seed in Seed.All, or -1 for a bare place. Its
    /// literal needs as many entries as Places says.
    /// </summary>
    readonly int[] shown = [-1, -1, -1, -1, -1, -1], wanted = new int[Places];
    readonly Node[] places = new Node[Places];
    ShopDirector shop = null!;
    ShopCatalog catalog = null!;
    Camera? view;
    Node body = null!, tag = null!;
    WorldText number = null!;
    BoxCollider hit = null!;
    /// <summary>
    /// Below any real total, so the first Show always writes the number.
    /// </summary>
    int count = -1;
    /// <summary>
    /// `pop` runs from 1 down to 0 while the tag swells and settles.
    /// </summary>
    float pop, tagUntil;

    public event Action? Tapped;

    public Vector3 Top => Vector3.Transform(top, Node.ToWorld);

    public static GardenBasket Create(ShopDirector shop, Vector3 at, Quaternion turn)
    {
        var basket = new Node("GardenBasket", shop.Node) { Position = at, Rotation = turn }
            .Add(new GardenBasket { shop = shop, catalog = shop.Catalog, view = shop.View });
        // Comes after Add, as Build hangs its parts on Node, and after the initializer, as it
        // needs the catalog.
        basket.Build();
        return basket;
    }

    void Build()
    {
        body = Geo.Shared("GardenBasketBody", Node, g =>
        {
            g.Skin = new(catalog.Toon);
            GardenModels.Basket(g);
        });
        // Subtracting HerbBasket.Y undoes the height at which the basket hangs, so the shadow lies
        // down at its feet.
        catalog.Shadow(Node, new(0, LayerDepth.Shade - GroundFloor.HerbBasket.Y, -0.09f), new(0.46f, 0.32f), round: true, 0.8f);
        for (int i = 0; i < Places; i++)
        {
            // Columns run -1, 0, 1, with places 0 to 2 behind and 3 to 5 in front. The rows are
            // shifted sideways against each other: place 0 sits at x -0.097 and place 3 at -0.065,
            // so the back one peeps out.
            int column = i % 3 - 1;
            var back = (Aside: -0.012f, High: 0.145f, Near: -0.06f, Lean: -6);
            var front = (Aside: 0.02f, High: 0.135f, Near: -0.115f, Lean: -20);
            var row = i < 3 ? back : front;
            places[i] = new($"Place{i}", body)
            {
                LocalPosition = new(0.085f * column + row.Aside, row.High, row.Near),
                LocalRotation = Maths.Euler(row.Lean, 47 * i, -9 * column),
                Scale = new(1.25f),
            };
        }
        tag = new("Tag", Node) { Active = false };
        WorldPill.AddBack(tag, catalog.Rounded, Palette.Cream, new(2.2f, 1), 0.5f, 5);
        if (catalog.Icon("herb") is { } herb)
        {
            // Dividing by the sprite's height makes the icon 0.84 high whatever its size: at 1.2
            // the scale is 0.7.
            var icon = new Node("Icon", tag) { LocalPosition = new(-0.56f, 0, -0.01f), Scale = new(0.84f / herb.Size.Y) };
            icon.Add(new SpriteRenderer { Sprite = herb, Order = 6 });
        }
        number = new Node("Count", tag) { LocalPosition = new(0.42f, 0, -0.01f) }.Add(new WorldText
        {
            Size = 6.4f, Box = new(1.2f, 1), Align = Align.Center, Wrap = Wrap.None, Bold = true, Color = ink, Order = 6,
            Font = catalog.Font ?? Font.Default,
        });
        // Roomier than the basket, whose brim measures about 0.39 across, so that a finger finds
        // it easily.
        hit = Node.Add(new BoxCollider { Center = new(0, 0.16f, -0.08f), Size = new(0.5f, 0.46f, 0.3f) });
    }

    public void Show(List<StockSave> sprigs, bool animate)
    {
        // Fills `wanted` with seed indexes. The six places are only a sample, while the number on
        // the tag counts all units.
        Sprigs.Sample(sprigs, wanted, BunchesPerPlace);
        for (int i = 0; i < Places; i++)
        {
            // Unchanged places keep their node, so only new bunches pop in.
            if (wanted[i] == shown[i]) continue;
            shown[i] = wanted[i];
            places[i].Child("Bunch")?.DestroyNow();
            if (shown[i] < 0) continue;
            var bunch = Bunch(Seed.All[shown[i]], places[i]);
            if (animate) Juice.PopIn(bunch, 0.3f);
        }
        int now = sprigs.Sum(entry => entry.units);
        if (now == count) return;
        // The first Show doesn't pop, as count is still -1, though the tag's time does start
        // below. A falling count does neither.
        if (now > count && count >= 0 && animate) pop = 1;
        if (now > count) tagUntil = Time.Now + TagSeconds;
        count = now;
        number.Text = $"{now}";
        number.Color = now > 0 ? ink : ink with { A = 0.45f };
    }

    Node Bunch(Seed seed, Node parent)
    {
        // Shared under the seed's id, so the shape may depend on nothing but the seed.
        var bunch = Geo.Shared("GardenSprig_" + seed.Id, parent, g =>
        {
            g.Skin = new(catalog.Toon);
            GardenModels.Bunch(g, seed);
        });
        // Show finds the old bunch in a place by this name.
        bunch.Name = "Bunch";
        return bunch;
    }

    public bool TryTap(Vector2 at)
    {
        // True means that the tap is used up. A basket that is switched off takes none.
        if (!Node.ActiveInTree || !view.Alive || !hit.Hit(view.RayAt(at), TapReach, out _)) return false;
        Tapped?.Invoke();
        return true;
    }

    public void Nudge()
    {
        // Finishing running tweens first brings the body back to its resting size, so quick nudges
        // don't add up.
        body.StopTweens(finish: true);
        body.PunchScale(new(0.25f), 0.6f, 5, 1).Real().With(body);
    }

    /// <summary>Lets bunches hop from a pot into the basket; `landed` hears each, `done` the last.</summary>
    public void FlyIn(Vector3 from, Seed seed, int bunches, Action landed, Action done)
    {
        // Beyond 8 the rest isn't shown: for 12 bunches `landed` is heard 8 times, and `done`
        // still once.
        bunches = Math.Min(bunches, MostInFlight);
        if (bunches < 1 || !Node.ActiveInTree)
        {
            // With nothing to show, `done` is called at once and `landed` not at all, so the
            // caller's follow-up isn't lost.
            done();
            return;
        }
        for (int i = 0; i < bunches; i++)
        {
            // Flights start 0.11 seconds apart and last equally long, 0.84 seconds, so the one
            // started last also lands last. Of three it lands after 1.06 seconds.
            bool last = i == bunches - 1;
            var scatter = new Vector3(Dice.Free.Range(-0.03f, 0.03f), 0, Dice.Free.Range(-0.02f, 0.02f));
            var flying = new Node("FlyingSprig", Node.Parent) { Position = from + scatter, Scale = default };
            Bunch(seed, flying);
            var to = Vector3.Transform(mouth + new Vector3(Dice.Free.Range(-0.09f, 0.09f), 0, 0), Node.ToWorld);
            var steps = new Sequence().Wait(0.11f * i);
            steps.Append(flying.ScaleTo(1.7f, 0.14f).Ease(Ease.OutBack));
            steps.Append(flying.JumpTo(Local(flying, to), 0.55f, 1, 0.62f).Ease(Ease.InOutSine));
            steps.Join(flying.TurnBy(new(0, 360, 0), 0.62f).Ease(Ease.Linear));
            steps.Append(flying.ScaleTo(0.9f, 0.08f));
            steps.With(flying).OnDone(() =>
            {
                flying.Destroy();
                landed();
                Juice.Squash(body, 0.08f, 0.22f);
                if (last) done();
            });
        }
    }

    /// <summary>Sends one bunch home with a shopper, in the bag that is just handed over.</summary>
    public void FlyOut(Seed seed, Node bag)
    {
        // Garden switches an empty basket off in Refresh, so the last bunch has to be sent off
        // before that.
        if (!Node.ActiveInTree) return;
        var taken = new Node("TakenSprig", Node.Parent) { Position = Vector3.Transform(mouth, Node.ToWorld), Scale = new(1.5f) };
        Bunch(seed, taken);
        Juice.Squash(body, 0.07f, 0.2f);
        Juice.HopTo(taken, bag, inBag, Quaternion.Identity, 0.3f, 0.08f, Vector3.One);
    }

    /// <summary>
    /// Turns a point in the world into the space of the node's parent, in which JumpTo is given its
    /// goal.
    /// </summary>
    static Vector3 Local(Node node, Vector3 world) => node.Parent is { } parent ? Vector3.Transform(world, parent.ToLocal) : world;

    /// <summary>Keeps the tag at its size in the picture.</summary>
    protected override void LateStep()
    {
        bool seen = view.Alive && count > 0 && Time.Now < tagUntil && shop.Mode != ShopMode.Till && !MenuDressing.Outside;
        if (seen != tag.Active)
        {
            tag.Active = seen;
            if (seen) pop = 1;
        }
        if (!seen) return;
        // Takes 0.3 real seconds from 1 to 0.
        pop = Maths.Towards(pop, 0, Time.RealDelta / 0.3f);
        var eye = view!.Node;
        // The distance along the camera's line of sight, not the straight one, as that decides the
        // size in the picture. The floor of 0.3 keeps the tag from shrinking to nothing or turning
        // over.
        float depth = MathF.Max(0.3f, Vector3.Dot(Top - eye.Position, Vector3.Transform(Vector3.UnitZ, eye.Rotation)));
        // At a given depth the picture is 2 * depth * tan(Fov / 2) high, and PI / 360 halves the
        // degrees while turning them into radians. At 60 degrees and 3 metres that is 3.46, so the
        // tag is 0.17 metres high.
        float size = 2 * TagHeight * depth * MathF.Tan(view.Fov * MathF.PI / 360);
        tag.Position = Top + new Vector3(0, 0.6f * size, 0);
        tag.Rotation = eye.Rotation;
        // The sine is 0 at both ends of `pop` and 1 halfway, so the tag swells to 1.35 times its
        // size and comes back without a jump.
        tag.Scale = new(size * (1 + 0.35f * MathF.Sin(MathF.PI * pop)));
    }
}
