namespace Tarn;

/// <summary>Coins that burst out of a point and fly one by one into the pill of their currency. The wallet was credited before.</summary>
public sealed class CoinFly : Component
{
    const float HuddleShare = 0.42f;                              // of the burst
    const float RoomAbove = 300;                                  // units below the purse: from further up they would leave the screen

    public SpriteSheetPlayer? CoinTemplate;
    public int MaxCoins = 12;
    /// <summary>How far many coins burst apart, in canvas units; a few keep together.</summary>
    public float BurstRadius = 190;
    public float BurstTime = 0.38f, HoverTime = 0.14f, FlyTime = 0.8f, Stagger = 0.055f;   // seconds
    public float ExtraSpins = 1.5f;
    public float ArrivalScale = 0.6f;
    /// <summary>By how much each coin that lands sounds higher than the last.</summary>
    public float PitchStep = 0.035f;
    public UITrails? Trails;
    public Color TrailHead = new(1, 0.89f, 0.6f, 0.85f);
    public Color TrailTail = new(0.96f, 0.68f, 0.56f, 0);
    public float TrailWidth = 60, TrailLife = 0.2f;
    /// <summary>Seconds of flight between two glints.</summary>
    public float GlintEvery = 0.06f;
    /// <summary>The smallest and the largest glint, in canvas units.</summary>
    public Vector2 GlintSize = new(34, 52);
    /// <summary>The colour of the sparks round the purse's coin.</summary>
    public Color Gold = new(1, 0.78f, 0.25f);
    public AudioCue? BurstCue;

    readonly Stack<SpriteSheetPlayer> pool = new();
    IAudioService? audio;
    IHapticService? haptics;

    sealed class Flight
    {
        public required CurrencyPill Pill;
        public required int Count;
        public int Pending, Landed;
        public readonly TaskCompletionSource<bool> Finished = new();
    }

    sealed class Coin
    {
        public required SpriteSheetPlayer Player;
        public required Vector2 Burst;
        public required float Bend;
        public required int Trail;
        public required long Share;
        public int StartFrame;
        public float NextGlint;
        /// <summary>Whether the coin has landed,
        /// and whether it is so close to the purse that a trail would cover the purse's own coin.</summary>
        public bool Done, Arriving;
    }

    /// <summary>Adds a layer of flying coins, for a display that has an order of its own.</summary>
    public static CoinFly Create(Node parent) => StockWidgets.AddCoins(parent);

    void Construct(IAudioService? audioService, IHapticService? hapticService) => (audio, haptics) = (audioService, hapticService);

    protected override void OnCreated()
    {
        if (CoinTemplate.Alive) CoinTemplate.Node.Active = false;
    }

    /// <summary>Lets coins fly; done when every one has landed, at once when there are none. A count of 0 fits the amount.</summary>
    public Task Play(CurrencyDefinition? currency, long amount, RectNode? from, int coinCount = 0) =>
        from.Alive ? PlayFrom(UIFlight.LocalCenter(Rect, from), currency, amount, coinCount) : Task.CompletedTask;

    /// <summary>Lets coins fly from a point of the screen. With a `bend` they keep together and all take that way.</summary>
    public Task Play(CurrencyDefinition? currency, long amount, Vector2 screenPoint, int coinCount = 0, float? bend = null)
    {
        if (!Rect.FromScreen(screenPoint, out var local)) return Task.CompletedTask;
        return PlayFrom(local - Rect.Area.Center, currency, amount, coinCount, bend);
    }

    public Task PlayFrom(Vector2 start, CurrencyDefinition? currency, long amount, int coinCount, float? bend = null)
    {
        if (CurrencyPill.FindActive(currency) is not { } pill || amount <= 0 || !CoinTemplate.Alive) return Task.CompletedTask;

        var count = coinCount > 0 ? coinCount : Math.Clamp((int)MathF.Sqrt(amount) + 3, 4, MaxCoins);
        var flight = new Flight { Pill = pill, Count = count, Pending = count };
        var glint = MathF.Min(10 + 1.5f * count * count, 220);    // a tip's hides nobody's face, not even a far one
        if (Trails.Alive) Trails.Glint(start, glint, TrailHead.With(0.7f), 0.3f, default, 90);
        if (BurstCue != null) audio?.Play(BurstCue);
        pill.Hold(Math.Max(0, pill.Balance - amount));
        for (var i = 0; i < count; i++) Launch(flight, i, start, currency, amount / count + (i == count - 1 ? amount % count : 0), bend);
        return flight.Finished.Task;
    }

    void Launch(Flight flight, int index, Vector2 start, CurrencyDefinition? currency, long share, float? bend)
    {
        var player = Rent(currency);
        var way = UIFlight.LocalCenter(Rect, flight.Pill.FlyTarget) - start;
        player.Rect.Anchored = start;
        player.Node.Scale = Vector3.Zero;
        var coin = new Coin
        {
            Player = player,
            Share = share,
            Burst = start + (bend == null ? Scattered(flight.Count) : Huddled()),
            Bend = BendOf(way, bend),
            Trail = Trails.Alive ? Trails.Begin(TrailHead, TrailTail, TrailWidth, TrailLife) : -1,
        };

        var leaves = BurstTime + HoverTime + Stagger * index;
        var sequence = new Sequence()
            .Insert(0, player.Node.ScaleTo(1, BurstTime).Ease(Ease.OutBack))
            .Insert(0, player.Rect.SlideTo(coin.Burst, BurstTime).Ease(Ease.OutCubic))
            .CallAt(leaves, () => coin.StartFrame = player.CurrentFrame)
            .Insert(leaves, Tween.Value(0, 1, FlyTime, t => Fly(flight, coin, t)).Ease(Ease.Linear));
        sequence.Real().With(player.Node)
            .OnStep(() => { if (Trails.Alive && !coin.Arriving) Trails.Push(coin.Trail, player.Rect.Anchored); })
            .OnDone(() => Land(flight, coin))
            .OnKill(() => CutShort(flight, coin));
    }

