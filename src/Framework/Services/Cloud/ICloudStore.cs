namespace Tarn;

public enum CloudAnswer { Data, Nothing, Failed }

/// What a look into the cloud found. A look that failed says nothing about whether there is a copy.
public readonly record struct CloudRead(CloudAnswer Answer, byte[]? Data = null)
{
    public static readonly CloudRead Nothing = new(CloudAnswer.Nothing);
    public static readonly CloudRead Failed = new(CloudAnswer.Failed);
}

/// One saved game in the player's cloud.
public interface ICloudStore
{
    bool IsAvailable { get; }
    bool IsSignedIn { get; }

    /// Where the copy lies, as the player calls it; "" as long as nowhere.
    string Place { get; }

    /// Silent: without showing anything. Otherwise the player is asked, also when signed in.
    Task<bool> SignIn(bool silent);

    Task<CloudRead> Load();
    Task<bool> Save(byte[] data, string description, TimeSpan played);
    Task<bool> Delete();
}
