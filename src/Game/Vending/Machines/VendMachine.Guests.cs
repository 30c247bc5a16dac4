namespace Pennyway;

// How it takes part in what its buyers do beside it: it shines on what they hold up, gets a share of foam and crisps, and laughs with them.
partial class VendMachine
{
    const float PieceFlightSeconds = 0.55f;
    const float ChewSeconds = 0.14f;

    /// <summary>Lets the machine shine on what it sold, which is held up for all to see.</summary>
    public void Present(Node item)
    {
        if (Heard is not { } sounds) return;
        sounds.Sparkle();
        WorldFx.Rays(item.Position + new Vector3(0, 0.09f, 0.12f), 0.95f, 0.85f);
    }

    /// <summary>Opens a drink that just fell: it foams over, into somebody's face.</summary>
    public void Fizz(Node item, Vector3 face)
    {
        if (Heard is not { } sounds) return;
        sounds.Vending.Pssht();
        Juice.Squash(item, 0.16f * item.Scale.X, 0.35f);
        WorldFx.Foam(item.Position + new Vector3(0, ItemFall.ShownHeight * 0.9f, -0.04f), face, 0.42f);
        Run(Splashed());
    }

    // It stares, gets its share, and can't stop laughing.
    IEnumerator Splashed()
    {
        Stay(3.2f);
        show.ShowFace(MachineShow.Mood.Amazed);
        show.Watch(new(1, 0.4f, 0));
        yield return Wait.Seconds(0.35f);
        show.ShowFace(MachineShow.Mood.Braced);
        show.Splat(2.2f);
        Jolt(0.04f, 1.5f, 0, 0.35f);
        yield return Wait.Seconds(0.4f);
        for (var laugh = 0; laugh < 4 && !Selling; laugh++)
        {
            show.ShowFace(MachineShow.Mood.Glad);
            Jolt(0.045f, laugh % 2 == 0 ? 1.2f : -1.2f, 0.02f, 0.36f);
            yield return Wait.Seconds(0.34f);
        }
    }

    /// <summary>Opens a drink as it should be.</summary>
    public void Uncap(Node item, bool fizzy)
    {
        if (Heard is not { } sounds) return;
        if (fizzy) sounds.Vending.Pssht();
        else sounds.Vending.Clunk();
        var top = item.Position + new Vector3(0, ItemFall.ShownHeight * 0.9f, -0.06f);
        WorldFx.Droplets(top, WorldFx.Water, 9, 1.5f);
        if (fizzy) WorldFx.Bubbles(top, 5, 1.4f);
        WorldFx.Twinkle(top, Color.White, 3, 1.2f);
    }

    /// <summary>Pops a bag or a box open. The machine gets a piece of it.</summary>
    public void Pop(Node item, ProductDefinition product)
    {
        if (Heard is not { } sounds) return;
        var (top, color) = (item.Position + new Vector3(0, ItemFall.ShownHeight * 0.9f, -0.06f), ColorOf(product));
        sounds.Crunch();
        Juice.Squash(item, 0.2f * item.Scale.X, 0.35f);
        WorldFx.Crisps(top, color, 7);
        Run(Catch(top, color));
    }

    IEnumerator Catch(Vector3 from, Color color)
    {
        Stay(2.5f);
        show.ShowFace(MachineShow.Mood.Glad);
        show.Gape();
        var piece = Geo.Shared($"VendPiece_{(Color32)color}", Unit.Body, g =>
        {
            (g.Skin, g.Glow) = (new(ShopCatalog.Shared!.Paint(Color.White)), 0.2f);
            g.Color(color).Ball(default, new Vector3(0.07f, 0.055f, 0.02f));
        });
        Vector3 start = Vector3.Transform(from, Unit.Body.ToLocal), mouth = show.Mouth;
        for (float t = 0; t < 1 && piece.Alive; t += Time.Delta / PieceFlightSeconds)
        {
            piece.LocalPosition = Vector3.Lerp(start, mouth, t) + new Vector3(0, 0.3f, -0.2f) * (4 * t * (1 - t));
            piece.LocalRotation = UnitParts.Turn(z: 540 * t);
            yield return null;
        }
        piece.Destroy();
        Jolt(0.03f, 0, 0, 0.3f);
        for (var bite = 0; bite < 6 && !Selling; bite++)
        {
            if (bite % 2 == 0) Heard?.Crunch();
            show.Chew(bite);
            yield return Wait.Seconds(ChewSeconds);
        }
        if (!Selling) Laugh();
    }

    public static Color ColorOf(ProductDefinition product) => Vending.FormOf(product) switch
    {
        VendForm.Bar => new(0.56f, 0.34f, 0.22f),
        VendForm.Box => new(0.98f, 0.84f, 0.8f),
        _ => new(0.99f, 0.76f, 0.3f),
    };

    public void Gulp()
    {
        Stay(2);
        Heard?.Vending.Gulp();
    }

    /// <summary>Lets the machine share its buyer's joy.</summary>
    public void Laugh()
    {
        if (Resting || !show.Awake) return;
        Stay(1.6f);
        show.ShowFace(MachineShow.Mood.Glad);
        Jolt(0.05f, 1.6f, 0.035f, 0.6f);
    }

    void Stay(float seconds)
    {
        Stir();
        sleepsAt = Math.Max(sleepsAt, Time.Now + seconds);
    }
}
