/*
 * Leads the first morning from the cat's hello to the card for the name. StartNaming leaves a
 * named shop alone, sets greeting for a guided newcomer, or opens the card after a short delay.
 * While greeting is set, TickOpening waits for a calm view, speaks, and goes on when the time is
 * up. Both ways meet in OpenNaming, and Rename stores the result and letters the signs.
 */
namespace Pennyway;

/// The very first morning: the cat says hello, and the shop gets its name.
partial class MarketDirector
{
    public const string DefaultName = "Bright Lane";
    const string OldDefaultName = "Penny Way";
    public const int LongestName = 22;
    const float GreetingSeconds = 3.2f, NameAfter = 1.2f;

    float greetingEnds = -1;

    /// The cat's own card comes first; its feature answers whether it is done.
    public Func<bool> CatIntroduced { get; set; } = static () => true;

    /// <summary>
    /// The old default counts as no name here, so it is shown as the new one. StartNaming asks only
    /// whether the text is empty.
    /// </summary>
    public string ShopName => State.Data.shopName is { Length: > 0 } name && name != OldDefaultName ? name : DefaultName;

    partial void StartNaming()
    {
        if (!string.IsNullOrEmpty(State.Data.shopName)) return;
        greeting = State.Day <= 1 && Progress.Level <= 1 && Guided;
        greetingEnds = -1;
        if (!greeting) Later(NameAfter, OpenNaming);
    }

    partial void TickOpening()
    {
        if (!greeting) return;
        if (mode != MarketMode.Roam || Camera.Busy || Hud.ModalOpen)
        {
            if (greetingEnds >= 0) Hud.Coach(null);
            // An interrupted greeting is spoken again from the start, with its full 3.2 seconds.
            greetingEnds = -1;
            return;
        }
        if (!CatIntroduced()) return;
        if (greetingEnds < 0)
        {
            greetingEnds = Time.Now + GreetingSeconds;
            Hud.Coach(Tr.Get("Merhaba, ben Ruvev! Dükkan seni bekliyordu. Önce ona bir isim verelim."));
        }
        else if (Time.Now >= greetingEnds) OpenNaming();
    }

    void OpenNaming()
    {
        greeting = false;
        greetingEnds = -1;
        Hud.Coach(null);
        // Asked once more, because a name may have been given during the delay.
        if (string.IsNullOrEmpty(State.Data.shopName)) Hud.ShowNaming(ShopName, firstMorning: true);
    }

    public void Rename(string name)
    {
        name = ShelfSigns.CleanName(name, LongestName);
        // A name that is empty after cleaning is stored as the default, so StartNaming won't ask
        // again.
        State.Data.shopName = name.Length == 0 ? DefaultName : name;
        State.MarkDirty();
        ShowName();
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.F("{0} kapılarını açmaya hazır!", ShopName));
    }

    /// On every sign of the scene that bears it.
    partial void ShowName()
    {
        var texts = new List<WorldText>();
        World.Gather(texts);
        foreach (var text in texts)
        {
            if (text.Node.Name is "Heritage" or "ShopNameSign") text.Font = Catalog.Signs(ShopName);
            if (text.Node.Name == "Heritage") text.Text = Tr.F("<b>{0}</b>\n<size=65%>mahallenin marketi</size>", ShopName);
            else if (text.Node.Name == "ShopNameSign") text.Text = ShopName;
        }
    }
}
