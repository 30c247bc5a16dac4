namespace Tarn;

/// What a tap on the cloud button led to.
public enum CloudTap { Unavailable, SignInFailed, SignedIn, Saved, NotSaved }
