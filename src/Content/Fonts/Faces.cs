namespace Pennyway.Content;

/// The game's lettering: Inter SemiBold for reading, Bold for what is written heavy.
static class Faces
{
    public static Font Inter() => new("Inter", File("Inter-SemiBold.ttf")) { Heavy = new("Inter Bold", File("Inter-Bold.ttf")) { Clearer = Tailed }, Clearer = Tailed };

    /// An l with a tail: "Al" must not read like "AI".
    static Dictionary<int, int> Tailed => new() { ['l'] = 0xE050 };

    /// Chinese names, which only the player's own machine can draw.
    public static Font Chinese() => new("NotoSansSC SDF", []);

    static byte[] File(string name)
    {
        using var stream = typeof(Faces).Assembly.GetManifestResourceStream(name) ?? throw new InvalidOperationException($"{name} is not in the game's content.");
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        return file;
    }
}
