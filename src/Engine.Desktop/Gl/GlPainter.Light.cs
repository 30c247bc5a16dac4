using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

// The light of the hour, as the shaders want it told.
unsafe partial class GlPainter
{
    const float UsualLens = 0.3153f;                      // tangent of half the free view's 35 degrees

    // The numbers of the shaders' `View`, in the order in which they lie in memory.
    [StructLayout(LayoutKind.Sequential)]
    struct View
    {
        internal Matrix4x4 ViewProjection;
        internal Vector4 Eye, Sun, Sky, Equator, Ground, Key;
        internal Vector4 Street, SunLight, FogColor, Fog, Lamps;
    }

    View SendView(Camera camera, in Matrix4x4 toScreen)
    {
        var sun = Lighting.Sun.IfAlive;
        var street = Calm(Lighting.StreetTint, 0.45f + 0.55f * Lighting.Night);
        if (Lighting.Night < 0.5f) street /= MathF.Max(street.X, 0.01f);        // the day's tint never darkens
        var (fog, ahead) = (Lighting.FogColor.Linear(), camera.Node.Forward);
        float depth = MathF.Max(ahead.Z, 0.3f);
        var data = new View
        {
            ViewProjection = toScreen,
            Eye = new(camera.Node.Position, camera.HalfHeight > 0 ? 1 : UsualLens / MathF.Tan(camera.Fov * MathF.PI / 360)),
            Sun = new(sun == null ? default : Calm(sun.Color) * sun.Intensity * Lighting.SunTone, 0),
            Sky = new(Calm(Lighting.Sky) * Lighting.AirTone, 0),
            Equator = new(Calm(Lighting.Equator) * Lighting.AirTone, 0),
            Ground = new(Calm(Lighting.Ground) * Lighting.AirTone, 0),
            Key = new(Vector3.Normalize(new(-0.34f, 0.78f, -0.52f)), 0),        // the same at every hour, which changes colours only
            Street = new(street * Lighting.StreetTone, 0),
            SunLight = new(Saturate(Lighting.SunLight), 0),
            FogColor = new(fog.R, fog.G, fog.B, 0),
            Fog = Lighting.Fog ? Fog() : default,
            Lamps = new(MathF.Min(Lighting.ShopNight * Lighting.LampTone, 1), Lighting.Night, ahead.X / depth, ahead.Y / depth),
        };
        view.Send(new ReadOnlySpan<View>(in data));
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, view.Buffer);
        return data;
    }

    static Vector4 Fog()
    {
        float length = MathF.Max(Lighting.FogEnd - Lighting.FogStart, 0.01f);
        return new(Lighting.FogStart, 1 / length, Lighting.VeilStart, Lighting.Veil);
    }

    // Coloured light is drawn back towards its grey, so that paint keeps its own colour.
    static Vector3 Calm(Color color, float keep = 0.38f)
    {
        var c = color.Linear();
        var light = new Vector3(c.R, c.G, c.B);
        var grey = new Vector3(Vector3.Dot(light, new(0.2126f, 0.7152f, 0.0722f)));
        return grey + keep * (light - grey);
    }

    // Light laid on light floors turns white; a deeper hue survives it.
    static Vector3 Saturate(Color color)
    {
        const float by = 1.8f;
        var light = new Vector3(color.R, color.G, color.B);
        var grey = new Vector3((color.R + color.G + color.B) / 3);
        return Vector3.Max(grey + by * (light - grey), default);
    }
}
