
namespace Pennyway.Content;

/// <summary>What is printed on the packs: pack colour, a ground in the second colour, a picture and one word.</summary>
static class Labels
{
    const float NarrowestLetter = 2;                                      // cm
    const float NarrowestBent = 2.9f;                                     // cm, on a label that runs around the pack

    static readonly HashSet<string> round = ["can", "jar", "bottle", "tub", "six"];

    // How much of their height the label covers, where it isn't nearly all of it.
    static readonly Dictionary<string, float> girdle = new()
    {
        ["can"] = 0.92f, ["jar"] = 0.7f, ["bottle"] = 0.58f, ["tub"] = 0.9f, ["eggs"] = 0.3f,
    };

    // Families whose goods carry a label, and where on the face it may start: below a neck, a seam or a rolled top.
    static readonly Dictionary<string, float> top = new()
    {
        ["box"] = 0.02f, ["gable"] = 0.02f, ["block"] = 0.02f, ["can"] = 0.02f, ["tin"] = 0.02f,
        ["tub"] = 0.02f, ["jar"] = 0.02f, ["bottle"] = 0.04f, ["jug"] = 0.26f,
        ["squeeze"] = 0.14f, ["spray"] = 0.06f, ["tube"] = 0.06f, ["bag"] = 0.1f, ["pouch"] = 0.12f,
        ["sack"] = 0.17f, ["bar"] = 0.1f, ["card"] = 0.14f, ["book"] = 0.02f,
        ["roll"] = 0.02f, ["six"] = 0.02f, ["eggs"] = 0.02f, ["net"] = 0.02f,
    };

    /// <summary>Whether goods of that family carry a label.</summary>
    public static bool HasLabel(string family) => top.ContainsKey(family);

    /// <summary>Whether the label runs around the pack, so that it reads from one side only.</summary>
    public static bool Bent(string family) =>
        round.Contains(family) && family != "six"
        || family is "squeeze" or "spray" or "tube" or "jug" or "sack" or "bag" or "pouch";

    public static void Print(LabelSheet sheet, string family, Good good)
    {
        if (!top.TryGetValue(family, out float above) || Bare(good)) return;

        float height = good.H * 100 * girdle.GetValueOrDefault(family, 1);
        good.Label = sheet.Print(good.W * 100, height, pen => Draw(pen, family, good, above));
        if (SeenFromAbove(family, good)) good.Lid = sheet.Print(good.W * 100, good.D * 100, pen => Draw(pen, family, good, 0.03f));
    }

    static bool Bare(Good good) =>
        good.Motif is "board" or "baked" or "plain" || good.Id is "storage_jar" or "washi_tape" or "soap_bar" or "potatoes";

    static bool SeenFromAbove(string family, Good good) =>
        good.Lies && family is "box" or "bag" || good.Frozen && family == "box";

    static void Draw(Pen pen, string family, Good good, float above)
    {
        if (Fronts.Of(good.Id) is { } front)
        {
            front(pen);
            return;
        }
        if (good.Frozen && pen.Height > pen.Width * 0.8f)
        {
            Frozen(pen, good);
            return;
        }
        Face(pen, family, good, above);
    }

    // It stands in a freezer's well and looks over its front wall with its upper half: there is the picture, below it ice.
    static void Frozen(Pen pen, Good good)
    {
        float wide = pen.Width, high = pen.Height, seen = wide * 0.97f;
        pen.Fill(good.Main);
        pen.Oval(wide / 2, high * 0.3f, seen * 0.47f, high * 0.215f, good.Second);
        pen.In(wide / 2, high * 0.3f, Math.Min(seen * 0.8f, high * 0.37f), Motif.Get(good.Motif));
        pen.Form($"M0 {high}V{high * 0.62f}Q{wide * 0.25f} {high * 0.52f} {wide / 2} {high * 0.6f}T{wide} {high * 0.58f}V{high}Z",
            "D6EEFA");
        if (PackWords.WordFor(good.Id) is { } word) Lettering.Write(pen, word, wide / 2, high * 0.73f, seen * 0.86f, high * 0.12f, "in");
        pen.In(wide / 2, high * 0.89f, high * 0.14f, Motif.Get("flake"));
    }

    static void Face(Pen pen, string family, Good good, float above)
    {
        pen.Fill(good.Main);
        if (family == "sack") Seam(0.065f, good.Second);
        if (family == "pouch") Seam(0.045f, good.Second == "wh" ? "ro" : good.Second);

        var front = new Front(pen, good, family, above * pen.Height);
        if (front.FreeHeight < front.SeenWidth * (front.Turned ? 0.5f : 0.72f)) Strip(front);
        else if (family is "jar" or "bottle" or "can" or "tub") Girdled(front);
        else if (family == "squeeze") Squeezed(front);
        else Standing(front);

        void Seam(float from, string paint) => pen.Box(-1, pen.Height * from, pen.Width + 2, pen.Height * 0.045f, paint);
    }

