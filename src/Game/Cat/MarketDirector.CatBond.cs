/*
 * Ties the cat's events to Bond, which decides about feeding, morning finds and asking for food,
 * while the code here answers with toasts, sounds and money. InitBond must come before FeedCat,
 * MorningFind and AskForFood, as they use Bond without a null check.
 */
namespace Pennyway;

/// The cat's day in the shop: her bowl, her hunger, and what she brings in the morning.
partial class MarketDirector
{
    const string BowlSeen = "bowl";
    const float HungryFrom = 0.33f;                                       // of the opening hours
    const float SneezeChance = 0.4f, SneezeAfter = 0.9f;                  // of the spray over the greens; seconds
    const float FindAfter = 5;                                            // seconds into the morning

    public CatBond Bond { get; private set; } = null!;

    partial void InitBond()
    {
        // Made even in a shop without a cat, because MorningFind uses it without looking for her.
        Bond = new(State);
        Bond.BondUp += BondRose;
        if (!Cat.Alive) return;
        Cat.BuildBowl(Catalog, Node, Cat.BowlSpot);
        Cat.Stroked += Bond.Stroked;
        Cat.TapPetted += Bond.Stroked;
        Cat.ShopperPetted += Bond.Petted;
        Cat.BowlTapped += FeedCat;
    }

    void BondRose(int level)
    {
        Hud.Toast(Tr.F("Ruvev ile aranız: {0}!", CatBond.Titles[level]));
        Sounds.Friend();
        Haptics?.Play(HapticType.Success);
    }

    void FeedCat()
    {
        if (!Bond.Feed())
        {
            Hud.Toast(Tr.Get("Ruvev bugün yedi, karnı tok"));
            Sounds.Click();
            return;
        }
        Sounds.Kibble();
        Haptics?.Play(HapticType.Light);
        Cat!.Serve();
        Note("first_feed", Tr.Get("Ruvev ilk kez kabından yedi. Bana bir göz kırptı."), "cat");
        // The explanation below shows only while BowlSeen is missing from the seen keys.
        if (State.Data.seen.Contains(BowlSeen)) return;
        Once(BowlSeen);
        Hud.Toast(Tr.Get("Ruvev her gün bir kap mama bekler: aranız böyle ısınır"));
    }

    partial void MorningFind()
    {
        // A morning without a find gives null, which fails the pattern; otherwise the money comes
        // together with the toast, after the delay.
        if (Bond.MorningFind() is not var (name, cents)) return;
        Later(FindAfter, () =>
        {
            Hud.Toast(Tr.F("Ruvev kapının önünde {0} bulmuş: +{1}", name, Money.Format(cents)));
            Sounds.Trill();
            Earn(cents, "cat_find");
        });
    }

    partial void MistSeen()
    {
        if (Cat.Alive && Dice.Free.Value() < SneezeChance) Tween.After(SneezeAfter, Cat.Sneeze, Cat.Node).Real();
    }

    /// True: she did, and the player has enough to read for now.
    public bool AskForFood()
    {
        // ShouldAsk stands last, so Bond is asked only when there is a cat and the hour has come:
        // in a shop open from 9 to 19, about 12:18.
        if (!Cat.Alive || DayFraction < HungryFrom || !Bond.ShouldAsk()) return false;
        Cat.AskFood();
        var words = Tr.Get("Ruvev acıktı: mama kabına dokun");
        // Without a screen point the hint would have no bowl to point at, so the words go into a
        // toast.
        if (BowlPoint() == null) Hud.Toast(words);
        else Hints.Tell("food", 0, words, BowlPoint, button: false);
        return true;
    }

    Vector2? BowlPoint() => ScreenPoint(Cat!.BowlSpot + new Vector3(0, 0.12f, 0));
}
