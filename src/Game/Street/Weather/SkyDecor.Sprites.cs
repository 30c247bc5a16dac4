/*
 * Draws the cloud, disc and halo textures in code and keeps each in a static field. A getter asks
 * for its sprite, and Drawn fills the pixels through the function it is handed. Pixels per metre
 * equal the width in all three calls, so each sprite is one metre wide and a node's scale is its
 * size in metres.
 */
namespace Pennyway;

// The cloud and the disc, worked out pixel by pixel once and shared by every sky.
partial class SkyDecor
{
    static Sprite? cloudSprite, discSprite, haloSprite;

    static readonly (float X, float Y, float Radius)[] puffs =
        [(0.26f, 0.38f, 0.17f), (0.47f, 0.5f, 0.235f), (0.7f, 0.4f, 0.18f), (0.86f, 0.3f, 0.11f), (0.12f, 0.28f, 0.1f)];

    /// <summary>
    /// A sprite for which IfAlive gives null is drawn anew and stored again.
    /// </summary>
    static Sprite CloudSprite => cloudSprite.IfAlive ?? (cloudSprite = Drawn("Cloud", 256, 128, 256, CloudPixel));
    static Sprite DiscSprite => discSprite.IfAlive ?? (discSprite = Drawn("Disc", 64, 64, 64, DiscPixel));
    static Sprite HaloSprite => haloSprite.IfAlive ?? (haloSprite = Drawn("Halo", 64, 64, 64, HaloPixel));

    static Sprite Drawn(string name, int width, int height, float perMetre, Func<int, int, Color32> pixel)
    {
        var pixels = new Color32[width * height];
        for (int row = 0; row < height; row++)
            for (int column = 0; column < width; column++) pixels[row * width + column] = pixel(column, row);
        return new(new Texture(width, height, pixels) { Name = name }, new(0, 0, width, height), new(0.5f), perMetre) { Name = name };
    }

    // Whiter towards the top, flat at the foot.
    static Color32 CloudPixel(int column, int row)
    {
        float x = column / 256f, y = row / 128f, body = 0;
        // Doubling the radius in y keeps puffs round in a picture half as tall as wide. The
        // strongest puff wins, so overlaps leave no seams.
        foreach (var (puffX, puffY, radius) in puffs)
            body = MathF.Max(body, Math.Clamp((1 - new Vector2((x - puffX) / radius, (y - puffY) / (2 * radius)).Length()) * 5.5f, 0, 1));
        byte level = (byte)((0.86f + 0.14f * Math.Clamp((y - 0.2f) * 2.2f, 0, 1)) * 255);
        // Without Min, 255 + 6 would wrap round to 5 as a byte.
        return new(level, level, (byte)Math.Min(level + 6, 255), (byte)(Math.Clamp((y - 0.14f) * 9, 0, 1) * body * 255));
    }

    static Color32 DiscPixel(int column, int row)
    {
        float away = Away(column, row);
        // Solid out to 5/6 of the radius, then a soft rim.
        return new(255, 255, 255, (byte)(Math.Clamp((1 - away) * 6, 0, 1) * 255));
    }

    static Color32 HaloPixel(int column, int row)
    {
        float near = Math.Clamp(1 - Away(column, row), 0, 1);
        return new(255, 255, 255, (byte)(near * near * 255));
    }

    // 0 in the middle, 1 at the edge.
    static float Away(int column, int row) => 2 * new Vector2((column + 0.5f) / 64 - 0.5f, (row + 0.5f) / 64 - 0.5f).Length();
}
