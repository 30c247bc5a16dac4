using static Engine.Color;

namespace Pennyway;

// The hours of the shop's day, and what rain, dusk and lamps make of them.
partial class ShopLight
{
    /// <summary>The light of one hour.</summary>
    public record struct Key(float Hour, Color Sun, float SunIntensity, float Elevation, Color SkyTop, Color SkyHorizon,
        Color AmbientSky, Color AmbientEquator, Color AmbientGround, float Shafts, float Lamps);

    static readonly Key[] keys =
    [
        new(7, Hex("#FFC8A2"), 0.62f, 10, Hex("#A9B8E2"), Hex("#F7D2BC"), Hex("#8B93AB"), Hex("#AD9A92"), Hex("#5E5860"), 0.6f, 0.35f),
        new(9, Hex("#FFE8CF"), 0.78f, 26, Hex("#8CC6F0"), Hex("#E6F0F4"), Hex("#8A98AC"), Hex("#ACA195"), Hex("#665E57"), 1, 0),
        new(12.5f, Hex("#FFF7EC"), 0.82f, 50, Hex("#7CC0F2"), Hex("#DDEFFA"), Hex("#90A0B2"), Hex("#AFAAA2"), Hex("#6E675F"), 0.7f, 0),
        new(16.5f, Hex("#FFE4C4"), 0.80f, 24, Hex("#8EB8E7"), Hex("#FDE0BC"), Hex("#9094A6"), Hex("#B8A596"), Hex("#6A5D51"), 1.1f, 0.05f),
        new(19, Hex("#FFD2B0"), 0.66f, 7, Hex("#6D7AB9"), Hex("#F7A98C"), Hex("#8C8EA8"), Hex("#C7AFA6"), Hex("#524A59"), 1.15f, 0.7f),
        new(20.75f, Hex("#FFCB94"), 0.60f, 2, Hex("#2F3B6C"), Hex("#7D6C9F"), Hex("#545A7E"), Hex("#726783"), Hex("#3A3548"), 0, 1),
    ];

    static readonly (float Hour, Color Tint)[] streetKeys =
    [
        (7, Hex("#F4D6C6")), (9, Hex("#FFF4E8")), (12.5f, Color.White),
        (16.5f, Hex("#FFE8CC")), (19, Hex("#C6B4CE")), (20.75f, Hex("#8C8EBE")),
    ];

    // Mornings are fresh and golden with cool shade, noon is clear, late afternoon is honey. From dusk on the air is blue
    // and only the lamps are gold, so that every colour stays itself. They are seen before the street is dark.
    static readonly (float Hour, Vector3 Sun, Vector3 Air, Vector3 Street, float Lamps)[] tones =
    [
        (7, new(1.60f, 1.50f, 1.28f), new(1.10f, 1.10f, 1.25f), Vector3.One, 1),
        (8, new(1.46f, 1.32f, 1.14f), new(1.06f, 1.08f, 1.22f), new(0.94f, 0.99f, 1.00f), 1),
        (9.5f, new(1.12f, 1.01f, 0.90f), new(1, 1.01f, 1.05f), Vector3.One, 1),
        (12, new(1, 1.01f, 1.03f), new(1, 1.01f, 1.03f), Vector3.One, 1),
        (14, Vector3.One, Vector3.One, Vector3.One, 1),
        (16, new(1.24f, 1.14f, 0.97f), new(1.01f, 1.03f, 1.05f), new(0.93f, 0.95f, 0.98f), 1.7f),
        (17, new(1.18f, 1.12f, 0.99f), new(0.98f, 1.08f, 1.16f), new(0.88f, 0.90f, 1.02f), 2),
        (18, new(1.07f, 1.12f, 1.08f), new(0.92f, 1.16f, 1.34f), new(0.66f, 0.74f, 1.10f), 1.7f),
        (19, new(1.07f, 1.15f, 1.16f), new(0.92f, 1.22f, 1.52f), new(0.50f, 0.64f, 1.14f), 1.25f),
        (20, new(1.12f, 1.20f, 1.20f), new(1.02f, 1.30f, 1.56f), new(0.52f, 0.61f, 0.97f), 1.05f),
        (20.75f, new(1.12f, 1.20f, 1.20f), new(1.04f, 1.31f, 1.56f), new(0.56f, 0.59f, 0.83f), 1),
    ];

