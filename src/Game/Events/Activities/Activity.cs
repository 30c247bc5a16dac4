namespace Pennyway;

/// <summary>Something small to do on an upper storey. A mark hangs over it while it can be done; a tap on it does one step.</summary>
public abstract class Activity(Activities all, string kind, string icon, int floor, int aDay)
{
    protected Activities All => all;
    protected ShopDirector Shop => all.Shop;

    protected IEnumerable<ProductDefinition> Goods(StorageKind kind) =>
        Shop.Catalog.Products.Where(product => product.Storage == kind && Shop.Progress.IsUnlocked(product));

    /// <summary>The activity's name in the save.</summary>
    public string Kind => kind;
    public string Icon => icon;
    public int Floor => floor;
    public int ADay => aDay;

    /// <summary>The place of what is touched, in the world; null: there is nothing now.</summary>
    public abstract Vector3? Spot { get; }

    /// <summary>Metres from the activity's spot up to its mark.</summary>
    public virtual float Lift => 0.24f;
    public virtual bool Ready => true;

    /// <summary>Whether the activity is done by wiping: rubbing over it does its steps, too.</summary>
    public virtual bool Wiped => false;

    /// <summary>How many of its steps are done, for the foot of its mark; null: one tap is all.</summary>
    public virtual (int Done, int All)? Steps => null;

    /// <summary>Builds its things, which come with the storey; the node's origin lies on the floor at the back wall.</summary>
    public virtual void Build(Node storey) { }
    public virtual void Morning() { }
    public virtual void Step() { }
    public abstract void Tap();

    protected Vector3 At(Vector3 inStorey) => inStorey with { Y = inStorey.Y + ShopFloors.Base(floor) };
    protected void Float(string text, Vector3 at, float size = 0.75f) =>
        WorldFx.Float(text, at, new(0.45f, 0.36f, 0.42f), Shop.Catalog.Font, size);
}
