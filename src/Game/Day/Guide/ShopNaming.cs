namespace Pennyway;

/// The very first morning: the player meets the cat, she says hello, and the shop gets its name.
public sealed class ShopNaming(MarketDirector shop) : Feature(shop)
{
    public const string DefaultName = "Bright Lane";
    const string OldDefaultName = "Penny Way";
    public const int LongestName = 22;
    const float GreetingSeconds = 3.2f, NameAfter = 1.2f;

    bool greeting;                                                        // the first morning's hello comes before the guide
    float greetingEnds = -1;

    public bool Greeting => greeting;

    public string Name => State.Data.shopName is { Length: > 0 } name && name != OldDefaultName ? name : DefaultName;

    public override void Start() => Letter();

    public override void Morning()
    {
        if (!string.IsNullOrEmpty(State.Data.shopName)) return;
        greeting = State.Day <= 1 && Progress.Level <= 1 && Shop.Guided;
        greetingEnds = -1;
        if (!greeting) Shop.Later(NameAfter, Open);
    }

    public override void Step()
    {
        if (!greeting) return;
        if (Shop.Mode != MarketMode.Roam || Camera.Busy || Hud.ModalOpen)
        {
            if (greetingEnds >= 0) Hud.Coach(null);
            greetingEnds = -1;
            return;
        }
        if (!Shop.CatCare.Met) Shop.CatCare.Meet();
        else if (greetingEnds < 0)
        {
            greetingEnds = Time.Now + GreetingSeconds;
            Hud.Coach(Tr.Get("Merhaba, ben Ruvev! Dükkan seni bekliyordu. Önce ona bir isim verelim."));
        }
        else if (Time.Now >= greetingEnds) Open();
    }

    void Open()
    {
        greeting = false;
        greetingEnds = -1;
        Hud.Coach(null);
        if (string.IsNullOrEmpty(State.Data.shopName)) Ask(firstMorning: true);
    }

    public void Ask(bool firstMorning) => new NamingCard(this).Show(firstMorning);

    public void Rename(string name)
    {
        name = ShelfSigns.CleanName(name, LongestName);
        State.Data.shopName = name.Length == 0 ? DefaultName : name;
        State.MarkDirty();
        Letter();
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.F("{0} kapılarını açmaya hazır!", Name));
    }

    /// On every sign of the scene that bears it.
    void Letter()
    {
        var texts = new List<WorldText>();
        World.Gather(texts);
        foreach (var text in texts)
        {
            if (text.Node.Name is "Heritage" or "ShopNameSign") text.Font = Catalog.Signs(Name);
            if (text.Node.Name == "Heritage") text.Text = Tr.F("<b>{0}</b>\n<size=65%>mahallenin marketi</size>", Name);
            else if (text.Node.Name == "ShopNameSign") text.Text = Name;
        }
    }
}
