/*
 * Shows up to six pots with their plants, the marks that call for water or picking, and a can that
 * goes round to water. Show copies the saved records into the beds; LateStep then fades and places
 * the marks each frame from what the beds want. TryTap turns a screen point into an event, and
 * Water queues a pot for the Rounds coroutine, which pours and raises Pouring and Drank. No
 * PotSave is written here, so the look of a watered pot can run ahead of or behind its record, and
 * WaitsForCan bridges that gap.
 */
namespace Pennyway;

/// <summary>The herbs on the shelf behind the till. It shows what grows in their pots, and a can that waters them;
/// it tells of taps and changes nothing itself.</summary>
public sealed class WindowGarden : Component
{
    const float TapReach = 40;                                            // metres that a tap carries
    const float TapWithin = 0.045f;                                       // share of the picture's height
    const float BeforeLamps = 0.74f;                                      // of the way from the eye: no lamp hides a mark
    const float MarkHeight = 0.03f;                                       // share of the picture's height
    const float LowestMark = 0.2f;                                        // metres over the pot's foot, at least
    const float MarkAbovePlant = 0.03f;                                   // metres over the pot's plant
    const float PourTilt = -42;                                           // degrees
    const float PourSeconds = 0.75f;
    const float SoakAfter = 0.28f;                                        // seconds

    static readonly Color water = new(0.43f, 0.72f, 0.98f), ripe = Color.White, wet = new(0.78f, 0.7f, 0.68f);

    static readonly float[] nodDegrees = [15, -12, 9, -5, 0];
    static readonly float[] stageScales = [1.8f, 1.5f, 1.3f, 1.3f];       // by stage: a sprout must be seen across the shop

    enum Mark { None, Drop, Star }

    sealed class Bed
    {
        public required Node Node, Soil, Damp;
        public required MeshRenderer Clay;
        public required BoxCollider Hit;
        public required SpriteRenderer Sign;
        public Node? Plant;
        public Seed? Seed;
        /// <summary>Metres from the pot's foot to the plant's top.</summary>
        public float PlantHeight;
        /// <summary>The plant that the pot shows, and its stage.</summary>
        public string ShownPlant = "";
        /// <summary>
        /// Wanted is what the record asks for, Now is what the sign shows; Now changes only once
        /// the old mark has shrunk away.
        /// </summary>
        public Mark Wanted, Now;
        /// <summary>How far the mark has come up, 0 to 1.</summary>
        public float MarkGrown;
        /// <summary>Whether the can has yet to come to the pot.</summary>
        public bool WaitsForCan;
    }

    readonly Bed[] beds = new Bed[Pots.MostPots];
    /// <summary>
    /// Pots in the order they were asked for. WaitsForCan keeps a pot from being queued twice.
    /// </summary>
    readonly Queue<int> thirsty = [];
    Node can = null!;
    BoxCollider canHit = null!;
    ShopCatalog catalog = null!;
    Camera? view;
    /// <summary>
    /// True from the can's start until it is back in its place, so that only one run of Rounds
    /// moves it.
    /// </summary>
    bool pouring;

    public event Action<int>? PotTapped;
    public event Action? CanTapped;
    public event Action<int>? Pouring;
    public event Action<int>? Drank;

    public static WindowGarden Create(ShopDirector shop, Vector3 at)
    {
        // The component must be added first: Build hangs everything on Node, and the models need
        // the catalog.
        var garden = new Node("WindowGarden", shop.Node) { Position = at }
            .Add(new WindowGarden { catalog = shop.Catalog, view = shop.View });
        garden.Build();
        return garden;
    }

    public bool Busy => pouring;
    public Vector3 Can => can.Position;
    public Vector3 PotTop(int pot) => beds[pot].Node.Position + new Vector3(0, 0.2f, 0);

