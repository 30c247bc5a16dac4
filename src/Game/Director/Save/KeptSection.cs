namespace Pennyway;

/// <summary>A feature's own section of the save. One that can't be read stays in the file as it was:
/// the run goes on with an empty record and writes nothing to it.</summary>
sealed class KeptSection<T> where T : class, new()
{
    readonly string key;
    readonly ISaveService? save;

    public KeptSection(ISaveService? from, string name, string trouble)
    {
        key = name;
        T? read = null;
        try
        {
            if (from?.TryGet(key, out read) == false) throw new InvalidDataException($"\"{key}\" could not be read");
            save = from;
        }
        catch (Exception fault)
        {
            Broken = true;
            Device.Log($"{trouble}: {fault.Message}", fault);
        }
        Data = read ?? new();
    }

    public T Data { get; }
    public bool Broken { get; }

    public void Mark() => save?.MarkDirty(key);
}
