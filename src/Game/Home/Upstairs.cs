namespace Pennyway;

/// <summary>The flat above the shop: when the player may go up, and what he buys and builds there.
/// The shop stands still meanwhile.</summary>
public sealed partial class Upstairs(ShopDirector shop) : PlayMode(shop)
{
    public const int OpensAtLevel = 5;
    public const int OpensOnDay = 3;

    const float LightFadeSeconds = 0.4f;
    const float HopsEvery = 3;                                            // seconds
    static readonly Color daylight = Color.Hex("FFF0D6");
    static readonly Color lamplight = Color.Hex("C99B74");

    // Hints that were given, as the save has them.
    const string ButtonHint = "button";
    const string ButtonAgain = "button_again";
    const string DragHint = "drag";
    const string VarietyHint = "variety";

    GamePause? pause;
    HomeLayer? layer;
    Node? button;
    float hopsAt;
    int hintedOn;                                                         // day; 0 when an earlier run gave the hint

    public Flat Flat => State.Flat;
    public HomeStage Stage => field ??= Build();
    public override ShopMode Mode => ShopMode.Home;
    /// <summary>Nobody takes the shop's touches: the stage has hands of its own.</summary>
    public override IShopTouch? TouchHandler => null;
    /// <summary>Toasts hang high: furniture stands below.</summary>
    public override bool ToastsHigh => true;

    /// <summary>Whether the player has a flat yet.</summary>
    public bool Open => Progress.Level >= OpensAtLevel && State.Day >= OpensOnDay && !Shop.Guided;

    public override void Start()
    {
        pause = Shop.Optional<GamePause>();
        State.Perks.Changed += Quicken;
        button = Hud.Rounds.Add(NewsAt.Home, "home", Tr.Get("Evim"), () => Enter()).Node;
    }

    /// <summary>Shows the flat's button, which hops now and then as long as nobody has been up.</summary>
    public override void Step()
    {
        Hud.Rounds.Set(NewsAt.Home, Open, Flat.Visited ? 0 : 1);
        if (!Open || Flat.Visited || Time.Real < hopsAt) return;
        hopsAt = Time.Real + HopsEvery;
        Juice.Squash(button, 0.14f, 0.5f);
    }

    // The staff walk as they slept and ate.
    void Quicken()
    {
        foreach (var worker in Shop.Hiring.Crew?.Workers ?? []) worker.Refresh();
    }

    public override void End()
    {
        State.Perks.Changed -= Quicken;
        pause?.Resume(this);
    }

    public override bool Hint()
    {
        if (!Open || Flat.Visited || Hud.ScreenOf("Home") == null) return false;
        if (Shop.Day.Prepping && Shop.FirstLooks.Teaches) return false;   // one new place a morning
        if (Flat.Save.Hint(ButtonHint))
        {
            hintedOn = State.Day;
            Shop.Hints.TellAt(ButtonHint, 0, Tr.Get("Dükkânın üstündeki ev artık senin: döşedikçe dükkân da bereketlenir"), "Home");
        }
        else if (State.Day > hintedOn && Flat.Save.Hint(ButtonAgain))
        {
            Shop.Hints.TellAt(ButtonAgain, 0, Tr.Get("Evim burada: dokun, dükkânın üstündeki evine çık"), "Home");
            Juice.Squash(button, 0.18f, 0.5f);
        }
        else return false;
        State.MarkHomeDirty();
        return true;
    }

    public bool Enter()
    {
        if (!Open || !Shop.Roaming || Camera.Busy) return false;
        if (Shop.Rush.On || Shop.Thieves.Here)
        {
            Refuse(Tr.Get("Dükkân şimdi kalabalık: birazdan gel"));
            return false;
        }
        Hud.Point(null);
        Hud.Coach(null);
        bool first = !Flat.Visited;
        if (first)
        {
            Flat.Furnish();
            Flat.Save.SetTierSeen(Flat.RoomAt(HomeRooms.Living).Id, Flat.Comfort(HomeRooms.Living).Tier);
        }
        Flat.Save.visits++;
        Shop.Light.IfAlive?.Arrive();                                     // dawn or dusk would stand still with the shop
        pause?.Pause(this);
        View.Enabled = false;
        Shop.Modes.Touches.IfAlive?.Block();                              // fingers move the room, not the shop below
        Stage.Show(first ? HomeRooms.Living : Flat.Save.lastRoom, winter: Shop.Seasons.DressedFor == TimeOfYear.Winter, Shop.Rain.Falls);
        Shop.Modes.Set(ShopMode.Home);
        Sounds.Door();
        if (Flat.Save.Hint(DragHint)) Hud.Toast(Tr.Get("Tepsiden eşya sürükle; yerine koyduğuna dokun, taşı, döndür"));
        OnFlatChanged();
        Brighten();
        return true;
    }

