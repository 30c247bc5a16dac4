using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>The text around the sections of the save file.
/// The sections themselves stay the text they were read as until somebody asks for them.</summary>
static class SaveDocument
{
    public const int FormatVersion = 1;
    const string SumField = "\"sum\":";
    const int SumWithin = 200;                                            // letters from the file's start
    const int MostLooked = 100_000_000;                                   // letters: a broken file must not hold up the start for long

    public static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    public static void Write(TextWriter into, string savedAt, string[] keys, string[] texts)
    {
        string[] pieces = [.. Pieces(keys, texts)];
        var sum = 0u;
        foreach (var piece in pieces) sum = Add(sum, piece);
        into.Write($"{{\"version\":{FormatVersion},\"savedAt\":\"{savedAt}\",{SumField}{sum}");
        foreach (var piece in pieces) into.Write(piece);
    }

    static IEnumerable<string> Pieces(string[] keys, string[] texts)
    {
        yield return ",\"sections\":{";
        for (var i = 0; i < keys.Length; i++)
        {
            yield return (i > 0 ? "," : "") + JsonConvert.ToString(keys[i]) + ":";
            yield return texts[i];
        }
        yield return "}}";
    }

    /// <summary>Whether all that follows the sum is as it was written; null for files from before there was one.</summary>
    public static bool? AsWritten(ReadOnlySpan<char> text)
    {
        var at = text[..Math.Min(text.Length, SumWithin)].IndexOf(SumField, StringComparison.Ordinal);
        if (at < 0) return null;
        var rest = text[(at + SumField.Length)..].TrimStart();
        var digits = Math.Max(0, rest.IndexOfAnyExceptInRange('0', '9'));
        return uint.TryParse(rest[..digits], NumberStyles.None, CultureInfo.InvariantCulture, out var sum) && sum == Add(0, rest[digits..]);
    }

    // Blanks don't count: somebody may have reformatted the file.
    static uint Add(uint sum, ReadOnlySpan<char> text)
    {
        foreach (var letter in text) if (letter is not (' ' or '\t' or '\r' or '\n')) sum = BitOperations.Crc32C(sum, letter);
        return sum;
    }

    /// <summary>Reads the sections. Of a text that is broken somewhere it gives those that are whole; `fault` says what is wrong,
    /// and `begun` gets the broken section, as far as it is good.</summary>
    public static List<(string Key, string Text)> Read(
        string text, out int version, out string? fault, List<(string Key, string Text)>? begun = null)
    {
        // Somebody reformatted it: a save is one line, so that columns are places.
        var formatted = text.AsSpan().IndexOfAny('\r', '\n') >= 0;
        if (formatted) text = text.ReplaceLineEndings(" ");
        var sections = Read(text, out version, out fault, out var broken);
        if (fault == null && AsWritten(text) == false) fault = "its sum is wrong.";
        if (fault != null)
        {
            if (broken.Open && Begun(text[broken.Start..]) is { } part) begun?.Add((broken.Key, part));
            long looked = 0;
            foreach (var (key, whole) in Behind(text, broken.Start, ref looked))
                if (!sections.Exists(other => other.Key == key)) sections.Add((key, whole));
        }
        if (formatted) for (var i = 0; i < sections.Count; i++) sections[i] = (sections[i].Key, Compact(sections[i].Text));
        return sections;
    }

    static List<(string Key, string Text)> Read(
        string text, out int version, out string? fault, out (string Key, int Start, bool Open) broken)
    {
        version = FormatVersion;
        broken = default;
        var sections = new List<(string, string)>();
        using var reader = SaveJson.Reader(text, maxDepth: null);         // one section too deep must not cost the others
        try
        {
            fault = Read(reader, text, sections, ref version, ref broken) ? null : "it ends too early.";
        }
        catch (JsonException error)
        {
            fault = error.Message;
        }
        return sections;
    }