    Vector2 Scattered(int coins) =>
        (0.7f * InDisc() + new Vector2(0, 0.7f)) * (BurstRadius * Math.Clamp(coins / 8f, 0.3f, 1));

    Vector2 Huddled() => (InDisc() + new Vector2(0, 0.2f)) * (BurstRadius * HuddleShare);

    // How far the coins' way bends: over people's heads, and never across the purse's amount.
    static float BendOf(Vector2 way, float? wished)
    {
        var slightly = Dice.Free.Range(-30f, 30f);
        if (wished is { } bend) return bend + slightly;
        return Dice.Free.Range(120f, 300f) * (way.Y > RoomAbove || way.X < 0 ? 1 : -1);
    }

    void Fly(Flight flight, Coin coin, float t)
    {
        var (player, pull) = (coin.Player, UIFlight.Pull(t));
        coin.Arriving = pull > 0.85f;
        var target = UIFlight.LocalCenter(Rect, flight.Pill.FlyTarget);
        var at = UIFlight.Bezier(coin.Burst, UIFlight.Control(coin.Burst, target, coin.Bend), target, pull);
        var scale = 1 + Math.Clamp(pull, 0, 1) * (ArrivalScale - 1);
        player.Rect.Anchored = at;
        player.Node.Scale = new(scale, scale, scale);

        var flown = FlyTime * t;
        if (Trails.Alive && t > 0.15f && !coin.Arriving && coin.NextGlint <= flown)
        {
            coin.NextGlint = flown + GlintEvery;
            Trails.Glint(at + InDisc() * 18, Dice.Free.Range(GlintSize.X, GlintSize.Y), TrailHead.With(1));
        }
        if (player.Sheet is { } sheet)
            player.ShowFrame(coin.StartFrame + (int)MathF.Floor(flown * sheet.FramesPerSecond + pull * ExtraSpins * sheet.FrameCount));
    }

    void Land(Flight flight, Coin coin)
    {
        coin.Done = true;
        Return(coin.Player);
        flight.Pill.AddShown(coin.Share);
        audio?.Play(audio.Config.CoinCollect, 1, 1 + PitchStep * Math.Min(flight.Landed, 12));
        if (flight.Landed % 3 == 0) haptics?.Play(HapticType.Light);
        flight.Landed++;

        var last = flight.Landed == flight.Count;
        if (Trails.Alive)
        {
            Trails.End(coin.Trail);
            Sparkle(UIFlight.LocalCenter(Rect, flight.Pill.FlyTarget), flight.Pill.FlyTarget.Area.Width / 2, last ? 9 : 3);
        }
        if (last)
        {
            flight.Pill.Cheer();
            haptics?.Play(HapticType.Medium);
        }
        CoinDone(flight);
    }

    void CutShort(Flight flight, Coin coin)
    {
        if (Trails.Alive) Trails.End(coin.Trail);
        if (coin.Done) return;
        coin.Done = true;
        Return(coin.Player);
        CoinDone(flight);
    }

    static void CoinDone(Flight flight)
    {
        if (--flight.Pending > 0) return;
        if (flight.Pill.Alive) flight.Pill.Release();
        flight.Finished.TrySetResult(true);
    }

    // Sparks leave the purse's coin on all sides but that of the amount, and never cover it.
    void Sparkle(Vector2 at, float rim, int count)
    {
        const float from = 0.28f * MathF.PI, round = 2 * (MathF.PI - from);
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(from + round * (i + Dice.Free.Value()) / count);
            var away = new Vector2(cos, sin);
            var size = Dice.Free.Range(0.6f, 0.95f) * GlintSize.X;
            Trails!.Glint(at + away * (rim + 0.6f * size), size, Gold, 0.42f, away * Dice.Free.Range(70f, 130f));
        }
    }

    SpriteSheetPlayer Rent(CurrencyDefinition? currency)
    {
        if (!pool.TryPop(out var coin)) coin = CoinTemplate!.Node.Copy(Node).Get<SpriteSheetPlayer>()!;
        if (currency?.SpinSheet is { } sheet) coin.Sheet = sheet;
        else if (currency?.Icon is { } icon)
        {
            coin.Sheet = null;
            if (coin.Image.Alive)
            {
                var (texture, pixels) = (icon.Texture, icon.Pixels);
                coin.Image.Texture = texture;
                coin.Image.Uv = texture.Part(pixels);
            }
        }
        coin.Node.Active = true;
        coin.Node.Index = Node.Children.Count - 1;
        return coin;
    }

    void Return(SpriteSheetPlayer coin)
    {
        if (!coin.Alive || !coin.Node.Active) return;
        coin.Node.Active = false;
        pool.Push(coin);
    }

    internal static Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(Dice.Free.Range(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Dice.Free.Value());
    }
}
