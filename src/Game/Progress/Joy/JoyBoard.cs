/*
 * Builds a hanging board and plays one of three celebrations on it: goods dropping in a row, goods
 * hopping into a cup, or blocks counting up to a mark. Hang makes an outer node, which Step
 * swings, and inside it a board node scaled by halfView, so the measures below can be used
 * unchanged as local coordinates. Show, Fill and CountUp each lay a plank first and then schedule
 * delayed tweens whose start times are worked out from an index. Effects are placed in world
 * space, outside the board's scale, so their sizes are multiplied by halfView by hand.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>A board on two cords that comes and goes with the pennants: what there is to celebrate stands on it for everybody to see.
/// Measures are shares of half the picture's height where it hangs.</summary>
sealed class JoyBoard : Component
{
    /// <summary>
    /// Show shrinks its spacing to stay within this and Fill takes it whole, but CountUp sizes its
    /// plank by its digits alone.
    /// </summary>
    const float Widest = 1.5f;                                            // metres
    const float RimWidth = 0.12f;                                         // metres of it beside what stands on it
    const float Thickness = 0.045f;                                       // metres
    const float Depth = 0.26f;                                            // metres
    const float BoardY = -0.64f;                                          // metres below the pennants' string: over most faces
    const float GoodHeight = 0.3f;                                        // metres high
    const float CupHeight = 0.34f;                                        // metres high
    const float BeginsAfter = 0.8f;                                       // seconds
    const float SecondsApart = 0.22f;                                     // seconds from one to the next
    const float DropSeconds = 0.3f;
    const float HopSeconds = 0.42f;
    const float SwingDegrees = 5;
    const float SwingFade = 1.1f;                                         // how fast they calm down
    const float BlockSize = 0.34f;                                        // metres, a toy block's edge
    const float NumberEvery = 0.42f;                                      // seconds
    const int MostGoods = 7;
    public const int NumbersCounted = 3;

    static readonly string[] paints = ["E85D4F", "3F9C9A", "E8A02E", "5B8FD0"];

    ShopDirector shop = null!;
    Node board = null!;
    /// <summary>
    /// The moment of hanging; the swing in Step is a function of the time since then.
    /// </summary>
    float halfView, came;

    public static JoyBoard Hang(ShopDirector shop, Node garland, float halfView)
    {
        var node = new Node("JoyBoard", garland);
        var made = new JoyBoard { shop = shop, halfView = halfView, came = Time.Real };
        // The offset is multiplied by halfView because it is measured in the parent's unscaled
        // space; with halfView 2 the board hangs 1.28 down.
        made.board = new("Board", node) { LocalPosition = new(0, BoardY * halfView, 0), Scale = new(halfView) };
        return node.Add(made);
    }

    // No wider than what stands on it: behind it are people.
    void Plank(float width) =>
        Geo.Shared($"JoyBoard.{width:0.00}", board, default, new(shop.Catalog.Toon), g => Plank(g, width));

    static void Plank(Geo g, float width)
    {
        // The cords end 0.1 short of the string, at 0.54 above the board.
        const float height = -BoardY - 0.1f;
        // The box is centred half its thickness down, so the plank's top lies at y 0 and goods can
        // be placed there without an offset.
        g.Color("E3A869").Box(new(0, -Thickness / 2, 0), new(width, Thickness, Depth), 0.014f);
        g.Color("F3C48A").Box(new(0, 0.002f, 0), new(width - 0.05f, 0.006f, Depth - 0.05f), 0.002f);
        foreach (var side in Geo.Sides)
        {
            // Half a RimWidth in from the end, so the cords run through the rim and not through
            // what stands on the board. Two short cords rise from front and back and meet in one
            // at 0.2.
            var x = side * (width / 2 - 0.06f);
            foreach (var z in (ReadOnlySpan<float>)[-0.08f, 0.08f]) g.Color("FFFDF7").Tube(new(x, 0, z), new(x, 0.2f, 0), 0.007f, 5);
            g.Tube(new(x, 0.2f, 0), new(x, height, 0.08f), 0.008f, 5);     // behind the letters
            g.Color("E85D4F").Ball(new(x, 0.2f, 0), new(0.022f), 2);
        }
    }

    protected override void Step()
    {
        var age = Time.Real - came;
        // The sideways swing starts at its full 5 degrees and dies away: after one second its
        // reach is about 1.7 degrees. The slow 2 degree nod has no fading factor and goes on for
        // as long as the board hangs.
        Node.LocalRotation = Maths.Euler(2 * Sin(1.7f * age), 0, SwingDegrees * Exp(-SwingFade * age) * Cos(4.2f * age));
    }

    // What stands on it -----------------------------------------------------------------------------------------------------

    /// <summary>Drops new goods on to the board one after the other, larger than life.</summary>
    public void Show(IReadOnlyList<ProductDefinition> goods)
    {
        var shown = Math.Min(goods.Count, MostGoods);
        // Three goods would get 0.42 each and are held to 0.36; seven get 0.18, which fills the
        // plank to exactly Widest. With no goods the plank is just its two rims.
        var step = Min((Widest - 2 * RimWidth) / Math.Max(1, shown), 0.36f);
        Plank(shown * step + 2 * RimWidth);
        for (var i = 0; i < shown; i++)
        {
            // A good without a model leaves its place empty; the others keep their places, times
            // and notes.
            if (Sample(goods[i], board, GoodHeight, step - 0.03f) is not { } item) continue;
            // Places are centred on the board: three goods stand at -0.36, 0 and 0.36. The third
            // starts to fall at 0.8 + 2 * 0.22 = 1.24 seconds, and each lands with a higher note
            // number than the one before.
            var (rest, at, note) = (new Vector3((i - (shown - 1) / 2f) * step, 0, 0), BeginsAfter + SecondsApart * i, i + 2);
            item.LocalPosition = rest + new Vector3(0, 0.9f, 0);
            // Hidden until its turn, or it would be seen waiting in the air 0.9 above its place.
            item.Active = false;
            Tween.After(at, () =>
            {
                item.Active = true;
                item.MoveTo(rest, DropSeconds).Ease(Ease.InQuad).Real().With(item).OnDone(() =>
                {
                    // The squash is given as a share of the item's own scale, since Sample gives
                    // each good a different one.
                    Juice.Squash(item, 0.16f * item.Scale.X, 0.3f);
                    shop.Sounds.Coin(note);
                    Sparkle(item, new(0, GoodHeight / 2, 0));
                });
            }, item).Real();
        }
    }

    /// <summary>Lets the goods of a whole set hop into a cup, which brims over at the end.</summary>
    public void Fill(IReadOnlyList<ProductDefinition> goods)
    {
        Plank(Widest);
        var size = CupHeight / TrophyShelf.CupHeight;
        // Raised to clear the light top layer of the plank, which reaches 0.005.
        var cup = new Node("Cup", board) { LocalPosition = new(0, 0.006f, 0), Scale = new(size) };
        Geo.Shared("AlbumCup", cup, g => TrophyShelf.Cup(g, new(shop.Catalog.Paint(Color.White)!)));
        var brim = new Vector3(0, 0.9f * CupHeight, 0);
        var shown = Math.Min(goods.Count, MostGoods);
        for (var i = 0; i < shown; i++)
        {
            if (Sample(goods[i], board, 0.8f * GoodHeight, 0.3f) is not { } item) continue;
            // Goods wait on alternate sides of the cup, each pair further out: -0.32, 0.32, -0.41,
            // 0.41 and so on to -0.59 for the seventh, inside the plank's half width of 0.75.
            var (note, from) = (i + 2, new Vector3((i % 2 == 0 ? -1 : 1) * (0.32f + 0.09f * (i / 2)), 0, 0));
            item.LocalPosition = from;
            item.Scale = default;
            // Worked out again because the scale Sample set has just been zeroed for the growing.
            // Growth ends at 0.6 + 0.05 * i seconds and the hop begins at 1.0 + 0.22 * i, so the
            // two scale tweens of an item don't overlap.
            var full = Sized(goods[i], 0.8f * GoodHeight, 0.3f);
            item.ScaleTo(full, 0.25f).Ease(Ease.OutBack).Delay(0.35f + 0.05f * i).Real().With(item);
            Tween.After(BeginsAfter + 0.2f + SecondsApart * i, () =>
            {
                item.JumpTo(brim, 0.42f, 1, HopSeconds).Real().With(item);
                // Lasts as long as the jump, so the item is gone just as it reaches the brim. The
                // sparkle is therefore placed by the board and not by the item.
                item.ScaleTo(0.45f * full, HopSeconds).Ease(Ease.InQuad).Real().With(item).OnDone(() =>
                {
                    item.Destroy();
                    Juice.Squash(cup, 0.1f * size, 0.2f);
                    shop.Sounds.Coin(note);
                    Sparkle(board, brim);
                });
            }, item).Real();
        }
        // One beat after the last landing: with seven goods that lands at 2.74 seconds and this
        // follows at 2.96.
        Tween.After(BeginsAfter + 0.2f + SecondsApart * shown + HopSeconds, () =>
        {
            var at = World(board, brim);
            // The front is towards -z, so 0.3 puts the rays behind the cup.
            WorldFx.Rays(World(board, new(0, CupHeight / 2, 0.3f)), 1.1f * halfView, 2.4f, unscaled: true);
            CoinFx.Fountain(at, 10, 1.6f * halfView, unscaled: true);
            cup.TurnBy(new(0, 360, 0), 0.9f).Real().With(cup);
            shop.Sounds.Medal();
        }, cup).Real();
    }

    /// <summary>Counts up to a new mark with toy blocks; `called` at each of the last few numbers.</summary>
    public void CountUp(int mark, Action<int> called)
    {
        // The final mark decides how many blocks there are, so that counting from 97 to 100 needs
        // no new block on the way.
        var digits = CardKit.Number(mark).Length;
        Plank(digits * (BlockSize + 0.04f) + 2 * RimWidth);
        var faces = new WorldText[digits];
        var blocks = new Node[digits];
        for (var i = 0; i < digits; i++)
        {
            var paint = paints[i % paints.Length];
            var block = blocks[i] = new("Block", board)
            {
                LocalPosition = new((i - (digits - 1) / 2f) * (BlockSize + 0.04f), 0, 0),
                LocalRotation = Maths.Euler(0, i % 2 == 0 ? 5 : -4, 0),
            };
            // Blocks of one paint share a shape, so nothing that differs between them, such as the
            // digit or the turn, may go into it.
            Geo.Shared("JoyBlock" + paint, block, default, new(shop.Catalog.Toon), g =>
            {
                g.Color(paint).Box(new(0, BlockSize / 2, 0), new(BlockSize), 0.035f);
                g.Color("FFFBF0").Box(new(0, BlockSize / 2, -BlockSize / 2), new(0.76f * BlockSize, 0.76f * BlockSize, 0.012f), 0.005f);
            });
            // The pale plate reaches 0.006 out of the block's face; the digit stands another 0.006
            // before it, clear of the surface.
            var digit = new Node("Digit", block) { LocalPosition = new(0, BlockSize / 2, -BlockSize / 2 - 0.012f) };
            faces[i] = digit.Add(new WorldText
            {
                Font = shop.Catalog.Font, Color = Color.Hex(paint),
                Box = new(BlockSize), Size = 7.4f * BlockSize, Bold = true, Align = Align.Center,
            });
        }
        Show(Math.Max(1, mark - NumbersCounted));
        for (var i = 1; i <= NumbersCounted; i++)
        {
            // Numbers are held at 1 or more, so a small mark repeats some: for mark 2 `called`
            // gets 1, 1 and 2. The steps come at 0.8, 1.22 and 1.64 seconds.
            var (now, note) = (Math.Max(1, mark - NumbersCounted + i), 2 * i);
            Tween.After(BeginsAfter + NumberEvery * (i - 1), () =>
            {
                Show(now);
                foreach (var block in blocks) Juice.Squash(block, 0.16f, 0.35f);
                shop.Sounds.Coin(note);
                called(now);
                if (now != mark) return;
                WorldFx.Rays(World(board, new(0, BlockSize / 2, 0.3f)), halfView, 2.2f, unscaled: true);
                // A jump to where the block already stands: it hops on the spot.
                foreach (var block in blocks) block.JumpTo(block.LocalPosition, 0.14f, 1, 0.45f).Real().With(block);
            }, board).Real();
        }

        // Inside CountUp this name hides the method that takes goods. Padding on the left keeps
        // the units on the last block: before mark 10 the blocks read blank and 7.
        void Show(int number)
        {
            var text = CardKit.Number(number).PadLeft(digits);
            for (var i = 0; i < digits; i++) faces[i].Text = text[i].ToString();
        }
    }

    void Sparkle(Node on, Vector3 at) => WorldFx.Twinkle(World(on, at), WorldFx.Gold, 2, 0.7f * halfView, unscaled: true);

    /// <summary>
    /// Goes through the node's whole transform, so the board's scale and its swing at that moment
    /// are included.
    /// </summary>
    static Vector3 World(Node node, Vector3 at) => Vector3.Transform(at, node.ToWorld);

    // Puts a good onto the board's middle, as large as there is room for.
    static Node? Sample(ProductDefinition good, Node board, float height, float width)
    {
        if (good.Spawn(board) is not { } sample) return null;
        var scale = Sized(good, height, width);
        sample.Scale = new(scale);
        sample.LocalRotation = Maths.Euler(0, good.Yaw, 0);
        return sample;
    }

    /// <summary>
    /// The tighter of height and width decides, so proportions stay: a good 0.2 high and 0.1 wide,
    /// given 0.3 by 0.33, grows by 1.5 and not 3.3. Depth is not looked at.
    /// </summary>
    static float Sized(ProductDefinition good, float height, float width) => good.Scale * Min(height / good.Size.Y, width / good.Size.X);
}
