namespace Tarn;

/// Chinese and Japanese share characters that they draw differently: the Chinese font goes first only for a Chinese reader.
public static class FontFallbackOrder
{
    const string ChineseFont = "NotoSansSC SDF";

    public static void Apply(string language)
    {
        var at = Font.Global.FindIndex(font => font.Alive && font.Name == ChineseFont);
        if (at < 0) return;
        var chinese = Font.Global[at];
        Font.Global.RemoveAt(at);
        Font.Global.Insert(language == "zh" ? 0 : Font.Global.Count, chinese);
    }
}
