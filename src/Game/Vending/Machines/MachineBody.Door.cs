/*
 * Builds the door and keeps what it shows up to date. HangDoor models a glazed frame or, if the
 * body is Posted, a leaf with the poster, the lanes' lamps and empty holders for the samples and
 * the giant can. Sample fills those holders whenever it is told a lane's product. When an ItemFall
 * starts from the poster, TakePainted swaps the can for a dark gap until PaintAnew brings it back.
 * The lanes and their lamps must exist before the poster is built, and the door before a note can
 * hang on it.
 */
namespace Pennyway;

// The door over the window: a framed pane, or the poster of the large drinks machine with one can or bottle of each lane over it.
partial class MachineBody
{
    const float SamplesHeight = 0.2f;                                     // metres
    const float PosterCanHeight = 0.47f;                                  // of the giant can on the poster
    const float PosterCanFlatness = 0.3f;                                 // how flat it is pressed

    /// <summary>
    /// One holder for each lane, in the order of the lanes. Without a poster the list stays empty,
    /// and posterCan and canGap stay null.
    /// </summary>
    readonly List<Node> samples = [];
    Node? posterCan, canGap, soldOut;

    /// <summary>
    /// Overlaps the window by 4 mm on either side. Within the door x runs from 0 to Leaf.
    /// </summary>
    float Leaf => WindowWidth + 0.008f;
    float DoorLow => bottom - 0.006f;
    float DoorHigh => top + 0.006f;

    Node HangDoor()
    {
        // The node stands on the leaf's left edge, so a turn swings it there; at height 0, so that
        // heights within the door are the machine's own.
        var door = new Node("Door", body) { LocalPosition = new(left - 0.004f, 0, -0.016f - depth) };
        var g = UnitParts.Start(catalog);
        var middle = (DoorLow + DoorHigh) / 2;
        if (Posted) Poster(g, door);
        else
        {
            g.Color(accent);
            foreach (var y in (float[])[DoorLow + 0.015f, DoorHigh - 0.015f]) g.Box(new(Leaf / 2, y, 0), new(Leaf, 0.03f, 0.024f), 0.008f);
            foreach (var x in (float[])[0.015f, Leaf - 0.015f]) g.Box(new(x, middle, 0), new(0.03f, DoorHigh - DoorLow, 0.024f), 0.008f);
            VendGlass.Pane(door, new(0.024f, DoorLow + 0.024f, -0.004f), new(Leaf - 0.048f, DoorHigh - DoorLow - 0.048f), spec.Mini);
        }
        g.Color(Chrome).Tube(new(Leaf - 0.045f, middle - 0.15f, -0.038f), new(Leaf - 0.045f, middle + 0.15f, -0.038f), 0.0115f, 8);
        foreach (var y in (float[])[-0.13f, 0.13f]) g.Box(new(Leaf - 0.045f, middle + y, -0.02f), new(0.018f, 0.018f, 0.03f));
        var mesh = g.BakeMesh("DoorLeaf", out var materials);             // an open door shows its back
        Geo.Holder("DoorLeaf", door, mesh, materials).Add(new MeshOwner { Mesh = mesh });
        return door;
    }

