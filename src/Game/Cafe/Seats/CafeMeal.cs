namespace Pennyway;

/// <summary>A guest's meal at the café: carries its goods to a table, sits down, eats, and leaves the dishes.</summary>
public sealed class CafeMeal(Shopper guest)
{
    const float PutDownSeconds = 0.3f;
    const float SettleSeconds = 0.4f;
    const float GraspSeconds = 0.28f;                                     // seconds until the hand is at a thing
    const float ServeSeconds = SeatPlace.ServeSeconds + 0.08f;
    const float RaiseSeconds = 0.65f;                                     // seconds from the table to the mouth
    const float BiteAboveMouth = 0.055f;                                  // metres from the mouth up to a cake's upper edge
    const float BiteBeforeMouth = 0.015f;                                 // metres from the mouth ahead to a cake's near edge
    const float SipChance = 0.35f;
    const float TalkChance = 0.5f;
    const float BeamChance = 0.4f;
    const float RemarksApart = 25;                                        // seconds at least, from one word about the cake to the next
    const float StaysLeast = 10;                                          // seconds
    const float StaysMost = 16;                                           // seconds
    const float StaysForPastry = 2;                                       // seconds longer for each
    const float InRushHour = 0.7f;                                        // of that time

    static readonly Vector3 towardsRoom = new(0, 0, -0.8f);               // who talks shows the player three quarters of the face

    static readonly Vector2 shadeSize = new(0.38f, 0.46f);                // metres, under the basket

    SeatPose? sitting;
    Node? shade;
    int sips;
    readonly List<(ProductDefinition Product, Node Item)> meal = [];      // paid for, still in the basket

    /// <summary>The guest's place at a table.</summary>
    public SeatPlace? Seat { get; private set; }
    /// <summary>The drink that the guest carries or sips.</summary>
    public Node? Cup { get; set; }

    /// <summary>Whether the guest takes something to the plate or to the mouth, or puts it back.</summary>
    public bool Reaches => sitting is { Alive: true, Holds.Alive: true };

    /// <summary>Whether the guest has something of the café and nothing from elsewhere.</summary>
    public bool MayStay =>
        !guest.Vip && !guest.Paid && !guest.Rescue.Recovering && !guest.Companion.Alive && (Cup.Alive || guest.Carried.Count > 0)
            && guest.Carried.TrueForAll(thing => thing.Product is { } product && ShopFloors.Of(product) == Cafe.Floor);

    public IEnumerator Eat(SeatPlace place)
    {
        (Seat, guest.Paid) = (place, true);                               // at the counter
        while (guest.Goods.Unload() is { Product: { } product, Item: { Alive: true } item }) meal.Add((product, item));
        yield return guest.TakeTurn(place.Approach, () => place.Guest == guest);
        var sits = guest.HasTurn(place.Approach) && place.Guest == guest;
        if (sits) yield return Dine(place);
        TakeBasketUp();
        LeaveTable(messy: sits && place.Guest == guest && place.Table.Alive);
    }

    IEnumerator Dine(SeatPlace place)
    {
        var (stands, beside) = (place.Approach, place.Enter);
        yield return guest.Face(beside - stands);
        yield return guest.StepToSeat(place.AtBasket);
        PutBasketDown(place);
        yield return Wait.Seconds(PutDownSeconds);
        yield return guest.StepToSeat(beside);
        yield return guest.Face(place.Facing);
        sitting = guest.Node.Add(new SeatPose { Seat = place.Seat, Height = place.Height, Backrest = place.Backrest });
        yield return Wait.Seconds(SeatPose.SitDownSeconds + SettleSeconds);
        guest.Claim = place.Seat;
        if (!place.Keeps(guest)) yield break;

        if (Cup.Alive && guest.Drink != null) yield return SetDown(Cup, guest.Drink, place);
        yield return EatUp(place, meal.Count > 0 ? meal[^1].Product : null);
        yield return Sip(last: true);
        if (!place.Keeps(guest)) yield break;

        while (!guest.TryClaim(stands)) yield return null;
        guest.Opinion.SeatStars = 0.5f + 0.25f * place.Table.Unit.Tier;
        guest.Opinion.JudgeVisit();
        guest.People.Tables?.Stood(guest, place);
        sitting.Rise(beside);
        yield return Wait.Seconds(SeatPose.SitDownSeconds);
        yield return guest.Face(stands - beside);
        yield return guest.StepToSeat(place.AtBasket);
        yield return BendForBasket();
        guest.Play(Shopper.WaveState);
        yield return Wait.Seconds(0.7f);
        guest.Play(Shopper.IdleState);
        yield return guest.StepToSeat(stands);
    }

