namespace Tarn;

/// <summary>Puts a reader's own face first, the one that bears the name of the language:
/// Chinese and Japanese share characters that they draw differently.</summary>
public static class FontFallbackOrder
{
    public static void Apply(string language)
    {
        var own = Font.Global.FindIndex(font => font.Alive && font.Name == language);
        if (own > 0) Font.Global = [Font.Global[own], .. Font.Global.Where((_, at) => at != own)];
    }
}