    // A splash and bubbles behind a giant can, then the buttons, then the lit row of samples.
    void Poster(Geo g, Node door)
    {
        float x = Leaf / 2, shelf = DoorHigh - 0.035f - SamplesHeight;
        // Together these make the picture reach from 0.02 above the door's foot to 0.1 below the
        // shelf; the strip left free holds the buttons.
        float doorHeight = shelf - 0.12f - DoorLow, y = (DoorLow + shelf - 0.08f) / 2;
        g.Color(paint.Towards(Color.White, 0.14f)).Box(new(x, (DoorLow + DoorHigh) / 2, 0), new(Leaf, DoorHigh - DoorLow, 0.026f), 0.014f);
        g.Color(paint.Towards(deep, 0.5f));
        Patch(g, x, y, -0.0135f, Leaf - 0.05f, doorHeight);
        Rays(g, new(x, y, -0.0145f), Leaf - 0.05f, doorHeight);
        g.Glow = 0.3f;
        // The picture is a stack, measured forward from the door's middle: ground 13.5 mm, rays
        // 14.5, discs 16 and 17.5, gap 18.5, can 30. A new layer needs a depth of its own.
        Disc(Cream, 0, 0, 0.25f, 24, 0.016f);
        Disc(Honey.Towards(Cream, 0.45f), 0, 0, 0.215f, 24, 0.0175f);
        // X and Y count from the picture's middle; Z is the radius.
        Span<Vector3> bubbles =
        [
            new(-0.26f, 0.3f, 0.034f), new(-0.2f, 0.36f, 0.018f), new(0.25f, 0.33f, 0.026f),
            new(0.28f, -0.29f, 0.036f), new(-0.25f, -0.33f, 0.024f), new(0.19f, -0.37f, 0.016f),
        ];
        foreach (var bubble in bubbles) Disc(Cream, bubble.X, bubble.Y, bubble.Z, 12, 0.0175f);

        g.Color(new(1, 0.98f, 0.92f)).Box(new(x, shelf + SamplesHeight / 2, -0.016f), new(Leaf - 0.05f, SamplesHeight, 0.008f));
        g.Glow = 0;
        g.Color(Chrome).Box(new(x, shelf + 0.006f, -0.055f), new(Leaf - 0.05f, 0.014f, 0.08f));
        g.Color(deep);
        foreach (var side in (float[])[-0.011f, SamplesHeight + 0.011f])
            g.Box(new(x, shelf + side, -0.052f), new(Leaf - 0.024f, 0.024f, 0.086f), 0.008f);
        foreach (var side in (float[])[0.024f, Leaf - 0.024f])
            g.Box(new(side, shelf + SamplesHeight / 2, -0.052f), new(0.022f, SamplesHeight, 0.086f), 0.008f);
        VendGlass.Pane(door, new(0.035f, shelf, -0.094f), new(Leaf - 0.07f, SamplesHeight), low: true);

        // The row keeps 0.029 free at both ends of the leaf. With a window of 0.8 and five lanes
        // the pitch is 0.15, and the samples stand from 0.104 to 0.704 on a leaf of 0.808.
        var pitch = (WindowWidth - 0.05f) / spec.Lanes.Length;
        for (var i = 0; i < spec.Lanes.Length; i++)
        {
            var at = 0.029f + pitch * (i + 0.5f);
            var lamp = new Vector3(at + 0.044f, shelf - 0.052f, -0.018f);
            g.Color(Cream).Box(new(at - 0.012f, shelf - 0.052f, -0.02f), new(0.078f, 0.034f, 0.018f), 0.0095f);
            g.Color(new(0.62f, 0.6f, 0.64f));
            Oval(g, lamp + new Vector3(0, 0, 0.0015f), 0.01f, 0.01f, 8);
            // Attached first and placed afterwards, since the place counts from the door. Both
            // lamps share one spot, so only one of them should show at a time.
            Lanes[i].FullLamp.Attach(door);
            Lanes[i].EmptyLamp.Attach(door);
            Lanes[i].FullLamp.LocalPosition = Lanes[i].EmptyLamp.LocalPosition = lamp;
            samples.Add(new($"Sample{i}", door) { LocalPosition = new(at, shelf + 0.013f, -0.055f) });
        }
        canGap = Lamp("CanGap", door, new(x, y, -0.0185f), Dusk with { A = 1 }, 0.2f);
        canGap.Active = false;
        // ItemFall.Dive starts its item at the same tilt of -11 degrees; change both together, or
        // the can jumps as it comes to life.
        posterCan = new("PosterCan", door) { LocalPosition = new(x, y, -0.03f), LocalRotation = UnitParts.Turn(z: -11) };

        void Disc(Color color, float dx, float dy, float radius, int corners, float before)
        {
            g.Color(color);
            Oval(g, new(x + dx, y + dy, -before), radius, radius, corners);
        }
    }

    // Sunbeams from the middle to the edge of a rectangle.
    void Rays(Geo g, Vector3 from, float wide, float high)
    {
        const int beams = 12;
        const float halfBeam = 0.13f;                                     // of a beam, in radians
        g.Color(paint.Towards(Honey, 0.62f));
        for (var i = 0; i < beams; i++)
        {
            // Beams are 30 degrees apart and about 15 wide, so ray and ground take turns evenly.
            var turn = (i + 0.25f) * MathF.Tau / beams;
            g.Poly(-Vector3.UnitZ, [from, Edge(turn - halfBeam), Edge(turn + halfBeam)]);
        }

        Vector3 Edge(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            // The nearer of the side and the top or bottom edge ends the beam. In a field of 0.8
            // by 1.2, angle 0 gives 0.4 against 600, so 0.4; the floor of 0.001 prevents a
            // division by zero.
            var reach = Math.Min(wide / 2 / Math.Max(MathF.Abs(cos), 0.001f), high / 2 / Math.Max(MathF.Abs(sin), 0.001f));
            return from + new Vector3(cos, sin, 0) * reach;
        }
    }