    // On a rainy day it is gold inside: under the lamps, and brighter before they are lit.
    static readonly Vector3 snug = new(1.02f, 0.96f, 0.93f);
    static readonly Vector3 unlit = new(1.38f, 1.33f, 1.28f);

    // The evening's routines. The street turns the bluer for it.
    static readonly Vector3 goldenKey = new(1.4f, 1.17f, 0.9f);
    static readonly Vector3 goldenAir = new(0.99f, 0.9f, 0.83f);

    // Under lit lamps the evening's floor and ceiling are honey, not grey.
    static readonly Vector3 honey = new(1.2f, 1.03f, 0.76f);

    // Signs at the wall, by lamplight and in a dark shop.
    static readonly Color lampPaint = Hex("#E8D2B4");
    static readonly Color duskPaint = Hex("#9A9AC0");

    // A room without lamps is blue, not brown.
    static readonly Vector3 twilight = new(0.56f, 0.84f, 1.42f);

    // What rain makes of the street. An evening is blue by itself.
    static readonly Color wetNoon = new(0.52f, 0.61f, 0.82f);
    static readonly Color wetEvening = new(0.84f, 0.72f, 0.62f);

    // The sky on a day of snow.
    static readonly Color snowHigh = Hex("#BCCBDB");
    static readonly Color snowLow = Hex("#EEF1F3");

    // The town from an open window: gold before sunset, then a last red over the hills while the roofs turn violet and the
    // windows light up. `High` is meant for overhead; a window shows less than half of it. `Land`: factors on all that stands there.
    static readonly (float Hour, float Share, Color Low, Color High, Vector3 Land)[] vistas =
    [
        (7, 0.5f, Hex("#FFD9B0"), Hex("#A9C4EE"), new(1.1f, 1, 0.9f)),
        (8.5f, 0, Hex("#FFD9B0"), Hex("#A9C4EE"), Vector3.One),
        (16.4f, 0, Hex("#FFDFA8"), Hex("#9FC4EE"), Vector3.One),
        (17.3f, 0.8f, Hex("#FFCF96"), Hex("#8CA8F0"), new(1.4f, 1.15f, 0.8f)),
        (18.4f, 0.95f, Hex("#FFA880"), Hex("#6A60D8"), new(1.7f, 1.2f, 0.72f)),
        (19.3f, 1, Hex("#FF9C74"), Hex("#1034C8"), new(1.25f, 1.02f, 0.82f)),
        (20.1f, 1, Hex("#E0707A"), Hex("#101C8C"), new(1.1f, 0.98f, 0.78f)),
        (20.75f, 1, Hex("#7A4A98"), Hex("#0A1464"), new(1.05f, 0.98f, 0.78f)),
    ];

    (float Share, Color Low, Color High, Vector3 Land) Vista(float hour)
    {
        var (from, to, way) = RowsAt(vistas, static row => row.Hour, hour);
        float share = outside * float.Lerp(from.Share, to.Share, way) * (1 - Math.Clamp(Overcast, 0, 1));
        return (share, Color.Lerp(from.Low, to.Low, way), Color.Lerp(from.High, to.High, way), Vector3.Lerp(from.Land, to.Land, way));
    }

    /// <summary>Between which two rows of a table an hour lies, and how far.</summary>
    internal static (T From, T To, float Way) RowsAt<T>(T[] rows, Func<T, float> hour, float at)
    {
        int next = 1;
        while (next < rows.Length - 1 && hour(rows[next]) < at) next++;
        return (rows[next - 1], rows[next], Between(at, hour(rows[next - 1]), hour(rows[next])));
    }

