namespace Pennyway;

/// Decorations stand in the shop for free while their card is open; who likes one buys it.
public sealed partial class Decorating(MarketDirector shop) : Feature(shop)
{
    const float BadgeEvery = 1;                                           // seconds of real time
    const float TrialPullBack = 1.8f;                                     // metres
    const float StreetFrom = 0.1f, StreetEye = 2.9f, StreetAway = 4.4f, StreetFov = 36;     // metres: z of the pavement, the eye's height and distance; degrees

    /// Where the player was when the first piece was tried. The trial ends when any of it changes.
    readonly record struct TrialScene(MarketMode Mode, int Day, bool DayOver, int Floors);

    DecorCard? card;
    DecorItem? decorTrial;
    TrialScene trialScene;
    int trialFloor;
    float trialX, trialPull;
    bool trialPulled, trialRebuilt;
    float nextBadge;

    TrialScene SceneNow => new(Shop.Mode, State.Day, Shop.Day.Over, Shop.OpenFloors);

    const float Greets = 0.35f, Admires = 0.2f;                           // share of those who come in and say so

    /// From somebody who comes in.
    public string? Compliment()
    {
        if (Year.Holiday(State.Day) && Dice.Free.Value() < Greets) return Tr.Get(Dice.Free.Value() < 0.5f ? "İyi bayramlar!" : "Bayramınız kutlu olsun!");
        var owned = State.Data.decor;
        return owned.Count > 0 && Dice.Free.Value() < Admires ? Shop.Sayings.Shared([.. owned.Select(DecorCatalog.Find).OfType<DecorItem>().Select(static item => item.ComplimentKey)]) : null;
    }

    DecorCard Card => card ??= new(this);

    public override void Start()
    {
        if (Shop.Decor.Alive) Shop.Decor.Apply(State.Data.decor);
        if (Catalog.Puff.Alive) DustMotes.Create(Catalog.Puff, View, Shop.Node);
    }

    /// A new level brings new pieces.
    public override void Step()
    {
        if (Time.Real < nextBadge) return;
        nextBadge = Time.Real + BadgeEvery;
        var waiting = 0;
        foreach (var item in DecorCatalog.All) if (item.Level <= Progress.Level && !Owns(item)) waiting++;
        Hud.Tell(NewsAt.Decor, waiting);
    }

    public bool Owns(DecorItem item) => State.Data.decor.Contains(item.Id);

    /// `tried`: a piece that stands in the shop at once.
    public void Open(DecorItem? tried = null)
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        if (tried == null) Card.Show();
        else Card.Preview(tried);
    }

    /// `viewX`: where on the screen, from left to right, the card leaves room for the piece.
    public void TryDecor(DecorItem item, float viewX)
    {
        if (!Shop.Decor.Alive || Owns(item)) return;
        if (decorTrial == null)
        {
            (trialScene, trialFloor, trialX, trialPull, trialRebuilt) = (SceneNow, Shop.ViewFloor, Camera.X, Camera.PullBack, false);
            trialPulled = trialPull < TrialPullBack && !CloseUp;
            if (trialPulled) Camera.PullBack = TrialPullBack;
            Grid.Changed += TrialRebuilt;
        }
        decorTrial = item;
        Shop.Decor.Try(item.Id, TrialHolds, TrialLost);
        if (!CloseUp)
        {
            var at = Shop.Decor.Where(item.Id);
            if (at.Z > StreetFrom) LookFromStreet(at, viewX);
            else
            {
                LookAtFloor(ShopFloors.At(at.Y));
                Camera.Roam(Camera.RoamXShowing(at, viewX));
            }
        }
        Tween.After(0.35f, () => { if (decorTrial == item) Sounds.Place(PlaceSound.Soft, 0); }, Shop.Node).Real();
    }

    Vector3 outside;

    /// What the player looks at from over the road; nobody walks through the picture.
    public Vector3? FromStreet => card?.PreviewOpen == true && Camera.InFocus ? outside : null;

    /// What stands before the shop is looked at from over the road.
    void LookFromStreet(Vector3 at, float viewX)
    {
        outside = at;
        var away = new Vector3(0, StreetEye - at.Y, StreetAway);
        float half = away.Length() * MathF.Tan(StreetFov * MathF.PI / 360) * MathF.Max(Camera.View.Aspect, 16 / 9f);
        Camera.Focus(at + away + new Vector3((2 * viewX - 1) * half, 0, 0), Maths.Look(-away, Vector3.UnitY), StreetFov);
    }

    bool TrialHolds() => decorTrial != null && Card.PreviewOpen && SceneNow == trialScene && !trialRebuilt;
    void TrialRebuilt() => trialRebuilt = true;

    void TrialLost()
    {
        EndDecorTrial();
        if (Card.PreviewOpen) Hud.CloseModal(quiet: true);
    }

    void LookAtFloor(int floor)
    {
        if (floor != Shop.ViewFloor) Camera.GoToFloor(floor);
    }

    void LetGoOfTrial()
    {
        decorTrial = null;
        Grid.Changed -= TrialRebuilt;
        if (trialPulled && Shop.Mode != MarketMode.Build) Camera.PullBack = trialPull;
        trialPulled = false;
    }

    public void EndDecorTrial()
    {
        if (decorTrial is not { } item) return;
        LetGoOfTrial();
        if (Shop.Decor.Alive && Shop.Decor.Trying == item.Id) Shop.Decor.EndTry();
        if (!Camera.Alive || Shop.Mode != trialScene.Mode || CloseUp) return;
        LookAtFloor(trialFloor);
        Camera.Roam(trialX);
    }

    public void BuyDecor(DecorItem item)
    {
        if (Owns(item)) return;
        if (!Reached(item.Level)) return;
        if (!Shop.Purse.Spend(item.Price, "decor")) return;

        if (decorTrial == item) LetGoOfTrial();
        else EndDecorTrial();
        State.Data.decor.Add(item.Id);
        State.MarkDirty();
        var at = GoTo(item);
        if (Shop.Decor.Alive) Shop.Decor.Reveal(item.Id);
        Sounds.Purchase();
        WorldFx.DustShine(at, 0.9f, 1);
        Hud.Toast(Tr.F("{0} dükkânda!", item.Name));
        Shop.Reputation.Add(1);
        Shop.Demand.Apply();
    }

    /// From its card to a piece that stands in the shop; answers where that is.
    public Vector3 GoTo(DecorItem item)
    {
        Hud.CloseModal();
        if (Shop.Mode == MarketMode.Build) Shop.Modes.Set(Shop.Day.Underway ? MarketMode.Roam : MarketMode.Idle);
        var at = Shop.Decor.Alive ? Shop.Decor.Where(item.Id) : default;
        LookAtFloor(ShopFloors.At(at.Y));
        if (at.Z > StreetFrom)                                            // from within nobody would see it
        {
            LookFromStreet(at, 0.5f);
            Card.Admire(() => Camera.Roam(at.X));
        }
        else Camera.Roam(at.X);
        return at;
    }
}