    /// <summary>The middle of the can on the poster, a little before it; after it, how large a product is there.</summary>
    public Vector3 Painted => posterCan is { } can ? new(WindowX, can.LocalPosition.Y, -0.12f - depth) : default;
    /// <summary>
    /// The same scale that Sample gives the can, so a falling item takes over without a jump in
    /// size: a product 0.12 tall gets about 3.92.
    /// </summary>
    public float PaintedSize(ProductDefinition product) => PosterCanHeight / Math.Max(product.Size.Y, 0.01f);

    /// <summary>Takes the can off the poster: it has left, and another one takes its place.</summary>
    public void TakePainted() => (posterCan!.Active, canGap!.Active) = (false, true);

    public void PaintAnew()
    {
        // Goes on only if the can was taken before; with no poster, or with the can still in
        // place, nothing pops.
        if (posterCan is not { Alive: true, Active: false }) return;
        posterCan.Active = true;
        canGap!.Active = false;
        Juice.PopIn(posterCan);
    }

    /// <summary>Shows in the sample row what a lane sells; the first lane's is also the one on the poster.</summary>
    public void Sample(int lane, ProductDefinition? product)
    {
        // Without a poster there are no holders, so this ends here for any lane.
        if (lane >= samples.Count) return;
        var goodHeight = Math.Max(product?.Size.Y ?? 1, 0.01f);
        // Goods under 0.13 are scaled as if they were 0.13, so small ones still look small: 0.12
        // becomes 0.153, while 0.2 shrinks to the full 0.166.
        Put(samples[lane], product, (SamplesHeight - 0.034f) / Math.Max(goodHeight, 0.13f), 1);
        if (lane == 0 && posterCan != null) Put(posterCan, product, PosterCanHeight / goodHeight, PosterCanFlatness);
    }

    /// <summary>
    /// Null if the lane has no holder or shows no product.
    /// </summary>
    public Node? SampleOf(int lane) => lane < samples.Count && samples[lane].Children.Count > 0 ? samples[lane].Children[0] : null;

    /// <summary>
    /// Empties the holder first, so calling it again replaces the goods, and a null product leaves
    /// the holder bare. The old item must go at once, as the loop waits for the count to fall.
    /// </summary>
    static void Put(Node holder, ProductDefinition? product, float size, float flat)
    {
        while (holder.Children.Count > 0) holder.Children[0].DestroyNow();
        if (product?.Spawn(holder) is not { } item) return;
        item.Scale = new Vector3(size, size, size * flat) * product.Scale;
        // The flattened can hangs by its middle, so it moves down by half its height; a sample
        // stands with its foot on the shelf.
        item.LocalPosition = flat < 1 ? new(0, -product.Size.Y * size / 2, 0) : default;
    }

    /// <summary>Tapes a note to the door while there is nothing to buy.</summary>
    public void ShowSoldOut(bool on)
    {
        (Smile.Active, Frown.Active) = (!on, on);
        // The note is made the first time it is needed, then only shown and hidden.
        if (on) soldOut ??= Note();
        if (soldOut.Alive) soldOut.Active = on;
    }

    /// <summary>
    /// A child of the door, so it swings along. On a poster it has to clear the samples' glass at
    /// -0.094, hence the greater distance.
    /// </summary>
    Node Note()
    {
        var note = new Node("SoldOut", Door)
        {
            LocalPosition = new(Leaf / 2, (DoorLow + DoorHigh) / 2 + 0.06f, Posted ? -0.11f : -0.02f),
            LocalRotation = UnitParts.Turn(z: 3),
        };
        var g = UnitParts.Start(catalog);
        g.Color(Cream);
        Patch(g, 0, 0, 0, 0.42f, 0.2f);
        g.Color(Honey);
        Patch(g, 0, 0.1f, -0.001f, 0.12f, 0.035f);
        g.Stand("Paper", note);
        // Translations differ in length: the text stays on one line and changes its size to fit
        // the box, which is smaller than the paper.
        var text = Tr.Get("Tükendi");
        new Node("Text", note) { LocalPosition = new(0, -0.008f, -0.002f) }.Add(new WorldText
        {
            Text = text, Font = catalog.Signs(text), Bold = true, Color = new(0.8f, 0.26f, 0.26f),
            AutoSize = true, MinSize = 0.3f, MaxSize = 1.1f,
            Align = Align.Center, Wrap = Wrap.None, Box = new(0.38f, 0.13f), Order = 3,
        });
        return note;
    }
}
