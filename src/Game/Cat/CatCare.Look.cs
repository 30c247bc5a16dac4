namespace Pennyway;

// The cat's coat and name, as the player chooses them.
partial class CatCare
{
    const float OfferAfter = 2.5f;                                        // seconds of calm

    CatLookCard? lookCard;
    float offerAt = -1;

    public int Coat => CatCoats.Clamp(Data.coat);

    void WearLook()
    {
        Data.coat = Coat;
        Tr.SetCat(Data.name);
        WearSavedCoat();
    }

    public void OpenLook()
    {
        Sounds.Click();
        (lookCard ??= new(this)).Show(Coat, Tr.CatName);
    }

    /// <summary>Whether the player has chosen her looks and name, or left them.</summary>
    public bool Met => Data.met;

    public void Meet() => (lookCard ??= new(this)).Show(Coat, Tr.CatName, CatLook.Meeting);

    /// <summary>Opens the card on her looks once for whoever played before she could be chosen, when the shop is calm.</summary>
    public override bool OpenWaiting()
    {
        if (Met) return false;
        if (!Shop.Quiet || Camera.Busy || Shop.Guided || Shop.Naming.Greeting || !Shop.Naming.Named)
        {
            offerAt = -1;
            return false;
        }
        if (offerAt < 0) offerAt = Time.Now + OfferAfter;
        if (Time.Now < offerAt) return false;
        offerAt = -1;
        (lookCard ??= new(this)).Show(Coat, Tr.CatName, State.Day > 1 ? CatLook.Offer : CatLook.Meeting);
        return true;
    }

    /// <summary>Leaves her as she is, and the card does not come again.</summary>
    public void Leave()
    {
        Data.met = true;
        State.MarkDirty();
        WearSavedCoat();
    }

    /// <summary>Shows a coat on her while the card is open; nothing is saved yet.</summary>
    public void Preview(int coat)
    {
        if (Cat.Alive) Cat.WearCoat(CatCoats.Clamp(coat), show: true);
    }

    public void SetLook(int coat, string name, bool cheer = true)
    {
        (coat, name) = (CatCoats.Clamp(coat), Tr.CleanCatName(name));
        string saved = name == Tr.DefaultCat ? "" : name;
        bool recoated = coat != Data.coat, changed = recoated || saved != (Data.name ?? "");
        (Data.coat, Data.name, Data.met) = (coat, saved, true);
        State.MarkDirty();
        Tr.SetCat(name);
        WearSavedCoat();
        Shop.Quests.RefreshTasks();
        if (!changed) return;
        Track(coat, named: saved.Length > 0);
        if (!cheer) return;
        Hud.Toast(Tr.Get(recoated ? "{cat} yeni hâlini pek sevdi!" : "{cat} yeni adını pek sevdi!"));
        Sounds.Sparkle();
    }

    void Track(int coat, bool named) => Shop.Optional<IAnalyticsService>()?.Track("cat_look", new Dictionary<string, object?>
    {
        ["coat"] = CatCoats.All[coat].Id,
        ["named"] = named ? 1 : 0,
        ["day"] = State.Day,
    });

    /// <summary>Ends a preview.</summary>
    public void WearSavedCoat()
    {
        Catalog.CatCoat = Coat;
        if (Cat.Alive) Cat.WearCoat(Coat, show: false);
        RedrawFaces();
    }

    public Sprite? Face(int coat) => CatCoats.Face(coat) ?? Catalog.Studio.Icon("cat");

    // Every picture of her on the screen wears the coat she wears, and what she says bears her name.
    void RedrawFaces()
    {
        if (Catalog.Icon("cat") is not { } now) return;
        HashSet<Sprite> faces = [];
        for (int coat = 0; coat < CatCoats.CoatCount; coat++)
            if (Face(coat) is { } face) faces.Add(face);
        List<Image> images = [];
        Hud.Root.Gather(images);
        foreach (var image in images)
            if (image.Sprite is { } sprite && faces.Contains(sprite)) image.Sprite = now;
        Hud.CoachBubble.ShowName();
    }
}
