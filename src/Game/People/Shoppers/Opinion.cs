using System.Globalization;

namespace Pennyway;

/// What the shopper thinks of its visit: one to five stars, and one reason for them.
public sealed class Opinion(Customer guest)
{
    const float SlowQueue = 1.3f, EndlessQueue = 2, QuickQueue = 0.3f;    // shares of the patience
    const float Dim = 0.25f, Dark = 0.6f;
    const float Same = 0.001f;                                            // stars

    int wishes;
    ProductDefinition? reviewMissed, reviewDear, reviewWilted;
    int reviewDears, reviewWilts;
    bool reviewCat, reviewDecor, reviewChosen;

    public int ReviewReason { get; private set; }
    public ProductDefinition? ReviewProduct { get; private set; }

    public bool Judged { get; private set; }

    /// What a seat at the café did for the shopper's mood.
    public float SeatStars { get; set; }

    float GloomNow => guest.People?.Shop?.Lamps.Gloom ?? 0;
    int Wanted => Math.Max(1, guest.Wants.Count - wishes + (guest.Order.Ordered ? 1 : 0));

    public void NoteMissed(ProductDefinition? product)
    {
        if (product != guest.Drink) reviewMissed ??= product;
    }

    public void NoteDear(ProductDefinition product)
    {
        reviewDears++;
        reviewDear ??= product;
    }

    public void NoteWilted(ProductDefinition product)
    {
        reviewWilts++;
        reviewWilted ??= product;
    }

    /// Wanted, but the shop may not sell it yet.
    public void NoteWish() => wishes++;

    public void NoteCat() => reviewCat = true;

    /// The line to say on coming in.
    public string? EnteredShop(string? remark)
    {
        if (guest.Vip)
        {
            guest.People.VipAtDoor(guest);
            return Tr.Get("Bugün büyük alışveriş günü!");
        }
        if (remark != null && GloomNow < Dim) reviewDecor = true;
        return remark;
    }

    public void JudgeVisit()
    {
        guest.Stars = Judge();
        Judged = true;
        guest.People.Stars.Show(guest, guest.Stars);
    }

    public void JudgeUnseen() => (guest.Stars, Judged) = (Judge(), true);

    /// Why the shopper gives so many stars, the good reasons first. Their sum is the judgement, the heaviest complaint is the review.
    /// Of two that weigh the same the earlier one is told.
    List<Mark> Marks(float gloom)
    {
        var (share, lostDrink) = (4f / Wanted, guest.Order is { Ordered: true, Served: false });
        var missing = Math.Max(0, guest.Missed - (lostDrink ? 1 : 0));
        var elsewhere = Wanted - guest.Bought.Count - missing - reviewDears - reviewWilts - (lostDrink ? 1 : 0);
        var waited = guest.Queue.Queued / guest.PatienceSeconds;
        List<Mark> marks =
        [
            new("comes gladly", 5.35f), new("sat in the café", SeatStars), new("found bargains", guest.Bargains > 0 ? 0.5f : 0),
            new("missed something", -share * missing, ReviewReasons.Missing, reviewMissed), new("got no coffee", lostDrink ? -share : 0, ReviewReasons.NoCoffee, guest.Drink),
            new("waited long", waited > EndlessQueue ? -2 : waited > SlowQueue ? -1 : 0, ReviewReasons.LongWait), new("stood in the dark", gloom > Dark ? -1 : gloom > Dim ? -0.5f : 0, ReviewReasons.Dark),
            new("found it too dear", -share * reviewDears, ReviewReasons.TooDear, reviewDear), new("saw it wilted", -share * reviewWilts, ReviewReasons.Wilted, reviewWilted),
            new("went without the rest", -share * elsewhere),
        ];
        marks.RemoveAll(static mark => mark.Stars == 0);
        return marks;
    }

    /// `Reason`: what a review says of it, if it can be told there.
    public readonly record struct Mark(string Why, float Stars, int Reason = ReviewReasons.None, ProductDefinition? About = null);

