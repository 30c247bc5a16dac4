using SkiaSharp;

namespace Engine;

/// <summary>The machine's own fonts, for letters that the game's lack and that names in old saves may hold.
/// Off until a host with a screen offers them, so that tests measure alike everywhere.</summary>
static class SystemFonts
{
    public static bool Offered { get; set; }

    static readonly Dictionary<int, Font?> found = [];
    static readonly Dictionary<string, Font> open = [];
    static List<string>? files;

    public static Font? Find(int code)
    {
        if (!Offered || code < 0x2000) return null;

        if (!found.TryGetValue(code, out var font)) found[code] = font = Search(code);
        return font;
    }

    static Font? Search(int code)
    {
        foreach (var known in open.Values)
            if (known.Find(code, out _)) return known;

        if (SKFontManager.Default.MatchCharacter(code) is { } match) return Keep(match.FamilyName, match);

        files ??= Files();
        for (var i = files.Count - 1; i >= 0; i--)
        {
            if (SKTypeface.FromFile(files[i]) is not { } face) continue;

            using (var font = new SKFont(face))
                if (font.ContainsGlyph(code)) return Keep(files[i], face);
            face.Dispose();
        }
        return null;
    }

    static Font Keep(string name, SKTypeface face) => open.TryGetValue(name, out var font) ? font : open[name] = new(face);

    // Plain text faces only, the likeliest last: Skia's own search is missing on Linux.
    static List<string> Files()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            "/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".fonts"), Path.Combine(home, ".local/share/fonts"),
        ];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return [.. folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.?t?", options))
            .Where(file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc")
            .OrderBy(file => file.Contains("CJK", StringComparison.OrdinalIgnoreCase) || file.Contains("Han", StringComparison.Ordinal))
            .ThenBy(file => file.Contains("Sans", StringComparison.Ordinal)).ThenBy(file => file, StringComparer.Ordinal)];
    }
}
