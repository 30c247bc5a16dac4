namespace Pennyway.Pictures;

/// <summary>Compares a picture with the accepted one, both at a quarter of their size.
/// With PICTURES set to a folder, the full picture and the small one are saved there:
/// look at the first, then accept the second by copying it to Wanted.</summary>
static class Shots
{
    const int Part = 4;
    const int Near = 12;
    const double MayDiffer = 0.005;

    internal static void Check(PictureHost host, string name)
    {
        // Letters that found no room, after tests in many languages, have one from now on.
        host.Shot();
        host.Step(1 / 60.0);
        var (width, height) = (Screen.Width / Part, Screen.Height / Part);
        var small = Shrink(host.Shot(), Screen.Width, width, height);
        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder)
        {
            host.Save(Path.Combine(folder, name + ".png"));
            Directory.CreateDirectory(Path.Combine(folder, "small"));
            File.WriteAllBytes(Path.Combine(folder, "small", name + ".png"), ImageCodec.Png(small, width, height));
        }
        string file = Path.Combine(AppContext.BaseDirectory, "Wanted", name + ".png");
        Assert.True(File.Exists(file), $"Nobody has accepted a picture {name} yet.");
        var wanted = Texture.Decode(File.ReadAllBytes(file))!;
        Assert.Equal((width, height), (wanted.Width, wanted.Height));
        int differ = 0;
        for (int i = 0; i < small.Length; i++) if (Apart(small[i], wanted.Pixels![i]) > Near) differ++;
        Assert.True(differ <= small.Length * MayDiffer, $"{name}: {differ} of {small.Length} pixels differ.");
    }

    static int Apart(Color32 a, Color32 b) => Math.Max(Math.Abs(a.R - b.R), Math.Max(Math.Abs(a.G - b.G), Math.Abs(a.B - b.B)));

    static Color32[] Shrink(Color32[] full, int fullWidth, int width, int height)
    {
        var small = new Color32[width * height];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                int r = 0, g = 0, b = 0;
                for (int j = 0; j < Part; j++)
                    for (int i = 0; i < Part; i++)
                    {
                        var p = full[(y * Part + j) * fullWidth + x * Part + i];
                        (r, g, b) = (r + p.R, g + p.G, b + p.B);
                    }
                small[y * width + x] = new((byte)(r / Part / Part), (byte)(g / Part / Part), (byte)(b / Part / Part), 255);
            }
        return small;
    }
}
