namespace Pennyway;

/// <summary>What the shopper thinks of its visit: one to five stars, and one reason for them.</summary>
public sealed class Opinion(Shopper shopper)
{
    const float FullStars = 5.35f;                                        // before anything is said against it
    const float MostMissed = 4;                                           // stars less for whoever finds nothing of what they want
    const float DimFrom = 0.25f;                                          // gloom that costs half a star
    const float DarkFrom = 0.6f;                                          // gloom that costs a whole star
    const float Slack = 0.001f;                                           // stars

    int wishes;
    ProductDefinition? reviewMissed, reviewDear, reviewWilted;
    int reviewDears, reviewWilts;
    bool reviewCat, reviewDecor, reviewChosen;

    public int ReviewReason { get; private set; }
    public ProductDefinition? ReviewProduct { get; private set; }

    public bool Judged { get; private set; }

    /// <summary>What a seat at the café did for the shopper's mood.</summary>
    public float SeatStars { get; set; }

    float GloomNow => shopper.People?.Shop?.Lamps.Gloom ?? 0;
    int Wanted => Math.Max(1, shopper.Wants.Count - wishes + (shopper.Order.Ordered ? 1 : 0));

    public void NoteMissed(ProductDefinition? product)
    {
        if (product != shopper.Drink) reviewMissed ??= product;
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

    /// <summary>Notes that a product was wanted that the shop may not sell yet.</summary>
    public void NoteWish() => wishes++;

    public void NoteCat() => reviewCat = true;

    /// <summary>The line that the shopper says on coming in.</summary>
    public string? EnteredShop(string? remark)
    {
        if (shopper.Vip)
        {
            shopper.People.VipAtDoor(shopper);
            return Tr.Get("Liste uzun, kollarım hazır!");
        }
        if (remark != null && GloomNow < DimFrom) reviewDecor = true;
        return remark;
    }

    public void JudgeVisit()
    {
        shopper.Stars = Judge();
        Judged = true;
        shopper.People.Stars.Show(shopper, shopper.Stars);
    }

    public void JudgeUnseen() => (shopper.Stars, Judged) = (Judge(), true);

    // Stars ------------------------------------------------------------------------------------------------------

    /// <summary>One reason for the stars; `Reason`: what a review says of it, if it can be told there.</summary>
    public readonly record struct Mark(string Why, float Stars, int Reason = ReviewReasons.None, ProductDefinition? About = null);

    public int Judge() => Judge(GloomNow);

    /// <summary>How many stars the visit gets in a shop that is so dark, from 0 to 1.</summary>
    public int Judge(float gloom) => Math.Clamp(Maths.Round(Marks(gloom).Sum(static mark => mark.Stars)), 1, 5);

    public List<Mark> Marks() => Marks(GloomNow);

    // Why the shopper gives so many stars, the good reasons first. Their sum is the judgement, the heaviest complaint is the review.
    // Of two that weigh the same the earlier one is told.
    List<Mark> Marks(float gloom)
    {
        var lostDrink = shopper.Order is { Ordered: true, Served: false } ? 1 : 0;
        var missing = Math.Max(0, shopper.Missed - lostDrink);
        var elsewhere = Wanted - shopper.Bought.Count - missing - reviewDears - reviewWilts - lostDrink;
        var share = MostMissed / Wanted;
        List<Mark> marks =
        [
            new("comes gladly", FullStars),
            new("sat in the café", SeatStars),
            new("found bargains", shopper.Bargains > 0 ? 0.5f : 0),
            new("missed something", -share * missing, ReviewReasons.Missing, reviewMissed),
            new("got no coffee", -share * lostDrink, ReviewReasons.NoCoffee, shopper.Drink),
            new("waited long", ForWaiting(shopper.Queue.Queued / shopper.PatienceSeconds), ReviewReasons.LongWait),
            new("stood in the dark", ForLight(gloom), ReviewReasons.Dark),
            new("found it too dear", -share * reviewDears, ReviewReasons.TooDear, reviewDear),
            new("saw it wilted", -share * reviewWilts, ReviewReasons.Wilted, reviewWilted),
            new("went without the rest", -share * elsewhere),
        ];
        marks.RemoveAll(static mark => mark.Stars == 0);
        return marks;
    }

    static float ForWaiting(float patienceUsed) => patienceUsed switch
    {
        > Patience.TakesTwoStars => -2,
        > Patience.TakesOneStar => -1,
        _ => 0,
    };

    static float ForLight(float gloom) => gloom switch
    {
        > DarkFrom => -1,
        > DimFrom => -0.5f,
        _ => 0,
    };

    /// <summary>The stars and their reasons, for the log.</summary>
    public override string ToString() => $"{Judge()} stars: {string.Join(", ", Marks().Select(Told))}";

    static string Told(Mark mark)
    {
        var about = mark.About is { } good ? $" ({good.Id})" : "";
        return $"{mark.Why}{about} {mark.Stars:+0.00;-0.00}";
    }

    // The review -------------------------------------------------------------------------------------------------

    // What a review could say, and how much it means to the shopper.
    readonly record struct Remark(int Reason, float Weight = 0, ProductDefinition? About = null);

    /// <summary>The reason that the review tells, chosen once a visit:
    /// the heaviest complaint or the best praise, whichever goes with the stars.</summary>
    public int ReviewChoose(int stars)
    {
        if (reviewChosen) return ReviewReason;
        reviewChosen = true;
        var remark = Fitting(stars, HeaviestComplaint(), BestPraise());
        (ReviewReason, ReviewProduct) = (remark.Reason, remark.About);
        return ReviewReason;
    }

    Remark HeaviestComplaint()
    {
        var worst = new Remark(ReviewReasons.None);
        foreach (var mark in Marks())
            if (mark.Reason != ReviewReasons.None && -mark.Stars > worst.Weight + Slack) worst = new(mark.Reason, -mark.Stars, mark.About);
        return worst;
    }

    Remark BestPraise()
    {
        var best = new Remark(ReviewReasons.None);
        Praise(ReviewReasons.FoundAll, shopper.Bought.Count / (float)Wanted >= 0.999f, 1);
        Praise(ReviewReasons.Favourite, shopper.GotFavourite, 1.15f, FavouriteBought());
        Praise(ReviewReasons.Bargain, shopper.Bargains > 0, 0.55f + 0.1f * Math.Min(shopper.Bargains, 4));
        Praise(ReviewReasons.QuickTill, shopper.Paid && shopper.Queue.Queued < Patience.PraisesTill * shopper.PatienceSeconds, 0.6f);
        Praise(ReviewReasons.Cat, reviewCat, 0.8f);
        Praise(ReviewReasons.Decor, reviewDecor, 0.7f);
        return best;

        void Praise(int reason, bool deserved, float weight, ProductDefinition? about = null)
        {
            if (!deserved) return;
            weight *= Dice.Free.Range(0.8f, 1.2f);
            if (weight > best.Weight) best = new(reason, weight, about);
        }
    }

    Remark Fitting(int stars, Remark complaint, Remark praise)
    {
        if (praise.Reason == ReviewReasons.None && stars >= 5) praise = Content();       // full stars and a complaint don't go together
        if (praise.Reason != ReviewReasons.None && Outweighs(praise, complaint, stars)) return praise;
        if (complaint.Reason != ReviewReasons.None) return complaint;
        return stars < 3 ? new(ReviewReasons.Missing, About: reviewMissed) : new(ReviewReasons.FoundAll);
    }

    Remark Content() => shopper.Bought.Count > 0 ? new(ReviewReasons.Favourite, About: shopper.Bought[0]) : new(ReviewReasons.FoundAll);

    static bool Outweighs(Remark praise, Remark complaint, int stars) => stars switch
    {
        _ when complaint.Reason == ReviewReasons.None => true,
        >= 5 => true,
        4 => praise.Weight >= 0.8f * complaint.Weight,
        3 => praise.Weight > 1.25f * complaint.Weight,
        _ => false,
    };

    /// <summary>How a review is signed: what the shopper is, and a name that isn't taken.</summary>
    public string ReviewWho(ICollection<string> taken)
    {
        if (!string.IsNullOrEmpty(shopper.Regular?.Id)) return "regular:" + shopper.Regular.Id;

        var worn = shopper.Node.Get<PoolBody>()?.Wearing;
        var woman = worn == null ? Dice.Free.Value() < 0.5f : worn.Any(piece => piece.StartsWith("Face_B", StringComparison.Ordinal));
        var kind = shopper.Vip ? "vip" : shopper.Archetype?.Kind.ToString() ?? "walkin";
        return $"{kind}:{PeopleNames.Pick(woman, taken)}";
    }

    public ProductDefinition? FavouriteBought()
    {
        if (shopper.Regular is not { } regular) return null;
        foreach (var product in shopper.Bought) if (regular.Likes(product)) return product;
        return regular.Likes(shopper.Fetched) ? shopper.Fetched : null;
    }
}
