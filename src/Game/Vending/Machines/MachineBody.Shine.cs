namespace Pennyway;

// The machine's own light at dusk and in the rain: its window, its name, and the floor before it.
partial class MachineBody
{
    const float EvenShare = 0.55f;                                        // share that is lit evenly; from there it fades to the rim
    const float ShineInDark = 0.27f;                                      // how bright it is in a dark shop
    const float ShineUnderLamps = 0.08f;                                  // how bright under burning lamps
    const float LeastLamps = 0.004f;                                      // of the lamps' light
    const float StrengthStep = 0.01f;                                     // from one strength to the next

    static readonly Color warm = new(1, 0.9f, 0.68f), display = new(0.7f, 1, 0.8f);
    static Material? light;

    Node? shine;

    public void Shine(bool on)
    {
        if (on && !shine.Alive) shine = Geo.Shared($"VendShine_{spec.Id}", body, Light);
        if (shine.Alive) shine.Active = on;
    }

    /// <summary>Dims the machines' light by the room's lamps:
    /// all that glows is drawn as bright as these burn, and machines would burn white under them.</summary>
    public static void Temper(float gloom)
    {
        if (!light.Alive) return;
        var lamps = Math.Clamp(Lighting.ShopNight * Lighting.LampTone, LeastLamps, 1);
        var strength = float.Lerp(ShineUnderLamps, ShineInDark, Math.Clamp(gloom, 0, 1)) / lamps;
        light.Tint = Color.White with { A = MathF.Round(strength / StrengthStep) * StrengthStep };
    }

    void Light(Geo g)
    {
        if (!light.Alive) light = new("VendShine", Look.Glow) { TwoSided = true };
        g.Skin = new(light);
        var front = -0.05f - depth;
        var pane = Posted ? 0.6f : 1;
        Vector3 wide = new(0.62f * WindowWidth, 0, 0), high = new(0, 0.62f * (top - bottom), 0);
        Soft(new(WindowX, (bottom + top) / 2, front), wide, high, -Vector3.UnitZ, pane, warm);
        Soft(new(0, (height + top) / 2, front), new(0.6f * width, 0, 0), new(0, 0.8f * headHeight, 0), -Vector3.UnitZ, 1.1f, warm);
        Soft(new(PanelX, top - DisplayBelowTop, front), new(0.11f, 0, 0), new(0, 0.09f, 0), -Vector3.UnitZ, 0.8f, display);
        Soft(new(0, 0.014f, -0.42f - depth), new(0.8f * width, 0, 0), new(0, 0, 0.5f), Vector3.UnitY, 0.8f, warm);

        void Soft(Vector3 middle, Vector3 wide, Vector3 high, Vector3 facing, float strength, Color color)
        {
            ReadOnlySpan<float> at = [-1, -EvenShare, EvenShare, 1];
            for (var i = 0; i < 3; i++)
                for (var j = 0; j < 3; j++)
                {
                    Span<Vector3> corners =
                        [Point(at[i], at[j]), Point(at[i], at[j + 1]), Point(at[i + 1], at[j + 1]), Point(at[i + 1], at[j])];
                    g.AddShaded(facing, corners, [Tone(i, j), Tone(i, j + 1), Tone(i + 1, j + 1), Tone(i + 1, j)]);
                }

            Vector3 Point(float x, float y) => middle + wide * x + high * y;
            Color Tone(int i, int j) => (i is 1 or 2 && j is 1 or 2 ? color : new(0, 0, 0)) with { A = strength };
        }
    }
}
