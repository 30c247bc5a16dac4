/*
 * Builds what is seen of a lift on each storey and moves it. Create makes one holder for each
 * storey, and Build hangs a shaft with cabin, number, panels and lamp in it. Build runs from the
 * ground up, so a storey's number is also its index in `panels` and `lamps`. The riders' side of
 * the class counts who is at a door and calls Slide for the first one in and the last one out, and
 * Chime through Ding. Places for riders are worked out from the holders' positions, so moving a
 * holder moves both the picture and the paths.
 */
using static System.MathF;

namespace Pennyway;

// What a lift looks like on each storey: a lit cabin, three pairs of sliding panels, the storey's number and a lamp over them.
partial class ShopLift
{
    const float MoveSeconds = 0.8f;
    const float LampSeconds = 2;

    const float PanelWidth = 0.118f;                                      // metres
    /// <summary>
    /// An open panel's inner edge lies at 0.394 - 0.118 / 2 = 0.335, flush with the post's, 0.3925
    /// - 0.115 / 2. All three panels of a side end at this x, so they need their different z, 0.021
    /// apart for a thickness of 0.018.
    /// </summary>
    const float OpenAside = 0.394f;                                       // metres of a panel from the middle, behind a post

    // Metres from the middle while they are shut.
    static readonly (int Side, float Shut, float Z)[] panelPlaces =
    [
        (-1, 0.0588f, -0.549f), (1, 0.0588f, -0.549f),
        (-1, 0.1735f, -0.528f), (1, 0.1735f, -0.528f),
        (-1, 0.288f, -0.507f), (1, 0.288f, -0.507f),
    ];

    /// <summary>
    /// By storey, then in the order of `panelPlaces`; Slide pairs the two by index.
    /// </summary>
    readonly List<Node[]> panels = [];
    readonly List<Node> lamps = [];
    ShopSounds? sounds;
    Func<int, bool>? seen;
    /// <summary>
    /// The board that hangs now, or null.
    /// </summary>
    Node? boardWidth;

    /// <summary>Builds a lift. `seen` tells whether a storey is on the screen.</summary>
    public static ShopLift Create(Node parent, ShopCatalog catalog, ShopSounds sounds, string name, float shaftX, Func<int, bool> seen)
    {
        var node = new Node(name, parent);
        List<Node> holders = [];
        // The shaft stands at BuiltX within its holder, so the holder takes only the difference:
        // for a shaftX of 12 it is at 0.75, and 0.75 + 11.25 gives 12 again.
        for (int floor = 0; floor < ShopFloors.Count; floor++)
            holders.Add(new($"Floor{floor + 1}", node) { LocalPosition = new(shaftX - BuiltX, 0, 0) });
        var lift = new ShopLift { Holders = holders, sounds = sounds, seen = seen };
        for (int floor = 0; floor < ShopFloors.Count; floor++) lift.Build(catalog, holders[floor], floor);
        return node.Add(lift);
    }

    /// <summary>Moves a storey's shaft along with its room.</summary>
    public void MoveTo(int floor, float x, bool animate)
    {
        var holder = Holders[floor];
        // A move still running would go on pulling the holder towards its former goal.
        holder.StopTweens();
        if (animate) holder.MoveTo(holder.LocalPosition with { X = x - BuiltX }, MoveSeconds).Ease(Ease.InOutCubic);
        else holder.LocalPosition = holder.LocalPosition with { X = x - BuiltX };
    }

    /// <summary>Hangs a board before the door downstairs, as long as no upper storey is open.</summary>
    public void ShowBoard(bool on, ShopCatalog catalog)
    {
        if (on == boardWidth.Alive) return;
        // Finds the shaft by the name that Build gives it, so the two must stay the same.
        if (on) boardWidth = Board(Holders[0].Child("Shaft")!, catalog);
        else
        {
            // The field is emptied at once, while the old board takes 0.4 seconds to shrink. If
            // the lift kept it until then, a call to show the board meanwhile would find it alive,
            // return, and end up with none.
            var old = boardWidth!;
            old.ScaleTo(0, 0.4f).Ease(Ease.InBack).OnDone(old.Destroy);
            boardWidth = null;
        }
    }

