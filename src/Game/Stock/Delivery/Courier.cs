namespace Pennyway;

/// <summary>Brings the boxes from the van to the pile, waves and goes. The stack shows a few of them, however many came.</summary>
public sealed class Courier : Walker
{
    const int MostCarried = 2;                                            // a third would hide the face
    const float PaceFactor = 1.3f;                                        // of a usual walk
    const float BoxPitch = 0.27f;                                         // metres from box to box, at their full size

    static readonly Vector3 besidePile = new(0.62f, 0, -0.82f);
    static readonly Vector3 heldAt = new(0, 0.42f, 0.3f);                 // from the feet: right, up, ahead
    static readonly Vector3 hand = heldAt + new Vector3(GoodsBox.Size.X / 2, 0.06f, 0);

    Node? stack;

    /// <summary>Whether he has walked off, or was removed.</summary>
    public bool Gone { get; private set; }

    /// <summary>A neighbour in a random body, young enough for the boxes; null when the shop knows none.</summary>
    public static Courier? Create(People? people, ShopCatalog catalog, Vector3 at)
    {
        if (!people.Alive || catalog.Shoppers.Count == 0) return null;
        var strong = catalog.Shoppers.FindAll(static model => !Silver(model));
        if (strong.Count == 0) strong = catalog.Shoppers;
        var body = people.Body(strong[Dice.Free.Range(0, strong.Count)], "Courier", dress: true, null, null);
        body.Position = at;
        body.Rotation = Maths.Look(-Vector3.UnitZ, Vector3.UnitY);
        return body.Add(new Courier());
    }

    static bool Silver(Node model)
    {
        var pieces = new List<SkinRenderer>();
        model.Gather(pieces);
        return pieces.Exists(static piece => piece.Node.Active && Haircuts.Silver(piece.Node.Name));
    }

    protected override void OnCreated() => animator = Node.Get<Animator>();

    protected override void OnDestroyed()
    {
        Gone = true;
        DropStack();
    }

    void DropStack()
    {
        stack.IfAlive?.Destroy();
        stack = null;
    }

    public void Deliver(ShopFront layout, Vector3 pile, int boxes, ShopCatalog catalog, ShopSounds sounds, Action landed)
    {
        pace = PaceFactor;
        stack = new Node("Stack", Node);
        for (var i = 0; i < Math.Clamp(boxes, 1, MostCarried); i++)
        {
            var box = GoodsBox.Stand($"Box{i}", stack, catalog);
            (box.LocalPosition, box.LocalRotation) = (new(0, BoxPitch * i, 0), Maths.Euler(0, i % 2 == 0 ? 6 : -6, 0));
        }
        Carry();
        Run(Bring(layout, pile, sounds, landed));
    }

    /// <summary>Carries the boxes before the body, between both hands.</summary>
    protected override void Carry()
    {
        if (!stack.Alive) return;
        stack.Position = FromBody(heldAt);
        stack.Rotation = Node.Rotation;
        Arms.HandBefore(hand, both: true);
    }

    IEnumerator Bring(ShopFront layout, Vector3 pile, ShopSounds sounds, Action landed)
    {
        yield return WalkTo(layout.Door, through: true);
        yield return WalkTo(layout.Inside, through: true);
        yield return WalkTo(pile + besidePile);
        yield return Face(pile - Node.Position);
        Play(PickupState);
        yield return Wait.Seconds(0.35f);
        while (stack is { Alive: true, Children.Count: > 0 })
        {
            SetDown(stack.Children[^1], pile, sounds);
            yield return Wait.Seconds(0.16f);
        }
        DropStack();
        Arms.LetGo();
        yield return Wait.Seconds(0.2f);
        landed();

        Play(Dice.Free.Value() < 0.6f ? WaveState : IdleState);
        yield return Wait.Seconds(0.7f);
        yield return WalkTo(layout.Inside, through: true);
        yield return WalkTo(layout.Door, through: true);
        yield return WalkTo(new(layout.Door.X - 1.6f, 0, 2.6f));
        Gone = true;
        Node.Destroy();
    }

    void SetDown(Node box, Vector3 pile, ShopSounds sounds)
    {
        box.Attach(Node.Parent, keepWorld: true);
        box.JumpTo(pile + new Vector3(0, 0.55f, 0), 0.35f, 1, 0.3f).OnDone(box.Destroy);
        box.ScaleTo(0.5f, 0.3f);
        sounds.Place(PlaceSound.Box, 0);
    }
}
