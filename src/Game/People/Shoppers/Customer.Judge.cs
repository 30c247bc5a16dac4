/*
 * Turns what happened in a visit into stars and one reason for a review, and shows the clock of a
 * waiting shopper. The Note methods gather counts and the first product of each kind during the
 * visit; Judge makes a score from these visit facts: goods bought, bargains, queueing and gloom.
 * ReviewChoose weighs complaints against praise by the same queue and gloom limits, then keeps its
 * choice. ShowPatience stands apart from the verdict: callers pass it the time waited, or a
 * negative number to remove the clock.
 */
namespace Pennyway;

/// What the shopper thinks of its visit: one to five stars, and one reason for them.
partial class Customer
{
    const float SlowQueue = 1.3f, EndlessQueue = 2, QuickQueue = 0.3f;    // shares of the patience
    const float Dim = 0.25f, Dark = 0.6f;

    int wishes;                                                           // wanted, but the shop may not sell it yet
    bool judged;
    ProductDefinition? reviewMissed, reviewDear, reviewWilted;
    int reviewDears, reviewWilts;
    bool reviewCat, reviewDecor, reviewChosen;
    SpriteRenderer? clock;

    public int ReviewReason { get; private set; }
    public ProductDefinition? ReviewProduct { get; private set; }

    /// What a seat at the café did for the shopper's mood.
    public float SeatStars { get; set; }

    float GloomNow => Gloom?.Invoke() ?? 0;
    /// <summary>
    /// Five wants with one wish and a drink ordered make 5 - 1 + 1 = 5. At least 1, because it is
    /// divided by.
    /// </summary>
    int Wanted => Math.Max(1, wants.Count - wishes + (ordered ? 1 : 0));

