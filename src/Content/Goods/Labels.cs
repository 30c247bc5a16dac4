using System.Globalization;

namespace Pennyway.Content;

/// What is printed on the packs: pack colour, a ground in the second colour, a picture and one word.
static class Labels
{
    const float NarrowestLetter = 2, NarrowestBent = 2.9f;                // cm

    static readonly HashSet<string> round = ["can", "jar", "bottle", "tub", "six"];

    /// How much of their height the label covers, where it isn't nearly all of it.
    static readonly Dictionary<string, float> girdle = new() { ["can"] = 0.92f, ["jar"] = 0.7f, ["bottle"] = 0.58f, ["tub"] = 0.9f, ["eggs"] = 0.3f };

    /// Families whose goods carry a label, and where on the face it may start: below a neck, a seam or a rolled top.
    static readonly Dictionary<string, float> top = new()
    {
        ["box"] = 0.02f, ["gable"] = 0.02f, ["block"] = 0.02f, ["can"] = 0.02f, ["tin"] = 0.02f, ["tub"] = 0.02f, ["jar"] = 0.02f, ["bottle"] = 0.04f, ["jug"] = 0.26f,
        ["squeeze"] = 0.14f, ["spray"] = 0.06f, ["tube"] = 0.06f, ["bag"] = 0.10f, ["pouch"] = 0.12f, ["sack"] = 0.17f, ["bar"] = 0.10f, ["card"] = 0.14f, ["book"] = 0.02f,
        ["roll"] = 0.02f, ["six"] = 0.02f, ["eggs"] = 0.02f, ["net"] = 0.02f,
    };

    /// They stand in a freezer's well and look over its front wall with their upper half: there is the picture, below it ice.
    static readonly HashSet<string> frozen = ["ice_cream", "fries", "nuggets", "fish_sticks", "frozen_pizza", "popsicle"];

    /// Whether the label runs around the pack, so that it reads from one side only.
    public static bool Bent(string family) => round.Contains(family) && family != "six" || family is "squeeze" or "spray" or "tube" or "jug" or "sack" or "bag" or "pouch";

    public static void Print(LabelSheet sheet, string family, Good good)
    {
        if (!top.TryGetValue(family, out float above) || good.Motif is "board" or "baked" or "plain" || good.Id is "storage_jar" or "washi_tape" or "soap_bar" or "potatoes") return;

        good.Label = sheet.Place(good.W * 100, good.H * 100 * girdle.GetValueOrDefault(family, 1), pen => Draw(pen, family, good, above));
        if (good.Lies && family is "box" or "bag" || frozen.Contains(good.Id) && family == "box") good.Lid = sheet.Place(good.W * 100, good.D * 100, pen => Draw(pen, family, good, 0.03f));
    }

    static void Draw(Pen pen, string family, Good good, float above)
    {
        if (Fronts.Of(good.Id) is { } front)
        {
            front(pen);
            return;
        }
        if (frozen.Contains(good.Id) && pen.Height > pen.Width * 0.8f)
        {
            Frozen(pen, good);
            return;
        }
        Face(pen, family, good, above);
    }

    static void Frozen(Pen pen, Good good)
    {
        float wide = pen.Width, high = pen.Height, seen = wide * 0.97f;
        pen.Fill(good.Main);
        pen.Oval(wide / 2, high * 0.3f, seen * 0.47f, high * 0.215f, good.Second);
        pen.In(wide / 2, high * 0.3f, Math.Min(seen * 0.8f, high * 0.37f), Motif.Get(good.Motif));
        pen.Form(string.Create(CultureInfo.InvariantCulture, $"M0 {high}V{high * 0.62f}Q{wide * 0.25f} {high * 0.52f} {wide / 2} {high * 0.6f}T{wide} {high * 0.58f}V{high}Z"), "D6EEFA");
        if (PackWords.On(good.Id) is { } word) Lettering.Write(pen, word, wide / 2, high * 0.73f, seen * 0.86f, high * 0.12f, "in");
        pen.In(wide / 2, high * 0.89f, high * 0.14f, Motif.Get("flake"));
    }

    static void Face(Pen pen, string family, Good good, float above)
    {
        bool turned = round.Contains(family);
        float wide = pen.Width, middle = wide / 2, seen = wide * (turned || family is "box" or "block" or "gable" or "book" ? 1 : 0.9f);
        float from = above * pen.Height, high = pen.Height - from;
        string main = good.Main, second = good.Second;
        string? word = PackWords.On(good.Id);
        pen.Fill(main);
        if (family is "sack" or "pouch") pen.Box(-1, pen.Height * (family == "sack" ? 0.065f : 0.045f), wide + 2, pen.Height * 0.045f, second == "wh" && family == "pouch" ? "ro" : second);
        if (high < seen * (turned ? 0.5f : 0.72f))
        {
            if (turned || !Readable(seen * 0.46f)) word = null;
            pen.Box(-1, from + high * 0.07f, wide + 2, high * 0.86f, second);
            Picture(word == null ? middle : middle - seen * 0.25f, 0.5f, good.Motif == "fish" ? Math.Min(high * 1.6f, seen * 0.94f) : Math.Min(high * 0.98f, seen * (word == null ? 0.94f : 0.54f)));
            Word(middle + seen * 0.22f, 0.51f, seen * 0.46f, 0.34f, second);
            return;
        }
        if (!Readable(seen * 0.9f)) word = null;
        if (family is "jar" or "bottle" or "can" or "tub")
        {
            pen.Box(-1, from + high * 0.05f, wide + 2, high * (word == null ? 0.88f : 0.69f), second);
            Picture(middle, word == null ? 0.49f : 0.395f, Math.Min(seen * 0.9f, high * (word == null ? 0.84f : 0.68f)));
            Word(middle, 0.87f, seen * 0.8f, 0.18f, main);
            return;
        }
        if (family == "squeeze")                                          // the label goes all the way round
        {
            pen.Box(-1, from + high * 0.36f, wide + 2, high * 0.52f, second);
            Picture(middle, 0.62f, Math.Min(seen * 0.9f, high * 0.48f));
            Word(middle, 0.2f, seen * 0.72f, 0.16f, main);
            return;
        }
        float y = word == null ? 0.52f : 0.62f;
        if ((Maths.Hash(good.Id) & 1) == 0) pen.Disc(middle, from + high * y, Math.Min(seen * 0.5f, high * (word == null ? 0.46f : 0.38f)), second);
        else pen.Form(string.Create(CultureInfo.InvariantCulture, $"M0 {pen.Height}V{from + high * (y - 0.2f)}Q{middle} {from + high * (y - 0.52f)} {wide} {from + high * (y - 0.2f)}V{pen.Height}Z"), second);
        Picture(middle, y, Math.Min(seen * 0.9f, high * (word == null ? 0.8f : 0.72f)));
        Word(middle, 0.125f, seen * 0.92f, 0.17f, main);

        // from across the shop a letter that is narrower than this is only a smear
        bool Readable(float room) => word != null && room * good.Scale / word.Length > (turned || family == "squeeze" ? NarrowestBent : NarrowestLetter);
        void Picture(float x, float y, float size) => pen.In(x, from + y * high, size, Motif.Get(good.Motif));
        void Word(float x, float y, float room, float tall, string ground)
        {
            if (word != null) Lettering.Write(pen, word, x, from + y * high, room, tall * high, Pale(ground) ? "in" : "wh");
        }
    }

    static bool Pale(string paint)
    {
        var color = Paints.Get(paint);
        return color.R * 0.3f + color.G * 0.6f + color.B * 0.1f > 0.7f;
    }
}
