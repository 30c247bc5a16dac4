/*
 * Carries goods one item at a time between the player's boxes and a compartment. WorkOn picks what
 * a step does: take back, open the labels, or put. The stock in State changes when the step
 * starts, while the item still flies; the deed, the tick and the cheer wait until it has landed.
 * Selection and mode are read from ShelfFingers, hands and box row from the shelf view.
 */
namespace Pennyway;

/// <summary>Moves goods from the box onto the shelf, and back again.</summary>
public sealed class Filling(ShopDirector shop, ShelfFingers fingers)
{
    const float BackTime = 0.28f;                                         // seconds
    const float CheerSize = 0.27f;                                        // metres for each metre it is away
    const float BeforeDoor = 0.55f;                                       // of the way there: an open glass door would cut through it
    const float NextBoxAfter = 0.55f;                                     // seconds after one ran out

    static readonly Color fullGreen = new(0.2f, 0.6f, 0.43f);

    ShopState State => shop.State;
    BoxInHands? Hands => shop.ShelfView.Hands;
    BoxRow? Row => shop.ShelfView.Row;
    ProductDefinition? Selected => fingers.Selected;
    Unit? Unit => fingers.Unit;

    /// <summary>When an item last came or went, in real time.</summary>
    public float Latest { get; private set; }

    // Goods that came off a shelf today, by product: putting them back is no new work.
    readonly Dictionary<ProductDefinition, int> returned = [];

    public void NewDay() => returned.Clear();

    /// <summary>
    /// Adds to what is already counted: 2 and then 3 of a product make 5 that can go back without a
    /// new deed.
    /// </summary>
    public void CountReturned(ProductDefinition product, int count) => returned[product] = returned.GetValueOrDefault(product) + count;

    /// <summary>Does one step on a compartment: fills it or takes back. False: nothing was done with goods.</summary>
    public bool WorkOn(Section section)
    {
        section.MarkStocking(ShelfFingers.BusySeconds);
        if (fingers.TakingBack)
        {
            TryTakeBack(section, first: true);
            return true;
        }
        // The compartment's own label wins over the selection, as long as boxes of it are left and
        // the unit keeps it. So a touch refills what belongs there instead of being refused.
        if (section.Product is { } label && label != Selected && State.BoxesOf(label) > 0 && Unit!.Kind.Keeps(label))
            fingers.Select(label, frame: false);
        if (Selected == null)
        {
            if (section.Stocked == 0) shop.Signs.OpenLabels(section);
            return false;
        }
        TryPut(section, first: true, painting: false);
        return true;
    }

    /// <summary>
    /// The flag first decides whether a refusal is explained; painting passes silently over
    /// compartments that are labelled for another product.
    /// </summary>
    public void TryPut(Section section, bool first, bool painting)
    {
        if (Selected is not { } product || painting && section.Product != null && section.Product != product) return;
        if (!section.Accepts(product))
        {
            if (first) Explain(section, product);
            return;
        }
        section.Assign(product);
        // Room is checked before TakeHeld, so a full compartment costs no unit from the box. If
        // there is room but TakeHeld gives nothing, the step ends without a message.
        if (section.HasRoom && State.TakeHeld()) Put(section, product);
        else if (first && !section.HasRoom) TellFull(section, painting);
    }

    // Says that the compartment is full, but not to a finger that only passes on the way to the next one.
    void TellFull(Section section, bool painting)
    {
        Juice.Squash(section.Node, 0.05f, 0.2f);
        // While goods are still flying in, the toast is left out.
        if (!painting && section.Incoming == 0) shop.Hud.ToastNow(Tr.Get("Bu bölme dolu"));
    }

    /// <summary>
    /// Expects that TakeHeld has already taken the unit; from here on only the visible item has to
    /// follow.
    /// </summary>
    void Put(Section section, ProductDefinition product)
    {
        Latest = Time.Real;
        var item = (HandsHold(product) ? Hands!.TakeItem() : null) ?? Spawn(section, product);
        // This unit was the last of its box, but more boxes are in stock. The next one comes after
        // a pause, and both conditions are asked again then, because the player may have left the
        // unit or picked up another box.
        if (State.HeldBox == null && State.BoxesOf(product) > 0) Tween.After(NextBoxAfter, () =>
        {
            if (Unit.Alive && State.HeldBox == null) shop.ShelfView.TakeBox(product);
        }, shop);

        // Decided at the start and not on landing, so that several items in flight each use up
        // their own count. With 2 returned and 3 put, the first two report nothing and the third
        // is a deed.
        var again = returned.GetValueOrDefault(product) > 0;
        if (again) returned[product]--;
        // An item that gets lost on its way gives its unit back to the stock.
        section.Put(item, () => OnLanded(section, product, again), Section.HopTime, lost: () => State.Add(product, 1));
    }

    bool HandsHold(ProductDefinition product) => Hands.Alive && Hands.Product == product;

