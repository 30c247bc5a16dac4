namespace Tarn;

/// A full screen; one is current at a time.
public abstract class UIScreen : UIView;
