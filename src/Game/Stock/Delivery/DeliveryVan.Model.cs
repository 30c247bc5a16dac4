/*
 * Models the van out of plain shapes, with +X as its front, the way it drives, and -Z as the side
 * towards the shop. Build runs once a trip and returns a root node that the trip moves along the
 * road. Under it hang the body, which alone is tweened up and down, and the wheels and shadow,
 * which are not. Hazards is called later, when the van is about to leave, and hangs its lamps on
 * that same body.
 */
namespace Pennyway;

// The van's body and wheels.
partial class DeliveryVan
{
    static readonly Color cargo = new(1, 0.93f, 0.8f);
    static readonly Color cab = new(0.35f, 0.62f, 0.62f);
    static readonly Color pane = new(0.82f, 0.93f, 0.95f);
    static readonly Color lamp = new(1, 0.95f, 0.75f);
    static readonly Color board = new(0.98f, 0.8f, 0.42f);
    static readonly Color tyre = new(0.3f, 0.28f, 0.32f);
    static readonly Color hub = new(0.75f, 0.73f, 0.78f);
    static readonly Color amber = new(1, 0.68f, 0.2f);

    /// <summary>
    /// X runs along the van; the vector's Y is the sideways offset, used as z.
    /// </summary>
    static readonly Vector2[] wheels = [new(-0.9f, -0.55f), new(1, -0.55f), new(-0.9f, 0.55f), new(1, 0.55f)];

    // The body bobs on its springs, the wheels stay on the road.
    static Node Build(ShopCatalog catalog, Node parent)
    {
        var van = new Node("DeliveryVan", parent);
        // Run finds this child by its name, so the two must change together.
        var body = new Node("Body", van);
        Geo.Shared("VanBody", body, geo =>
        {
            geo.Skin = new(catalog.Paint(Color.White));
            geo.Smoothed = true;
            geo.Color(cargo).Box(new(-0.35f, 0.95f, 0), new(2, 1.25f, 1.25f), 0.16f);
            geo.Color(ShopPaint.Coral).Box(new(-0.35f, 0.72f, 0), new(2.02f, 0.14f, 1.27f), 0.02f);
            geo.Box(new(-0.35f, 1.58f, 0), new(1.5f, 0.05f, 0.8f), 0.02f);
            // Height, half length, half width: the cab is soft like the street's cars.
            geo.Color(cab).Loft(new(1.0f, 0, 0), [0.2f, 0.42f, 0.5f, 0.28f, 0.5f, 0.6f, 0.72f, 0.5f, 0.61f, 0.82f, 0.44f, 0.59f], 4, 20);
            // Starts at 0.8, below the cab's top ring at 0.82, and the roof starts at 1.12, below
            // the pane's 1.14: the overlaps leave no gap.
            geo.Color(pane).Loft(new(0.96f, 0, 0), [0.8f, 0.445f, 0.58f, 1.14f, 0.34f, 0.54f], 4, 20);
            geo.Color(cab).Loft(new(0.96f, 0, 0), [1.12f, 0.36f, 0.55f, 1.2f, 0.32f, 0.52f, 1.25f, 0.22f, 0.4f], 4, 20);
            foreach (var side in Geo.Sides)
                geo.Box(new(0.93f, 0.98f, 0.565f * side), new(0.07f, 0.36f, 0.03f), 0.01f, Maths.Euler(-6 * side, 0, 0));
            geo.Color(hub).Box(new(1.5f, 0.3f, 0), new(0.09f, 0.12f, 1.1f), 0.04f);
            foreach (var side in Geo.Sides)
            {
                geo.Color(lamp).Ball(new(1.47f, 0.56f, 0.4f * side), new(0.06f, 0.09f, 0.09f), 2);
                geo.Color(board).Box(new(-0.35f, 1.12f, 0.635f * side), new(0.6f, 0.46f, 0.02f), 0.02f);
            }
        }).Get<MeshRenderer>()!.Mesh!.FarMesh = null;                     // it stands right before the door
        // The panel's face lies at z -0.645, so -0.65 keeps the heart just before it. Dividing by
        // the sprite's width makes it 0.3 wide, and the floor of 0.001 prevents a division by
        // zero.
        if (catalog.Heart is { Alive: true } heart)                       // on the panel that the shop sees
            new Node("Heart", body) { LocalPosition = new(-0.35f, 1.12f, -0.65f), Scale = new(0.3f / MathF.Max(heart.Size.X, 0.001f)) }
                .Add(new SpriteRenderer { Sprite = heart });
        Geo.Shared("VanWheels", van, geo =>
        {
            geo.Skin = new(catalog.Paint(Color.White));
            foreach (var at in wheels)
            {
                geo.Color(tyre).Ball(new(at.X, 0.24f, at.Y), new(0.25f, 0.25f, 0.12f), 2);
                // CopySign moves the hub outwards on either side: -0.55 becomes -0.64, 0.55
                // becomes 0.64.
                geo.Color(hub).Ball(new(at.X, 0.24f, at.Y + MathF.CopySign(0.09f, at.Y)), new(0.11f, 0.11f, 0.04f), 2);
            }
        }).Get<MeshRenderer>()!.Mesh!.FarMesh = null;
        catalog.Shadow(van, new(0.1f, 0.01f, 0), new(2.9f, 1.5f), round: false, 0.7f);
        return van;
    }

    // Four lamps, switched off.
    static Node Hazards(Node body, ShopCatalog catalog)
    {
        var hazards = Geo.Shared("Hazards", body, geo =>
        {
            geo.Skin = new(catalog.Paint(Color.White));
            geo.Glow = 1;
            geo.Color(amber);
            foreach (var x in (ReadOnlySpan<float>)[-1.36f, 1.42f])
                foreach (var z in (ReadOnlySpan<float>)[-0.55f, 0.55f]) geo.Ball(new(x, 0.62f, z), new(0.03f, 0.035f, 0.05f));
        });
        // Leave blinks them through Active while the van parks; one that doesn't park keeps them
        // dark.
        hazards.Active = false;
        return hazards;
    }
}
