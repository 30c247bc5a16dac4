namespace Pennyway;

/// <summary>The shoppers' dogs: now and then one comes along, never two at a time.
/// It can be stroked; that is all it is there for.</summary>
public sealed class ShoppersDogs(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 0.5f;                                         // seconds
    const float DogChance = 0.2f;                                         // of a shopper who may bring one
    const float OutsideFromZ = 0.9f;                                      // metres
    const float CatComesAfter = 7;                                        // seconds that it has waited
    const float CatFromPeople = 0.6f;                                     // metres free of people where she sits down
    const float GoesAlongShare = 0.75f;                                   // of the dogs; the others wait on their cushion
    const float LostFrom = 6;                                             // metres
    const int FirstDay = 2;

    readonly HashSet<Shopper> asked = [];
    Predicate<Shopper>? left;
    ShopDog? dog;
    float next;
    int last = -1;
    bool catCame;                                                         // by the cat

    /// <summary>The shopper who has the dog.</summary>
    public Shopper? Led { get; private set; }
    public int Brought { get; private set; }
    internal ShopDog? Dog => dog.IfAlive;

    /// <summary>The dog that goes along with this shopper.</summary>
    public Node? AtHeelOf(Shopper shopper) => Led == shopper && Dog is HeelDog beside ? beside.Node : null;

    public override void Step()
    {
        if (Time.Now < next) return;
        next = Time.Now + LookEvery;
        if (Dog is { } here)
        {
            MeetCat(here);
            if (!People.Shoppers.Contains(here.Owner)) Led = null;
            return;
        }
        if (asked.Count > 0) asked.RemoveWhere(left ??= shopper => !People.Shoppers.Contains(shopper));
        if (!Shop.Day.Trading || State.Day < FirstDay || Shop.Guided) return;
        foreach (var shopper in People.Shoppers)
        {
            if (shopper.Node.Position.Z < OutsideFromZ || !HasTimeForOne(shopper) || !asked.Add(shopper)) continue;
            if (Dice.Free.Value() >= DogChance) continue;
            Bring(shopper);
            return;
        }
    }

    void MeetCat(ShopDog here)
    {
        if (!Shop.Cat.Alive) return;
        here.Notice(Shop.Cat.Node.Position);
        if (catCame || here is not CushionDog { Waited: > CatComesAfter } waits || Shop.Mode != ShopMode.Roam) return;
        if (!Crowd.Taken(waits.Beside, here.Node, CatFromPeople)) catCame = Shop.Cat.Walks.Greet(waits.Beside, here.Node.Position);
    }

    // Whether somebody walks enough to have a dog.
    static bool HasTimeForOne(Shopper shopper) =>
        shopper is { Vip: false, Archetype.Kind: ArchetypeKind.Retiree or ArchetypeKind.Athlete } && !shopper.Companion.Alive;

    /// <summary>Brings a shopper's dog. `kind`: −1 for any but the last one.
    /// `along`: through the shop, or only as far as its cushion; null leaves it to chance.</summary>
    public void Bring(Shopper shopper, int kind = -1, bool? along = null)
    {
        if (Dog != null) return;
        last = kind >= 0 ? kind : (last + Dice.Free.Range(1, DogKind.All.Length)) % DogKind.All.Length;
        Led = shopper;
        var goesAlong = along ?? Dice.Free.Value() < GoesAlongShare;
        dog = goesAlong ? HeelDog.Bring(this, shopper, DogKind.All[last]) : CushionDog.Bring(this, shopper, DogKind.All[last]);
        (catCame, Brought) = (false, Brought + 1);
    }

    internal void OnDogLeft(ShopDog gone)
    {
        if (dog == gone) (dog, Led) = (null, null);
    }

    public override IEnumerable<Finding> Check()
    {
        if (Dog is not { } here) yield break;
        if (!here.Owner.Alive || here.Owner != Led) yield return new("a dog belongs to nobody", here.Node.Position);
        else if (Strayed(here)) yield return new("a dog has lost its owner", here.Node.Position);
        if (here is CushionDog && here.Node.Position.Y > 0.5f) yield return new("a dog waits upstairs", here.Node.Position);
    }

    static bool Strayed(ShopDog dog) =>
        dog is HeelDog && !dog.Owner.Doors.Riding && Vector3.Distance(dog.Node.Position, dog.Owner.Node.Position) > LostFrom;

    /// <summary>Whether a finger is on the dog; whatever or whoever stands before it is meant first.</summary>
    public override bool Covers(Vector2 at)
    {
        if (Dog is not { } here || !Shop.Roaming || Shop.ViewFloor != ShopFloors.At(here.Node.Position.Y) || !View.Alive) return false;
        var ray = View.RayAt(at);
        return here.Meets(ray, out var away) && !Rays.First(ray, away, out _, triggers: false) && !Shop.Talk.StandsBefore(ray, away);
    }

    public override bool Tap(Vector2 at)
    {
        if (!Covers(at)) return false;
        Dog!.Pet();
        Haptics?.Play(HapticType.Light);
        return true;
    }
}
