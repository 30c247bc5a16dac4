namespace Pennyway.Content;

/// The game's lettering: Inter SemiBold for reading, Bold for what is written heavy.
static class Faces
{
    /// Also finds Chinese names, which only the player's machine can draw.
    public static Font Inter()
    {
        var heavy = new Font("Inter Bold", File("Inter-Bold.ttf"));
        return new("Inter", File("Inter-SemiBold.ttf")) { Heavy = heavy, Fallbacks = { new("NotoSansSC SDF", []) } };
    }

    static byte[] File(string name)
    {
        using var stream = typeof(Faces).Assembly.GetManifestResourceStream(name) ?? throw new InvalidOperationException($"{name} is not in the game's content.");
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        return file;
    }
}