    /// <summary>Opens the tray at a piece, or as it was.</summary>
    public void Offer(HomeItem? piece)
    {
        if (piece != null) layer!.Offer(piece);
        else layer!.OpenTray();
    }

    public override RectNode? Face(bool show)
    {
        if (!show) layer?.Hide();
        return show ? (layer ??= new(this)).Show() : null;
    }

    public override void Leave(ShopMode next)
    {
        Stage.Hide();
        Screen.Stay();                                                    // the flat is saved, and all of the shop is drawn again
        View.Enabled = true;
        Shop.Modes.Touches.IfAlive?.Unblock();
        pause?.Resume(this);
        Sounds.Door();
        State.MarkHomeDirty();                                            // the room he was in last
        State.SaveNow();
        Brighten();
    }

    // The light behind the door, out of which the other place comes.
    void Brighten()
    {
        var light = UIBuild.Panel("DoorLight", Hud.Root, Color.Lerp(daylight, lamplight, Lighting.Night), raycast: false);
        UIBuild.Stretch(light.Rect);
        light.FadeTo(0, LightFadeSeconds).Ease(Ease.InOutQuad).Real().With(light).OnDone(light.Node.Destroy);
    }

    /// <summary>Answers the back key: undoes one thing after the other before it leads down.</summary>
    public override void AnswerBackKey()
    {
        if (Stage.Gliding) return;
        if (layer!.Back()) return;
        if (Stage.Overview) Stage.Enter(Stage.Room);
        else if (Stage.Hands.Piece != null) Stage.Hands.Choose(null);
        else if (!layer.FoldTray()) Shop.Modes.Leave();
    }

    HomeStage Build()
    {
        var made = new HomeStage(Shop.Node, Flat, Catalog, Sounds, World.First<ShopLight>());
        made.Hands.Changed += OnFlatChanged;
        made.Hands.Says += Hud.Toast;
        made.Hands.Chosen += Redraw;
        made.Fingers.Knocked += Knock;
        made.Turned += Redraw;
        made.Root.Add(new Frames { Each = Live });
        return made;
    }

    void Knock(int room)
    {
        if (Flat.Open(room)) Stage.Enter(room);
        else layer!.OfferRoom(room);
    }

    // Each frame in the flat; the shop's own steps wait.
    void Live()
    {
        Stage.Step(blocked: Hud.ModalOpen || Shop.InMenu || Shop.UI?.IsAnyPopupOpen == true);
        layer!.Step();
    }

    void Redraw() => layer?.Refresh();

    // Anything in the flat is other than before.
    void OnFlatChanged()
    {
        State.SaveHome();
        State.Perks.Recompute();
        if (Stage.Showing)
        {
            Celebrate(Stage.Room);
            if (AnotherBringsNothing) ExplainVariety();
        }
        Redraw();
    }

    // Whether a second piece of the kind that was just put down would bring nothing.
    bool AnotherBringsNothing => Flat.Item(Stage.Hands.Piece) is { } item
        && Catalog.Furniture.Any(other => other.Kind == item.Kind && other.Price > 0 && Flat.Gain(Stage.Room, other) == 0);

    /// <summary>Explains once why others of a kind promise less than the first, or nothing.</summary>
    public void ExplainVariety()
    {
        if (!Flat.Save.Hinted(VarietyHint)) TellVariety();
    }

    public void TellVariety()
    {
        Flat.Save.Hint(VarietyHint);
        Hud.Toast(Tr.Get("Çeşit konfor getirir: aynı türün ikincisi daha az sayılır"));
    }

    // Each tier of a room once.
    void Celebrate(int room)
    {
        var (id, tier) = (Flat.RoomAt(room).Id, Flat.Comfort(room).Tier);
        if (tier <= Flat.Save.TierSeen(id)) return;
        Flat.Save.SetTierSeen(id, tier);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.F("{0} daha da keyifli: {1}. basamak!", Flat.RoomAt(room).Name, tier));
        WorldFx.GlowRing(Stage.Origin + new Vector3(0, 0.04f, 0), WorldFx.Gold, 2.5f, unscaled: true);
        layer?.NudgePerks();
    }
}
