using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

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

    /// Throws when the text isn't a whole document.
    public static List<(string Key, string Text)> Read(string text, out int version)
    {
        version = FormatVersion;
        var sections = new List<(string, string)>();
        using var reader = SaveJson.Reader(text);
        if (!reader.Read() || reader.TokenType != JsonToken.StartObject) throw new JsonException("it is not a save.");

        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var name = (string)reader.Value!;
            if (!reader.Read()) break;
            if (name == "version") version = Version(reader);
            else if (name == "sections" && reader.TokenType == JsonToken.StartObject) ReadSections(reader, text, sections);
            else reader.Skip();
        }
        if (reader.TokenType != JsonToken.EndObject || reader.Depth != 0) throw new JsonException("it ends too early.");
        return sections;
    }

    static int Version(JsonTextReader reader) => reader.TokenType switch
    {
        JsonToken.Null => FormatVersion,
        JsonToken.Integer or JsonToken.Float or JsonToken.String => Convert.ToInt32(reader.Value, CultureInfo.InvariantCulture),
        _ => throw new JsonException("its version is not a number."),
    };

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
            if (oneLine) reader.Skip();
            var section = oneLine ? text[start..reader.LinePosition].Trim() : JToken.Load(reader).ToString(Formatting.None);
            into.RemoveAll(other => other.Item1 == key);
            into.Add((key, section));
        }
    }
}
