using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>The one save file, seen as named sections: each is a plain record that its owner changes in place and then marks.</summary>
public interface ISaveService
{
    bool IsLoaded { get; }
    bool IsFirstSession { get; }

    /// <summary>What went wrong with the file last, until it is put right; the player is told once.</summary>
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

    /// <summary>Puts other sections in the place of all.
    /// Throws and keeps everything as it was when the new save can't be written.</summary>
    void ResetTo(JObject? sections);
}

/// <summary>A record that sums up others: it is written anew with every write.</summary>
public interface ISummary;
