namespace Pennyway;

/// The street's life in the director.
partial class MarketDirector
{
    public StreetLife? Street { get; private set; }

    /// The wholesaler's van is near, and needs the lane before the shop.
    public Func<bool> VanAround { get; set; } = static () => false;

    partial void InitStreetLife()
    {
        MarketSounds.Viewing = () => ViewFloor;
        Street = Node.Add(new StreetLife());
        Street.Init(Catalog, () => VanAround());
        Node.Add(new Doorstep()).Init(Catalog, Customers, () => Cat, Street.Hello);
    }
}
