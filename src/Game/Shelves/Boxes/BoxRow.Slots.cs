/*
 * Builds, fills and recycles the boxes of the row. SlotAt asks Make for a slot, which takes a
 * spare one or has Build set up its nodes, and Refresh then calls Fill to write the numbers.
 * Retire shrinks a box away and Spare puts it back for the next Make. A retired slot keeps its old
 * picture, text and numbers, so Make has to reset them.
 */
namespace Pennyway;

// One box of the row: its picture, how many goods are left, its name, and how many boxes there are.
partial class BoxRow
{
    static readonly Color nameInk = new(0.35f, 0.27f, 0.31f), namePlate = new(1, 0.97f, 0.92f);

    /// <summary>
    /// The nodes hang in each other as Place, Root, Turn, Body, so that movements don't overwrite
    /// one another: LateStep sets Place's position and scale and Turn's rotation each frame, while
    /// tweens scale Root and squashes act on Body.
    /// </summary>
    sealed class Slot
    {
        public ProductDefinition? Product;
        /// <summary>The node that moves the box along the row.</summary>
        public Node Place = null!;
        /// <summary>The node that grows and shrinks with the box.</summary>
        public Node Root = null!;
        /// <summary>The node that turns the box to the player.</summary>
        public Node Turn = null!;
        /// <summary>The box itself.</summary>
        public Node Body = null!;
        public Node ManyTag = null!, NameTag = null!;
        public SpriteRenderer Icon = null!;
        public SpriteRenderer? NameBack;
        public WorldText GoodsText = null!, Many = null!, Name = null!;
        /// <summary>
        /// What Fill wrote last; -1 means nothing yet. LateStep also reads ShownBoxes to hide a box
        /// at 0 and its count tag at 1.
        /// </summary>
        public int ShownGoods, ShownBoxes;
    }

    Slot Make(ProductDefinition product)
    {
        Slot slot;
        if (spare.Count > 0)
        {
            slot = spare[^1];
            spare.RemoveAt(spare.Count - 1);
            slot.Root.StopTweens();
            slot.Place.Active = true;
        }
        else slot = Build();

        (slot.Product, slot.ShownGoods, slot.ShownBoxes) = (product, -1, -1);
        // ShowPicture leaves an active icon alone, so without this a reused slot would keep the
        // former product's picture.
        slot.Icon.Node.Active = false;
        // Retire had switched it off.
        slot.NameTag.Active = true;
        ShowPicture(slot);
        slot.Name.Text = product.DisplayName;
        // Must come before PlateFor, which measures the laid out letters and not the string.
        slot.Name.Rebuild();
        if (slot.NameBack.Alive) slot.NameBack.Size = PlateFor(slot.Name);
        return slot;
    }

    static Vector2 PlateFor(WorldText name)
    {
        // Adds a margin, then keeps the plate within bounds: a name of 0.30 by 0.08 gives 0.38 by
        // 0.11, raised to 0.38 by 0.13; one 0.46 wide would need 0.54 and gets 0.48.
        var size = Vector2.Clamp(SizeOf(name) + new Vector2(0.08f, 0.03f), new(0, 0.13f), new(0.48f, 0.17f));
        return WorldPill.Fit(size, 0.065f);
    }

    // Pictures are drawn one after the other: one may come a moment later than its box.
    static void ShowPicture(Slot slot)
    {
        // LateStep calls this each frame, so a late picture appears by itself; once it is shown,
        // the call ends here.
        if (slot.Icon.Node.Active || slot.Product!.Icon is not { Alive: true } picture) return;
        slot.Icon.Node.Active = true;
        FloorMarks.Show(slot.Icon, picture, 0.2f);
    }

    static Vector2 SizeOf(WorldText text)
    {
        // Both corners start at zero, so a text without letters measures zero, and the origin
        // always lies within the measured box.
        var (low, high) = (Vector2.Zero, Vector2.Zero);
        foreach (var letter in text.Letters) (low, high) = (Vector2.Min(low, letter.Min), Vector2.Max(high, letter.Max));
        return high - low;
    }

