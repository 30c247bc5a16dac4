namespace Pennyway.Robot;

/// <summary>Reads everything that shows while the robot plays:
/// buttons, pills, speech, the till's display and its card reader, boards in the shop.
/// What is wrong for a moment only, such as a text on its way, doesn't count.</summary>
public sealed class ScreenWatch
{
    const double LookEvery = 0.5;                                         // seconds
    const float RimShare = 0.04f;                                         // of a board's width

    readonly Dictionary<string, int> running = [];
    readonly List<WorldText> boards = [];
    readonly ShopRobot robot;
    double nextLook;

    public HashSet<string> Faults { get; } = [];
    public int Looks { get; private set; }

    public ScreenWatch(ShopRobot robot, Hands hands)
    {
        this.robot = robot;
        hands.Looked += Look;
    }

    void Look()
    {
        if (Time.Real < nextLook || robot.Shop is not { Alive: true, Hud.Alive: true } shop) return;
        nextLook = Time.Real + LookEvery;
        Looks++;
        var now = TextWatch.Faults(shop.Hud.Root, shop.State.Data.shopName, shop.State.Data.cat.name).Concat(Boards()).ToHashSet();
        foreach (var gone in running.Keys.Where(fault => !now.Contains(fault)).ToList()) running.Remove(gone);
        foreach (var fault in now) if ((running[fault] = running.GetValueOrDefault(fault) + 1) > 2) Faults.Add(fault);
    }

    // Words that stick out of the board on which they stand.
    IEnumerable<string> Boards()
    {
        World.Gather(boards, inactive: false);
        foreach (var board in boards)
        {
            if (board is not { Running: true, Text.Length: > 0, Box.X: > 0 } || board.Letters.Count == 0) continue;
            var (low, high) = (board.Letters.Min(static letter => letter.Min.X), board.Letters.Max(static letter => letter.Max.X));
            if (high - low > board.Box.X * (1 + RimShare)) yield return $"{100 * ((high - low) / board.Box.X - 1):0} % too long for {board.Node.Name}: {board.Text.Replace("\n", "\\n", StringComparison.Ordinal)}";
        }
    }
}
