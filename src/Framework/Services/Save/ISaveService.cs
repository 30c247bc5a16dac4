using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// The one save file, seen as named sections: each is a plain record that its owner changes in place and then marks.
public interface ISaveService
{
    bool IsLoaded { get; }
    bool IsFirstSession { get; }

    /// What went wrong with the file last, until it is put right; the player is told once.
    SaveTrouble Trouble { get; }

    T Get<T>(string key) where T : class, new();
    bool TryGet<T>(string key, [NotNullWhen(true)] out T? record) where T : class, new();
    bool Has(string key);
    void Remove(string key);

    void MarkDirty();
    void MarkDirty(string? key);

    void SaveNow();
    void SaveSoon();
    void Flush();

    string? Text(bool latest);
    void DeleteAll();

    /// Throws and keeps everything as it was when the new save can't be written.
    void ResetTo(JObject? sections);
}

/// A record that sums up others: it is written anew with every write.
public interface ISummary;
