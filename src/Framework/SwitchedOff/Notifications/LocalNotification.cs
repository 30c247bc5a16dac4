namespace Tarn;

/// One reminder, due at a local time.
public readonly record struct LocalNotification(string Title, string Text, DateTime FireTime);