    // No larger than the boards on the doors, and as friendly: it promises something.
    static Node Board(Node shaft, ShopCatalog catalog)
    {
        const float width = 0.4f;                                         // metres
        const float height = 0.17f;                                       // metres
        const float leanDegrees = 3;
        var at = new Node("Soon", shaft) { LocalPosition = new(0, 1.3f, -0.632f), LocalRotation = Maths.Euler(0, 0, leanDegrees) };
        Geo.Shared("LiftBoard", at, g =>
        {
            g.Skin = new(catalog.Toon);
            foreach (var side in Geo.Sides) g.Color("9E6B52").Tube(new(side * 0.15f, height / 2, 0), new(0, 0.27f, 0), 0.005f, 4);
            g.Color("ED806E").Box(new(0, 0, 0), new(width, height, 0.018f));
            g.Color("FFF7EC").Box(new(0, 0, -0.009f), new(width - 0.035f, height - 0.035f, 0.006f));
            for (int i = 0; i < 5; i++)                                   // a flower on its nail
            {
                // Five petals 72 degrees apart around the nail at y 0.27: the first is straight
                // above it at 0.302, the second at x 0.030, y 0.280.
                var (sin, cos) = SinCos(i * Tau / 5);
                g.Color("FFC83D").Ball(new(0.032f * sin, 0.27f + 0.032f * cos, -0.006f), new(0.026f, 0.026f, 0.01f), 1);
            }
            g.Color("ED806E").Ball(new(0, 0.27f, -0.012f), new(0.02f, 0.02f, 0.01f), 1);
        });
        // The pale face ends at z -0.009 - 0.003 = -0.012, so the word hangs 2 mm before it.
        new Node("Word", at) { LocalPosition = new(0, 0, -0.014f) }.Add(new WorldText
        {
            Text = Tr.Get("YAKINDA"), Font = catalog.Font, Bold = true, Wrap = Wrap.None, Color = Color.Hex("D9594B"),
            Size = 0.8f, MaxSize = 0.8f, MinSize = 0.3f, AutoSize = true, Box = new(width - 0.06f, 0.12f),
        });
        return at;
    }

    void Build(ShopCatalog catalog, Node holder, int floor)
    {
        var at = new Node("Shaft", holder) { LocalPosition = new(BuiltX, ShopFloors.Base(floor), 0) };
        // Nothing drawn in here depends on the storey; what differs, the number, is a node of its
        // own.
        Geo.Shared("LiftCabin", at, g =>
        {
            g.Skin = new(catalog.Toon);
            Cabin(g);
            Frame(g);
        });
        new Node("Number", at) { LocalPosition = new(0, 2.155f, -0.63f) }.Add(new WorldText
        {
            Text = ShopFloors.Sign(floor), Font = catalog.Font, Bold = true, Wrap = Wrap.None, Color = Color.Hex("5A4650"),
            Size = 1.3f, Box = new(0.2f, 0.2f),
        });
        panels.Add([.. panelPlaces.Select(place =>
        {
            var panel = Geo.Shared("LiftPanel", at, g =>
            {
                g.Skin = new(catalog.Toon);
                g.Color("FCDEAD").Box(0, 1.02f, 0, PanelWidth, 2, 0.018f, 0.006f);
                g.Color("F0BD80").Pane(-0.034f, 0.034f, 0.19f, 0.91f, -0.012f);
                g.Color("CCEBF2").Pane(-0.034f, 0.034f, 1.06f, 1.78f, -0.012f);
            });
            // Doors start shut, which agrees with a rider count of 0.
            panel.LocalPosition = new(place.Side * place.Shut, 0, place.Z);
            return panel;
        })]);
        var lamp = Geo.Shared("LiftLamp", at, g =>
        {
            g.Skin = new(catalog.Toon);
            g.Glow = 0.9f;
            g.Color("FFBF59");
            foreach (var side in Geo.Sides) g.Ball(new(side * 0.33f, 2.16f, -0.615f), new(0.036f, 0.036f, 0.018f), 1);
        });
        lamp.Active = false;
        lamps.Add(lamp);
        catalog.Shadow(at, new(0, 0.011f, -0.38f), new(1.2f, 0.95f), round: false, 0.8f);
    }

