using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Tarn;

/// The text around the sections of the save file. The sections themselves stay the text they were read as until somebody asks for them.
static class SaveDocument
{
    public const int FormatVersion = 1;

    public static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    public static void Write(TextWriter into, string savedAt, string[] keys, string[] texts)
    {
        into.Write("{\"version\":");
        into.Write(FormatVersion.ToString(CultureInfo.InvariantCulture));
        into.Write(",\"savedAt\":\"");
        into.Write(savedAt);
        into.Write("\",\"sections\":{");
        for (var i = 0; i < keys.Length; i++)
        {
            if (i > 0) into.Write(',');
            into.Write(JsonConvert.ToString(keys[i]));
            into.Write(':');
            into.Write(texts[i]);
        }
        into.Write("}}");
    }

    /// Tells what is wrong when the text breaks off or is broken somewhere; the sections before that place are good.
    public static List<(string Key, string Text)> Read(string text, out int version, out string? fault)
    {
        version = FormatVersion;
        var sections = new List<(string, string)>();
        using var reader = SaveJson.Reader(text, maxDepth: null);         // one section too deep must not cost the others
        try
        {
            fault = Read(reader, text, sections, ref version) ? null : "it ends too early.";
        }
        catch (JsonException broken)
        {
            fault = broken.Message;
        }
        return sections;
    }

    static bool Read(JsonTextReader reader, string text, List<(string, string)> sections, ref int version)
    {
        if (!reader.Read() || reader.TokenType != JsonToken.StartObject) throw new JsonException("it is not a save.");

        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var name = (string)reader.Value!;
            if (!reader.Read()) return false;
            if (name == "sections" && reader.TokenType == JsonToken.StartObject) ReadSections(reader, text, sections);
            else if (name == "version" && reader.Value is long number and > 0 and <= int.MaxValue) version = (int)number;
            else reader.Skip();
        }
        return reader.TokenType == JsonToken.EndObject && reader.Depth == 0;
    }

    static void ReadSections(JsonTextReader reader, string text, List<(string, string)> into)
    {
        // The reader tells columns, and a save is one line, so its columns are places in the text.
        // Somebody's reformatted file has many lines and is made compact instead.
        var oneLine = text.AsSpan().IndexOfAny('\r', '\n') < 0;
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var key = (string)reader.Value!;
            var start = reader.LinePosition;
            if (!reader.Read()) return;
            var depth = reader.Depth;
            var section = oneLine ? null : Compact(reader);
            if (oneLine) reader.Skip();
            if (reader.Depth > depth) return;                             // cut off within it
            into.RemoveAll(other => other.Item1 == key);
            into.Add((key, section ?? text[start..reader.LinePosition].Trim()));
        }
    }

    static string Compact(JsonTextReader reader)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(text);
        writer.WriteToken(reader);
        writer.Flush();
        return text.ToString();
    }
}