    Node Spawn(Section section, ProductDefinition product)
    {
        // A product without a model gets an empty node, so that the flight and the landing run all
        // the same.
        var item = product.Spawn(section.Node) ?? new Node(product.Id, section.Node);
        item.Position = SourceOf(product) ?? section.Node.Position;
        item.Scale *= 0.4f;
        return item;
    }

    // Where a product's goods come from: its box, in the hands or in the row.
    Vector3? SourceOf(ProductDefinition product)
    {
        if (HandsHold(product)) return Hands!.Mouth;
        return Row.Alive ? Row.SlotWorld(product) : null;
    }

    void OnLanded(Section section, ProductDefinition product, bool again)
    {
        if (!again) shop.Report(Deeds.FillShelf);
        shop.Sounds.Work.StockTick(product.Sound);
        shop.Haptics?.Play(HapticType.Selection);
        section.PopCount();
        shop.State.Once(ShelfFingers.StockedOnce);
        fingers.FollowWork(section);
        if (section.IsFull) Cheer(section);
        fingers.Tell();
    }

    void Cheer(Section section)
    {
        var (at, eye, catalog) = (section.Node.Position, shop.View.Node.Position, shop.Catalog);
        // The text hangs at 0.55 of the way and grows with the distance, so it looks about equally
        // large from anywhere: for a compartment 2 m away it is 2 * 0.27 * 0.55 = 0.297.
        var near = Vector3.Distance(eye, at) * CheerSize * BeforeDoor;
        var place = Vector3.Lerp(eye, at + new Vector3(0, 0.4f * near, -0.3f), BeforeDoor);
        WorldFx.Cheer(Tr.Get("Dolu!"), place, fullGreen, catalog.Rounded, catalog.Font, near);
        shop.Sounds.Full();
        section.Hop();
        WorldFx.Twinkle(at + new Vector3(-0.22f, 0.3f, -0.32f), WorldFx.Gold, 4, 1.5f);
        WorldFx.Twinkle(at + new Vector3(0.22f, 0.27f, -0.32f), WorldFx.Gold, 4, 1.5f);
    }

    /// <summary>
    /// Goes from the narrowest reason to the widest: a lane too small for goods the unit keeps,
    /// then goods the unit does not keep, then a compartment taken by another product.
    /// </summary>
    void Explain(Section section, ProductDefinition product)
    {
        var kept = Unit!.Kind.Keeps(product);
        if (section.IsLane && kept && !section.Fits(product))
        {
            shop.Machines.Refuse(section, product);
            return;
        }
        if (section.Product is not { } other || other == product) return;
        if (!kept)
        {
            shop.Hud.Refuse(Tr.F("{0} bu rafa uymaz. Yeri: {1}", product, shop.ShelfView.HomeOf(product)));
            return;
        }
        shop.Hud.Refuse(Tr.F("Bu bölmede {0} var · Koliye koy ile boşalt", other));
        shop.ShelfView.Layer.NudgeTakeBack();
    }

    public void TryTakeBack(Section section, bool first)
    {
        var product = section.Product;
        if (product == null || section.Count == 0)
        {
            if (first) shop.Hud.ToastNow(Tr.Get("Bu bölme boş"));
            // A label without goods is given up only when nothing is on its way to it.
            if (product == null || section.Incoming > 0) return;
            shop.Signs.TakenBackEmpty(section, product, byHand: first);
            fingers.Tell();
            return;
        }
        if (section.TakeBack() is not { } item) return;

        Latest = Time.Real;
        // The item goes into the held box only if that has space: with a BoxSize of 12 and 12
        // units inside, it flies to the row instead. The lower bound of 1 lets a box with a
        // BoxSize of 0 still take one.
        var intoHands = Selected == product && HandsHold(product) && State.HeldBox!.units < Math.Max(product.BoxSize, 1);
        // Without a row the item sinks a metre below its place while it shrinks.
        var row = Row.Alive ? Row.SlotWorld(product) : item.Position - Vector3.UnitY;
        var to = intoHands ? Hands!.Mouth : row;
        var away = new Sequence();
        away.With(item);
        away.Append(item.JumpTo(to, 0.22f, 1, BackTime));
        away.Join(item.ScaleTo(0, BackTime).Ease(Ease.InCubic));
        away.OnDone(() => item.IfAlive?.Destroy());

        // Booked at once and not at the end of the flight, so the count does not depend on the
        // animation. Only the nudge of the row waits for the item to arrive.
        State.Add(product, 1, intoHands);
        if (intoHands) Hands!.Return(1);
        else Tween.After(BackTime, () => { if (Row.Alive) Row.Nudge(product); }, shop);
        CountReturned(product, 1);
        shop.Sounds.TakeBack();
        shop.Haptics?.Play(HapticType.Selection);
        if (section.Stocked == 0) shop.Signs.TakenBackEmpty(section, product, byHand: true);
        fingers.Tell();
    }
}