    void Build()
    {
        for (int i = 0; i < beds.Length; i++)
        {
            // The loop has a single i for all its rounds, so the lambda below needs its own copy.
            int pot = i;
            var node = new Node($"Pot{i}", Node) { LocalPosition = GardenModels.PotAt(i) };
            var damp = Model("GardenDamp", node, GardenModels.Damp);
            damp.Active = false;
            var soil = new Node("Soil", node) { LocalPosition = new(0, GardenModels.SoilHeight, 0) };
            var clay = Model($"GardenPot{i % 3}", node, g => GardenModels.Pot(g, pot));
            // The sign hangs on the garden's node and not on the pot's, so hiding a pot doesn't
            // hide its mark; Place has to check for that.
            beds[i] = new()
            {
                Node = node, Soil = soil, Damp = damp, Clay = clay.Get<MeshRenderer>()!,
                Hit = node.Add(new BoxCollider { Center = new(0, 0.12f, 0), Size = new(0.18f, 0.3f, 0.2f) }),
                Sign = new Node("Mark", Node) { Active = false }.Add(new SpriteRenderer { Order = 5 }),
            };
        }
        can = Model("GardenCan", Node, GardenModels.Can);
        can.LocalPosition = GardenModels.CanAt;
        canHit = can.Add(new BoxCollider { Center = new(0.03f, 0.09f, 0), Size = new(0.3f, 0.24f, 0.24f) });
    }

    Node Model(string key, Node parent, Action<Geo> build) => Geo.Shared(key, parent, default, new(catalog.Toon), build);

    /// <summary>Brings pots and plants in line with their records.</summary>
    public void Show(int open, IReadOnlyList<PotSave> pots, int today)
    {
        Node.Active = open > 0;
        for (int i = 0; i < beds.Length; i++)
        {
            var bed = beds[i];
            // A pot needs both an open place and a record: with 4 open and 2 records, two pots
            // show.
            bool shown = i < open && i < pots.Count;
            bed.Node.Active = shown;
            int stage = shown ? Pots.Stage(pots[i]) : -1;
            bed.Wanted = shown ? Wants(pots[i], today) : Mark.None;
            // While the can is on its way the soil is left to Drink, or it would darken before any
            // water fell. The record is read only for a stage of 0 or more, which a hidden pot
            // never has.
            if (!bed.WaitsForCan) Soak(bed, stage is >= 0 and < Pots.RipeStage && pots[i].wateredDay == today, spread: false);
            bed.Seed = shown ? Seed.Of(pots[i].seed) : null;
            // Comes last because it reads the seed and the damp soil set just above.
            Grow(bed, stage, shown, germ: stage == 0 && bed.Damp.Active);
        }
    }

    static Mark Wants(PotSave pot, int today)
    {
        if (Pots.Stage(pot) == Pots.RipeStage) return Mark.Star;
        return Pots.Thirsty(pot, today) ? Mark.Drop : Mark.None;
    }

    // `germ`: a seed that has had its water puts out its first two leaves.
    void Grow(Bed bed, int stage, bool shown, bool germ)
    {
        var seed = bed.Seed;
        var key = Key();
        // Show may run again with nothing changed; the same key keeps the plant and whatever tween
        // it is in.
        if (key == bed.ShownPlant) return;
        // An empty key means the pot was hidden until now: its plant then simply stands there, and
        // only later changes pop in.
        bool seen = bed.ShownPlant != "";
        bed.ShownPlant = key;
        bed.Plant?.DestroyNow();
        bed.Plant = seed == null ? null : Model(key, bed.Soil, germ ? GardenModels.Germ : g => GardenModels.Plant(g, seed, stage));
        bed.PlantHeight = GardenModels.SoilHeight;
        if (bed.Plant is not { } plant) return;
        bed.Soil.Scale = new(stageScales[stage]);
        // The soil's scale enlarges the plant, so its height grows with it: a sprout mesh 0.1 high
        // at stage 0 reaches 0.18 above the soil.
        bed.PlantHeight += plant.Get<MeshRenderer>()!.Mesh!.Bounds.Size.Y * stageScales[stage];
        if (seen) Juice.PopIn(plant, 0.35f);

        string Key()
        {
            if (!shown) return "";
            if (seed == null) return "empty";
            // All seeds share one germ. The stage at the end matters to Drink, which knows a dry
            // sprout by its "_0", as in GardenPlant_mint_0.
            return germ ? "GardenGerm" : $"GardenPlant_{seed.Id}_{stage}";
        }
    }

