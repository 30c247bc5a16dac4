namespace Pennyway;

/// <summary>The light in which photographs are taken: always a clear noon, whatever the hour in the shop.</summary>
public static class StudioLight
{
    public static readonly Color Sun = new(1, 0.97f, 0.92f);
    public const float Strength = 1.15f;

    static readonly Color sky = Color.Hex("8B9AAE");
    static readonly Color equator = Color.Hex("ADA497");
    static readonly Color ground = Color.Hex("68605A");

    /// <summary>Hangs the studio's lamp: from the front, a little above.</summary>
    public static Light Lamp(Node room)
    {
        var lamp = new Node("Lamp", room) { LocalRotation = Maths.Euler(38, 30, 0) };
        return lamp.Add(new Light { Color = Sun, Intensity = Strength });
    }

    public static void Shoot(Camera lens, Light lamp) => Under(lamp, sky, equator, ground, lens.Render);

    /// <summary>Calls for a drawing in a light of its own; the hour's comes back afterwards.</summary>
    public static void Under(Light lamp, Color sky, Color equator, Color ground, Action draw)
    {
        var lights = (Lighting.Sun, Lighting.Sky, Lighting.Equator, Lighting.Ground);
        var hour = (Lighting.Fog, Lighting.Night, Lighting.ShopNight);
        var tones = (Lighting.SunTone, Lighting.AirTone, Lighting.StreetTone);
        (Lighting.Sun, Lighting.Sky, Lighting.Equator, Lighting.Ground) = (lamp, sky, equator, ground);
        (Lighting.Fog, Lighting.Night, Lighting.ShopNight) = (false, 0, 0);
        Lighting.SunTone = Lighting.AirTone = Lighting.StreetTone = Vector3.One;
        draw();
        (Lighting.SunTone, Lighting.AirTone, Lighting.StreetTone) = tones;
        (Lighting.Fog, Lighting.Night, Lighting.ShopNight) = hour;
        (Lighting.Sun, Lighting.Sky, Lighting.Equator, Lighting.Ground) = lights;
    }
}
