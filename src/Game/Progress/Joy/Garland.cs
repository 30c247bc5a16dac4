using static System.MathF;

namespace Pennyway;

/// <summary>Pennants on a string that spell whom or what there is to celebrate. They drop in, swing out and are pulled up again.</summary>
public sealed class Garland : Component
{
    const int Parts = 3;                                                  // neighbours never swing together
    const float DropSeconds = 0.42f;
    const float LeaveSeconds = 0.3f;
    const float DropHeight = 1.1f;                                        // metres from which it comes
    const float SwingDegrees = 34;                                        // degrees at first
    const float SwingFade = 1.9f;                                         // how fast they calm down
    const float BreezeDegrees = 5;                                        // degrees that stay
    const float PennantPitch = 1.12f;                                     // of a pennant's width, from one to the next
    const float ShareBeyond = 0.4f;                                       // of the string's length, at each end: out of the picture

    static readonly string[] paints = ["E85D4F", "3F9C9A", "E8A02E", "5B8FD0", "D9699A", "5FA35B"];
    static readonly Color letters = Color.Hex("FFFBF0");

    readonly Node[] parts = new Node[Parts];
    float came, leaves = float.PositiveInfinity, rest;

    /// <summary>Hangs up pennants that spell some words, each of a width,
    /// on a string of a length. The node's place is the middle of the string's ends.</summary>
    public static Garland Hang(Node parent, ShopCatalog catalog, Vector3 at, string words, float width, float sag, float pennantWidth)
    {
        words = Tr.Uppered(words);
        var line = new Line(words, width, sag, Math.Max((int)(width / (pennantWidth * PennantPitch)), words.Length + 2));
        var node = new Node("Garland", parent) { LocalPosition = at };
        var garland = new Garland { came = Time.Real, rest = at.Y };
        for (var part = 0; part < Parts; part++) garland.parts[part] = line.Sew(node, catalog, part);
        return node.Add(garland);
    }

    public void PullUp() => leaves = MathF.Min(leaves, Time.Real);

    protected override void Step()
    {
        var age = Time.Real - came;
        var gone = Math.Clamp((Time.Real - leaves) / LeaveSeconds, 0, 1);
        var late = Math.Clamp(age / DropSeconds, 0, 1) - 1;
        var drop = 1 + 2.2f * late * late * late + 1.2f * late * late;    // a little too far, and back
        Node.LocalPosition = Node.LocalPosition with { Y = rest + DropHeight * (1 - drop + gone * gone) };
        if (gone >= 1) Node.Destroy();
        for (var i = 0; i < Parts; i++)
        {
            var swing = SwingDegrees * Exp(-SwingFade * age) * Cos(7.5f * age + 0.9f * i);
            parts[i].LocalRotation = Maths.Euler(swing + BreezeDegrees * Sin(2.1f * age + 1.7f * i), 0, 0);
        }
    }

    // The string as it hangs, with a place for each pennant; the words stand in its middle.
    sealed record Line(string Words, float Width, float Sag, int Places)
    {
        float Flag => Width / Places / PennantPitch;
        int First => (Places - Words.Length) / 2;

        Vector3 On(float share) => new((share - 0.5f) * Width, -4 * Sag * share * (1 - share), 0);

        bool Lettered(int place) => place >= First && place < First + Words.Length && !char.IsWhiteSpace(Words[place - First]);

        /// <summary>Sews every third pennant, from the given one on; the first part has the string too.</summary>
        public Node Sew(Node parent, ShopCatalog catalog, int from)
        {
            var letters = string.Concat(Words.Select(letter => char.IsWhiteSpace(letter) ? '_' : 'x'));
            var shape = $"Garland{Places}.{letters}.{Width:0.00}.{Sag:0.00}.{from}";
            var part = Geo.Shared(shape, parent, default, new(catalog.Toon), g =>
            {
                if (from == 0) String(g);
                for (var i = from; i < Places; i += Parts)
                    Pennant(g, On((i + 0.5f) / Places), Color.Hex(paints[i % paints.Length]), Lettered(i));
            });
            for (var i = from; i < Places; i += Parts)
                if (Lettered(i)) Write(part, catalog, i);
            return part;
        }

        void Write(Node part, ShopCatalog catalog, int place)
        {
            var at = On((place + 0.5f) / Places) - new Vector3(0, 0.54f * Flag, 0.016f);
            new Node("Letter", part) { LocalPosition = at }.Add(new WorldText
            {
                Text = Words[place - First].ToString(), Font = catalog.Font, Color = letters,
                Box = new(Flag), Size = 7.6f * Flag, Bold = true, Align = Align.Center,
            });
        }

        void String(Geo g)
        {
            g.Color("FFFDF7");
            var (steps, more) = (2 * Places, (int)(2 * Places * ShareBeyond));
            for (var i = -more; i < steps + more; i++) g.Tube(On(i / (float)steps), On((i + 1) / (float)steps), 0.007f, 4);
        }

        // Seen from both sides; with a letter it is longer.
        void Pennant(Geo g, Vector3 top, Color paint, bool lettered)
        {
            float half = Flag / 2, side = 0.98f * Flag, height = (lettered ? 1.32f : 1.12f) * Flag;
            foreach (var way in Geo.Sides)
            {
                var middle = top + new Vector3(0, 0, 0.003f * way);
                Vector3 left = middle - new Vector3(half, 0, 0), right = middle + new Vector3(half, 0, 0);
                Vector3 tip = middle - new Vector3(0, height, 0), down = new(0, side, 0);
                g.Color(paint);
                if (lettered) g.Poly(new(0, 0, way), [left, right, right - down, tip, left - down]);
                else g.Poly(new(0, 0, way), [left, right, tip]);
            }
            g.Color(Color.Lerp(paint, Color.White, 0.45f)).Box(top - new Vector3(0, 0.035f * Flag, 0), new(Flag, 0.09f * Flag, 0.014f));
        }
    }
}