    static bool Read(JsonTextReader reader, string text, List<(string, string)> sections,
        ref int version, ref (string Key, int Start, bool Open) last)
    {
        if (!reader.Read() || reader.TokenType != JsonToken.StartObject) throw new JsonException("it is not a save.");

        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var name = (string)reader.Value!;
            if (!reader.Read()) return false;
            if (name == "sections" && reader.TokenType == JsonToken.StartObject) ReadSections(reader, text, sections, ref last);
            else if (name == "version" && reader.Value is long number and > 0 and <= int.MaxValue) version = (int)number;
            else reader.Skip();
        }
        return reader.TokenType == JsonToken.EndObject && reader.Depth == 0;
    }

    static void ReadSections(JsonTextReader reader, string text, List<(string, string)> into, ref (string Key, int Start, bool Open) last)
    {
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var key = (string)reader.Value!;
            var start = reader.LinePosition;
            last = (key, start, true);
            if (!reader.Read()) return;
            var depth = reader.Depth;
            reader.Skip();
            if (reader.Depth > depth) return;                             // cut off within it
            last.Open = false;
            into.RemoveAll(other => other.Item1 == key);
            into.Add((key, text[start..reader.LinePosition].Trim()));
        }
    }

    // A section's members up to where it is broken. The last one read may be cut itself, and a row without its end doesn't count.
    static string? Begun(string text)
    {
        using var reader = SaveJson.Reader(text);
        using var written = new JTokenWriter { AutoCompleteOnClose = false };
        var open = new Stack<JsonToken>();
        (JsonToken Type, object? Value) waiting = default;
        try
        {
            while (reader.Read())
            {
                if (waiting.Type != JsonToken.None) written.WriteToken(waiting.Type, waiting.Value);
                if (waiting.Type is JsonToken.StartObject or JsonToken.StartArray) open.Push(waiting.Type);
                else if (waiting.Type is JsonToken.EndObject or JsonToken.EndArray) open.Pop();
                waiting = (reader.TokenType, reader.Value);
            }
        }
        catch (JsonException) { }

        if (written.Token is not JObject { Count: > 0 } part) return null;
        JToken last = part;
        for (var depth = open.Count; depth > 1 && last.Last is { } inner; depth--)
        {
            if (last is JArray)
            {
                inner.Remove();
                break;
            }
            last = inner is JProperty member ? member.Value : inner;
        }
        return part.ToString(Formatting.None);
    }

    // The whole sections behind a broken place. Where they begin can't be seen, so each member is tried as the first:
    // it is one if all from there on are records and the text ends as it should.
    // With a second broken place, those up to it count, and in the same way those behind it.
    static List<(string Key, string Text)> Behind(string text, int from, ref long looked)
    {
        for (var at = Member(from); at > 0 && looked < MostLooked; at = Member(at + 1))
        {
            var rest = "{\"sections\":{" + text[Math.Max(0, text.LastIndexOf('"', at - 1))..];
            looked += rest.Length;
            var sections = Read(rest, out _, out var fault, out var broken);
            if (sections.Count == 0 || sections.Exists(section => !section.Text.StartsWith('{'))) continue;
            if (fault == null && Ends(rest)) return sections;
            if (fault != null && broken.Open) return [.. sections, .. Behind(rest, broken.Start, ref looked)];
        }
        return [];

        int Member(int from) => text.IndexOf("\":{", from, StringComparison.Ordinal);
    }

    // Nothing follows the sections, within the document or behind it: otherwise the first of them was a member of a section.
    static bool Ends(string document)
    {
        using var reader = SaveJson.Reader(document, maxDepth: null);
        try
        {
            for (var token = 0; token < 3; token++) reader.Read();        // {"sections":{
            reader.Skip();
            return reader.Read() && reader.TokenType == JsonToken.EndObject && !reader.Read();
        }
        catch (JsonException) { return false; }
    }

    static string Compact(string text)
    {
        using var reader = SaveJson.Reader(text, maxDepth: null);
        using var written = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(written);
        reader.Read();
        writer.WriteToken(reader);
        writer.Flush();
        return written.ToString();
    }
}
