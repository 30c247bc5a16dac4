/*
 * Lets one sweep of the finger water all dry pots. Press and Hold put each pot they touch into
 * asked and send the can there; Step waits until none is left and the pouring has stopped, then
 * finishes and leaves the trace. Trace writes the pot numbers as text and lets the blooms open,
 * while Freshness reads such a text and builds the dew, the flowers and the bird.
 */
namespace Pennyway;

/// <summary>The routine of watering the window garden: a finger runs over the thirsty pots, and the can comes to each.
/// Every pot has its note; a bird has heard them and sings them back.</summary>
sealed class GardenRoutine : Routine
{
    public const string Kind = "garden";

    /// <summary>
    /// An array of its own, taken at the start, so progress and trace count the same pots
    /// throughout.
    /// </summary>
    readonly int[] thirsty;
    readonly HashSet<int> asked = [];

    public override int Id => RoutineIds.Garden;
    public override (Vector3, Vector3, float) View => Won
        ? (Bird + new Vector3(0, 0.09f, -1.25f), Bird + new Vector3(0, 0.03f, 0), 33)
        : (Shelf + new Vector3(0, 0.33f, -1.5f), Shelf + new Vector3(0, 0.235f, 0), 34.5f);
    public override string Line => (Won, thirsty.Length) switch
    {
        (true, _) => Thanks,
        (_, 1) => "Saksıya dokun",
        _ => "Parmağını saksıların üzerinde gezdir",
    };

    public override (Vector2, Vector2)? Hint
    {
        get
        {
            // The hint runs from the first to the last pot still waiting; with one left, both ends
            // are the same point.
            var first = Array.FindIndex(thirsty, Waits);
            var last = Array.FindLastIndex(thirsty, Waits);
            return first < 0 ? null : (OnScreen(Garden.PotTop(thirsty[first])), OnScreen(Garden.PotTop(thirsty[last])));
        }
    }

    bool Waits(int pot) => !asked.Contains(pot);

    Garden Garden => Shop.Garden;
    static Vector3 Shelf => GroundFloor.Garden - new Vector3(0.07f, 0, 0);
    static Vector3 Bird => GroundFloor.Garden + GardenModels.CanAt + new Vector3(-0.24f, 0.22f, 0);

    public GardenRoutine(Routines routines) : base(routines)
    {
        thirsty = [.. Garden.Thirsty];
    }

    public override void Press(Vector2 at) => Hold(at, default);

    public override void Hold(Vector2 at, Vector2 moved)
    {
        foreach (var pot in thirsty)
        {
            // Skips a pot that was asked before, or that the finger misses both at its top and
            // 0.15 m below, so a touch on the clay counts too.
            if (!Waits(pot) || !Over(Garden.PotTop(pot)) && !Over(Garden.PotTop(pot) - new Vector3(0, 0.15f, 0))) continue;
            Sounds.Place(PlaceSound.Soft, asked.Count);                   // each a step higher
            asked.Add(pot);
            Garden.Water([pot]);
            Buzz();
        }
        // Reaches 0.9 at most, for the can may still be pouring; Step adds the rest. Two pots of
        // four give 0.45.
        Progress = 0.9f * asked.Count / thirsty.Length;

        bool Over(Vector3 place) => Touches(at, place, 1.1f);
    }

    public override void Step()
    {
        // Runs on each step, so it must hold back after the win as well as while pots wait or
        // water flows.
        if (Won || asked.Count < thirsty.Length || Garden.Pouring) return;
        Progress = 1;
        EndIn(4.6f);
        Garden.Hasten(thirsty);
        Sounds.Sparkle();
        LeaveTrace();
    }

    protected override void Trace()
    {
        // A list parted by commas, the form that Freshness splits again.
        var pots = string.Join(',', thirsty.Select(CardKit.Number));
        if (Shop.Traces.Leave(Kind, pots) is not { } fresh) return;
        fresh.Find<SongBird>()?.Arrive();
        // Counts blooms and not children, so the dew between them leaves no gaps: they open after
        // 0.25, 0.38, 0.51 s and so on.
        var opened = 0;
        foreach (var bloom in fresh.Children)
        {
            if (bloom.Name != Bloom) continue;
            bloom.Scale = default;
            bloom.ScaleTo(1, 0.5f).Ease(Ease.OutBack, 2.2f).Delay(0.25f + 0.13f * opened++).Real();
        }
    }

    const string Bloom = "Bloom";
    static readonly string[] petals = ["FFFDF7", "F9A7C0", "FFD65C", "B9A2F2"];

    /// <summary>Shows what watering leaves until the evening:
    /// a flower has opened in every pot, drops run down the clay, and the bird sits on the can.</summary>
    internal static bool Freshness(ShopDirector shop, Node place, string pots)
    {
        // Numbers outside the range of pots are dropped, but each piece must be a whole number,
        // since int.Parse throws on other text.
        foreach (var pot in pots.Split(',').Select(int.Parse).Where(pot => pot >= 0 && pot < Pots.MostPots))
        {
            // Pots 0 and 4 get the same colour. The shape depends on this alone, so it is enough
            // for the key, and each pot just places its flower differently.
            var kind = pot % petals.Length;
            var dice = new Dice(pot + 5);
            var foot = shop.Garden.PotTop(pot) - new Vector3(0, 0.2f, 0);
            for (var i = 0; i < 3; i++)
            {
                var dew = foot + new Vector3(dice.Range(-0.045f, 0.045f), dice.Range(0.025f, 0.075f), -0.088f);
                var drop = new SpriteRenderer { Sprite = FxSprites.DropShape, Color = new(0.86f, 0.96f, 1, 0.8f), Order = 4 };
                SignKit.Fit(new Node("Dew", place) { Position = dew }.Add(drop), 0.013f);
            }
            var bloom = Geo.Shared("PotFlower" + kind, place, default, new(shop.Catalog.Toon), g =>
            {
                g.Smoothed = true;
                foreach (var (x, high, size) in (ReadOnlySpan<(float, float, float)>)[(-0.012f, 0.1f, 0.036f), (0.026f, 0.068f, 0.028f)])
                {
                    var heart = new Vector3(x, high, -0.012f);
                    g.Color("6DB35E").Bent(0.0035f, 7, 0.0028f, default, new(x * 0.2f, high * 0.5f, 0.004f), heart);
                    g.Color(petals[kind]).Petals(heart, size, new(x * 3, 0.45f, -1), kind == 2 ? "F58A3C" : "FFC83D");
                }
                g.Color("7DC46A").Leaf(new(0, 0.01f, 0), new(0.8f, 0.7f, -0.5f), Vector3.UnitY, 0.055f, 0.024f, g.Skin!, 0.01f);
            });
            // Trace finds the flowers among the children by this name.
            bloom.Name = Bloom;
            bloom.Position = foot + new Vector3(pot % 2 == 0 ? 0.042f : -0.044f, 0.108f, -0.034f);
        }
        SongBird.Perch(shop, place);
        return true;
    }
}