    public List<Mark> Marks() => Marks(GloomNow);

    public int Judge() => Judge(GloomNow);

    /// In a shop that is so dark, from 0 to 1.
    public int Judge(float gloom) => Math.Clamp(Maths.Round(Marks(gloom).Sum(static mark => mark.Stars)), 1, 5);

    /// For the log.
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Judge()} stars: {string.Join(", ", Marks().Select(static mark => string.Create(CultureInfo.InvariantCulture, $"{mark.Why}{(mark.About is { } good ? $" ({good.Id})" : "")} {mark.Stars:+0.00;-0.00}")))}");

    /// Chosen once a visit: the heaviest complaint or the best praise, whichever goes with the stars.
    public int ReviewChoose(int stars)
    {
        if (reviewChosen) return ReviewReason;
        reviewChosen = true;

        var (complaint, weight, about) = (ReviewReasons.None, 0f, default(ProductDefinition));
        foreach (var mark in Marks())
            if (mark.Reason != ReviewReasons.None && -mark.Stars > weight + Same) (complaint, weight, about) = (mark.Reason, -mark.Stars, mark.About);

        var (praise, score, liked) = (ReviewReasons.None, 0f, default(ProductDefinition));
        Praise(ReviewReasons.FoundAll, guest.Bought.Count / (float)Wanted >= 0.999f ? 1 : 0, null);
        Praise(ReviewReasons.Favourite, guest.GotFavourite ? 1.15f : 0, FavouriteBought());
        Praise(ReviewReasons.Bargain, guest.Bargains > 0 ? 0.55f + 0.1f * Math.Min(guest.Bargains, 4) : 0, null);
        Praise(ReviewReasons.QuickTill, guest.Paid && guest.Queue.Queued < QuickQueue * guest.PatienceSeconds ? 0.6f : 0, null);
        Praise(ReviewReasons.Cat, reviewCat ? 0.8f : 0, null);
        Praise(ReviewReasons.Decor, reviewDecor ? 0.7f : 0, null);

        if (praise == ReviewReasons.None && stars >= 5)                       // full stars and a complaint don't go together
            (praise, liked) = guest.Bought.Count > 0 ? (ReviewReasons.Favourite, guest.Bought[0]) : (ReviewReasons.FoundAll, null);

        if (complaint == ReviewReasons.None && praise == ReviewReasons.None)
            (ReviewReason, ReviewProduct) = stars < 3 ? (ReviewReasons.Missing, reviewMissed) : (ReviewReasons.FoundAll, null);
        else
        {
            var praises = praise != ReviewReasons.None
                && (stars >= 5 || complaint == ReviewReasons.None || stars == 3 && score > 1.25f * weight || stars == 4 && score >= 0.8f * weight);
            (ReviewReason, ReviewProduct) = praises ? (praise, liked) : (complaint, about);
        }
        return ReviewReason;

        void Praise(int reason, float strong, ProductDefinition? product)
        {
            if (strong <= 0) return;
            strong *= Dice.Free.Range(0.8f, 1.2f);
            if (strong > score) (praise, score, liked) = (reason, strong, product);
        }
    }

    /// How a review is signed: what the shopper is, and a name that isn't taken.
    public string ReviewWho(ICollection<string> taken)
    {
        if (!string.IsNullOrEmpty(guest.Regular?.Id)) return "regular:" + guest.Regular.Id;

        var worn = guest.Node.Get<PoolBody>()?.Wearing;
        var woman = worn == null ? Dice.Free.Value() < 0.5f : worn.Any(piece => piece.StartsWith("Face_B", StringComparison.Ordinal));
        return (guest.Vip ? "vip" : guest.Archetype?.Kind.ToString() ?? "walkin") + ":" + PeopleNames.Pick(woman, taken);
    }

    public ProductDefinition? FavouriteBought()
    {
        if (guest.Regular != null)
            foreach (var product in guest.Bought) if (guest.Regular.Likes(product)) return product;
        return null;
    }
}