    static void Soak(Bed bed, bool on, bool spread)
    {
        // Also lets a running spread go on when Show finds the pot watered right after Drink.
        if (bed.Damp.Active == on) return;
        bed.Damp.StopTweens();
        bed.Damp.Active = on;
        // A spread that was cut short would otherwise leave the patch small.
        bed.Damp.Scale = Vector3.One;
        bed.Clay.Tint = on ? wet : null;
        if (!on || !spread) return;
        bed.Damp.Scale = new(0.25f, 1, 0.25f);
        bed.Damp.ScaleTo(1, 0.55f).Ease(Ease.OutCubic).Real().With(bed.Damp);
    }

    // Taps ------------------------------------------------------------------------------------------------------------

    public bool TryTap(Vector2 at)
    {
        if (!Node.ActiveInTree || !view.Alive) return false;
        var ray = view.RayAt(at);
        // The can goes first, so it wins over a pot that the same ray would hit.
        if (canHit.Hit(ray, TapReach, out _))
        {
            CanTapped?.Invoke();
            return true;
        }
        int pot = PotAt(at);
        // Only a miss falls back to the closest pot or mark, so a direct hit is never overruled by
        // a neighbour.
        if (pot < 0) pot = Nearest(at, view);
        if (pot < 0) return false;
        PotTapped?.Invoke(pot);
        return true;
    }

    /// <summary>The pot right under the finger, or -1.</summary>
    public int PotAt(Vector2 at)
    {
        if (!Node.ActiveInTree || !view.Alive) return -1;
        var ray = view.RayAt(at);
        // Where the ray meets several pots, the lowest index wins, not the nearest to the eye.
        return Array.FindIndex(beds, bed => bed.Node.Active && bed.Hit.Hit(ray, TapReach, out _));
    }

    // A finger is wider than a pot: whichever pot or mark is close by.
    int Nearest(Vector2 at, Camera eye)
    {
        // Starts at the limit, so anything farther is never found: on a picture 1080 pixels high
        // that is 48.6 pixels. Pot and mark both count, and on a tie the earlier one stays.
        float best = TapWithin * eye.PixelHeight;
        int found = -1;
        for (int i = 0; i < beds.Length; i++)
        {
            if (!beds[i].Node.Active) continue;
            Try(i, beds[i].Node.Position + new Vector3(0, 0.1f, 0));
            if (beds[i].Sign.Node.Active) Try(i, beds[i].Sign.Node.Position);
        }
        return found;

        void Try(int pot, Vector3 point)
        {
            var seen = eye.ToScreen(point);
            float away = Vector2.Distance(at, new(seen.X, seen.Y));
            // A point behind the camera can still land near the finger on screen, so its depth
            // must be positive.
            if (seen.Z > 0 && away < best) (best, found) = (away, pot);
        }
    }

    // Watering --------------------------------------------------------------------------------------------------------

    /// <summary>Sends the can to a pot; it comes when it has done those before this one.</summary>
    public void Water(int pot)
    {
        // Ignores a pot that doesn't exist or is already queued, and a garden that is switched
        // off, where no run could serve the queue.
        if (pot < 0 || pot >= beds.Length || beds[pot].WaitsForCan || !Node.ActiveInTree) return;
        beds[pot].WaitsForCan = true;
        thirsty.Enqueue(pot);
        // A run under way takes the new pot from the queue by itself; a second one would pull the
        // can two ways.
        if (!pouring) Run(Rounds());
    }