    Slot Build()
    {
        // Depth grows away from the eye, so the minus puts icon and numbers just before the box's
        // front face.
        var front = -GoodsBox.Size.Z / 2 - 0.004f;
        var place = new Node("Place", Node);
        var root = new Node("Slot", place);
        var turn = new Node("Turn", root);
        var body = new Node("Box", turn) { LocalRotation = Maths.Euler(-16, 0, 0) };
        GoodsBox.Stand("Mesh", body, catalog);
        var many = new Node("Many", body) { LocalPosition = new(0.42f * GoodsBox.Size.X, 0.48f * GoodsBox.Size.Y, front - 0.01f) };
        Plate(many, ShopPaint.Coral, new(0.17f, 0.11f), 0.055f, 12);
        // Hangs on Root and not on Body, so the name neither tilts nor turns with the box, yet
        // grows and shrinks with it.
        var name = new Node("Name", root) { LocalPosition = new(0, -GoodsBox.Size.Y / 2 - 0.126f, front + 0.05f) };
        var slot = new Slot
        {
            Place = place, Root = root, Turn = turn, Body = body, ManyTag = many, NameTag = name,
            Icon = new Node("Icon", body) { LocalPosition = new(0.085f, -0.01f, front) }.Add(new SpriteRenderer { Order = 11 }),
            GoodsText = Label("Units", body, new(-0.09f, -0.02f, front), 1.3f, GoodsBox.Ink, new(0.16f, 0.14f), 12),
            Many = Label("Count", many, default, 0.75f, Color.White, new(0.4f, 0.12f), 13),
            NameBack = Plate(name, namePlate, new(0.3f, 0.13f), 0.065f, 11),
            Name = Label("Text", name, default, 0.74f, nameInk, new(0.46f, 0.16f), 12),
        };
        slot.GoodsText.Bold = slot.Many.Bold = true;
        (slot.Name.AutoSize, slot.Name.MinSize, slot.Name.MaxSize, slot.Name.Wrap, slot.Name.LineSpacing) =
            (true, 0.5f, 0.74f, Wrap.Normal, -24);
        return slot;
    }

    SpriteRenderer? Plate(Node tag, Color color, Vector2 size, float radius, int order)
    {
        // Without the rounded picture the tags go without plates, which is why NameBack may be
        // null.
        if (!catalog.Rounded.Alive) return null;
        var plate = WorldPill.AddBack(tag, catalog.Rounded, color, size, radius, order);
        // A little behind the tag's text, which sits at depth zero.
        plate.Node.LocalPosition = new(0, 0, 0.002f);
        return plate;
    }

    WorldText Label(string name, Node parent, Vector3 at, float size, Color color, Vector2 box, int order)
    {
        var text = new WorldText { Size = size, Color = color, Align = Align.Center, Wrap = Wrap.None, Box = box, Order = order };
        if (catalog.Font.Alive) text.Font = catalog.Font;
        return new Node(name, parent) { LocalPosition = at }.Add(text);
    }

    // Writes how much stays in the storeroom; the box in hand is not counted.
    void Fill(Slot slot, bool animate)
    {
        var product = slot.Product!;
        var inHand = state.HeldProduct == product ? state.HeldBox!.units : 0;
        // Only the goods are lessened by the box in hand: 24 in all with 8 in hand shows 16, and
        // never less than 0.
        int boxes = state.BoxesOf(product), goods = Math.Max(0, state.GoodsOf(product) - inHand);
        if (boxes == slot.ShownBoxes && goods == slot.ShownGoods) return;
        // Read before the numbers are overwritten: the first filling after Make must not squash a
        // box that is still growing.
        var known = slot.ShownGoods >= 0;
        (slot.ShownBoxes, slot.ShownGoods) = (boxes, goods);
        slot.GoodsText.Text = $"{goods}";
        slot.Many.Text = $"×{boxes}";
        if (known && animate) Juice.Squash(slot.Body, 0.1f, 0.22f);
    }

    /// <summary>
    /// The caller takes the slot out of slots; it becomes spare only when the shrinking ends, so
    /// Make can't reuse it halfway.
    /// </summary>
    void Retire(Slot slot, bool animate)
    {
        // Ends a growth still under way, which would pull at the same scale.
        slot.Root.StopTweens();
        slot.NameTag.Active = false;                                      // the next box takes the place at once
        if (animate) slot.Root.ScaleTo(0, 0.18f).Ease(Ease.InBack).OnDone(() => Spare(slot));
        else Spare(slot);
    }

    void Spare(Slot slot)
    {
        slot.Place.Active = false;
        // Undoes the shrinking, which left the scale at zero.
        slot.Root.Scale = Vector3.One;
        spare.Add(slot);
    }
}
