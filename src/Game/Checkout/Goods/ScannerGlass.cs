namespace Pennyway;

/// <summary>Takes an item over the scanner's glass: beep, price, light, and into the bag.</summary>
public sealed class ScannerGlass(Checkout till)
{
    const int WeighsFromLevel = 5;                                        // player's level from which fresh goods are weighed
    const float ScaleStep = 0.05f;                                        // kilograms by which the scale counts up
    const float CatAtGlassWithin = 0.32f;                                 // metres from the glass to the cat who lies behind it
    const float CatNoseAhead = 0.13f;                                     // metres towards the player: so far her nose comes

    static readonly Color glowing = new(1, 0.25f, 0.25f, 0.75f);

    Node? sweep;
    SpriteRenderer? glow;
    Vector3 laserScale = Vector3.One;

    public void Scan(int index)
    {
        var (product, item) = till.Belt[index];
        till.Belt.TakeOff(index);
        if (till.CardOnly) till.Serving.IfAlive?.Arms.Bring(item, 0.85f);      // its own hands do it, as far as the bag
        else till.Cashier?.PassOverGlass(item);
        var steps = new Sequence();
        steps.With(item);
        till.OwnSounds?.Touch(product, Handling.Tap);
        var glass = (till.Counter.Scanner.IfAlive ?? till.Node).Position + RoundCat + TillBelt.OriginOffset(product);
        steps.Append(item.JumpTo(till.Counter.ToLocal(glass), 0.12f, 1, 0.3f * till.TimeShare).Ease(Ease.OutQuad));
        steps.Call(() => till.OwnSounds?.Touch(product, Handling.Scan));
        steps.Append(item.TurnBy(new(0, 180, 0), 0.26f * till.TimeShare).Ease(Ease.InOutSine));
        if (Weighs(product)) Weigh(steps, product);
        steps.Call(() => till.Sale.Count(product, item));
        till.Bag.PackAfter(steps, product, item);
        till.Belt.Reflow();
    }

    // While the cat has her paws on the glass, goods pass before her nose.
    Vector3 RoundCat
    {
        get
        {
            var near = till.Shop?.Cat is { Alive: true, Node.ActiveInTree: true } cat && till.Counter.ScanAt is { } glass
                && Vector3.Distance(cat.Node.Position, glass) < CatAtGlassWithin;
            return near ? -CatNoseAhead * till.Node.Forward : default;
        }
    }

    /// <summary>Whether a product is weighed on the glass.</summary>
    public bool Weighs(ProductDefinition product) =>
        product.Storage == StorageKind.Fresh && till.Shop is { Progress.Level: >= WeighsFromLevel };

    void Weigh(Sequence steps, ProductDefinition product)
    {
        var (weight, shown) = (WeightOf(product), -1f);
        steps.Call(() => till.OwnSounds?.Belt());
        steps.Append(Tween.Value(0, weight, 0.5f * till.TimeShare, Show).Ease(Ease.OutCubic));
        steps.Wait(0.15f * till.TimeShare);

        void Show(float now)
        {
            if (now < weight) now -= now % ScaleStep;
            if (now == shown) return;
            shown = now;
            till.Screens.ShowWeight(product, now);
        }
    }

    // Kilograms that the scale shows.
    static float WeightOf(ProductDefinition product) =>
        MathF.Round((product.Size.X * product.Size.Y * product.Size.Z * 150 + 0.15f + Dice.Free.Range(0, 0.2f)) * 100) / 100;

    /// <summary>Shows and sounds a scan; the price in cents.</summary>
    public void Beep(ProductDefinition product, int price)
    {
        if (till.Active) till.Screens.ShowPrice(price);
        till.OwnSounds?.Dit(till.Streak.Combo);
        till.Haptics?.Play(HapticType.Light);
        till.Screens.ShowSale(product);
        Light(product);
        till.Streak.Count();
        Flash();
        till.Screens.PulseDisplay();
        till.Streak.Praise();
    }

    public void HideLaser()
    {
        if (!till.Counter.Laser.Alive) return;
        till.Counter.Laser.Hidden = true;
        laserScale = till.Counter.Laser.Node.Scale;
    }

    void Flash()
    {
        if (till.Counter.Laser is not { Alive: true } beam) return;
        beam.Node.StopTweens();
        (beam.Hidden, beam.Node.Scale) = (false, laserScale);
        beam.Node.PunchScale(new(0.6f * laserScale.X, 0, 0), 0.15f, 10, 1).OnDone(() => beam.Hidden = true);
    }

    // A line of light climbs the goods, and the glass glows.
    void Light(ProductDefinition product)
    {
        if (till.Counter is not { Laser: { Alive: true } laser, Scanner.Alive: true }) return;
        var at = laser.Node.Position + RoundCat;
        if (!sweep.Alive)
        {
            sweep = laser.Node.Copy(till.Node);
            (sweep.Name, sweep.Scale) = ("Sweep", new(laserScale.X * 0.85f, laserScale.Y * 1.5f, laserScale.Z * 0.6f));
        }
        var light = sweep;
        light.StopTweens();
        light.Get<MeshRenderer>()!.Hidden = false;
        light.Active = true;
        light.Position = at + new Vector3(0, 0.004f, 0);
        var height = Math.Clamp(product.Size.Y * 2 * MathF.Max(product.Scale, 0.5f), 0.04f, 0.3f);
        var climb = light.MoveToWorld(at + new Vector3(0, height, 0), 0.09f, Axis.Y).Ease(Ease.OutSine).Loop(2, yoyo: true);
        climb.OnDone(() => light.Active = false);

        if (Checkout.Catalog?.Puff is not { Alive: true } puff) return;
        if (!glow.Alive)
        {
            var round = new Node("ScanGlow", till.Node)
            {
                Scale = new(0.34f / MathF.Max(puff.Size.X, 0.001f)),
                LocalRotation = Maths.Euler(90, 0, 0),
            };
            glow = round.Add(new SpriteRenderer { Sprite = puff, Order = 3 });
        }
        glow.StopTweens();
        glow.Node.Position = at + new Vector3(0, 0.003f, 0);
        glow.Color = glowing;
        glow.FadeTo(0, 0.3f).Ease(Ease.OutQuad);
    }
}
