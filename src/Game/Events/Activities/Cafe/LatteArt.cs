namespace Pennyway;

/// <summary>Pictures that the player may pour into a drink's foam while he makes it. Everybody likes one of them best.</summary>
sealed class LatteArt(Activities all)
{
    const string Kind = "cafe_latte";
    const float OfferSeconds = 2.3f;                                      // a little less than the cup takes
    const float TipShareLiked = 0.1f;                                     // of the drink's price
    const float TipShareLoved = 0.3f;                                     // of the drink's price

    static readonly string[] pictures = ["heart", "flower", "cat"];
    static readonly string[] foamy = ["latte", "cappuccino", "cocoa"];

    FoamRow? row;
    Shopper? who;
    int poured = -1;

    ShopDirector Shop => all.Shop;

    /// <summary>Begins to follow the drinks that the player makes.</summary>
    public void Listen() => Shop.Cafe.Making += Offer;

    public void Step() => row?.Follow();

    void Offer(Shopper guest)
    {
        (who, poured) = (guest, -1);
        if (!all.AnyOn(Cafe.Floor) || !foamy.Contains(guest.Drink?.Id)) return;
        row ??= new(Shop);
        row.Show([Shop.Catalog.Heart, Shop.Catalog.Icon(pictures[1]), Shop.Catalog.Icon(pictures[2])], OfferSeconds, OverMachine, Pour);
    }

    Vector2? OverMachine() => Shop.ViewFloor == Cafe.Floor && Shop.Cafe.Bar is { } bar ? Shop.ScreenPoint(bar.MachineTop) : null;

    void Pour(int picture)
    {
        poured = picture;
        Shop.Sounds.Sparkle();
        if (Shop.Cafe.Bar is { } bar) WorldFx.Steam(bar.MachineTop, 1.1f);
    }

    // The one picture that somebody likes best, always the same.
    static int FavouriteOf(string name) => name.Sum(letter => letter) % pictures.Length;

    static int TipFor(int price, bool loved) =>
        Math.Max(Tips.Step, Money.Rounded(price * (loved ? TipShareLoved : TipShareLiked), Tips.Step));

    /// <summary>Has somebody who got a picture say how they like it; the answer is what they give for it, in cents.</summary>
    public int Taste(Shopper guest, ProductDefinition drink)
    {
        if (guest != who || poured < 0) return 0;
        var loved = poured == FavouriteOf(guest.Node.Name);
        var head = guest.Node.Position + Walker.Crown;
        Shop.People.Say(guest, Tr.Get(loved ? "En sevdiğim desen bu!" : "Köpüğü tam yerinde!"), 1.8f);
        if (loved) WorldFx.Hearts(head, Shop.Catalog.Heart, 3);
        all.Tally.Count(Kind);
        all.Remember();
        (who, poured) = (null, -1);
        return TipFor(Shop.Prices.Price(drink), loved);
    }
}
