namespace Pennyway;

/// <summary>What shoppers say about their visit: kept for the day, read on a card, and turned into advice on the next morning.</summary>
public sealed class Reviews(ShopDirector shop) : Feature(shop)
{
    readonly Dictionary<ReviewNote, Sprite> faces = [];                   // of the notes kept

    ReviewsCard? card;

    ReviewsSave Book => State.Reviews;

    /// <summary>Whether shoppers write reviews: they do from the second day on.</summary>
    public bool InUse => State.Day > 1 && !Shop.Guided;

    /// <summary>Looks back at yesterday, which the book still holds before the new day's first review.</summary>
    public override void Morning()
    {
        if (!InUse || Book.day != State.Day - 1) return;
        foreach (var reason in ReviewReasons.Minuses.OrderByDescending(reason => ReviewReasons.Tally(Book.bad, reason)))
        {
            var times = ReviewReasons.Tally(Book.bad, reason);
            if (times < ReviewReasons.AdviceFrom) return;
            if ((reason == ReviewReasons.Missing ? StillMissing() : Advice(reason, times)) is not { } advice) continue;
            Shop.TodayNote.Tell(ReviewReasons.AdviceIcon(reason), advice);
            return;
        }
    }

    // By name, what most people looked for in vain. Null: all of it is here by now, on its way, or has no place on a shelf.
    string? StillMissing()
    {
        var missed = Book.recent.Where(note => note.reason == ReviewReasons.Missing && note.day == Book.day)
            .GroupBy(static note => note.product)
            .OrderByDescending(static notes => notes.Count())
            .Select(notes => Catalog.Product(notes.Key));
        var gone = missed.FirstOrDefault(StillGone);
        return gone == null ? null : Tr.F("Dün {0} arayan eli boş döndü: bugün hazır olsun", gone);

        bool StillGone(ProductDefinition? product) =>
            product != null && Shop.ProductOpen(product) && Grid.InShop(product) == 0 && Shop.Orders.Pending(product) == 0
            && Shop.ShelfPlaces.HasPlaceFor(product);
    }

    /// <summary>What helps against a complaint; nobody is told to hire whom the shop can't have yet.</summary>
    public string? Advice(int reason, int times)
    {
        if (MayHireAgainst(reason)) return ReviewReasons.Advice(reason, times);
        var help = reason == ReviewReasons.NoCoffee
            ? "Dün {0} müşteri içeceğini bekledi: arada kafeye uğra"
            : "Dün {0} müşteri kasada çok bekledi: önce sıraya bak, gerisi bekler";
        return Tr.F(help, times);
    }

    public bool MayHireAgainst(int reason) => reason switch
    {
        ReviewReasons.LongWait => StaffRoles.Unlocked(StaffRole.Cashier, Progress.Level),
        ReviewReasons.NoCoffee => StaffRoles.Unlocked(StaffRole.Barista, Progress.Level),
        _ => true,
    };

    /// <summary>Takes in the review of a shopper who has left.</summary>
    public void TakeReview(Shopper shopper)
    {
        var opinion = shopper.Opinion;
        if (!InUse || shopper.Stars < 1 || !ReviewReasons.Known(opinion.ReviewChoose(shopper.Stars))) return;
        var staff = Shop.Staff.Members.Select(static member => member.name ?? "");
        var signers = Book.recent.Select(static note => Signed(note)[^1]);
        string[] taken = [.. staff, .. signers];
        var worn = shopper.Regular == null && shopper.Node.Get<PoolBody>() is { } body ? string.Join(' ', body.Wearing) : null;
        Write(shopper.Stars, opinion.ReviewReason, opinion.ReviewProduct, opinion.ReviewWho(taken), worn);
    }

    public void Write(int stars, int reason, ProductDefinition? product, string who, string? worn = null)
    {
        var book = Book;
        if (book.day != State.Day)
        {
            (book.day, book.count, book.stars) = (State.Day, 0, 0);
            book.good.Clear();
            book.bad.Clear();
        }
        book.count++;
        book.stars += stars;
        var tally = ReviewReasons.Plus(reason) ? book.good : book.bad;
        while (tally.Count <= reason) tally.Add(0);
        tally[reason]++;
        book.recent.Add(new() { stars = stars, reason = reason, product = product?.Id, who = who, day = State.Day, worn = worn });
        if (book.recent.Count > ReviewReasons.NotesKept)
        {
            if (faces.Remove(book.recent[0], out var face)) face.Texture.Destroy();
            book.recent.RemoveAt(0);
        }
        State.MarkReviewsDirty();
    }

    /// <summary>The latest notes: the newest of each kind first, and no two that say the same.
    /// Full stars beside a complaint are from older saves.</summary>
    public IEnumerable<(ReviewNote Note, string Line)> Latest()
    {
        var latest = Book.recent.Where(Believable).Reverse().ToArray();
        HashSet<string> said = [];
        foreach (var note in latest.DistinctBy(static note => (note.reason, note.product)).Union(latest))
            if (ReviewWords.Written(note, Catalog.Product(note.product)).FirstOrDefault(said.Add) is { } line) yield return (note, line);
    }

    static bool Believable(ReviewNote note) =>
        ReviewReasons.Known(note.reason) && (note.stars < 5 || ReviewReasons.Plus(note.reason));

    /// <summary>The face beside a note; null until it was photographed.</summary>
    public Sprite? Face(ReviewNote note) => faces.GetValueOrDefault(note);

    /// <summary>Photographs the face for a note. Takes a while: one a frame.</summary>
    public Sprite? Photograph(ReviewNote note)
    {
        if (Face(note) is { } known) return known;
        if (note.worn is not { } worn || Catalog.Studio.Portrait(worn.Split(' ')) is not { } taken) return null;
        return faces[note] = taken;
    }

    public void Show()
    {
        Sounds.Click();
        (card ??= new(this)).Show(Book);
    }

    // What they are, if that is known, and the name.
    static string[] Signed(ReviewNote note) => (note.who ?? "").Split(':', 2);

    /// <summary>The name under a note, with a face if the shop knows it.</summary>
    public (string Name, Sprite? Face) Writer(ReviewNote note)
    {
        var parts = Signed(note);
        var name = parts[^1];
        if (parts[0] == "regular" && Shop.Regulars.Find(name) is { } known) return (known.Name, known.Portrait);
        var shown = PeopleNames.DisplayName(name);
        if (parts[0] == "vip") return ($"{shown} · {Tr.Get("Hatırlı müşteri")}", Catalog.Icon("crown", "star"));
        bool isKind = Enum.TryParse<ArchetypeKind>(parts[0], out var kind);
        var sort = isKind ? Archetype.All.FirstOrDefault(one => one.Kind == kind) : null;
        return (sort == null ? shown : $"{shown} · {sort.Name}", null);
    }
}
