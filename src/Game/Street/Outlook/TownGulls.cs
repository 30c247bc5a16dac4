/*
 * Circles gulls over the roofs and lets one cry now and then. Create hangs a body for each entry
 * of `rounds` below one node, arms below bodies and tips below arms, and adds the component once
 * `gulls` is full, since Step reads them all. Poses follow from Time.Now alone; `nextCry` and
 * `sounds` serve the cries.
 */
namespace Pennyway;

/// <summary>Gulls over the roofs: wide rounds, a few beats, then a glide. The tip of a wing follows its arm a little later.</summary>
sealed class TownGulls : Component
{
    const float FirstCryAfter = 5;                                        // seconds
    const float CryFrom = 7;                                              // seconds at least from one to the next
    const float CryTo = 16;                                               // seconds at most from one to the next
    /// <summary>
    /// Wide is the reach along x; z gets 0.6 of it. Pace is in radians a second: 0.30 makes a round
    /// in 21 seconds. At 0 there would be no direction to look in.
    /// </summary>
    static readonly (Vector3 Middle, float Wide, float Pace, float Start)[] rounds =
    [
        (new(-3.5f, 13.6f, 16), 5, 0.30f, 0.4f), (new(4, 12.8f, 24), 8, -0.22f, 2.1f), (new(-10, 15, 30), 9, 0.18f, 4.2f),
        (new(8, 13.5f, 40), 12, 0.15f, 1.2f), (new(-2, 11.5f, 48), 14, -0.12f, 5.2f), (new(16, 12, 30), 10, 0.17f, 3),
    ];

    readonly (Node Body, Node[] Arms, Node[] Tips)[] gulls = new (Node, Node[], Node[])[rounds.Length];
    ShopSounds? sounds;
    float nextCry;

    public static void Create(Node parent, Surface skin)
    {
        var root = new Node("Gulls", parent);
        var all = new TownGulls();
        for (int i = 0; i < rounds.Length; i++)
        {
            var body = Geo.Shared("TownGull", root, default, skin, TownModels.GullBody);
            Node[] arms = [Wing(0, body, default, tip: false), Wing(1, body, default, tip: false)];
            Node[] tips = [Wing(0, arms[0], new(-0.36f, 0.03f, 0), tip: true), Wing(1, arms[1], new(0.36f, 0.03f, 0), tip: true)];
            all.gulls[i] = (body, arms, tips);
        }
        root.Add(all);

        Node Wing(int right, Node to, Vector3 at, bool tip) =>
            Geo.Shared($"TownGull{(tip ? "Tip" : "Arm")}{right}", to, at, skin, g => TownModels.GullWing(g, right * 2 - 1, tip));
    }

    protected override void OnEnabled() => nextCry = Time.Now + FirstCryAfter;

    protected override void Step()
    {
        for (int i = 0; i < rounds.Length; i++)
        {
            var (middle, wide, pace, start) = rounds[i];
            var (body, arms, tips) = gulls[i];
            float turn = start + Time.Now * pace;
            // Cut off at 0, the slow sine gives about 4.5 seconds of beats, then as long a glide.
            float beat = MathF.Max(0, MathF.Sin(Time.Now * 0.7f + start * 3));
            float up = beat * MathF.Sin(Time.Now * 9 + start);
            float later = beat * MathF.Sin(Time.Now * 9 + start - 1.2f);
            var (sin, cos) = MathF.SinCos(turn);
            body.Position = middle + new Vector3(cos * wide, 0.5f * MathF.Sin(turn * 2), sin * wide * 0.6f);
            // The ellipse's slope, reversed for a negative pace so that the gull doesn't fly
            // backwards.
            var ahead = Vector3.Normalize(new Vector3(-sin * wide, 0, cos * wide * 0.6f) * MathF.Sign(pace));
            // modelled upright, it flies lying, and leans into the turn
            body.Rotation = Maths.Look(ahead, Vector3.UnitY) * Maths.Euler(90, 0, 14 * MathF.Sign(pace));
            for (int k = 0; k < 2; k++)
            {
                int side = k * 2 - 1;
                // In a glide the arm rests at 0.28 radians; a full beat swings it from -0.22 to
                // 0.78.
                arms[k].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * (0.28f + 0.5f * up));
                tips[k].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * (-0.2f + 0.4f * later));
            }
        }
        if (Time.Now < nextCry) return;
        // Set before the lookup: without sounds this cry is dropped.
        nextCry = Time.Now + Dice.Free.Range(CryFrom, CryTo);
        if ((sounds ??= World.First<ShopSounds>()) is { Alive: true } cry) cry.Street.Gull();
    }
}