    // For a while, or until all is gone or the table is needed. `praised`: what it speaks of.
    IEnumerator EatUp(SeatPlace place, ProductDefinition? praised)
    {
        var stays = Dice.Free.Range(StaysLeast, StaysMost) + StaysForPastry * meal.Count;
        var until = Time.Now + stays * (guest.People.Rush > ShopDay.BusyRush ? InRushHour : 1);
        var (cake, pastry, bites) = (default(Node), default(ProductDefinition), 0);
        var (speaks, tasted) = (Time.Now + Dice.Free.Range(0, RemarksApart), false);
        while (place.Keeps(guest) && Time.Now < until && !place.Table.Wanted && !guest.People.Closed
            && (cake.Alive || meal.Count > 0 || Cup.Alive))
        {
            if (!cake.Alive && Next() is { Item: { } item } next)
            {
                (cake, pastry, bites) = (item, next.Product, 0);
                yield return SetDown(item, pastry, place);
            }
            if (Cup.Alive && (!cake.Alive || Dice.Free.Value() < SipChance)) yield return Sip(last: false);
            else if (cake.Alive)
            {
                yield return Bite(cake, pastry!, ++bites);
                if (bites == ProductDefinition.Bites) cake = null;
            }
            if (!tasted) guest.People.Tables?.NoteFirstGuest(guest);
            tasted = true;
            if (Time.Now >= speaks)
            {
                speaks = Time.Now + Dice.Free.Range(RemarksApart, 2 * RemarksApart);
                guest.People.Say(guest, Praise(praised), 2.2f, 1.78f);
                guest.Hearts(1, 0.1f);
            }
            yield return Enjoy(place);
        }
        if (cake.Alive) cake.Destroy();
        foreach (var (_, item) in meal) if (item.Alive) item.Destroy();
        meal.Clear();
    }

    static string Praise(ProductDefinition? product)
    {
        if (product != null && Dice.Free.Value() < 0.34f) return Tr.F("{0} bu gece rüyama girer!", product);
        return Tr.Get(Dice.Free.Value() < 0.5f ? "Parmaklarımı yiyecektim!" : "Buradan kalkasım yok!");
    }

    // Nobody hurries here: a word with whoever sits there too, or a look into the room.
    IEnumerator Enjoy(SeatPlace place)
    {
        var lasts = Dice.Free.Range(2.5f, 4.5f);
        if (place.Company is { } friend && Dice.Free.Value() < TalkChance)
        {
            guest.Bearing.LookTo(friend.Node.Position + towardsRoom, lasts);
            guest.Head.Smile(lasts);
            friend.Meal.Listen(guest, lasts);
        }
        else
        {
            guest.Bearing.LookTo(null, lasts);
            if (Dice.Free.Value() < BeamChance) guest.Head.Beam(1.5f);
        }
        yield return Wait.Seconds(lasts);
    }

    void Listen(Shopper speaker, float seconds)
    {
        guest.Bearing.LookTo(speaker.Node.Position + towardsRoom, seconds);
        if (Dice.Free.Value() < BeamChance) guest.Head.Beam(1.5f);
        else guest.Head.Nod(2, 9);
    }

    // One thing at a time comes out of the basket; null: that was all.
    (ProductDefinition Product, Node Item)? Next()
    {
        while (meal.Count > 0)
        {
            var next = meal[^1];
            meal.RemoveAt(meal.Count - 1);
            if (next.Item.Alive) return next;
        }
        return null;
    }

    // Neighbours reach out one after the other.
    IEnumerator WaitForNeighbours()
    {
        while (Seat is { Crossed: true }) yield return null;
    }

