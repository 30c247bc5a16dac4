namespace Pennyway;

/// <summary>Living with the shop cat: her bowl, her hunger, what she brings in the morning, and how she is stroked.</summary>
public sealed partial class CatCare(ShopDirector shop) : Feature(shop)
{
    const string BowlSeen = "bowl";
    const string FirstMeal = "first_feed";
    const float FeedAfter = 0.7f;                                         // seconds
    const float HungryFrom = 0.33f;                                       // of the opening hours
    const float SneezeChance = 0.4f;                                      // at each spray over the greens
    const float SneezeAfter = 0.9f;                                       // seconds
    const float SneezesApart = 180;                                       // seconds
    const float SmellsWithin = 8;                                         // metres; what the player sprays she smells anywhere
    const float FindAfter = 5;                                            // seconds into the morning
    const float FindRetry = 1;                                            // seconds more while a card is open
    const float CountOver = 0.1f;                                         // metres over her paw prints
    const float CountBefore = 0.25f;                                      // metres nearer to the player: her ears don't hide it
    const float CountSize = 1.3f;
    const float CountAtTill = 0.6f;                                       // its size there: a larger one hides faces

    float sneezesFrom;

    public CatBond Bond { get; private set; } = null!;
    public CatSave Data => State.Data.cat ??= new();

    ShopCat? Cat => Shop.Cat;

    public override void Start()
    {
        Bond = new(State);
        Bond.BondUp += BondRose;
        if (Cat.Alive)
        {
            Cat.Init(Sounds, Shop.MainTill, View);
            Cat.SetPlaces(Grid);
            Cat.Walks.Bowl = new(Catalog, Shop.Node);
            Cat.Stroked += OnStroked;
            Cat.TapPetted += OnStroked;
            Cat.ShopperPetted += Bond.CountPetting;
            Cat.Walks.Eats += PhotographFirst;
            Cat.Walks.Eaten += MealEaten;
        }
        BuildCorner();
        WearLook();
    }

    public override void Morning() => Shop.Later(FindAfter, ShowFind);

    // Nobody hears of it under an open card: it waits.
    void ShowFind()
    {
        if (Hud.ModalOpen)
        {
            Shop.Later(FindRetry, ShowFind);
            return;
        }
        if (Bond.MorningFind() is not var (name, cents)) return;
        Shop.TodayNote.Tell(TodayNote.PaidIcon, Tr.F("Ruvev kapının önünde {0} bulmuş: +{1}", name, Money.Format(cents)));
        Sounds.Animals.Trill();
        Shop.Purse.Give(cents, MoneyReason.CatFind);
    }

    /// <summary>Lets her smell that greens are sprayed somewhere in the shop, which may make her sneeze.</summary>
    public void SmellMist(Vector3 at, bool byHand)
    {
        if (!Cat.Alive || Time.Now < sneezesFrom) return;
        if (!byHand && Vector3.Distance(Cat.Node.Position, at) > SmellsWithin || Dice.Free.Value() >= SneezeChance) return;
        sneezesFrom = Time.Now + SneezesApart;
        Tween.After(SneezeAfter, () => { if (!Cat.Sneeze()) sneezesFrom = 0; }, Cat.Node).Real();
    }

    /// <summary>Lets her ask for food, once a day; true: she did, and the player has enough to read for now.</summary>
    public bool AskForFood()
    {
        if (!Cat.Alive || !Cat.AtHome || Shop.Day.Fraction < HungryFrom) return false;
        if (Shop.Deliveries.VanOnWay && BowlPoint() != null) return false;      // its pills stand where the hint would
        if (!Bond.ShouldAsk()) return false;
        Cat.Walks.AskFood();
        var words = Tr.Get("Ruvev acıktı: mama kabına dokun");
        if (BowlPoint() == null) Hud.Toast(words);
        else Shop.Hints.Tell("food", 0, words, BowlPoint, button: false);
        return true;
    }

    Vector2? BowlPoint() => Shop.ScreenPoint(GroundFloor.Bowl + new Vector3(0, 0.12f, 0));

    void OnStroked()
    {
        var task = Shop.Quests.Asking(Deeds.PetCat);
        Shop.Report(Deeds.PetCat);
        Bond.CountStroke();
        if (task == null || Shop.Mode == ShopMode.Routine) return;        // from so near the count would hide her face
        var count = Quests.ProgressText(task.kind, task.progress, task.target);
        var size = Shop.Mode == ShopMode.Till ? CountAtTill : CountSize;
        var over = Cat!.OverHead + new Vector3(0, CountOver, 0);
        var before = CountBefore * Vector3.Normalize(View.Node.Position - over);
        WorldFx.Cheer(count, over + before, WorldFx.Coral, Catalog.Rounded, Catalog.Font, size);
    }

    void BondRose(int level)
    {
        Hud.Toast(Tr.F("Ruvev karar verdi: {0}!", CatBond.Titles[level]));
        Sounds.Friend();
        Haptics?.Play(HapticType.Success);
    }

    /// <summary>Feeds her at a tap on her card; the view goes to the bowl first.</summary>
    public void FeedFromCard()
    {
        Hud.CloseModal();
        Shop.Camera.Show(GroundFloor.Bowl);
        Shop.Later(FeedAfter, Feed);
    }

    public bool TapBowl(Vector2 at)
    {
        if (Cat?.Walks.Bowl is not { } bowl || !View.Alive || !bowl.Under(View.RayAt(at))) return false;
        Feed();
        return true;
    }

    void Feed()
    {
        if (!Bond.Feed())
        {
            Hud.ToastNow(Tr.Get("Ruvev bugün yedi, karnı tok"));
            Sounds.Click();
            return;
        }
        Hud.HideHint();
        Sounds.Animals.Kibble();
        Haptics?.Play(HapticType.Light);
        Cat!.Walks.Serve();
        if (State.Once(BowlSeen)) Hud.ToastLater(Tr.Get("Ruvev her gün bir kap mama bekler: aranız böyle ısınır"));
    }

    // As long as there is something in her bowl: when the page is written it is empty.
    // Called away from it, she is waited for: she belongs into the picture.
    void PhotographFirst()
    {
        if (Shop.Diary.Tells(FirstMeal) || !Cat.Alive) return;
        var between = (Cat.Node.Position + GroundFloor.Bowl) / 2;
        Shop.Photos.TakeAhead(FirstMeal, new(between, Size: PhotoSubject.SmallSize, Awaited: Cat.Node));
    }

    void MealEaten()
    {
        var words = Tr.Get("İlk kez kendi kabımdan yedim. Teşekkür niyetine bir göz kırptım.");
        Shop.Diary.Write(FirstMeal, words, "pet_bowl");
    }
}
