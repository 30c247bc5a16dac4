using System.Collections.Frozen;

namespace Pennyway;

/// <summary>The paint pots of the shop: every prop and every pack takes its colours from here.</summary>
public static class Paints
{
    static readonly FrozenDictionary<string, Color> pots = new (string Code, string Hex)[]
    {
        ("rd", "E4574A"), ("co", "F0806C"), ("pk", "F7A3B5"), ("ro", "C8506E"), ("or", "F79646"), ("am", "F2B441"), ("ye", "FFD65C"), ("le", "F8EC90"),
        ("li", "A8CF5A"), ("gr", "5FB36B"), ("dg", "3C7F5C"), ("mi", "8ED8B4"), ("te", "3F9C9A"), ("sk", "7CC4EE"), ("bl", "3F7FC8"), ("nv", "34466F"),
        ("la", "B39AE6"), ("pu", "7A4E9C"), ("wh", "FFFDF7"), ("cr", "FBEFD9"), ("be", "E8CFA6"), ("ta", "D6A56A"), ("br", "8C5A3C"), ("ch", "5B3A2E"),
        ("kr", "C99A66"), ("gy", "B9BCC6"), ("sl", "6C7280"), ("in", "4A4250"), ("gd", "E0AE4A"), ("cu", "C7764A"), ("sv", "D9DEE6"), ("gl", "CFE9F2"),
    }.ToFrozenDictionary(pot => pot.Code, pot => Color.Hex(pot.Hex));

    /// <summary>The colour of a pot by its two letters, or of six hex digits with or without "#".</summary>
    public static Color Get(string code) => pots.TryGetValue(code, out var color) ? color : Color.Hex(code);
}
