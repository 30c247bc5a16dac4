using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Tarn;

/// <summary>How the records of the save become text and come back:
/// public fields in their order, then read-only values, nulls left out.</summary>
public static class SaveJson
{
    const int MaxDepth = 64;

    static readonly JsonSerializerSettings settings = new()
    {
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        NullValueHandling = NullValueHandling.Ignore,
        MissingMemberHandling = MissingMemberHandling.Ignore,
        ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
        TypeNameHandling = TypeNameHandling.None,
        DateParseHandling = DateParseHandling.None,
        FloatFormatHandling = FloatFormatHandling.DefaultValue,   // not a number, without end: 0
        MaxDepth = MaxDepth,
        Culture = CultureInfo.InvariantCulture,
        Converters = { new FiniteNumbers() },
    };

    static readonly JsonSerializer writer = JsonSerializer.Create(settings);

    public static string Write(object record)
    {
        var buffer = new StringBuilder(4096);
        Write(record, buffer);
        return buffer.ToString();
    }

    /// <summary>Looks at the records and all they may hold:
    /// the first time that takes longer than a frame, so a worker does it ahead.</summary>
    internal static void Learn(IEnumerable<Type> records)
    {
        HashSet<Type> known = [];
        var waiting = new Stack<Type?>(records);
        while (waiting.TryPop(out var type))
        {
            if (type == null || !known.Add(type)) continue;
            switch (writer.ContractResolver.ResolveContract(type))
            {
                case JsonArrayContract list: waiting.Push(list.CollectionItemType); break;
                case JsonDictionaryContract table: waiting.Push(table.DictionaryValueType); break;
                case JsonObjectContract record:
                    foreach (var member in record.Properties) waiting.Push(member.PropertyType);
                    if (record.DefaultCreator?.Invoke() is { } blank) Write(blank);
                    break;
            }
        }
    }

    internal static void Write(object record, StringBuilder into)
    {
        using var text = new StringWriter(into, CultureInfo.InvariantCulture);
        using var json = new JsonTextWriter(text) { Formatting = Formatting.None };
        writer.Serialize(json, record);
    }

    /// <summary>Reads a record from its text. A member that can't be read keeps its default;
    /// only a text that is no record at all throws.</summary>
    public static T Read<T>(string text) where T : new() => Read<T>(text, null);

    internal static T Read<T>(string text, List<string>? lost) where T : new()
    {
        try
        {
            using var straight = Reader(text);
            if (writer.Deserialize<T>(straight) is { } record) return record;     // five times as fast as by way of tokens
        }
        catch (Exception fault) when (Broken(fault)) { }
        return Rescue<T>(text, lost);
    }

    // Something in the text, not in the game.
    static bool Broken(Exception fault) =>
        fault is JsonException or InvalidCastException or FormatException or ArgumentException or OverflowException;

    // Member by member, so that only what is broken is lost.
    static T Rescue<T>(string text, List<string>? lost) where T : new()
    {
        using var reader = Reader(text, maxDepth: null);
        reader.Read();
        var token = JToken.Load(reader);
        CutDeep(token, 0, lost);
        if (token.Type == JTokenType.Null) return new T();

        var serializer = JsonSerializer.Create(settings);
        serializer.Error += (_, fault) =>
        {
            if (fault.ErrorContext.Path.Length == 0) return;
            fault.ErrorContext.Handled = true;
            lost?.Add(fault.ErrorContext.Path);
        };
        return token.ToObject<T>(serializer) ?? new T();
    }

    // No record goes so deep, and the reader would give up the whole text.
    static void CutDeep(JToken token, int depth, List<string>? lost)
    {
        if (token is JObject or JArray && ++depth > MaxDepth)
        {
            lost?.Add(token.Path);
            token.Replace(JValue.CreateNull());
            return;
        }
        foreach (var child in token.Children().ToList()) CutDeep(child, depth, lost);
    }

    internal static JsonTextReader Reader(string text, int? maxDepth = MaxDepth) =>
        new(new StringReader(text)) { DateParseHandling = DateParseHandling.None, MaxDepth = maxDepth, Culture = CultureInfo.InvariantCulture };

    // A number from the file that no float can hold must not spread through the shop's sums.
    sealed class FiniteNumbers : JsonConverter
    {
        public override bool CanWrite => false;
        public override bool CanConvert(Type type) => type == typeof(float) || type == typeof(double);
        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

        public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            if (reader.TokenType == JsonToken.Null) return null;
            if (reader.TokenType is not (JsonToken.Integer or JsonToken.Float or JsonToken.String)) throw new JsonException("not a number");

            var value = Convert.ToDouble(reader.Value, CultureInfo.InvariantCulture);
            if (type == typeof(double)) return double.IsFinite(value) ? value : 0d;
            return float.IsFinite((float)value) ? (float)value : 0f;
        }
    }
}
