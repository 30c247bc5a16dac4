namespace Pennyway;

// What stands round a spill, and the thanks for wiping it.
partial class Spills
{
    const float PixelsPerSqueak = 150;                                    // pixels of rubbing
    const float PixelsPerPulse = 420;                                     // pixels of rubbing
    const int StrokesToWipe = 4;                                          // at most, however short they are
    const float HardlyRubbed = 0.04f;                                     // of a spill: that was a tap
    const float TouchSlack = 0.08f;                                       // metres
    const float ShinHeight = 0.35f;                                       // metres: a finger between somebody's feet means the floor
    const float PraiseReach = 5;                                          // metres
    const float ChairHeight = 1;                                          // metres: so high furniture hides what lies behind it
    const float SmileTip = 0.05f;                                         // more for each point of a janitor's smile

    static readonly string[] praise = ["Ellerine sağlık!", "Pırıl pırıl oldu!", "Ayakkabıları çıkarayım mı?"];

    readonly List<MeshRenderer> parts = [];
    readonly List<(Area Area, float FloorY, Thing Owner)> furniture = [];
    SpillSponge? sponge;
    float squeakIn = PixelsPerSqueak, feelIn = PixelsPerPulse, rubHintAfter;

    /// <summary>Gathers everything that stands on a floor.</summary>
    internal void Obstacles(int floor, List<Bounds> into)
    {
        foreach (var unit in Grid.Units) if (unit.Floor == floor) Parts(unit.Node, into);
        foreach (var till in Grid.Tills) if (till.Floor == floor) Parts(till.Node, into);
        if (Shop.Storeroom.PileOn(floor) is { } pile)
        {
            into.Add(new(pile.Node.Position + new Vector3(0, 0.5f, 0), new(1.1f, 1, 1.2f)));
            Parts(pile.Node, into);
        }
        FloorBlocks.Areas(furniture);
        foreach (var (area, ground, _) in furniture)
            if (ShopFloors.At(ground) == floor) into.Add(Furniture(area, ShopFloors.Base(floor)));
        if (floor > 0) return;
        foreach (var place in GroundFloor.Line) Standing(place);
        foreach (var worker in Shop.Hiring.Crew?.Workers ?? [])
        {
            var hasPost = worker is { Alive: true, Data.role: StaffRole.Manager or StaffRole.Clerk or StaffRole.Guard };
            if (hasPost) Standing(worker.Job.Home(out _));
        }
        if (Shop.MainTill.Alive) Parts(Shop.MainTill.Node, into);
        if (!Shop.Decor.Alive) return;
        foreach (var piece in Shop.Decor.Pieces)
            if (piece.Root is { Alive: true, Active: true }) Parts(piece.Root, into);

        static Bounds Furniture(Area area, float ground) =>
            new(new(area.X + area.Width / 2, ground + ChairHeight / 2, area.Y + area.Height / 2), new(area.Width, ChairHeight, area.Height));

        void Standing(Vector3 place) => into.Add(new(place, new(0.2f, 0.02f, 0.2f)));        // nobody waits in a puddle
    }

    void Parts(Node root, List<Bounds> into)
    {
        root.Gather(parts, inactive: false);
        foreach (var part in parts)
            if (part.Enabled && part.Bounds.Size.LengthSquared() > 1e-6f) into.Add(part.Bounds);
        parts.Clear();
    }

    /// <summary>Whether the box in hand, a person or a unit is nearer than the floor under the finger, or
    /// than the spill's sign. Whoever was led to the spill means nobody who walks past it, but for a thief.</summary>
    internal bool Covered(Vector2 at, Spill spill)
    {
        if (!View.Alive || Shop.ShelfView.Hands.IfAlive?.Covers(at) == true) return true;
        var ray = View.RayAt(at);
        float floor = (spill.Node.Position.Y - ray.From.Y) / ray.Along.Y;
        if (!float.IsFinite(floor) || floor <= 0) return true;
        float before = MathF.Max(0, (spill.SignOn(ray) ?? floor) - TouchSlack);
        var meansSomebody = spill == cameClose?.Spill ? Shop.Thieves.Covers(at) : SomebodyBefore(ray, before, ShinHeight);
        return meansSomebody || Rays.First(ray, before, out _, triggers: false);
    }

