using Newtonsoft.Json;

namespace Pennyway;

/// <summary>Writes a list without the rows that a section of their own holds. Reading is the list's ordinary business.</summary>
public abstract class RowsFilter<T> : JsonConverter where T : class
{
    protected abstract bool LeftOut(List<T> rows, T row);

    public override bool CanRead => false;
    public override bool CanConvert(Type type) => typeof(List<T>).IsAssignableFrom(type);
    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) =>
        throw new NotSupportedException();

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not List<T> rows)
        {
            writer.WriteNull();
            return;
        }

        writer.WriteStartArray();
        foreach (var row in rows)
            if (row == null || !LeftOut(rows, row)) serializer.Serialize(writer, row);
        writer.WriteEndArray();
    }
}
