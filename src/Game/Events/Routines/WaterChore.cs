/*
 * Lets a finger sweep over the pots that need water and has each watered once. The constructor
 * copies the list of thirsty pots; Press and Hold send each touched pot to the garden and note it
 * in asked. Step waits until all are asked and the pouring is over, then completes Progress and
 * leaves the trace. Trace writes the pot numbers as text, and Freshness reads such text to put dew
 * and the bird in place.
 */
namespace Pennyway;

/// A finger runs over the window garden's thirsty pots, and the can comes to each. Every pot has its note; a bird has heard them and sings them back.
sealed class WaterChore : Chore
{
    public const string Kind = "garden";

    readonly int[] thirsty;
    readonly HashSet<int> asked = [];
    readonly Vector3 middle;

    public override int Id => RoutineIds.Garden;
    public override (Vector3, Vector3, float) View => Won ? (middle + new Vector3(0.42f, 0.1f, -1.12f), middle + new Vector3(0.4f, 0.05f, 0), 32) : (middle + new Vector3(0.02f, 0.08f, -1.5f), middle + new Vector3(0.02f, -0.03f, 0), 36);
    public override string Line => "Parmağını saksıların üzerinde gezdir";

    public override (Vector2, Vector2)? Hint
    {
        get
        {
            int first = Array.FindIndex(thirsty, pot => !asked.Contains(pot)), last = Array.FindLastIndex(thirsty, pot => !asked.Contains(pot));
            return first < 0 ? null : (OnScreen(Garden.PotTop(thirsty[first])), OnScreen(Garden.PotTop(thirsty[last])));
        }
    }

    Garden Garden => Shop.Garden;

    public WaterChore(Chores chores) : base(chores)
    {
        thirsty = [.. Garden.Thirsty];
        // The mean of all pot tops, which both camera views are built around.
        foreach (int pot in thirsty) middle += Garden.PotTop(pot) / thirsty.Length;
    }

    public override void Press(Vector2 at) => Hold(at, default);

    public override void Hold(Vector2 at, Vector2 moved)
    {
        foreach (int pot in thirsty)
        {
            // Rim and body both count: the second point lies 15 cm below the pot's top.
            if (asked.Contains(pot) || !Touches(at, Garden.PotTop(pot), 1.1f) && !Touches(at, Garden.PotTop(pot) - new Vector3(0, 0.15f, 0), 1.1f)) continue;
            Sounds.Place(PlaceSound.Soft, asked.Count);                   // each a step higher
            asked.Add(pot);
            Garden.Water([pot]);
            Buzz();
        }
        // Two of four pots give 0.45 and all four 0.9; the last tenth comes from Step, when the
        // can has finished.
        Progress = 0.9f * asked.Count / thirsty.Length;
    }

    public override void Step()
    {
        if (Won || asked.Count < thirsty.Length || Garden.Pouring) return;
        Progress = 1;
        EndIn(4.6f);
        Garden.Hasten(thirsty);
        Sounds.Sparkle();
        LeaveTrace();
    }

    protected override void Trace()
    {
        var pots = string.Join(',', thirsty.Select(CardKit.Number));
        Shop.Traces.Leave(Kind, pots)?.Find<SongBird>()?.Arrive();
    }

    /// Drops on the leaves, and the bird on the can.
    internal static bool Freshness(MarketDirector shop, Node place, string pots)
    {
        // Numbers that the garden no longer has are passed over.
        foreach (var pot in pots.Split(',').Select(int.Parse).Where(pot => pot >= 0 && pot < shop.State.Data.garden.Count))
        {
            // Seeded by the pot, so its drops lie the same way each time.
            var dice = new Dice(pot + 5);
            for (var i = 0; i < 3; i++)
            {
                var drop = new Node("Dew", place) { Position = shop.Garden.PotTop(pot) + new Vector3(dice.Range(-0.05f, 0.05f), dice.Range(-0.075f, -0.03f), -0.05f) };
                SignKit.Fit(drop.Add(new SpriteRenderer { Sprite = FxSprites.BubbleShape, Color = new(0.9f, 0.98f, 1, 0.95f), Order = 4 }), 0.02f);
            }
        }
        SongBird.Perch(shop, place);
        return true;
    }
}