    IEnumerator Rounds()
    {
        pouring = true;
        // A run may start right after the last one's squash, which must not go on bending the can.
        can.StopTweens(finish: true);
        yield return Glide(GardenModels.CanAt + new Vector3(0, 0.12f, -0.04f), 10, 0.2f);
        while (thirsty.TryDequeue(out int pot))
        {
            var bed = beds[pot];
            var spout = Vector3.Transform(GardenModels.Spout, Maths.Euler(0, 0, PourTilt));
            // Takes off the tilted spout's offset, so that the spout and not the can's own origin
            // hangs over the pot.
            var spot = GardenModels.PotAt(pot) + new Vector3(0.012f, 0.29f, 0) - spout;
            yield return Glide(spot, 4, 0.34f);
            yield return Glide(spot, PourTilt, 0.2f);
            Pouring?.Invoke(pot);
            float next = 0;
            for (float time = 0; time < PourSeconds; time += Time.RealDelta)
            {
                can.LocalRotation = Maths.Euler(0, 0, PourTilt + 2.5f * MathF.Sin(14 * time));
                // One drop each 0.032 seconds, catching up after a slow frame: a first frame of
                // 0.1 seconds is followed by three at once. The last falls at 0.608, so the stream
                // ends before the can tilts back.
                for (; next <= time && next < PourSeconds - 0.12f; next += 0.032f) Drip(bed);
                if (time > SoakAfter && bed.WaitsForCan) Drink(bed);
                yield return null;
            }
            // One long frame can jump from before SoakAfter past the end of the pouring; the pot
            // still has to drink.
            if (bed.WaitsForCan) Drink(bed);
            yield return Glide(spot, 0, 0.16f);
        }
        yield return Glide(GardenModels.CanAt + new Vector3(0, 0.12f, -0.04f), 0, 0.36f);
        yield return Glide(GardenModels.CanAt, 0, 0.14f);
        Juice.Squash(can, 0.1f, 0.22f);
        pouring = false;
        // Water only queued those, because pouring was still true.
        if (thirsty.Count > 0) Run(Rounds());                             // tapped while the can was on its way back
    }

    /// <summary>
    /// Turns and moves the can together. Only the move is returned, but both last equally long, so
    /// waiting for it covers the turn.
    /// </summary>
    Tween Glide(Vector3 to, float tilt, float seconds)
    {
        can.TurnTo(Maths.Euler(0, 0, tilt), seconds).Ease(Ease.InOutSine).Real().With(can);
        return can.MoveTo(to, seconds).Ease(Ease.InOutSine).Real().With(can);
    }

    void Drip(Bed bed)
    {
        // With no sprite to be had the drop is left out; the watering doesn't depend on it.
        if (FxSprites.TakeSprite(FxSprites.DropShape, water, 5) is not { } drop) return;
        var from = Vector3.Transform(GardenModels.Spout + new Vector3(Dice.Free.Range(-0.008f, 0.008f), 0, 0), can.ToWorld);
        var to = bed.Node.Position + new Vector3(Dice.Free.Range(-0.035f, 0.035f), GardenModels.SoilHeight, Dice.Free.Range(-0.03f, 0.03f));
        (drop.Node.Position, drop.Node.Scale) = (from, new(0.018f));
        if (view.Alive) drop.Node.Rotation = view.Node.Rotation;
        drop.Node.MoveToWorld(to, Dice.Free.Range(0.2f, 0.26f)).Ease(Ease.InQuad).Real().With(drop.Node).OnDone(() => FxSprites.Give(drop));
    }

    void Drink(Bed bed)
    {
        // Cleared first: it stops Rounds from calling again for this visit and lets Place fade the
        // drop.
        bed.WaitsForCan = false;
        // Doesn't wait for the next Show, but leaves a star alone.
        if (bed.Wanted == Mark.Drop) bed.Wanted = Mark.None;
        Soak(bed, on: true, spread: true);
        // Swaps a dry sprout for the germ before the nod, so the new plant is the one that nods.
        // Other plants are only squashed.
        if (bed.ShownPlant.EndsWith("_0", StringComparison.Ordinal)) Grow(bed, 0, shown: true, germ: true);
        else if (bed.Plant.Alive) Juice.Squash(bed.Plant, 0.12f, 0.35f);
        if (bed.Plant is { Alive: true } plant) Nod(plant);
        Drank?.Invoke(Array.IndexOf(beds, bed));
        WorldFx.Droplets(bed.Node.Position + new Vector3(0, GardenModels.SoilHeight, 0), WorldFx.Water, 4, 0.35f, unscaled: true);
    }

    // The watered plant nods.
    static void Nod(Node plant)
    {
        var nods = new Sequence();
        nods.Wait(0.25f);
        // The leans shrink from 15 degrees to 0, so the plant ends upright, after 0.25 + 5 * 0.16
        // = 1.05 seconds.
        foreach (var lean in nodDegrees) nods.Append(plant.TurnTo(Maths.Euler(0, 0, lean), 0.16f).Ease(Ease.InOutSine));
        nods.Real().With(plant);
    }

