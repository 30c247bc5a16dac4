namespace Pennyway;

// Shows why stockers have no work; they say it now and then.
partial class Crew
{
    const int FirstDay = 2;                                               // on the first day nobody asks for anything
    const float BoxAfter = 4;                                             // seconds of idleness until a picture shows what is missing
    const float BoxEvery = 7;                                             // seconds from one picture of what is missing to the next
    const float WordAfter = 6;                                            // seconds of idleness until somebody says what is missing
    const float WordEvery = 90;                                           // seconds until anybody says again what is missing
    const float WordSeconds = 2.6f;

    float nextWord;

    /// <summary>Notes that a stocker found nothing to do, again, and shows why after a while.</summary>
    public void StoodBy(Stocker stocker)
    {
        if (director.State.Day < FirstDay || director.Guided) return;
        var idle = stocker.Idle;
        var shortOf = idle is { Why: IdleWhy.NoBoxes or IdleWhy.FloorEmpty, Cover: Cover.Nobody };
        if (shortOf && stocker.IdleSeconds > BoxAfter && Time.Now >= stocker.NextBubble)
        {
            stocker.NextBubble = Time.Now + BoxEvery;
            People.Signs.Bubble(stocker.Node, director.Catalog.Icon("box"), asking: true);
        }
        if (!director.Day.Working || stocker.IdleSeconds < WordAfter || Time.Now < nextWord) return;
        if (Remark(idle, shortOf) is not { } remark) return;
        nextWord = Time.Now + WordEvery;
        stocker.NextBubble = Time.Now + BoxEvery;
        People.Say(stocker.Self, remark, WordSeconds);
    }

    string? Remark(Idleness idle, bool shortOf)
    {
        if (shortOf && director.State.Pile.Count == 0) return Tr.Get("Depoda koli kalmadı: toptancıdan ısmarla!");
        if (shortOf) return Tr.Get("Depoda buna uyan koli yok: toptancıdan ısmarla!");
        return idle switch
        {
            { Why: IdleWhy.NoShelf, Product: { } product } => NoShelfFor(product),
            { Why: IdleWhy.Mine } => Tr.Get("İşaretli rafları sana bıraktım"),
            { Why: IdleWhy.OnlyFloor, Floor: >= 0 } => Tr.F("Ben yalnız {0} katına bakıyorum", new Storey(idle.Floor)),
            _ => null,
        };
    }

    string NoShelfFor(ProductDefinition product)
    {
        if (!Errands.SignBlocks(product) || ShelfSigns.Of(product) is not { } kind) return Tr.F("{0} için boş raf yok", product);
        return Tr.F("{0} için {1} tabelalı boş raf yok", product, kind.Name);
    }

    string IdleLine(Idleness idle) => idle.Why switch
    {
        IdleWhy.None => Tr.Get("Küçük boşluklar biriksin, doldururum"),
        IdleWhy.Full => Tr.Get("Raflar dolu, gururla seyrediyorum"),
        IdleWhy.NoBoxes or IdleWhy.FloorEmpty when idle.Cover == Cover.Clerk => Tr.Get("Depocu sipariş veriyor"),
        IdleWhy.NoBoxes or IdleWhy.FloorEmpty when idle.Cover == Cover.Evening => Tr.Get("Eksikleri akşam müdür sipariş edecek"),
        IdleWhy.NoBoxes or IdleWhy.FloorEmpty when idle.Cover == Cover.Enough => Tr.Get("Raflarda şimdilik yeterince mal var"),
        IdleWhy.NoBoxes => Tr.Get("Depoda bana göre koli yok, ısmarlar mısın?"),
        IdleWhy.FloorEmpty => Tr.F("{0} katında koli kalmadı", new Storey(idle.Floor)),
        IdleWhy.OnlyFloor => Tr.F("Ben yalnız {0} katına bakıyorum", new Storey(idle.Floor)),
        IdleWhy.NoShelf => NoShelfFor(idle.Product!),
        IdleWhy.InHands => Tr.Get("Koli sende, ellerim boş kaldı"),
        IdleWhy.Mine => Tr.Get("İşaretli rafları sana bıraktım"),
        IdleWhy.PlayerUnit => Tr.Get("Açtığın raf sende kalsın"),
        IdleWhy.Colleagues => Tr.Get("Kalan işi arkadaşlar yapıyor"),
        IdleWhy.Barista => Tr.Get("Hamur işlerini barista diziyor"),
        IdleWhy.SetAside => Tr.Get("Birazdan yeniden deneyeceğim"),
        IdleWhy.OutOfReach => Tr.F("{0} katına yol bulamıyorum", new Storey(idle.Floor)),
        _ => Tr.Get("İşimin başındayım"),
    };
}