    /// <summary>Whether a person or a child hides what lies so many metres along the ray; `from`: the height
    /// at which they begin to.</summary>
    internal bool SomebodyBefore(Ray ray, float before, float from)
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker.Alive && Hides(body.Node)) return true;
        foreach (var shopper in People.Shoppers)
            if (shopper.Alive && Hides(shopper.Companion)) return true;
        return false;

        bool Hides(Node? body) =>
            body is { Alive: true, ActiveInTree: true } && Walker.Meets(body, ray, out var near) && near < before
            && ray.From.Y + ray.Along.Y * near > body.Position.Y + from;
    }

    internal void Rub(Spill spill, Vector2 at, float pixels)
    {
        if (sponge.Alive) sponge.Rub(spill, at, pixels);
        if ((squeakIn -= pixels) <= 0)
        {
            squeakIn = PixelsPerSqueak;
            Sounds.Work.Squeak();
        }
        if ((feelIn -= pixels) > 0) return;
        feelIn = PixelsPerPulse;
        Haptics?.Play(HapticType.Selection);
    }

    /// <summary>Has a short stroke wipe as much as a few of them need for all of it; whoever only taps hears that one may rub.</summary>
    internal void EndStroke(Spill spill, Vector2 at, float wiped)
    {
        var pixels = MathF.Ceiling((1f / StrokesToWipe - wiped) * spill.Need);
        if (pixels > 0)
        {
            Rub(spill, at, pixels);
            spill.Rub(pixels);
        }
        if (spill.IsWiped || wiped > HardlyRubbed) return;
        spill.Wiggle();
        if (Time.Real < rubHintAfter) return;
        rubHintAfter = Time.Real + 4;
        Hud.Toast(Tr.Get("Parmağını üstünde gezdirerek temizle"));
    }

    internal void OnWiped(Spill spill)
    {
        var janitor = spill.WipedBy.IfAlive;
        if (janitor == null || Field.ScreenOf(spill) != null && spill.Floor == Shop.ViewFloor) Sounds.Sparkle();
        if (janitor == null) Haptics?.Play(HapticType.Light);
        WorldFx.Twinkle(spill.Center + new Vector3(0, 0.09f, 0), count: 4, scale: 1.1f);
        WorldFx.Bubbles(spill.Center, 3, 1.1f);

        var tip = 5 * Progress.Level + 25 * Dice.Free.Range(4, 9);        // cents
        if (janitor != null) tip = Maths.Round(tip * SmileShare(janitor.Data));
        Shop.Purse.Earn(tip, MoneyReason.Spill, spill.Center);
        Shop.Report(Deeds.WipeSpill);
        if (Field.Spills.Count == 0) Hud.Toasts.Unsay(Tr.Get(NewsText));
        WorldFx.Float(Tr.F("+{0} bahşiş", Money.Format(tip)), spill.Center + new Vector3(0, 0.52f, 0), new(0.95f, 0.7f, 0.25f), size: 0.8f);
        Progress.Add(1);
        if (Time.Now - spill.Born <= CrewSave.QuickWipe) Tally().spillsQuick++;
        if (janitor != null)
        {
            Shop.Staff.AddXp(janitor.Data, 2);
            if (State.Once("janitorwiped")) Hud.ToastLater(Tr.F("{0} lekeyi sildi: +{1} bahşiş", janitor.Data.Shown, Money.Format(tip)));
        }
        if (!Praise(spill.Center) && janitor == null) Hud.Toast(Tr.Get("Pırıl pırıl!"));
        State.Data.spillsWiped++;
        State.MarkDirty();
        if (State.Data.spillsWiped == 1)
            Shop.Diary.Write(FirstPage, Tr.Get("İlk lekeyi sildik. Yanındaki pati izleri benim değildi."), "role_janitor");
    }

    /// <summary>How much more a janitor's smile is worth.</summary>
    public static float SmileShare(StaffSave janitor) => 1 + SmileTip * (janitor.smile - 1);

    /// <summary>Has whoever is near say that they are glad it is clean there; false: nobody is near.</summary>
    public bool Praise(Vector3 place)
    {
        Shopper? nearest = null;
        var reach = PraiseReach;
        foreach (var shopper in People.Shoppers)
        {
            if (!shopper.Alive || ShopFloors.At(shopper.Node.Position.Y) != ShopFloors.At(place.Y)) continue;
            var away = Vector3.Distance(shopper.Node.Position, place);
            if (away < reach) (nearest, reach) = (shopper, away);
        }
        if (!nearest.Alive) return false;
        People.Say(nearest, Shop.Sayings.Shared(praise), 1.8f);
        WorldFx.Hearts(nearest.Node.Position + Walker.Crown, Catalog.Heart, 2);
        if (Dice.Free.Value() < 0.5f) nearest.Applaud();
        return true;
    }
}
