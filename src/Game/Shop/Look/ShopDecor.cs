namespace Pennyway;

/// <summary>The decorations that can be bought;
/// each stands in the scene from the start and is shown once it is owned, or while it is tried.</summary>
public sealed class ShopDecor : Component
{
    /// <summary>One decoration in the scene. `Until`: what is there as long as the piece isn't.</summary>
    public sealed record Piece(string Id, Node? Root, Sprite? Picture, Node? Until = null);

    public List<Piece> Pieces = [];

    Func<bool>? holds;
    Action? lost;
    bool watching;

    /// <summary>The piece on trial.</summary>
    public string? Trying { get; private set; }

    public Piece? Find(string? id) => Pieces.Find(piece => piece.Id == id);
    public Sprite? Picture(string id) => Find(id)?.Picture;
    public Vector3 PlaceOf(string id) => Find(id)?.Root is { Alive: true } root ? root.Position : default;

    public void Apply(ICollection<string> owned)
    {
        var tell = lost;
        EndTry();
        foreach (var piece in Pieces) ShowPiece(piece, owned.Contains(piece.Id));
        tell?.Invoke();
    }

    /// <summary>Shows a piece before it is paid;
    /// `still` is asked every frame, `gone` hears that the trial ended without a purchase.</summary>
    public void Try(string id, Func<bool>? still, Action? gone)
    {
        if (Find(id) is not { Root: { Alive: true } root } piece) return;
        if (Trying != id)
        {
            EndTry();
            if (root.Active) return;
            Trying = id;
            Grow(piece, 0.45f, 0.3f).Real();
        }
        (holds, lost, watching) = (still, gone, true);
    }

    public void EndTry()
    {
        var tried = Find(Trying);
        (Trying, holds, lost) = (null, null, null);
        if (tried is not { Root: { Alive: true } root }) return;
        root.StopTweens();
        root.Scale = Vector3.One;
        ShowPiece(tried, on: false);
    }

    /// <summary>Shows a piece that has just been bought, as it grows into its place.</summary>
    public void Reveal(string id)
    {
        if (Find(id) is not { Root: { Alive: true } root } piece) return;
        if (Trying != id)
        {
            Grow(piece, 0.6f, 0.35f);
            return;
        }
        (Trying, holds, lost) = (null, null, null);
        root.StopTweens();
        root.Scale = Vector3.One;
        root.PunchScale(new(0.12f), 0.5f).Delay(0.3f).With(root);
    }

    protected override void Step()
    {
        if (!watching) return;
        if (Trying == null) watching = false;
        else if (holds != null && !holds())
        {
            var tell = lost;
            EndTry();
            tell?.Invoke();
        }
    }

    static void ShowPiece(Piece piece, bool on)
    {
        piece.Root.IfAlive?.Active = on;
        piece.Until.IfAlive?.Active = !on;
    }

    static Tween Grow(Piece piece, float seconds, float delay)
    {
        ShowPiece(piece, on: true);
        var root = piece.Root!;
        root.StopTweens();
        root.Scale = new(0.01f);
        return root.ScaleTo(1, seconds).Ease(Ease.OutBack).Delay(delay).With(root);
    }
}