    public void NoteMissed(ProductDefinition? product)
    {
        // A missed drink is left out, as it has a complaint of its own. Only the first missed
        // product is kept.
        if (product != Drink) reviewMissed ??= product;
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

    /// The line to say on coming in.
    string? EnteredShop(string? remark)
    {
        // The big shopper's line replaces any remark, and the remark then does not count as praise
        // for the decor.
        if (Vip)
        {
            shop.VipAtDoor(this);
            return Tr.Get("Bugün büyük alışveriş günü!");
        }
        if (remark != null && GloomNow < Dim) reviewDecor = true;
        return remark;
    }

    void JudgeVisit()
    {
        Stars = Judge();
        judged = true;
        shop.ShowStars(this, Stars);
    }

    public int Judge()
    {
        // With 3 of 4 bought, no seat bonus and no wait, this is 3 + 1 + 0.35 = 4.35, so 4 stars;
        // a bargain lifts it to 4.85, so 5.
        var score = 4 * (Bought.Count / (float)Wanted) + 1 + SeatStars + 0.35f;
        if (Bargains > 0) score += 0.5f;
        if (queued > EndlessQueue * PatienceSeconds) score -= 2;
        else if (queued > SlowQueue * PatienceSeconds) score -= 1;
        if (GloomNow > Dark) score -= 1;
        else if (GloomNow > Dim) score -= 0.5f;
        return Math.Clamp(Maths.Round(score), 1, 5);
    }

    /// Chosen once a visit: the heaviest complaint or the best praise, whichever goes with the stars.
    public int ReviewChoose(int stars)
    {
        // Later calls get the first answer even with other stars, because the praise is partly
        // chance and would otherwise change.
        if (reviewChosen) return ReviewReason;
        reviewChosen = true;

        var (complaint, weight, about) = (ReviewReasons.None, 0f, default(ProductDefinition));
        // One wanted thing is worth this share of the four stars that goods can earn: with 4
        // wanted, each missed one weighs 1.
        var (share, lostDrink) = (4f / Wanted, ordered && !Served);
        // A drink that never came is taken off the missed count, since it is weighed below as
        // NoCoffee.
        Complain(ReviewReasons.Missing, share * Math.Max(0, Missed - (lostDrink ? 1 : 0)), reviewMissed);
        Complain(ReviewReasons.TooDear, share * reviewDears * 0.95f, reviewDear);
        Complain(ReviewReasons.Wilted, share * reviewWilts * 0.9f, reviewWilted);
        Complain(ReviewReasons.NoCoffee, lostDrink ? share : 0, Drink);
        Complain(ReviewReasons.LongWait, queued > EndlessQueue * PatienceSeconds ? 2 : queued > SlowQueue * PatienceSeconds ? 1 : 0, null);
        Complain(ReviewReasons.Dark, GloomNow > Dark ? 1 : GloomNow > Dim ? 0.5f : 0, null);

        var (praise, score, liked) = (ReviewReasons.None, 0f, default(ProductDefinition));
        Praise(ReviewReasons.FoundAll, Bought.Count / (float)Wanted >= 0.999f ? 1 : 0, null);
        Praise(ReviewReasons.Favourite, GotFavourite ? 1.15f : 0, FavouriteBought());
        Praise(ReviewReasons.Bargain, Bargains > 0 ? 0.55f + 0.1f * Math.Min(Bargains, 4) : 0, null);
        Praise(ReviewReasons.QuickTill, Paid && queued < QuickQueue * PatienceSeconds ? 0.6f : 0, null);
        Praise(ReviewReasons.Cat, reviewCat ? 0.8f : 0, null);
        Praise(ReviewReasons.Decor, reviewDecor ? 0.7f : 0, null);

        // With nothing to weigh either way, the stars alone decide between missing goods and
        // having found everything.
        if (complaint == ReviewReasons.None && praise == ReviewReasons.None)
            (ReviewReason, ReviewProduct) = stars < 3 ? (ReviewReasons.Missing, reviewMissed) : (ReviewReasons.FoundAll, null);
        else
        {
            // Five stars take the praise if there is one, and one or two stars take it only
            // without a complaint. Against a complaint of weight 1, four stars need a praise of
            // 0.8 and three stars need more than 1.25.
            var praises = praise != ReviewReasons.None
                && (stars >= 5 || complaint == ReviewReasons.None || stars == 3 && score > 1.25f * weight || stars == 4 && score >= 0.8f * weight);
            (ReviewReason, ReviewProduct) = praises ? (praise, liked) : (complaint, about);
        }
        return ReviewReason;

        void Complain(int reason, float heavy, ProductDefinition? product)
        {
            // Strictly heavier, so at equal weight the complaint entered first stays.
            if (heavy > weight) (complaint, weight, about) = (reason, heavy, product);
        }

        void Praise(int reason, float strong, ProductDefinition? product)
        {
            if (strong <= 0) return;
            // Chance lets close praises change places: FoundAll can fall to 0.8 while Cat rises to
            // 0.96. Complaints are not varied.
            strong *= Dice.Free.Range(0.8f, 1.2f);
            if (strong > score) (praise, score, liked) = (reason, strong, product);
        }
    }

    /// How a review is signed: what the shopper is, and a name.
    public string ReviewWho()
    {
        if (!string.IsNullOrEmpty(Regular?.Id)) return "regular:" + Regular.Id;

        var worn = Node.Get<PoolBody>()?.Wearing;
        // Without a known outfit a coin decides which kind of name is picked; otherwise a worn
        // piece whose name starts with Face_B does.
        var woman = worn == null ? Dice.Free.Value() < 0.5f : worn.Any(piece => piece.StartsWith("Face_B", StringComparison.Ordinal));
        return (Vip ? "vip" : Archetype?.Kind.ToString() ?? "walkin") + ":" + PeopleNames.Pick(woman, null);
    }

    ProductDefinition? FavouriteBought()
    {
        if (Regular != null)
            foreach (var product in Bought) if (Regular.Likes(product)) return product;
        return null;
    }

    // The patience clock -----------------------------------------------------------------------------------------

    const float ClockSeenFrom = 3.2f;                                     // metres; close by it is a red disc at the picture's edge

    /// Over the head from 10 of 22 on; negative takes it away.
    void ShowPatience(float waited)
    {
        if (waited < 0)
        {
            if (!clock.Alive) return;
            var gone = clock.Node;
            // Forgotten before it shrinks, so a new wait can raise a new clock meanwhile. Detached
            // from the body, the old one shrinks where it stood.
            clock = null;
            gone.Attach(null, keepWorld: true);
            gone.StopTweens();
            gone.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(gone.Destroy);
            return;
        }
        // A short wait raises no clock, and leaves one that is already there unchanged.
        if (waited < 10) return;
        if (!clock.Alive)
        {
            if (shop.Catalog.Icon("clock") is not { } icon) return;
            clock = new Node("Patience", Node) { LocalPosition = new(0, 1.85f, 0), Scale = default }.Add(new SpriteRenderer { Sprite = icon, Order = 5 });
            // Scaled to 0.24 metres wide whatever the icon and body size: an icon 2 wide on a body
            // of scale 1 gets 0.12. The lower bounds keep the division from zero.
            clock.Node.ScaleTo(0.24f / MathF.Max(0.001f, icon.Size.X) / MathF.Max(0.001f, Node.WorldScale.X), 0.35f).Ease(Ease.OutBack);
        }
        if ((shop.View.IfAlive ?? Camera.Main) is { } view)
        {
            // Turned with the camera to face the player; past 20 it also rocks by up to 12 degrees
            // each way.
            clock.Node.Rotation = waited > 20 ? view.Node.Rotation * Maths.Euler(0, 0, 12 * MathF.Sin(Time.Now * 14)) : view.Node.Rotation;
            clock.Enabled = Vector3.DistanceSquared(view.Node.Position, clock.Node.Position) > ClockSeenFrom * ClockSeenFrom;
        }
        // Runs from 0 at 10 to 1 at 26. At 18 it is 0.5, which lowers green to 0.775 and blue to
        // 0.75, so the clock reddens.
        var late = Math.Clamp((waited - 10) / 16, 0, 1);
        clock.Color = new(1, 1 - 0.45f * late, 1 - 0.5f * late, 1 - 0.85f * (sheer?.Share ?? 0));
    }
}
