namespace Pennyway.Content.People;

/// Soft hats with a hanging brim all round, for sun and rain.
static class BucketHats
{
    static readonly Vector4 rim = new(1.395f, 1.390f, 1.380f, 1.350f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "9 steel milk", "10 olive butter", "12 rose linen", "23 sun amber");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[1], rim, 0.024f, 0.020f, paint: (i, _) => i is 6 or 7 ? row[1] : null);
        Milliner.Brim(p, row[0], 1.395f, 0.062f, MathF.PI, 0.036f);
    }
}
