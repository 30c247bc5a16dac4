/*
 * Shows one message at a time: the banner slides in, waits, fades out, and Next takes the
 * following message from the queue or hides the node. Show presents at once if no sequence is
 * running; otherwise it queues the message and hurries the banner on screen. MoveTo changes the
 * resting place and scale for this message and later ones. Home, Show and MoveTo call Initialize
 * themselves, so they need not wait for OnCreated.
 */
namespace Tarn;

/// <summary>The one banner for short messages; a few wait their turn.</summary>
public sealed class Toast : Component
{
    const int MaxWaiting = 4;
    const float LeaveWithin = 1.1f;                               // seconds that a banner stays at most once another message waits

    const float SecondsToRead = 0.05f;                            // a letter

    readonly Queue<string> waiting = new();
    CanvasGroup group = null!;
    Vector2 home, baseSize, shift;
    float scale = 1;
    Sequence? sequence;
    string? current;
    bool initialized;

    public Label? Label;
    public float VisibleTime = 1.8f;                // seconds

    /// <summary>Where the banner rests.</summary>
    public Vector2 Home
    {
        get
        {
            Initialize();
            return home;
        }
    }

    public void Show(string message)
    {
        Initialize();
        if (sequence is not { Running: true })
        {
            Present(message);
            return;
        }
        // A message is dropped if it is on screen, already waiting, or finds four others waiting.
        if (message != current && waiting.Count < MaxWaiting && !waiting.Contains(message)) waiting.Enqueue(message);
        var leave = sequence.Duration - LeaveWithin;
        // Only ever skips forward. With a Duration of 2.4 seconds, leave is 1.3: a banner at 0.5
        // jumps to 1.3, one at 1.6 runs on.
        if (sequence.Elapsed < leave) sequence.Seek(leave);
    }

    public void MoveTo(Vector2 offset, float size)
    {
        Initialize();
        (shift, scale) = (offset, size);
        // With no message up, the values are just stored, and Present applies them.
        if (current == null) return;
        Rect.Anchored = home + shift;
        Rect.Scale = new(scale, scale, 1);
    }

    /// <summary>
    /// Must read home and baseSize before Present moves the banner and Fit resizes it; the flag
    /// keeps later calls from taking a shifted place for the resting one.
    /// </summary>
    public void Initialize()
    {
        if (initialized) return;
        initialized = true;
        group = Node.Get<CanvasGroup>() ?? Node.Add(new CanvasGroup());
        group.BlocksTouches = false;
        home = Rect.Anchored;
        baseSize = Rect.SizeDelta;
    }

    protected override void OnCreated() => Initialize();

    void Present(string message)
    {
        current = message;
        Fit(message);
        if (Label.Alive) Label.Text = message;
        if (Node.Parent is { } parent) Node.Index = parent.Children.Count - 1;
        Node.Active = true;
        sequence?.Kill();

        group.Alpha = 0;
        Rect.Scale = new(scale, scale, 1);
        Rect.Anchored = home + shift - new Vector2(0, 40 * scale);
        // The wait grows with the text: at the default VisibleTime, up to 36 letters get 1.8
        // seconds, and 60 letters get 3.
        sequence = new Sequence().Append(group.FadeTo(1, 0.2f)).Join(Rect.SlideTo(home + shift, 0.3f).Ease(Ease.OutBack))
            .Wait(MathF.Max(VisibleTime, SecondsToRead * message.Length)).Append(group.FadeTo(0, 0.3f));
        sequence.Real().With(Node).OnDone(Next);
    }

    void Next()
    {
        current = null;
        if (waiting.TryDequeue(out var message)) Present(message);
        else Node.Active = false;
    }

    // Never smaller than authored, never wider than nine tenths of what is around it.
    void Fit(string message)
    {
        if (!Label.Alive) return;
        // A label inset by 20 on either side has a SizeDelta.X of -40, which gives a margin of 40.
        var around = -Label.Rect.SizeDelta;                          // the label is stretched: what is missing is its margin
        // Divided by scale because sizes here are unscaled: a parent 1000 wide at scale 1.5 allows
        // 600, which shows as 900. The floor of 0.1 keeps a tiny scale from blowing this up.
        var widest = Node.Parent is RectNode parent ? parent.Area.Width * 0.9f / Math.Max(scale, 0.1f) : baseSize.X * 2;
        Label.Wrap = Wrap.None;
        var needed = around.X + Label.Preferred(message).X;
        var size = new Vector2(needed, baseSize.Y);
        if (needed > widest)
        {
            Label.Wrap = Wrap.Normal;
            size = new(widest, Math.Max(baseSize.Y, around.Y + Label.Preferred(message, widest - around.X).Y + 28));
        }
        Rect.SizeDelta = new(Math.Max(size.X, baseSize.X), size.Y);
    }
}