    // Takes a thing out of the basket beside the chair, by the hand on that side.
    IEnumerator SetDown(Node thing, ProductDefinition product, SeatPlace place)
    {
        yield return WaitForNeighbours();
        if (guest.Goods.Contents.Alive) guest.Goods.Contents.Stir();
        if (sitting.Alive) sitting.TakeInHand(thing);
        yield return Wait.Seconds(GraspSeconds);
        if (thing.Alive && place.Keeps(guest)) place.Serve(thing, product);
        yield return Wait.Seconds(ServeSeconds);                          // what is lifted goes back to where it stood
        if (!sitting.Alive) yield break;
        sitting.Holds = null;
        yield return Wait.Seconds(GraspSeconds);
        if (sitting.Alive) sitting.Hand = 1;
    }

    // Puts the basket down beside the chair.
    void PutBasketDown(SeatPlace place)
    {
        if (!guest.Goods.Basket.Alive || guest.Node.Parent is not { } ground) return;
        guest.Hands.Left.Drop();
        var table = place.Table.Node;
        shade = guest.People.Catalog.Shadow(table, Vector3.Transform(place.Basket, table.ToLocal), shadeSize, round: true, 0.8f);
        var turn = Quaternion.Inverse(ground.Rotation) * guest.Node.Rotation * HandLoad.QuarterTurn;
        Juice.HopTo(guest.Goods.Basket, ground, Vector3.Transform(place.Basket, ground.ToLocal), turn, 0.35f, 0.2f);
    }

    IEnumerator BendForBasket()
    {
        if (guest.Goods.Basket is not { Alive: true } basket) yield break;
        yield return guest.Face(basket.Position - guest.Node.Position);
        guest.Arms.ReachFor(basket.Position + ShoppersGoods.BasketHandle * basket.WorldScale);
        yield return Wait.Seconds(GraspSeconds);
        TakeBasketUp();
        yield return Wait.Seconds(LentBasket.PassSeconds);
    }

    void TakeBasketUp()
    {
        shade.IfAlive?.Destroy();
        if (guest.Goods.Basket is { Alive: true } basket && basket.Parent != guest.Node) guest.Lent.PassOver(basket);
    }

    // A piece of several, or out of the only one; the last is gone.
    IEnumerator Bite(Node food, ProductDefinition product, int taken)
    {
        yield return WaitForNeighbours();
        if (!food.Alive || !sitting.Alive) yield break;
        var piece = Piece(food, product, taken);
        var (eaten, home) = (piece ?? food, food.LocalPosition);          // the table may sink and rise meanwhile
        yield return Lift(eaten, ToLips(eaten, sitting));
        if (!eaten.Alive || !sitting.Alive) yield break;
        if (guest.People.Sight.Sees(guest.Node, inShop: false))
        {
            WorldFx.Leaves(eaten.Position, new(0.87f, 0.67f, 0.4f), 3, 0.5f);
            guest.People.Sounds.Crunch();
        }
        var gone = piece != null || taken == ProductDefinition.Bites;
        eaten.ScaleTo(gone ? 0 : eaten.Scale.X * 0.82f, 0.12f);
        yield return Wait.Seconds(0.4f);
        if (gone) eaten.IfAlive?.DestroyNow();
        yield return PutBack(eaten, home);
    }

    // Out of those on the plate; null: there is only one.
    static Node? Piece(Node food, ProductDefinition product, int taken)
    {
        if (product.Part(taken, morsel: true) is not { } mesh) return null;
        if (food.Find<MeshRenderer>() is not { } whole || food.Parent is not { } plate) return null;
        var (middle, lies) = (mesh.Bounds.Center, whole.Node);
        var piece = new Node("Piece", plate)
        {
            Position = Vector3.Transform(middle, lies.ToWorld), Rotation = lies.Rotation, Scale = lies.WorldScale / plate.WorldScale,
        };
        new Node("Mesh", piece) { LocalPosition = -middle }.Add(new MeshRenderer { Mesh = mesh, Materials = whole.Materials });
        if (taken < ProductDefinition.Bites) whole.Mesh = product.Part(taken)!;
        else food.ScaleTo(0, 0.2f).Delay(GraspSeconds).OnDone(food.Destroy); // nobody leaves an empty tray on the plate
        return piece;
    }

