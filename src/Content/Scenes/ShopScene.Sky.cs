/*
 * Sets up the scene's camera, three painted sheets of sky and the light that works with them.
 * BuildCamera and BuildSky leave what they make in fields, and BuildLight hands these to
 * ShopLight. BuildLight therefore has to run after both, or it would pass on nulls.
 */
namespace Pennyway.Content;

// The eye, the light of the day, and the painted sky behind the town.
partial class ShopScene
{
    /// <summary>
    /// firstLook goes to Maths.Look as a direction, not as a point: it falls 1.05 over 6.2 ahead,
    /// so the eye looks about ten degrees down.
    /// </summary>
    static readonly Vector3 firstEye = new(2.4f, 2.3f, -6.2f), firstLook = new(0, -1.05f, 6.2f);

    Camera eye = null!;
    Renderer skyHorizon = null!, skyTop = null!, nightVeil = null!;
    ShopLight light = null!;

    void BuildCamera()
    {
        var node = new Node("ShopCamera", shop) { Position = firstEye, Rotation = Maths.Look(firstLook, Up) };
        eye = node.Add(new Camera { IsMain = true, Fov = 36, Near = 0.1f, Far = 240 });
        node.Add(new AudioListener());
    }

    // Sheets far behind the town; their colours come with the hour.
    void BuildSky()
    {
        skyHorizon = Sheet(Names.SkyHorizon, new(4, 3, 30), new(110, 24), 0, faded: false);
        skyTop = Sheet(Names.SkyTop, new(4, 11, 29.9f), new(110, 16), -12, faded: true);
        // Nearest of the three by a tenth of a unit each, and tall enough for both others: it
        // spans heights -9 to 21, they span -9 to 19.
        nightVeil = Sheet(Names.NightVeil, new(4, 6, 29.8f), new(110, 30), -11, faded: false, veil: true);
    }

    // `faded`: nothing at its foot, full at its top.
    MeshRenderer Sheet(string name, Vector3 at, Vector2 size, int order, bool faded, bool veil = false)
    {
        // Only the two lower corners take `low`; the colours below follow the corners' order: low
        // left, high left, high right, low right.
        Color low = new(1, 1, 1, faded ? 0 : 1), high = Color.White;
        var mesh = new Mesh(name)
        {
            Positions =
            [
                new(-size.X / 2, -size.Y / 2, 0), new(-size.X / 2, size.Y / 2, 0),
                new(size.X / 2, size.Y / 2, 0), new(size.X / 2, -size.Y / 2, 0),
            ],
            Normals = [Ahead, Ahead, Ahead, Ahead], Colors = [low, high, high, low], Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [[0, 1, 2, 0, 2, 3]], Bounds = new(default, new(size, 0.01f)),
        };
        var material = faded || veil ? new Material(name, Look.Sprite) : new Material(name, Look.Sky);
        return new Node(name, room) { Position = at }.Add(new MeshRenderer { Mesh = mesh, Materials = [material], Order = order });
    }

    void BuildLight()
    {
        var sun = new Node("Sun", shop).Add(new Light());
        light = new Node("ShopLight", shop)
            .Add(new ShopLight { Sun = sun, View = eye, SkyHorizon = skyHorizon, SkyTop = skyTop, NightVeil = nightVeil });
    }
}
