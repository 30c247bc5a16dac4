namespace Tarn;

public enum CloudAnswer { Data, Nothing, Failed }

/// <summary>What a look into the cloud found. A look that failed says nothing about whether there is a copy.</summary>
public readonly record struct CloudRead(CloudAnswer Answer, byte[]? Data = null)
{
    public static readonly CloudRead Nothing = new(CloudAnswer.Nothing);
    public static readonly CloudRead Failed = new(CloudAnswer.Failed);
}

/// <summary>One saved game in the player's cloud. It is only changed as long as it is what was `seen` there, null for nothing:
/// another computer may have written since, or the player may have chosen another place.</summary>
public interface ICloudStore
{
    bool IsAvailable { get; }
    bool IsSignedIn { get; }

    /// <summary>Where the copy lies, as the player calls it; "" as long as nowhere.</summary>
    string Place { get; }

    /// <summary>Signs the player in. Silent: without showing anything. Otherwise the player is asked, also when signed in.</summary>
    Task<bool> SignIn(bool silent);

    Task<CloudRead> Load();
    Task<bool> Save(byte[] data, byte[]? seen);
    Task<bool> Delete(byte[] seen);

    /// <summary>Keeps the copy beside, where nothing writes over it.</summary>
    Task<bool> SetAside(byte[] seen);
}