    // The part of a face that is free for the label. Heights are shares of it.
    readonly record struct Front(Pen Pen, Good Good, string Family, float From)
    {
        public bool Turned => round.Contains(Family);
        public float FreeHeight => Pen.Height - From;
        public float Middle => Pen.Width / 2;
        public float SeenWidth => Pen.Width * (Turned || Family is "box" or "block" or "gable" or "book" ? 1 : 0.9f);

        public void Band(float from, float height) =>
            Pen.Box(-1, From + FreeHeight * from, Pen.Width + 2, FreeHeight * height, Good.Second);

        public void Picture(float x, float y, float size) => Pen.In(x, From + y * FreeHeight, size, Motif.Get(Good.Motif));

        public void Write(string? word, float x, float y, float room, float tall, string ground)
        {
            if (word != null) Lettering.Write(Pen, word, x, From + y * FreeHeight, room, tall * FreeHeight, Pale(ground) ? "in" : "wh");
        }

        /// <summary>The word on this pack; none where its letters would be too narrow:
        /// from across the shop they are only a smear.</summary>
        public string? Word(float room)
        {
            if (PackWords.WordFor(Good.Id) is not { } word) return null;
            float narrowest = Turned || Family == "squeeze" ? NarrowestBent : NarrowestLetter;
            return room * Good.Scale / word.Length > narrowest ? word : null;
        }
    }

    // The label of low packs: the picture, and the word beside it.
    static void Strip(Front front)
    {
        float middle = front.Middle, seen = front.SeenWidth, height = front.FreeHeight;
        string? word = front.Turned ? null : front.Word(seen * 0.46f);
        float size = Math.Min(height * 0.98f, seen * (word == null ? 0.94f : 0.54f));
        if (front.Good.Motif == "fish") size = Math.Min(height * 1.6f, seen * 0.94f);
        front.Band(0.07f, 0.86f);
        front.Picture(word == null ? middle : middle - seen * 0.25f, 0.5f, size);
        front.Write(word, middle + seen * 0.22f, 0.51f, seen * 0.46f, 0.34f, front.Good.Second);
    }

    // On jars and cans: the picture in a band, and the word above it, clear of the shelf's edge.
    static void Girdled(Front front)
    {
        float middle = front.Middle, seen = front.SeenWidth;
        string? word = front.Word(seen * 0.9f);
        front.Band(word == null ? 0.05f : 0.27f, word == null ? 0.88f : 0.67f);
        front.Picture(middle, word == null ? 0.49f : 0.605f, Math.Min(seen * 0.9f, front.FreeHeight * (word == null ? 0.84f : 0.66f)));
        front.Write(word, middle, 0.12f, seen * 0.8f, 0.18f, front.Good.Main);
    }

    // The label goes all the way round.
    static void Squeezed(Front front)
    {
        float middle = front.Middle, seen = front.SeenWidth;
        front.Band(0.36f, 0.52f);
        front.Picture(middle, 0.62f, Math.Min(seen * 0.9f, front.FreeHeight * 0.48f));
        front.Write(front.Word(seen * 0.9f), middle, 0.2f, seen * 0.72f, 0.16f, front.Good.Main);
    }

    // The word on top, and the picture on a disc or a hill.
    static void Standing(Front front)
    {
        var (pen, good, _, from) = front;
        float middle = front.Middle, seen = front.SeenWidth, height = front.FreeHeight;
        string? word = front.Word(seen * 0.9f);
        float y = word == null ? 0.52f : 0.62f;
        if ((Maths.Hash(good.Id) & 1) == 0)
            pen.Disc(middle, from + height * y, Math.Min(seen * 0.5f, height * (word == null ? 0.46f : 0.38f)), good.Second);
        else
        {
            float side = from + height * (y - 0.2f), crest = from + height * (y - 0.52f);
            pen.Form($"M0 {pen.Height}V{side}Q{middle} {crest} {pen.Width} {side}V{pen.Height}Z", good.Second);
        }
        front.Picture(middle, y, Math.Min(seen * 0.9f, height * (word == null ? 0.8f : 0.72f)));
        front.Write(word, middle, 0.125f, seen * 0.92f, 0.17f, good.Main);
    }

    static bool Pale(string paint)
    {
        var color = Paints.Get(paint);
        return color.R * 0.3f + color.G * 0.6f + color.B * 0.1f > 0.7f;
    }
}
