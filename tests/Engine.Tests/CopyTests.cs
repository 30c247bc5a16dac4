/// <summary>
/// Checks what Node.Copy takes along, what it leaves behind and where the copied references point.
/// Shelf has fields of different kinds, so a test can fill a source, copy it and compare field by
/// field. The other tests use the copy in practice: a copied button is tapped through the host, and
/// a template from Assets stays outside the scenes until a copy of it is made.
/// </summary>
public sealed class CopyTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    class Shelf : Component
    {
        public int Goods;
        public Node? Board;
        public Node[] Hooks = [];
        public List<Component> Signs = [];
        public Action? Sold;
        /// <summary>
        /// Doesn't go along: the source's entry for milk must be missing from the copy, which keeps
        /// its own empty dictionary.
        /// </summary>
        public Dictionary<string, int> Ledger = [];
        [Fresh] public int Visits;
        /// <summary>
        /// Private, yet copied because of its attribute. The plain private field below isn't: Own
        /// sets it to 2 and the copy still shows its initial 1.
        /// </summary>
        [Copied] string owner = "nobody";
        int secret = 1;
        public Shelf Own(string by) { owner = by; secret = 2; return this; }
        public (string, int) Inside => (owner, secret);
    }

    [Fact]
    public void A_copy_points_into_itself_and_takes_what_is_authored()
    {
        var outside = new Node("Outside");
        var source = new Node("S");
        Node board = new("Board", source), hook = new("Hook", board);
        var sign = hook.Add(new BoxCollider { Size = new(3), Trigger = true, Enabled = false });
        // Hooks holds one node inside the source and one outside. In the copy the first must
        // become the twin and the second stay the same node.
        source.Add(new Shelf { Goods = 7, Board = board, Hooks = [hook, outside], Signs = [sign], Sold = () => { }, Visits = 5 }.Own("Ali"));
        board.LocalPosition = new(0, 1, 0);

        source.Get<Shelf>()!.Ledger["milk"] = 1;

        // The copy hangs under the outside node, so moving that to x = 5 later takes the twin to
        // (5, 1, 0), while the source's hook stays at (0, 1, 0).
        var copy = source.Copy(outside);
        var shelf = copy.Get<Shelf>()!;
        var twin = copy.At("Board/Hook")!;
        Assert.Equal((7, 0, null, ("Ali", 1)), (shelf.Goods, shelf.Visits, shelf.Sold, shelf.Inside));
        Assert.Same(copy.Child("Board"), shelf.Board);
        Assert.Equal([twin, outside], shelf.Hooks);
        Assert.Same(twin.Get<BoxCollider>(), shelf.Signs.Single());
        Assert.Equal((new Vector3(3), true, false),
            (twin.Get<BoxCollider>()!.Size, twin.Get<BoxCollider>()!.Trigger, twin.Get<BoxCollider>()!.Enabled));

        // the two share nothing that can change
        outside.Position = new(5, 0, 0);
        Assert.Equal((new Vector3(5, 1, 0), new Vector3(0, 1, 0)), (twin.Position, hook.Position));
        // Changing the copy's array and list shows that they are its own: the source must still
        // have its hook and its sign.
        shelf.Hooks[0] = outside;
        shelf.Signs.Clear();
        Assert.Empty(shelf.Ledger);
        Assert.Same(hook, source.Get<Shelf>()!.Hooks[0]);
        Assert.Single(source.Get<Shelf>()!.Signs);
        copy.DestroyNow();
        Assert.True(hook.Alive && sign.Alive);
    }

    [Fact]
    public void A_copied_card_has_its_own_button()
    {
        var canvas = new RectNode("Canvas").Add(new Canvas()).Rect;
        var card = new RectNode("Card", canvas) { SizeDelta = new(200, 100), Anchored = new(300, 0) };
        var face = card.Add(new Image { Color = Color.Hex("#F2C14E") });
        // The source's handler fails the test, so the tap must neither reach the source nor run a
        // handler taken over from it.
        var button = card.Add(new Button { Target = face, Clicked = () => Assert.Fail() });
        new RectNode("Text", card).Add(new Label { Text = "Al", Size = 30 });

        var copy = (RectNode)card.Copy(canvas);
        var clicks = 0;
        copy.Anchored = new(-300, 0);
        copy.Get<Button>()!.Clicked = () => clicks++;
        host.Step(0.1);
        // The copy sits 300 left of the middle and is 200 wide, so it spans 560 to 760. The
        // source, 300 to the right, isn't under the tap.
        host.Tap(960 - 300, 540);
        Assert.Equal((1, "Al", 200, face.Color), (clicks, copy.Find<Label>()!.Text, copy.Area.Width, copy.Get<Image>()!.Color));
        Assert.Same(copy.Get<Image>(), copy.Get<Button>()!.Target);
        Assert.Same(face, button.Target);
    }

    [Fact]
    public void Templates_are_in_no_scene()
    {
        Assets.Add("Test/Shelf", () => { var node = new Node("Template"); node.Add(new Shelf()); return node; });
        var found = new List<Shelf>();
        var template = Assets.Get<Node>("Test/Shelf")!;
        Assert.Same(template, Assets.All<Node>("Test").Single());
        World.Gather(found);
        Assert.Empty(found);
        Assert.Null(World.Find("Template"));
        // The template's own Active was never switched off; it is inactive in the tree because it
        // belongs to no scene.
        Assert.False(template.ActiveInTree);

        var copy = template.Copy();
        World.Gather(found);
        Assert.Same(copy.Get<Shelf>(), found.Single());
        Assert.True(copy.ActiveInTree);
        Assert.Null(Assets.Get<Node>("Test/Nothing"));
    }
}