    // The shop's lamps, and dusk in the room without them, leave the street's own light as it is.
    void Tone(float at, in Key room)
    {
        var (from, to, way) = RowsAt(tones, static tone => tone.Hour, at);
        Lighting.SunTone = Vector3.Lerp(from.Sun, to.Sun, way);
        Lighting.AirTone = Vector3.Lerp(from.Air, to.Air, way);
        Lighting.LampTone = from.Lamps + (to.Lamps - from.Lamps) * way;
        float lamplight = MathF.Min(ShopNightOf(room.Lamps) * Lighting.LampTone, 1);
        Lighting.Paint = Color.Lerp(Color.Lerp(Color.White, duskPaint, Dim), lampPaint, lamplight);
        Lighting.StreetTone = Vector3.Lerp(from.Street, to.Street, way) * (Strength(Outside(at)) / Strength(room));
        if (Dim > 0)
        {
            var blue = Vector3.Lerp(Vector3.One, twilight, Math.Clamp(Dim, 0, 1));
            ToneRoom(blue, blue);
        }
        if (lit * Evening(room) * (1 - Math.Clamp(Golden, 0, 1)) is > 0 and var cozy)
            ToneRoom(Vector3.One, Vector3.Lerp(Vector3.One, honey, cozy));
        if (MathF.Max(Golden, burst) is > 0 and var golden)
        {
            var flash = 1 + FlashBoost * burst * burst * burst;
            ToneRoom(flash * Vector3.Lerp(Vector3.One, goldenKey, golden), flash * Vector3.Lerp(Vector3.One, goldenAir, golden));
        }
        if (Overcast > 0)
            ToneRoom(Vector3.One, Vector3.Lerp(Vector3.One, Vector3.Lerp(unlit, snug, lit), Math.Clamp(Overcast, 0, 1)));
    }

    static void ToneRoom(Vector3 sun, Vector3 air)
    {
        Lighting.SunTone *= sun;
        Lighting.AirTone *= air;
        Lighting.StreetTone /= air;
    }

    Key Outside(float at)
    {
        var key = Sample(at);
        float night = Evening(key);
        if (Overcast > 0) Rain(ref key, RainIndoor * Overcast * (1 - night));
        if (night > 0) Indoors(ref key, night, 0.8f);
        return key;
    }

    // How far the shop's own lamps take over at this hour, 0 to 1.
    static float Evening(in Key key) => Math.Clamp(key.Lamps * 1.25f, 0, 1);

    static float Strength(in Key key) => Brightness(key.Sun) * key.SunIntensity + Brightness(key.AmbientEquator);

    static float Brightness(Color color)
    {
        var c = color.Linear();
        return 0.2126f * c.R + 0.7152f * c.G + 0.0722f * c.B;
    }

    Color StreetTintAt(float at)
    {
        var (from, to, way) = RowsAt(streetKeys, static row => row.Hour, at);
        var tint = Color.Lerp(from.Tint, to.Tint, way);
        var lamps = Sample(at).Lamps;
        var wet = tint * Color.Lerp(wetNoon, wetEvening, lamps);
        return Color.Lerp(tint, wet, 0.9f * Overcast * (1 - 0.55f * lamps)) with { A = 1 };
    }

