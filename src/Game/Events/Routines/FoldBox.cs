/*
 * Builds a cardboard box with an open top and four hinged flaps, and turns those flaps. The
 * constructor shapes the body and hangs each flap at its edge, open or closed; later Turn moves
 * one flap and Tuck folds the front one inwards. The flap's index carries its meaning: 0 front, 1
 * back, 2 and 3 the short sides, and Side, Open and Closed derive direction and angle from it.
 */
namespace Pennyway;

/// <summary>A box with four flaps: the long ones lie in front and behind, the short ones left and right below them.</summary>
sealed class FoldBox
{
    public const int Flaps = 4;
    public const float BoardThickness = 0.014f;                           // metres

    public static readonly Vector3 Size = new(0.58f, 0.34f, 0.42f);

    readonly Node[] flaps = new Node[Flaps];

    public Node Node { get; }

    public FoldBox(Node parent, ShopCatalog catalog, bool open)
    {
        var (w, h, d) = (Size.X, Size.Y, Size.Z);
        Node = Part("RoutineBox", parent, g =>
        {
            foreach (float side in Geo.Sides)
            {
                g.Color("DBB280").Box(0, 0, side * d / 2, w, h, BoardThickness, 0.005f);
                g.Color("CFA16C").Box(side * w / 2, 0, 0, BoardThickness, h, d, 0.005f);
            }
            // A solid block that stands 0.002 m out of the front and back boards. It also fills
            // the inside up to -0.2 of the height, which is why the floor lies there.
            g.Color("F2B441").Box(0, -0.3f * h, 0, w + 0.004f, 0.2f * h, d + BoardThickness + 0.004f);
            g.Color("A9794C").Box(0, -0.2f * h, 0, w - BoardThickness, BoardThickness, d - BoardThickness); // its floor, over the band
            // Keeps the printed marks just off the front board, as faces in one plane would
            // flicker.
            float front = -d / 2 - BoardThickness / 2 - 0.0015f;
            foreach (float side in Geo.Sides)                             // to put the fingers in
                g.Color("8A5E38").Box(side * (w + BoardThickness + 0.001f) / 2, 0.22f * h, 0, 0.002f, 0.09f * h, 0.24f * d);
            g.Color("B58049");                                            // this way up
            foreach (float share in (ReadOnlySpan<float>)[-0.375f, -0.265f])
            {
                var (x, back, top) = (share * w, front - 0.001f, front + 0.001f);
                g.Prism(back, top, x - 0.009f, -0.08f * h, x + 0.009f, -0.08f * h, x + 0.009f, 0.1f * h, x - 0.009f, 0.1f * h);
                g.Prism(back, top, x - 0.026f, 0.09f * h, x + 0.026f, 0.09f * h, x, 0.22f * h);
            }
            g.Box(-0.32f * w, -0.125f * h, front, 0.2f * w, 0.012f, 0.002f);
        });
        catalog.Shadow(Node, new(0, 0.01f - h / 2, 0), new(0.95f, 0.78f), round: false, 0.95f);      // over the doormat's weave
        for (int i = 0; i < Flaps; i++)
        {
            bool across = i < 2;
            int side = Side(i);
            flaps[i] = Part("RoutineFlap" + i, Node, g =>
            {
                g.Color(across ? "E3BE90" : "DDB585");
                // The board starts at the node's origin and reaches outwards, so the origin is the
                // hinge. Each long flap covers 0.49 of the depth, and closed they nearly meet.
                if (across) g.Box(0, 0, side * d * 0.245f, w * 0.98f, 0.011f, d * 0.49f, 0.004f);
                else g.Box(side * w * 0.12f, 0, 0, w * 0.24f, 0.011f, d * 0.94f, 0.004f);
            });
            // The short flaps hang 0.008 m lower so that the long ones can close over them.
            flaps[i].LocalPosition = across ? new(0, h / 2, side * d / 2) : new(side * w / 2, h / 2 - 0.008f, 0);
            flaps[i].LocalRotation = open ? Open(i) : Closed(i);
        }

        Node Part(string key, Node on, Action<Geo> build) => Geo.Shared(key, on, default, new(catalog.Toon), build);
    }

    public void Turn(int flap, bool open, float seconds) =>
        flaps[flap].TurnTo(open ? Open(flap) : Closed(flap), seconds).Ease(open ? Ease.OutBack : Ease.OutQuad).Real();

    /// <summary>Folds the front flap inside: whoever sits there can look out.</summary>
    public void Tuck(bool atOnce = false)
    {
        var inside = Maths.Euler(264, 0, 0);
        // A turn still running would otherwise keep moving the flap against the tuck.
        flaps[0].StopTweens();
        if (atOnce)
        {
            flaps[0].LocalRotation = inside;
            return;
        }
        // From 62 degrees open to 264 is 202, more than half a turn. The stop at 160 splits it
        // into 98 and 104, so both parts clearly lead over the top and into the box.
        new Sequence()
            .Append(flaps[0].TurnTo(Maths.Euler(160, 0, 0), 0.16f))
            .Append(flaps[0].TurnTo(inside, 0.2f).Ease(Ease.OutQuad))
            .With(flaps[0]).Real();
    }

    static int Side(int flap) => flap % 2 == 0 ? -1 : 1;
    /// <summary>
    /// Zero would be a flap lying flat outwards. The front one opens to 62 and closes to 179, the
    /// back one to -62 and -179; both angles need the same sign, or the flap would swing the wrong
    /// way round.
    /// </summary>
    static Quaternion Open(int flap) => flap < 2 ? Maths.Euler(62 * -Side(flap), 0, 0) : Maths.Euler(0, 0, 58 * Side(flap));
    static Quaternion Closed(int flap) => flap < 2 ? Maths.Euler(179 * -Side(flap), 0, 0) : Maths.Euler(0, 0, 178 * Side(flap));
}
