namespace Pennyway;

/// <summary>Photographs a storey without perspective, as on a clear morning:
/// the wall with all that stands before it, seen a little from above. People stay out of it.</summary>
sealed class WallPhoto(ShopDirector shop)
{
    const float EyeBack = 9;                                              // metres from the wall to the eye
    const float BehindWall = 24;                                          // metres that are seen past the wall
    const float BeforeWall = 3.78f;                                       // metres before the wall: beyond, the ceiling would come between
    const float WallTop = 2.8f;                                           // metres of wall
    const float PavementEdge = 3;                                         // z of its far edge

    static readonly (float Sin, float Cos) tilt = MathF.SinCos(12 * MathF.PI / 180);

    static readonly List<Walker> people = [];

    /// <summary>How high the picture is, in metres: the wall and the floor before it, seen a little from above.</summary>
    public const float PictureHeight = 3.57f;

    /// <summary>How far below the picture's upper edge a point of the room shows.</summary>
    public static float BelowTop(float y, float z) => WallTop * tilt.Cos - y * tilt.Cos - z * tilt.Sin;

    /// <summary>Photographs a stretch of a storey.</summary>
    public RenderTexture TakePhoto(int floor, float from, float to, float pixelsPerMetre)
    {
        int width = (int)MathF.Ceiling((to - from) * pixelsPerMetre), height = (int)MathF.Ceiling(PictureHeight * pixelsPerMetre);
        var film = new RenderTexture(width, height, 4) { Name = "WallPhoto" };
        var middleHeight = WallTop * tilt.Cos - PictureHeight / 2;        // the height of the picture's middle, from the wall's foot
        var aim = new Vector3((from + to) / 2, ShopFloors.Base(floor) + middleHeight / tilt.Cos, 0);
        var viewDirection = new Vector3(0, -tilt.Sin, tilt.Cos);
        var turn = Maths.Look(viewDirection, Vector3.UnitY);
        var stand = new Node("WallCamera") { Position = aim - EyeBack * viewDirection, Rotation = turn };
        var eye = stand.Add(new Camera
        {
            Enabled = false, Target = film, HalfHeight = PictureHeight / 2, Aspect = (to - from) / PictureHeight,
            Near = EyeBack - BeforeWall + tilt.Sin * middleHeight / tilt.Cos, Far = EyeBack + BehindWall,
        });
        var hidden = new Veiling();
        World.Gather(people, inactive: false);
        foreach (var one in people) if (one.Node.Position.Z < PavementEdge) hidden.Hide(one.Node);
        foreach (var shopper in shop.People.Shoppers) if (shopper.Alive) hidden.Hide(shopper.Companion);
        if (shop.Cat.Alive) hidden.Hide(shop.Cat.Node);
        shop.Storeys.Reveal(floor);
        UnitPortraits.ByDaylight(eye.Render);
        hidden.Show();
        people.Clear();
        eye.Node.DestroyNow();
        return film;
    }
}
