/*
 * Models the oven's door, its lit and unlit glass and the tray, and plays the moment a tray comes
 * out. The constructor builds the meshes under two nodes: hinge carries the door and both panes,
 * while tray hangs on the bar itself and so can slide without turning with the door. Burn swaps
 * the panes, Shut closes the door, and Serve has Lay fill the tray before it runs the door and
 * tray through one sequence. TrayComes is shared with Bakery, which holds back its message until
 * the tray is seen.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The oven's door on its hinge, with the fire behind the glass, and the tray that slides out of it.</summary>
sealed class OvenDoor
{
    const float HingeHeight = 0.69f;                                      // metres
    const float OpenAngle = -75;                                          // degrees
    /// <summary>Seconds until a tray has come out.</summary>
    public const float TrayComes = DoorFallSeconds + TraySlideSeconds;
    const float DoorFallSeconds = 0.25f;                                  // seconds of the door
    const float TraySlideSeconds = 0.3f;                                  // seconds of the tray
    const int MostShown = 8;                                              // pastries on the tray
    const float PieceWidth = 0.125f;                                      // metres for each
    const float PieceDepth = 0.15f;                                       // metres for each

    static readonly Vector3 trayRest = new(CafeBarModel.OvenX, 0.78f, -0.4f);

    readonly Node hinge, fire, cold, tray;

    public OvenDoor(Node bar, ShopCatalog catalog)
    {
        hinge = new("Hinge", bar) { LocalPosition = new(CafeBarModel.OvenX, HingeHeight, -0.605f) };
        var g = new Geo { Skin = new(catalog.Toon), BevelFloor = 0.005f };
        g.Color(Color.Lerp(CafeBarModel.Enamel, ShopPaint.Coral, 0.35f)).Box(0, 0.235f, 0, 0.68f, 0.45f, 0.036f, 0.02f);
        g.Color(CafeBarModel.Brass).Box(0, 0.21f, -0.016f, 0.54f, 0.3f, 0.012f, 0.012f);
        g.Color(CafeBarModel.Chrome).Tube(new(-0.26f, 0.415f, -0.056f), new(0.26f, 0.415f, -0.056f), 0.019f, 8);
        foreach (var side in Geo.Sides) g.Box(side * 0.24f, 0.415f, -0.034f, 0.026f, 0.026f, 0.04f);
        Inside(g);
        Hold("Door", hinge);

        g.Fade(0, 0.08f, 0.34f, -0.0235f, 0.5f, new(0.36f, 0.3f, 0.32f), new(0.28f, 0.24f, 0.28f));
        cold = Hold("ColdGlass", hinge);

        // brighter at its foot, with what bakes before it
        g.Glow = 0.5f;
        // Drawn on the same plane as the cold glass, which works because Burn shows just one of
        // the two.
        g.Fade(0, 0.08f, 0.34f, -0.0235f, 0.5f, new(1, 0.66f, 0.28f), new(0.96f, 0.46f, 0.2f), 0.75f, 0.25f);
        g.Glow = 0;
        g.Color("8A4A26").Box(0, 0.155f, -0.025f, 0.5f, 0.012f, 0.003f);
        // Four loaves 0.115 apart and 0.104 wide, which leaves a gap of about a centimetre between
        // them.
        for (var i = 0; i < 4; i++)
            g.Color(i % 2 == 0 ? "C8752E" : "B9652A").Poly(-Vector3.UnitZ, Dome(-0.17f + i * 0.115f, 0.161f, 0.052f, 0.062f));
        fire = Hold("Fire", hinge);

        tray = new("Tray", bar) { LocalPosition = trayRest };
        g.Color(CafeBarModel.Chrome).Box(0, 0, 0, 0.56f, 0.015f, 0.38f, 0.006f);
        g.Box(0, 0.012f, -0.19f, 0.56f, 0.02f, 0.01f, 0.003f);
        // The mesh has to be the tray's first child: Lay spares index 0 when it clears the
        // pastries.
        Hold("TrayMesh", tray);
        tray.Active = false;
        Burn(false);

        Node Hold(string name, Node parent) => Geo.Holder(name, parent, g.BakeMesh(name, out var paints), paints);
    }

    // The same pane from within, as the open door shows it.
    static void Inside(Geo g)
    {
        // Mirrors the outer pane, which lies at -0.0235. The streaks of light sit another
        // millimetre out, so that they don't flicker against the glass.
        const float glassZ = 0.0235f;
        g.Color(CafeBarModel.Brass).Box(0, 0.21f, 0.016f, 0.54f, 0.3f, 0.012f, 0.012f);
        g.Color(new Color(0.36f, 0.3f, 0.32f));
        g.Poly(Vector3.UnitZ,
            [new(-0.25f, 0.08f, glassZ), new(-0.25f, 0.34f, glassZ), new(0.25f, 0.34f, glassZ), new(0.25f, 0.08f, glassZ)]);
        g.Color(new Color(0.52f, 0.45f, 0.46f));
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(-0.13f, 0.07f), (-0.03f, 0.025f)])       // light that lies on it
            g.Poly(Vector3.UnitZ,
                [new(x, 0.08f, glassZ + 0.001f), new(x + 0.09f, 0.34f, glassZ + 0.001f),
                    new(x + 0.09f + wide, 0.34f, glassZ + 0.001f), new(x + wide, 0.08f, glassZ + 0.001f)]);
    }

    public void Burn(bool on) => (fire.Active, cold.Active) = (on, !on);

    public void Shut() => hinge.TurnTo(Quaternion.Identity, 0.25f).Ease(Ease.OutBack);

    /// <summary>Opens the door: the tray comes out, and is gone to the storeroom.</summary>
    public void Serve(ProductDefinition product, int pieces, Action? seen)
    {
        // Lay comes first, as it stops what an earlier serving still does to the tray and puts it
        // back at its place, full size.
        Lay(product, pieces);
        var serving = new Sequence();
        serving.Append(hinge.TurnTo(Maths.Euler(OpenAngle, 0, 0), DoorFallSeconds).Ease(Ease.OutCubic));
        serving.Append(tray.MoveTo(trayRest with { Z = -0.8f }, TraySlideSeconds).Ease(Ease.OutBack));
        // Reached after 0.25 + 0.3 seconds, which is TrayComes; change those steps through their
        // constants, or Bakery's message no longer meets the tray.
        serving.Call(() =>
        {
            seen?.Invoke();
            WorldFx.Steam(tray.Position + new Vector3(0, 0.12f, 0), 1.5f);
        });
        serving.Wait(0.7f);
        serving.Append(tray.ScaleTo(0, 0.25f).Ease(Ease.InBack));
        serving.Append(hinge.TurnTo(Quaternion.Identity, 0.2f).Ease(Ease.OutQuad));
        serving.With(tray).OnDone(() => tray.Active = false);
    }

    void Lay(ProductDefinition product, int pieces)
    {
        tray.StopTweens();
        // Runs backwards so that removing a child doesn't shift those still to come.
        for (var i = tray.Children.Count - 1; i >= 1; i--) tray.Children[i].DestroyNow();
        // One factor for both directions keeps the shape, and the 1 keeps small pastries from
        // growing. A piece 0.25 wide and 0.15 deep gets min(1, 0.5, 1) = 0.5.
        var fit = Math.Min(1, Math.Min(PieceWidth / product.Size.X, PieceDepth / product.Size.Z));
        for (var i = 0; i < Math.Min(pieces, MostShown); i++)
        {
            if (product.Spawn(tray) is not { } pastry) break;
            // Two rows of four: piece 5 is in column 1 of row 1, at x = -0.07 and z = 0.08.
            pastry.LocalPosition = new(i % 4 * 0.13f - 0.2f, 0.01f, i / 4 * 0.16f - 0.08f);
            pastry.Scale *= fit;
            pastry.LocalRotation = Maths.Euler(0, Dice.Free.Range(-20f, 20f), 0);
        }
        (tray.Active, tray.LocalPosition, tray.Scale) = (true, trayRest, Vector3.One);
    }

    static Vector3[] Dome(float x, float y, float wide, float high)
    {
        // Nine points make eight steps of 22.5 degrees from the right foot over the top to the
        // left; point 4 is the peak, at y + high. The depth of -0.026 puts the loaf just before
        // the glowing pane.
        var rim = new Vector3[9];
        for (var i = 0; i < 9; i++) rim[i] = new(x + Cos(i * PI / 8) * wide, y + Sin(i * PI / 8) * high, -0.026f);
        return rim;
    }
}