    protected override void OnDisabled()
    {
        // Everything of a broken-off run is reset. With pouring left true, Water would only queue
        // and the can would never start again.
        thirsty.Clear();
        pouring = false;
        foreach (var bed in beds) if (bed != null) bed.WaitsForCan = false;
        if (!can.Alive) return;
        can.StopTweens();
        (can.LocalPosition, can.LocalRotation, can.Scale) = (GardenModels.CanAt, Quaternion.Identity, Vector3.One);
    }

    // Marks -----------------------------------------------------------------------------------------------------------

    protected override void LateStep()
    {
        if (!view.Alive) return;
        // Fov is in degrees, and dividing by 360 halves the angle as well. The result is the
        // mark's height per metre of distance: at 60 degrees, 2 * 0.577 * 0.03 = 0.035.
        float height = MathF.Tan(view.Fov * MathF.PI / 360) * 2 * MarkHeight;
        // One of each speaks for all: the next pot shows its own once this one has drunk or was picked.
        bool dropShown = false, starShown = false;
        for (int i = 0; i < beds.Length; i++)
        {
            var wanted = beds[i].Node.Active ? beds[i].Wanted : Mark.None;
            var told = wanted == Mark.Drop && dropShown || wanted == Mark.Star && starShown;
            Place(beds[i], i, told ? Mark.None : wanted, height, view);
            // Goes by what the pot wants, so the next pot's drop may come up while this one's is
            // still fading.
            dropShown |= wanted == Mark.Drop;
            starShown |= wanted == Mark.Star;
        }
    }

    void Place(Bed bed, int index, Mark wanted, float height, Camera eye)
    {
        // A pot that waits for the can keeps its drop until it drinks, even if its record already
        // says it was watered.
        bool fades = bed.Now != wanted && !(bed.WaitsForCan && bed.Now == Mark.Drop);
        bed.MarkGrown = Maths.Towards(bed.MarkGrown, fades || bed.Now == Mark.None ? 0 : 1, Time.RealDelta / (fades ? 0.15f : 0.3f));
        // The sprite changes only at size zero. From drop to star takes 0.15 seconds down and 0.3
        // up; from no mark the change comes at once.
        if (fades && bed.MarkGrown <= 0)
        {
            bed.Now = wanted;
            bed.Sign.Sprite = bed.Now == Mark.Star ? catalog.Icon("star") : FxSprites.DropShape;
            bed.Sign.Color = bed.Now == Mark.Star ? ripe : water;
        }
        bool shown = bed.Node.Active && bed.Now != Mark.None && bed.MarkGrown > 0 && bed.Sign.Sprite != null && !MenuDressing.Outside;
        bed.Sign.Node.Active = shown;
        if (!shown) return;

        var foot = bed.Node.Position + new Vector3(0, MathF.Max(LowestMark, bed.PlantHeight + MarkAbovePlant), 0);
        var forward = Vector3.Transform(Vector3.UnitZ, eye.Node.Rotation);
        // Grows with the depth along the view, so the mark keeps its share of the picture near and
        // far. The floor of 0.3 keeps it from vanishing or turning negative close to the eye.
        float size = height * MathF.Max(0.3f, Vector3.Dot(foot - eye.Node.Position, forward));
        // Coming up, it overshoots: 0 at the start, about 1.11 halfway, 1 at the end. Going, it
        // shrinks evenly.
        float back = bed.MarkGrown - 1, pop = fades ? bed.MarkGrown : 1 + 2.9f * back * back * back + 1.9f * back * back;
        var sign = bed.Sign.Node;
        // The index shifts the phase, so neighbouring marks don't bob in step.
        var bob = 0.55f + 0.12f * MathF.Sin(1.3f * index + 2.6f * Time.Real);
        var place = foot + Vector3.Transform(Vector3.UnitY, eye.Node.Rotation) * size * bob;
        // Pulled toward the eye along the line of sight, so it stays at the same spot in the
        // picture.
        sign.Position = Vector3.Lerp(eye.Node.Position, place, BeforeLamps);
        sign.Rotation = eye.Node.Rotation;
        // Being nearer, it would look larger; the same factor makes up for that. Dividing by the
        // sprite's height makes drop and star equally tall.
        sign.Scale = new(BeforeLamps * pop * size / MathF.Max(bed.Sign.Sprite!.Size.Y, 0.001f));
    }
}