    Key Sample(float at)
    {
        if (at <= keys[0].Hour) return keys[0];
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Hour >= at) return Mix(keys[i - 1], keys[i], Between(at, keys[i - 1].Hour, keys[i].Hour)) with { Hour = at };
        return keys[^1];
    }

    Key Shade(float at)
    {
        var key = Sample(at);
        float night = Evening(key);
        if (Overcast > 0) Rain(ref key, RainIndoor * Overcast * (1 - night));
        if (Dim > 0)
        {
            key.SunIntensity *= 1 - 0.55f * Dim;
            key.AmbientSky = Color.Lerp(key.AmbientSky, key.AmbientSky * duskTone * 0.66f, Dim);
            key.AmbientEquator = Color.Lerp(key.AmbientEquator, key.AmbientEquator * duskTone * 0.62f, Dim);
            key.AmbientGround = Color.Lerp(key.AmbientGround, key.AmbientGround * duskTone * 0.62f, Dim);
        }
        float lamps = lit * Math.Clamp(MathF.Max(night, Overcast), 0, 1);
        if (lamps > 0) Indoors(ref key, lamps, 0.8f);
        return key;
    }

    void Rain(ref Key key, float indoors)
    {
        key.SunIntensity *= 1 - 0.5f * Overcast;
        key.Shafts *= 1 - 0.85f * Overcast;
        key.SkyTop = Color.Lerp(key.SkyTop, new(0.66f, 0.70f, 0.78f), 0.8f * Overcast);
        key.SkyHorizon = Color.Lerp(key.SkyHorizon, new(0.726f, 0.77f, 0.858f, 1.1f), 0.8f * Overcast);
        key.Sun = Color.Lerp(key.Sun, new(0.8f, 0.85f, 0.95f), 0.7f * Overcast);
        key.AmbientSky = Color.Lerp(key.AmbientSky, key.AmbientSky * new Color(0.88f, 0.92f, 1), Overcast);
        key.AmbientEquator = Color.Lerp(key.AmbientEquator, key.AmbientEquator * new Color(0.9f, 0.92f, 1), Overcast);
        var white = 0.9f * Snow * (1 - Math.Clamp(key.Lamps, 0, 1));
        if (white > 0)
        {
            key.SkyTop = Color.Lerp(key.SkyTop, snowHigh, white);
            key.SkyHorizon = Color.Lerp(key.SkyHorizon, snowLow, white);
        }
        if (indoors > 0) Indoors(ref key, indoors, 0.5f);
    }

    // The shop's own light takes over.
    static void Indoors(ref Key key, float by, float color)
    {
        key.SunIntensity += (MathF.Max(key.SunIntensity, LeastLampLight) - key.SunIntensity) * Math.Clamp(by, 0, 1);
        key.Sun = Color.Lerp(key.Sun, lampKeyColor, color * by);
        key.AmbientSky = Color.Lerp(key.AmbientSky, indoorSky, by);
        key.AmbientEquator = Color.Lerp(key.AmbientEquator, indoorEquator, by);
        key.AmbientGround = Color.Lerp(key.AmbientGround, indoorGround, by);
    }

    Key Underground(Key key, float below)
    {
        var noon = Mix(key, Sample(CellarHour), Math.Clamp(below, 0, 1));
        return noon with { Hour = key.Hour, SkyTop = key.SkyTop, SkyHorizon = key.SkyHorizon, Shafts = key.Shafts, Lamps = key.Lamps };
    }

    static Key Mix(in Key a, in Key b, float t)
    {
        return new(
            Number(a.Hour, b.Hour), Tint(a.Sun, b.Sun), Number(a.SunIntensity, b.SunIntensity), Number(a.Elevation, b.Elevation),
            Tint(a.SkyTop, b.SkyTop), Tint(a.SkyHorizon, b.SkyHorizon),
            Tint(a.AmbientSky, b.AmbientSky), Tint(a.AmbientEquator, b.AmbientEquator), Tint(a.AmbientGround, b.AmbientGround),
            Number(a.Shafts, b.Shafts), Number(a.Lamps, b.Lamps));

        float Number(float from, float to) => from + (to - from) * t;
        Color Tint(Color from, Color to) => Color.Lerp(from, to, t);
    }

    static float Between(float at, float from, float to) => Maths.Smooth(Math.Clamp((at - from) / MathF.Max(to - from, 0.001f), 0, 1));
}
