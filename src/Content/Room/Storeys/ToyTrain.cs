/*
 * Builds a toy track with three cars on it and moves them with time. Build draws the track into
 * the caller's layers, makes the cars as nodes of their own, places them once and hands Place to a
 * StoreyLife on the train's node. Place works out the position from the time alone; the only thing
 * it remembers is the last direction, so that it can toot when that changes. The public Car makes
 * a single car for any parent.
 */
namespace Pennyway.Content;

/// <summary>A wooden train on the sill of the big window: it goes to and fro, and toots at each end.</summary>
static class ToyTrain
{
    /// <summary>
    /// These two bound the x of the middle car. The engine keeps CarSpacing ahead of it and the
    /// last wagon the same distance behind, which leaves about 0.13 to the buffers at either end.
    /// </summary>
    const float From = -2.55f;                                            // metres that the engine runs
    const float To = -1.35f;
    const float High = 1.08f;
    const float Z = -0.085f;
    const float CarSpacing = 0.265f;                                      // metres between two cars
    const float CarScale = 1.32f;
    const float RunsPerSecond = 0.12f;                                    // of its way in a second
    static readonly string[] paints = ["ED6B61", "7CC4EE", "FFD65C"];

    public static void Build(Layers to, Node storey, ShopCatalog catalog)
    {
        var g = to.Solid;
        g.Color("B98A5C");
        for (float x = From - 0.52f; x < To + 0.52f; x += 0.12f) g.Box(x, High + 0.004f, Z, 0.035f, 0.008f, 0.1f);
        g.Color("9C9CAB");
        foreach (var side in (float[])[-0.026f, 0.026f]) g.Box((From + To) / 2, High + 0.012f, Z + side, To - From + 1.06f, 0.01f, 0.01f);
        g.Color("F0806C");
        foreach (var end in (float[])[From - 0.52f, To + 0.52f]) g.Box(end, High + 0.03f, Z, 0.024f, 0.06f, 0.09f, 0.008f);

        var train = new Node("Train", storey);
        var cars = paints.Select((_, i) => Car(train, catalog, i, CarScale)).ToArray();
        var ahead = true;
        // Puts the cars in place before the first update. At time 0 the direction is forward, as
        // ahead already says, so nothing toots.
        Place(0);
        train.Add(new StoreyLife(Place));

        void Place(float time)
        {
            // Runs from 0 to 2 and starts again: the first half goes forward, the second back. One
            // way takes 1 / 0.12, about 8.3 seconds.
            var turn = time * RunsPerSecond % 2;
            var forward = turn < 1;
            if (forward != ahead) ShopSounds.Shared?.Street.Toot();
            ahead = forward;
            // The distance from 1 folds the second half back: turn 0.5 and turn 1.5 both give 0.5.
            // The cars are never turned, so the train returns in reverse.
            var x = From + (To - From) * Maths.Smooth(1 - Abs(turn - 1));
            for (int i = 0; i < cars.Length; i++)
                cars[i].LocalPosition = new(x + (1 - i) * CarSpacing, High + 0.017f + 0.0015f * Sin(time * 21 + i * 2), Z);
        }
    }

    /// <summary>One car of the train, by its number. The engine looks to the right; a wagon behind it may be any other number.</summary>
    public static Node Car(Node train, ShopCatalog catalog, int number, float size)
    {
        // The shared name holds the number but not the size, so the size must stay on the node as
        // its scale. The number indexes paints and has to be 0, 1 or 2.
        var car = Geo.Shared("ToyTrain" + number, train, default, new(catalog.Toon), g => Car(g, number));
        car.Scale = new(size);
        return car;
    }

    /// <summary>
    /// The wheels touch y = 0, so a car's position is the height of the rail under it, which Place
    /// gives as High + 0.017.
    /// </summary>
    static void Car(Geo g, int number)
    {
        g.Color("5A4650");
        foreach (var x in (float[])[-0.052f, 0.052f]) foreach (var z in (float[])[-0.036f, 0.036f])
            g.Tube(new(x, 0.022f, z - 0.006f), new(x, 0.022f, z + 0.006f), 0.022f, 16);
        g.Color(paints[number]).Box(0, 0.05f, 0, 0.172f, 0.04f, 0.072f, 0.01f);
        if (number == 0)
        {
            g.Tube(new(-0.02f, 0.097f, 0), new(0.082f, 0.097f, 0), 0.032f, 16);
            g.Color("FFF3DC").Tube(new(0.08f, 0.097f, 0), new(0.086f, 0.097f, 0), 0.024f, 16);
            g.Color("3F9C9A").Box(-0.048f, 0.11f, 0, 0.062f, 0.08f, 0.07f, 0.008f);
            g.Color("FFD65C").Box(-0.048f, 0.158f, 0, 0.084f, 0.016f, 0.086f, 0.006f);
            g.Color("5A4650").Tube(new(0.05f, 0.12f, 0), new(0.05f, 0.165f, 0), 0.01f, 12, 0.017f);
            return;
        }
        g.Color("FFF3DC").Box(0, 0.073f, 0, 0.15f, 0.014f, 0.058f, 0.004f);
        foreach (var (x, load) in ((float, string)[])[(-0.04f, "8ED8B4"), (0, number == 1 ? "F0806C" : "7CC4EE"), (0.04f, "B39AE6")])
            g.Color(load).Ball(new(x, 0.092f, 0), new(0.022f), 2);
    }
}
