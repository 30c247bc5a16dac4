namespace Pennyway;

/// <summary>The director's side of the shop's layout: it loads the units and opens the edit mode and the units' cards.</summary>
public sealed partial class Editing(ShopDirector shop) : PlayMode(shop)
{
    BuildFingers? build;

    public BuildFingers Build => build ??= new(this);
    public EditLayer Layer => field ??= new(this);
    public PaintTrial Paint => field ??= new(this);
    public Parting Parting => field ??= new(this);
    public UnitCard Card => field ??= new(this);

    public override ShopMode Mode => ShopMode.Build;
    public override IShopTouch? TouchHandler => Build;
    /// <summary>Whether toasts hang at the upper edge: they do while a hand goes to and fro below.</summary>
    public override bool ToastsHigh => Shop.NextGoal.Leading != null;
    public override RectNode? Face(bool show) => Layer.Show(show);

    /// <summary>Whether trading places, storage and undo are there: they come with the second day.</summary>
    public bool EditQuickOpen => State.Day > 1 && !Shop.Guided;

    /// <summary>Puts up the saved units, before everything that asks for them.</summary>
    public void LoadLayout()
    {
        ExtraTill.Template = World.Find(Names.TillTemplate);
        foreach (var kind in Catalog.Units) UnitPortraits.Offer(kind, Catalog);
        Grid.Init(Catalog, State);
        foreach (var till in Grid.LostTills) Shop.Purse.Give(till.Price, MoneyReason.SellUnit);
    }

    public override void Start()
    {
        ProduceMist.Create(Shop.Node, Catalog.Puff, Sounds.Work.MistSoft, () => View, IsWatched, () => Shop.ViewFloor);
        if (Shop.Modes.Touches.Alive) Shop.Modes.Touches.LongPress = at => Shop.Lamps.Hold(at) || EditLongPress(at);
    }

    bool IsWatched() => Shop.Mode is ShopMode.Idle or ShopMode.Roam;

    public override void Step()
    {
        if (Shop.Mode == Mode) Build.Tick();
    }

    public override void Leave(ShopMode next) => Build.Exit();

    public override void AnswerBackKey()
    {
        if (Build.Carrying) Build.Drop(place: false);
        else base.AnswerBackKey();
    }

    public void EnterBuild()
    {
        if (Shop.ViewFloor >= Shop.OpenFloors)
        {
            Refuse(Tr.Get("Bu kat henüz kapalı"));
            return;
        }
        Shop.Modes.Set(ShopMode.Build);
        Build.Enter();
        Sounds.Click();
        TellLongPress();
    }

    /// <summary>Takes the view to another storey; while the player furnishes, the tray offers at once what may stand there.</summary>
    public void GoToFloor(int floor)
    {
        if (Shop.Mode == Mode) Paint.End();
        Camera.GoToFloor(floor);
        if (Shop.Mode != Mode) return;
        Grid.Bare.ShowTiles(true);
        Layer.FollowStorey();
    }

    public void OpenUnitCard(Unit? unit)
    {
        if (!unit.Alive) return;
        Sounds.Click();
        Card.ShowUnitCard(unit);
    }

    /// <summary>What a unit's next step costs, in cents; below 0 for one that has everything.</summary>
    public int UpgradeCost(Unit unit)
    {
        var kind = unit.Kind;
        if (unit.Tier >= kind.TierLevels.Length) return -1;
        var step = kind.IsSeating ? 100 : 1000;
        return Maths.Round(kind.TierShares[unit.Tier] * kind.Price / step) * step;
    }

    public void UpgradeUnit(Unit? unit)
    {
        if (!unit.Alive || UpgradeCost(unit) is not (>= 0 and var cost) || Build.Seated(unit)) return;
        var level = unit.Kind.TierLevels[unit.Tier];
        if (!Reached(level)) return;
        if (!Shop.Purse.Spend(cost, MoneyReason.Upgrade)) return;
        var next = Paint.Renew(unit, unit.Paint, unit.Tier + 1);
        Celebrate(next);
        if (!next.Kind.IsSeating) Hud.Toast(Tr.Get(next.Tier switch
        {
            1 => "Raf yenilendi: artık %35 daha çok mal alır",
            2 => "Raf yenilendi: artık %70 daha çok mal alır",
            _ => "Raf yenilendi: artık iki kat mal alır",
        }));
        OpenUnitCard(next);
    }

    void Celebrate(Unit unit)
    {
        Juice.Squash(unit.Node, 0.12f, 0.35f);
        WorldFx.DustShine(unit.Node.Position, unit.Kind.Width, unit.Kind.Height);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
    }

    /// <summary>Raises dust, and a shine if asked for, where a unit stands.</summary>
    public void UnitFx(Unit unit, bool shine)
    {
        var kind = unit.Kind;
        WorldFx.DustShine(unit.Node.Position - new Vector3(0, 0, kind.Depth), unit.Width, kind.Height, shine);
    }
}
