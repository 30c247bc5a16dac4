namespace Pennyway;

/// <summary>A hanging board that reads open or closed; it turns over when the state changes.</summary>
public sealed class ShopSign : Component
{
    static readonly Color openInk = new(238 / 255f, 123 / 255f, 106 / 255f), closedInk = new(88 / 255f, 110 / 255f, 134 / 255f);
    static readonly Quaternion edgeOn = Maths.Euler(0, 90, 0);
    static readonly Vector3 peg = new(0, 0.19f, 0.01f);                   // from the board's middle, metres
    const float SwayStiffness = 70;                                       // of its swing
    const float SwayDrag = 1.7f;                                          // of its swing, a second
    const float StillBelow = 0.05f;                                       // degrees

    public Node? Board;
    /// <summary>The words on the board's front and on its back, which say the same.</summary>
    public WorldText? Label, BackLabel;
    public BoxCollider? Hit;
    float baseSize;
    string prefix = "";

    bool shownOpen = true;
    Quaternion? rest;
    Vector3? hangs;
    float sway, swaySpeed;                                                // degrees, and a second

    public void SetPrefix(string text)
    {
        if (text == prefix) return;
        prefix = text;
        Paint(shownOpen);
    }

    public void Show(bool open, bool animate)
    {
        if (!Board.Alive || !Label.Alive || animate && open == shownOpen) return;
        shownOpen = open;
        var straight = rest ??= Board.LocalRotation;
        Board.StopTweens();
        if (!animate)
        {
            Paint(open);
            Board.LocalRotation = straight;
            return;
        }
        var board = Board;
        var turn = new Sequence();
        turn.Append(board.TurnTo(edgeOn * straight, 0.16f).Ease(Ease.InQuad));
        turn.Call(() =>
        {
            Paint(open);
            board.LocalRotation = Quaternion.Inverse(edgeOn) * straight;
        });
        turn.Append(board.TurnTo(straight, 0.45f).Ease(Ease.OutBack, 2.2f));
        turn.Append(board.PunchTurn(new(0, 0, 6), 0.4f, 5));
        turn.With(this);
    }

    /// <summary>Whether the sign says open, or is turning to that.</summary>
    public bool SaysOpen => shownOpen;

    /// <summary>Lets the sign wobble, to be noticed.</summary>
    public void Nudge()
    {
        if (!Board.Alive || Board.Tweening()) return;
        rest ??= Board.LocalRotation;
        Board.PunchTurn(new(0, 0, 8), 0.6f, 4, 0.5f).With(this);
    }

    /// <summary>Gives the sign a push, in degrees a second: it swings on its string, and on.</summary>
    public void Push(float speed) => swaySpeed += speed;

    protected override void Step()
    {
        if (sway == 0 && swaySpeed == 0) return;
        Maths.Swing(ref sway, ref swaySpeed, 0, SwayStiffness, SwayDrag, Time.RealDelta);
        if (MathF.Abs(sway) < StillBelow && MathF.Abs(swaySpeed) < 10 * StillBelow) (sway, swaySpeed) = (0, 0);
        var turn = Maths.Euler(0, 0, sway);
        (Node.LocalPosition, Node.LocalRotation) = ((hangs ??= Node.LocalPosition) + peg - Vector3.Transform(peg, turn), turn);
    }

    /// <summary>Wishes a good night until the next morning.</summary>
    public void SayGoodNight() => Write(Tr.Get("<b>İYİ GECELER</b>"), closedInk);

    void Paint(bool open) => Write(prefix + Tr.Get(open ? "<b>AÇIK</b>" : "<b>KAPALI</b>"), open ? openInk : closedInk);

    void Write(string text, Color ink)
    {
        if (!Label.Alive) return;
        if (baseSize <= 0) baseSize = Label.Size;
        Label.Text = text;
        Label.Size = baseSize;
        Fit(Label);
        Label.Color = ink;
        if (BackLabel.Alive) (BackLabel.Text, BackLabel.Size, BackLabel.Color) = (Label.Text, Label.Size, Label.Color);
    }

    /// <summary>Shrinks a one-line text to its box, never below half its size.</summary>
    public static void Fit(WorldText? text)
    {
        if (!text.Alive || text.AutoSize || text.Wrap != Wrap.None || text.Box.X <= 0.01f) return;
        float width = text.Preferred(text.Text).X;
        if (width > text.Box.X) text.Size = MathF.Max(text.Size / 2, text.Size * text.Box.X / width);
    }
}
