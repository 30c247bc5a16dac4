namespace Pennyway;

/// Now and then a shopper brings a dog, one at a time. It can be stroked; that is all it is there for.
public sealed class ShoppersDogs(MarketDirector shop) : Feature(shop)
{
    const float LookEvery = 0.5f, Chance = 0.16f, OutsideZ = 0.9f;        // seconds; of a shopper who may bring one; metres
    const int FirstDay = 2;

    readonly HashSet<Customer> asked = [];
    ShopDog? dog;
    float next;
    int last = -1;

    /// Whoever has the dog.
    public Customer? Led { get; private set; }
    public int Brought { get; private set; }
    internal ShopDog? Dog => dog.IfAlive;

    public override void Step()
    {
        if (Time.Now < next) return;
        next = Time.Now + LookEvery;
        if (Dog is { } here)
        {
            if (Shop.Cat.Alive) here.Notice(Shop.Cat.Node.Position);
            if (!Customers.Shoppers.Contains(here.Owner)) Led = null;
            return;
        }
        asked.RemoveWhere(shopper => !Customers.Shoppers.Contains(shopper));
        if (!Shop.Trading || State.Day < FirstDay || Shop.Rain.Falls || Shop.Guided) return;
        foreach (var shopper in Customers.Shoppers)
        {
            if (shopper.Node.Position.Z < OutsideZ || shopper.Vip || shopper.Companion.Alive || !asked.Add(shopper) || Dice.Free.Value() >= Chance) continue;
            Bring(shopper);
            return;
        }
    }

    public void Bring(Customer shopper)
    {
        if (Dog != null) return;
        last = (last + Dice.Free.Range(1, DogKind.All.Length)) % DogKind.All.Length;      // never the same kind twice
        (Led, dog) = (shopper, ShopDog.Create(this, shopper, DogKind.All[last]));
        Brought++;
    }

    internal void Left(ShopDog gone)
    {
        if (dog == gone) (dog, Led) = (null, null);
    }

    public override bool Tap(Vector2 at)
    {
        if (Dog is not { } here || Shop.Mode != MarketMode.Roam || Hud.ModalOpen || !View.Alive || !here.Meets(View.RayAt(at))) return false;
        here.Pet();
        Haptics?.Play(HapticType.Light);
        return true;
    }
}
