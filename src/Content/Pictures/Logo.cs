using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// The game's name as the loading picture and the title bear it: thick letters under an awning, a penny in the P, and on top the shop cat, whose tail is the last letter's.
static class Logo
{
    const int Width = 1180, Height = 396;
    const float Left = 82, Top = 134, Small = 136;                     // where the letters' lines begin; how high small ones are
    const float Line = 33, Apart = 41;                                 // how thick they are; from one to the next
    const float Edge = 9, Rim = 9, Depth = 10;                         // the dark edge, the pale rim around all, how far the letters stand out
    const string Tail = "M76 4V138C76 216 178 222 178 164C178 126 130 128 132 160", Curl = "M90 190C112 214 178 216 178 164C178 144 166 133 154 133";

    static readonly SKColor Plum = Hue.Of("5B3148"), Red = Hue.Of("E4574A"), Paper = Hue.Of("FFFDF7");

    // Width, turn in degrees, strokes.
    static readonly (float Wide, float Turn, string Strokes)[] letters =
    [
        (76, -3, "M0 120V-62H42A45 45 0 0 1 42 28H0"),
        (84, -7, "M4 69H82A41 52 0 1 0 70 107"),
        (76, -1.5f, "M0 16V120M0 60A38 44 0 0 1 76 60V120"),
        (76, 1.5f, "M0 18V122M0 62A38 44 0 0 1 76 62V122"),
        (76, -1, "M0 14V60A38 42 0 0 0 76 60V14M76 60V138A38 34 0 0 1 8 154"),
        (122, 1, "M0 18V78A30.5 44 0 0 0 61 78V48M61 78A30.5 44 0 0 0 122 78V18"),
        (78, -2, "M78 15V119M39 15A39 52 0 1 0 39 119A39 52 0 1 0 39 15Z"),
        (76, 2, "M0 16V62A38 42 0 0 0 76 62" + Tail),
    ];
    static readonly SKMatrix lying = SKMatrix.CreateScaleTranslation(1.25f, 1.25f, 690, 7);       // the cat, from a sticker's grid

    /// One for each coat of the cat.
    public static void Register()
    {
        foreach (var coat in CatCoats.All)
            GameLogo.Add(coat.Id, () => new(Texture.Fitted(Width, Height, new Drawing(Width, Height).Brush(canvas => Paint(canvas, coat.Id))), new(0, 0, Width, Height), new(0.5f)));
    }

    static void Paint(SKCanvas canvas, string coat)
    {
        using var name = Name();
        using var roof = Free($"M222 34H962L1010 92V112H190V92Z");
        using var wall = Box(Left, Top - 14, 940, Small - 6, 6);       // no light falls between the letters
        using var cat = Join(CatFaces.Outline, Back);
        cat.Transform(lying);

        using (var shade = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 7, 7, 7, Hue.Dusk.Fade(0.5f)) }) canvas.SaveLayer(shade);
        Behind(Paper, Edge + Rim);
        canvas.Restore();
        Behind(Plum, Edge);
        Awning(canvas);
        for (var deep = Depth; deep > 0; deep -= 2) Write(Brush.Fill(Red.Mix(Plum, 0.15f)), Line, deep - 3);
        Write(Brush.Down(Top, Top + Small, Paper, Hue.Of("FFE7BE")), Line, -3);
        canvas.Translate(0, -3);
        Penny(canvas);
        Cat(canvas, coat);

        void Behind(SKColor color, float grown)
        {
            Write(Brush.Fill(color), Line + 2 * grown, 0);
            using var pen = Brush.Line(color, 2 * grown);
            pen.Style = SKPaintStyle.StrokeAndFill;
            foreach (var form in (SKPath[])[roof, wall, cat]) canvas.DrawPath(form, pen);
        }

        void Write(SKPaint ink, float width, float down)
        {
            (ink.Style, ink.StrokeWidth, ink.StrokeCap, ink.StrokeJoin) = (SKPaintStyle.Stroke, width, SKStrokeCap.Round, SKStrokeJoin.Round);
            canvas.Save();
            canvas.Translate(0, down);
            canvas.DrawPath(name, ink);
            canvas.Restore();
        }
    }

    static SKPath Name()
    {
        using var all = new SKPathBuilder();
        for (var i = 0; i < letters.Length; i++) all.AddPath(At(i, letters[i].Strokes));
        return all.Detach();
    }

    /// Strokes in the place of this letter.
    static SKPath At(int which, string strokes)
    {
        var (wide, turn, _) = letters[which];
        var form = Free($"{strokes}");
        form.Transform(SKMatrix.CreateTranslation(Left + letters[..which].Sum(letter => letter.Wide + Apart), Top).PreConcat(SKMatrix.CreateRotationDegrees(turn, wide / 2, Small / 2)));
        return form;
    }

    /// Striped cloth that falls towards the viewer, and its scalloped hem.
    static void Awning(SKCanvas canvas)
    {
        const int stripes = 11;
        const float top = 34, fold = 92, hem = 112;
        for (var i = 0; i < stripes; i++)
        {
            float from = i / (float)stripes, to = (i + 1f) / stripes;
            float left = float.Lerp(190, 1010, from), right = float.Lerp(190, 1010, to);
            var cloth = i % 2 == 0 ? Red : Paper;
            canvas.DrawPath(Free($"M{float.Lerp(222, 962, from)} {top}H{float.Lerp(222, 962, to)}L{right} {fold}H{left}Z"), Brush.Down(top, fold, cloth.Mix(Hue.White, 0.15f), cloth));
            canvas.DrawPath(Free($"M{left} {fold}H{right}V{hem}A{(right - left) / 2} 18 0 0 1 {left} {hem}Z"), Brush.Fill(cloth.Mix(Plum, 0.14f)));
        }
    }

    static void Penny(SKCanvas canvas)
    {
        const float x = Left + 43, y = Top - 17;
        foreach (var (form, hex) in ((SKPath, string)[])[(Oval(x, y + 3, 30), "C9781F"), (Oval(x, y, 30), "F5AE36"), (Oval(x, y, 23), "FFD768"), (Star(x, y + 1, 16), "EE9F2C")])
            canvas.DrawPath(form, Brush.Fill(Hue.Of(hex)));
    }

    /// She lies on the awning, and her tail hangs down. A pale edge is left of the letter, whatever her coat.
    static void Cat(SKCanvas canvas, string coat)
    {
        var (fur, stripes) = CatFaces.Back(coat);
        canvas.DrawPath(At(letters.Length - 1, Tail), Brush.Line(Hue.Of(fur), Line - 9));
        using var rings = Brush.Line(Hue.Of(stripes), Line - 9);
        (rings.StrokeCap, rings.PathEffect) = (SKStrokeCap.Butt, SKPathEffect.CreateDash([9, 25], 0));
        canvas.DrawPath(At(letters.Length - 1, Curl), rings);
        canvas.Concat(lying);
        Sticker.Draw(canvas, pen => pen.Body(Back, fur).Flat(Form.Line(7, $"M128 38V54M152 36V53M176 32V50M200 28V46"), stripes).Flat(Form.Line(3, $"M206 92C200 62 226 52 244 58"), stripes)
            .Body(Box(14, 88, 27, 18, 9), fur).Body(Box(59, 88, 27, 18, 9), fur).Cat(coat), Plum);
    }

    static SKPath Back => Free($"M60 92C66 40 120 34 150 36C180 20 236 14 262 48C274 64 280 84 276 100C274 106 262 108 256 100Z");
}
