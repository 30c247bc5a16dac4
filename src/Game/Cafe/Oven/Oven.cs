namespace Pennyway;

/// <summary>The café's oven: one tray of one pastry at a time. Whoever puts it in has paid for it.</summary>
public sealed class Oven : Component
{
    public const float BakeSeconds = 40;
    /// <summary>Metres from the sign's middle to the end of its line.</summary>
    public const float SignReach = 0.2f;

    const float SignWidth = 0.3f;                                         // metres

    static readonly Vector3 top = new(CafeBarModel.OvenX - 0.38f, 1.7f, -0.6f);
    static readonly Vector3 flue = new(CafeBarModel.OvenX + 0.18f, 1.72f, -0.14f);
    static readonly Vector3 front = new(CafeBarModel.OvenX, 1.25f, -0.66f);

    ShopSounds? sounds;
    OvenDoor door = null!;
    CafeBubble bubble = null!;
    float nextPuff;

    public ProductDefinition? Baking { get; private set; }
    public float SecondsLeft { get; private set; }
    public bool Ready => Baking != null && SecondsLeft <= 0;
    /// <summary>Whether the storeroom has no place for the tray that is ready.</summary>
    public bool Stuck { get; set; }

    /// <summary>Where the sign hangs that tells what bakes.</summary>
    public Vector3? Sign => Baking != null ? bubble.Node.Position : null;

    /// <summary>Raised when something went in, is done or came out.</summary>
    public event Action? Changed;

    public static Oven Create(Node bar, ShopCatalog catalog, ShopSounds? sounds)
    {
        var oven = new Node("Oven", bar).Add(new Oven { sounds = sounds });
        oven.door = new(oven.Node, catalog);
        oven.bubble = CafeBubble.Create(oven.Node, catalog, null, top, SignWidth, foot: true);
        oven.bubble.Node.Active = false;
        return oven;
    }

    /// <summary>Pieces that one tray yields.</summary>
    public static int TraySize(ProductDefinition? product) => product == null ? 0 : Math.Max(1, product.BoxSize);

    /// <summary>What a tray's ingredients cost when a piece sells for `price`, in cents.</summary>
    public static int IngredientCost(ProductDefinition product, int price)
    {
        const float share = 0.3f;                                         // of what the tray sells for
        const int step = 25;                                              // cents
        const int least = 100;                                            // cents
        return Math.Max(least, Money.Rounded(price * TraySize(product) * share, step));
    }

    public bool Bake(ProductDefinition product)
    {
        if (Baking != null) return false;
        Hold(product, BakeSeconds);
        sounds?.Till.Drawer();
        door.Shut();
        Changed?.Invoke();
        return true;
    }

    /// <summary>Puts a tray back that the save holds.</summary>
    public void Restore(ProductDefinition product, float left) => Hold(product, Math.Clamp(left, 0, BakeSeconds));

    /// <summary>Empties it when it is ready; null when it isn't.</summary>
    public ProductDefinition? TakeOut()
    {
        if (!Ready) return null;
        var product = Baking!;
        (Baking, Stuck) = (null, false);
        door.Burn(false);
        door.Serve(product, TraySize(product), sounds == null ? null : sounds.Sparkle);
        bubble.Hide();
        sounds?.Till.Drawer();
        Changed?.Invoke();
        return product;
    }

    void Hold(ProductDefinition product, float left)
    {
        (Baking, SecondsLeft) = (product, left);
        door.Burn(true);                                                  // until it is empty
        bubble.Show(product.Icon);
    }

    protected override void Step()
    {
        if (Baking == null) return;
        if (SecondsLeft > 0) Cook();
        bubble.Write(!Ready ? CardKit.Number((int)MathF.Ceiling(SecondsLeft)) : Tr.Get(Stuck ? "Depo dolu" : "Hazır!"));
        bubble.Hop(Ready);
    }

    void Cook()
    {
        SecondsLeft = MathF.Max(0, SecondsLeft - Time.Delta);
        if (Time.Now >= nextPuff)
        {
            nextPuff = Time.Now + 2.2f;
            WorldFx.Steam(Node.Position + flue);
        }
        if (SecondsLeft > 0) return;
        WorldFx.Steam(Node.Position + front, 1.3f);
        sounds?.Ding();
        Changed?.Invoke();
    }
}