    // The drink sinks with the first ones; a little is kept for the last.
    IEnumerator Sip(bool last)
    {
        yield return WaitForNeighbours();
        if (Cup is not { Alive: true } cup || !sitting.Alive) yield break;
        var home = cup.LocalPosition;
        yield return Lift(cup, new(0, -SeatPose.GlassBelowMouth, 0));
        if (!cup.Alive || !sitting.Alive) yield break;
        sips = last ? ProductDefinition.Bites : Math.Min(sips + 1, ProductDefinition.Bites - 1);
        if (guest.Drink?.Part(sips) is { } left) cup.Find<MeshRenderer>()!.Mesh = left;
        yield return Wait.Seconds(0.7f);
        yield return PutBack(cup, home);
    }

    /// <summary>The way from the mouth to where a cake is held for a bite: under the nose, and before the face.</summary>
    internal static Vector3 ToLips(Node cake, SeatPose who)
    {
        if (cake.Find<MeshRenderer>() is not { Mesh: { Alive: true } mesh } drawn) return default;
        var ahead = who.Node.Forward;
        var middle = Vector3.Transform(mesh.Bounds.Center, drawn.Node.ToWorld) - cake.Position;
        var up = BiteAboveMouth - SeatPose.HalfLength(drawn, Vector3.UnitY);
        var forward = SeatPose.HalfLength(drawn, ahead) - BiteBeforeMouth;
        return up * Vector3.UnitY + forward * ahead - middle;
    }

    // Raises a thing to the mouth.
    IEnumerator Lift(Node thing, Vector3 off)
    {
        var cup = thing == Cup ? guest.Drink?.Size : null;
        sitting!.TakeInHand(thing, cup is { } size ? (size.X / 2, size.Y / 2) : null);
        guest.Bearing.LookTo(guest.Node.Position + guest.Node.Forward + towardsRoom, 2);
        yield return Wait.Seconds(GraspSeconds);
        if (!thing.Alive || !sitting.Alive) yield break;
        var home = thing.LocalPosition;
        for (var share = 0f; share < 1;)                                  // who bent down to the table sits up meanwhile
        {
            share = MathF.Min(share + Time.Delta / RaiseSeconds, 1);
            Carry(thing, home, sitting.Mouth + off, share);
            yield return null;
            if (!thing.Alive || !sitting.Alive) yield break;
        }
    }

    IEnumerator PutBack(Node thing, Vector3 home)
    {
        var mouth = thing.Alive ? thing.Position : default;
        for (var share = 1f; share > 0 && thing.Alive;)
        {
            share = MathF.Max(share - Time.Delta / RaiseSeconds, 0);
            Carry(thing, home, mouth, share);
            yield return null;
        }
        if (sitting.Alive) sitting.Holds = null;
    }

    /// <summary>Lifts something from its place on the table, and then to the mouth:
    /// over whatever else stands there. `share`: of the way.</summary>
    internal static void Carry(Node thing, Vector3 home, Vector3 mouth, float share)
    {
        var stands = Vector3.Transform(home, thing.Parent!.ToWorld);      // the table may sink and rise meanwhile
        var (over, way) = (stands with { Y = MathF.Max(stands.Y, mouth.Y) }, Maths.Smooth(share));
        thing.Position = Vector3.Lerp(Vector3.Lerp(stands, over, way), Vector3.Lerp(over, mouth, way), way);
    }

    /// <summary>Gives the place up, whatever ended the meal: nobody keeps one or sits on without a chair.</summary>
    public void LeaveTable(bool messy = false)
    {
        if (Seat is not { } place) return;
        Seat = null;
        shade.IfAlive?.Destroy();
        if (Cup.Alive && !messy) Cup.Destroy();                           // on a dirty table it stays
        Cup = null;
        if (sitting.Alive) sitting.DestroyNow();                          // the body may go back to the pool
        if (place.Guest == guest) place.Leave(messy);
    }
}
