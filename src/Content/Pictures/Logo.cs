using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>The game's name as the loading picture and the title bear it:
/// thick letters under an awning, a penny in the P, and on top the shop cat, whose tail is the last letter's.</summary>
static class Logo
{
    const int Width = 1110;
    const int Height = 396;
    const float Left = 82;                                             // where the letters' lines begin
    const float Top = 134;
    const float SmallHeight = 136;                                     // how high small ones are
    const float LineWidth = 34;                                        // how thick they are
    const float LetterGap = 41;                                        // from one line to the next
    const float EdgeWidth = 9;                                         // the dark one
    const float RimWidth = 9;                                          // the pale one around all
    const float Depth = 10;                                            // by which the letters stand out
    const float FaceLift = 3;                                          // of the letters' faces
    const float RoofLeft = 190;
    const float RoofRight = 1010;
    const float RidgeY = 34;
    const float FoldY = 92;
    const float HemY = 112;

    // Her tail, behind the last letter and below it.
    const string Hangs = "M70 -14C76 0 76 30 76 60V128", Curls = "M76 128V146C76 212 -10 218 -24 172";

    public static readonly SKColor Plum = Hue.Of("5B3148"), Red = Hue.Of("E4574A"), Paper = Hue.Of("FFFDF7");
    static readonly SKColor butter = Hue.Of("FFE3B0");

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
        (76, 2, "M0 16V62A38 42 0 0 0 76 62V16M76 62V122"),
    ];
    static readonly SKMatrix lying = SKMatrix.CreateScaleTranslation(1.25f, 1.25f, 690, 7);       // the cat, from a sticker's grid

    /// <summary>Registers the logo, one for each coat of the cat.</summary>
    public static void Register()
    {
        foreach (var coat in CatCoats.All)
            GameLogo.Add(coat.Id, () =>
            {
                var picture = new Drawing(Width, Height).Brush(canvas => Paint(canvas, coat.Id));
                return new(Texture.Fitted(Width, Height, picture), new(0, 0, Width, Height), new(0.5f));
            });
    }

    /// <summary>Throws a soft shadow of what is drawn until the canvas is restored, so many pixels down.</summary>
    public static void Shadow(SKCanvas canvas, float drop)
    {
        using var shade = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, drop, drop, drop, Hue.Dusk.Fade(0.5f)) };
        canvas.SaveLayer(shade);
    }

    public static void Paint(SKCanvas canvas, string coat)
    {
        using var name = Name();
        using var tail = At(letters.Length - 1, Hangs + Curls.Replace('M', 'L'));
        Ground(canvas, name, tail);
        Awning(canvas);
        HangTail(canvas, tail, coat);
        for (var deep = Depth; deep > 0; deep -= 2) Stroke(canvas, name, Brush.Fill(Red.Mix(Plum, 0.15f)), LineWidth, deep - FaceLift);
        Stroke(canvas, name, Brush.Down(Top, Top + SmallHeight, Paper, butter), LineWidth, -FaceLift);
        Penny(canvas, Left + 43, Top - 17 - FaceLift, 36);
        Cat(canvas, coat);
    }

    static SKPath Name()
    {
        using var all = new SKPathBuilder();
        for (var i = 0; i < letters.Length; i++) all.AddPath(At(i, letters[i].Strokes));
        return all.Detach();
    }

    // Strokes in the place of this letter.
    static SKPath At(int which, string strokes)
    {
        var (wide, turn, _) = letters[which];
        var form = Svg($"{strokes}");
        var left = Left + letters[..which].Sum(letter => letter.Wide + LetterGap);
        form.Transform(SKMatrix.CreateTranslation(left, Top).PreConcat(SKMatrix.CreateRotationDegrees(turn, wide / 2, SmallHeight / 2)));
        return form;
    }

    static void Stroke(SKCanvas canvas, SKPath path, SKPaint ink, float width, float down)
    {
        (ink.Style, ink.StrokeWidth, ink.StrokeCap, ink.StrokeJoin) = (SKPaintStyle.Stroke, width, SKStrokeCap.Round, SKStrokeJoin.Round);
        canvas.Save();
        canvas.Translate(0, down);
        canvas.DrawPath(path, ink);
        canvas.Restore();
    }

    // What all stands on: a pale rim with a shadow, and within it the dark of the shop.
    static void Ground(SKCanvas canvas, SKPath name, SKPath tail)
    {
        using var roof = Svg($"M222 {RidgeY}H962L{RoofRight} {FoldY}V{HemY}H{RoofLeft}V{FoldY}Z");
        using var wall = Box(Left, Top - 14, 940, SmallHeight - 6, 6); // no light falls between the letters
        using var cat = Join(CatFaces.Outline, Back);
        cat.Transform(lying);

        Shadow(canvas, 7);
        Grown(Paper, EdgeWidth + RimWidth);
        canvas.Restore();
        Grown(Plum, EdgeWidth);

        void Grown(SKColor color, float by)
        {
            foreach (var strokes in (SKPath[])[name, tail]) Stroke(canvas, strokes, Brush.Fill(color), LineWidth + 2 * by, 0);
            foreach (var form in (SKPath[])[roof, wall, cat]) Grow(canvas, form, color, by);
        }
    }

    /// <summary>Draws a form larger all round.</summary>
    public static void Grow(SKCanvas canvas, SKPath form, SKColor color, float by)
    {
        using var pen = Brush.Line(color, 2 * by);
        pen.Style = SKPaintStyle.StrokeAndFill;
        canvas.DrawPath(form, pen);
    }

    // Striped cloth that falls towards the viewer, and its scalloped hem.
    static void Awning(SKCanvas canvas)
    {
        const int stripes = 11;
        for (var i = 0; i < stripes; i++)
        {
            float from = i / (float)stripes, to = (i + 1f) / stripes;
            float left = float.Lerp(RoofLeft, RoofRight, from), right = float.Lerp(RoofLeft, RoofRight, to);
            var cloth = i % 2 == 0 ? Red : Paper;
            canvas.DrawPath(Svg($"M{float.Lerp(222, 962, from)} {RidgeY}H{float.Lerp(222, 962, to)}L{right} {FoldY}H{left}Z"),
                Brush.Down(RidgeY, FoldY, cloth.Mix(Hue.White, 0.15f), cloth));
            canvas.DrawPath(Svg($"M{left} {FoldY}H{right}V{HemY}A{(right - left) / 2} 18 0 0 1 {left} {HemY}Z"),
                Brush.Fill(cloth.Mix(Plum, 0.14f)));
        }
    }

    // It hangs down behind the last letter, comes out below it and curls.
    static void HangTail(SKCanvas canvas, SKPath tail, string coat)
    {
        var (fur, stripes) = CatFaces.Back(coat);
        Stroke(canvas, tail, Brush.Fill(Hue.Of(fur).Mix(Plum, 0.45f)), LineWidth, Depth - 2 * FaceLift);
        Stroke(canvas, tail, Brush.Fill(Hue.Of(fur)), LineWidth, -FaceLift);
        using var free = At(letters.Length - 1, Curls);
        using var rings = Brush.Line(Hue.Of(stripes), LineWidth);
        (rings.StrokeCap, rings.PathEffect) = (SKStrokeCap.Butt, SKPathEffect.CreateDash([9, 25], 0));
        canvas.Save();
        canvas.Translate(0, -FaceLift);
        canvas.DrawPath(free, rings);
        canvas.Restore();
    }

    public static void Penny(SKCanvas canvas, float x, float y, float size)
    {
        foreach (var (form, hex) in ((SKPath, string)[])
        [
            (Oval(x, y + 0.1f * size, size), "C9781F"), (Oval(x, y, size), "F5AE36"),
            (Oval(x, y, 0.77f * size), "FFD768"), (Star(x, y, 0.54f * size), "EE9F2C"),
        ])
            canvas.DrawPath(form, Brush.Fill(Hue.Of(hex)));
    }

    static void Cat(SKCanvas canvas, string coat)
    {
        var (fur, stripes) = CatFaces.Back(coat);
        canvas.Save();
        canvas.Concat(lying);
        Sticker.Draw(canvas, pen => pen.Body(Back, fur)
            .Flat(Form.Line(7, $"M128 38V54M152 36V53M176 32V50M200 28V46"), stripes)
            .Flat(Form.Line(3, $"M206 92C200 62 226 52 244 58"), stripes)
            .Body(Box(14, 88, 27, 18, 9), fur).Body(Box(59, 88, 27, 18, 9), fur).Cat(coat), Plum);
        canvas.Restore();
    }

    static SKPath Back => Svg($"M60 92C66 40 120 34 150 36C180 20 236 14 262 48C274 64 280 84 276 100C274 106 262 108 256 100Z");
}
