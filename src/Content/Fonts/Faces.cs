using System.Text;

namespace Pennyway.Content;

/// <summary>The game's lettering: Inter SemiBold for reading, Bold for what is written heavy, a face for each script that Inter lacks,
/// and the hand in which the diary is written.</summary>
static class Faces
{
    // Where Chinese, Japanese and Korean begin among all letters.
    const int FarEast = 0x2E80;

    public static Font Inter() => new("Inter", File("Inter-SemiBold.ttf"))
    {
        Clearer = Tailed,
        Heavy = new("Inter Bold", File("Inter-Bold.ttf")) { Clearer = Tailed },
    };

    // An l with a tail: "Al" must not read like "AI".
    static Dictionary<int, int> Tailed => new() { ['l'] = 0xE050 };

    /// <summary>The handwriting of the diary, read when that is first opened.</summary>
    public static Font Hand() => new("Hand", first: 0, static () => File("Playpen.ttf")) { Fallbacks = [Font.Default!] };

    /// <summary>Faces for languages with letters of their own, named after them.
    /// A file is read when its first letter is asked for.</summary>
    public static List<Font> Far() => [Noto("ja"), Noto("ko"), Noto("zh")];

    static Font Noto(string language) => Noto(language, language, "Medium", Noto($"{language} Bold", language, "Bold", null));

    static Font Noto(string name, string language, string weight, Font? heavy) =>
        new(name, FarEast, () => File($"Noto-{language}-{weight}.otf")) { Heavy = heavy, Seamless = true, Words = WordsOf(language) };

    // Korean parts its words with spaces.
    static WordList? WordsOf(string language)
    {
        if (language == "ko") return null;
        return new(() => Encoding.UTF8.GetString(File($"Texts/{language}.words")), phrases: language == "ja");
    }

    static byte[] File(string name)
    {
        using var stream = typeof(Faces).Assembly.GetManifestResourceStream(name)
            ?? throw new InvalidOperationException($"{name} is not in the game's content.");
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        return file;
    }
}