    static void Cabin(Geo g)
    {
        foreach (var side in Geo.Sides) g.Color("E8C79B").Box(side * 0.432f, 1.15f, -0.2825f, 0.036f, 2.3f, 0.545f);
        g.Color("579999").Box(0, 2.325f, -0.31f, 0.9f, 0.05f, 0.62f, 0.015f);
        // Glow holds for all that is drawn after it, so it is set back to 0 before the parts that
        // only reflect light.
        g.Glow = 0.18f;
        g.Color("FCE8C2").Box(0, 1.15f, -0.0375f, 0.84f, 2.3f, 0.015f);
        g.Color("ED806E").Box(0, 0.45f, -0.048f, 0.83f, 0.9f, 0.006f);
        g.Glow = 0.45f;
        g.Color("FFF2BF").Box(0, 2.05f, -0.3f, 0.83f, 0.02f, 0.515f);
        g.Glow = 0;
        g.Color("D1EBF2").Box(0, 1.42f, -0.05f, 0.56f, 0.7f, 0.008f, 0.01f);
        g.Color("EDC06B").Tube(new(-0.3f, 0.95f, -0.085f), new(0.3f, 0.95f, -0.085f), 0.02f, 8);
        // Four boards make 0.83, the width between the car's walls; i - 1.5 centres them, from
        // -0.311 to 0.311.
        const float board = 0.2075f;
        for (int i = 0; i < 4; i++)
            g.Color(i % 2 == 0 ? "C79975" : "E6C094").Box((i - 1.5f) * board, 0.0045f, -0.3075f, board, 0.006f, 0.525f);
    }

    // Posts, a header with the number's dial, the sill and the call button.
    static void Frame(Geo g)
    {
        g.Color("579999").Box(0, 2.15f, -0.58f, 0.9f, 0.32f, 0.05f, 0.02f);
        // The colour of the line before still holds here, as it does for the button's plate and
        // the dial below: moving a line can repaint it.
        foreach (var side in Geo.Sides) g.Box(side * 0.3925f, 1, -0.58f, 0.115f, 2, 0.05f, 0.015f);
        g.Color("EDC06B").Box(0, 0.008f, -0.58f, 0.7f, 0.016f, 0.14f, 0.006f);
        g.Box(0.3925f, 1.05f, -0.612f, 0.085f, 0.17f, 0.018f, 0.008f);
        g.Ball(new(0, 2.15f, -0.606f), new(0.155f, 0.155f, 0.014f), 2);
        g.Color("FFF7EC").Ball(new(0, 2.15f, -0.612f), new(0.13f, 0.13f, 0.014f), 2);
        g.Color("ED806E").Ball(new(0.3925f, 1.05f, -0.624f), new(0.026f, 0.026f, 0.012f), 1);
    }

    /// <summary>
    /// Takes OpenTime, just as long as Open makes the first rider wait, so nobody walks through a
    /// moving panel on the way in.
    /// </summary>
    void Slide(int floor, bool open)
    {
        if (floor >= panels.Count) return;
        for (int i = 0; i < panelPlaces.Length; i++)
        {
            var (panel, place) = (panels[floor][i], panelPlaces[i]);
            // Doors may turn round halfway: each panel then sets off from where it is, and still
            // takes the full OpenTime.
            panel.StopTweens();
            panel.MoveTo(panel.LocalPosition with { X = place.Side * (open ? OpenAside : place.Shut) }, OpenTime).Ease(Ease.InOutCubic);
        }
    }

    void Chime(int floor)
    {
        // Without a `seen` the result is null, which is not false, so the storey counts as on the
        // screen.
        sounds.IfAlive?.Work.LiftChime(seen?.Invoke(floor) != false);
        if (floor >= lamps.Count) return;
        var lamp = lamps[floor];
        lamp.Active = true;
        Tween.After(LampSeconds, () => lamp.Active = false, lamp);
    }
}
