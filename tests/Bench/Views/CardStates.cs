/// <summary>Photographs cards of a grown shop in the states that matter, and tells which of their texts can't be read.</summary>
abstract class CardStates
{
    protected PictureHost Host { get; private set; } = null!;
    protected ShopDirector Shop { get; private set; } = null!;
    protected Hands Hands { get; private set; } = null!;
    protected string Folder { get; private set; } = "";

    /// <summary>The states in the order in which they are played: some leave the shop as the next one needs it.</summary>
    protected abstract (string Name, Action Play)[] All { get; }

    /// <summary>The states that take long, played only when asked for.</summary>
    protected virtual (string Name, Action Play)[] Long => [];

    public int Photograph(string into, int seed, string language, GrownShop grown, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        (Host, Shop, Folder) = (host, host.Play(grown, out var hands).Shop, into);
        Hands = hands;
        Hands.Wait(4);
        Leave();
        foreach (var (name, play) in only.Length == 0 ? All : [.. All.Concat(Long).Where(card => only.Contains(card.Name))])
        {
            play();
            Leave();
        }
        return 0;
    }

    /// <summary>A state that only opens a card and needs no preparation.</summary>
    protected (string, Action) Card(string name, Action open) => (name, () => Save(name, open));

    protected void Save(string name, Action open)
    {
        open();
        Save(name);
    }

    /// <summary>Takes a picture of the card once it has settled.</summary>
    protected void Save(string name)
    {
        Hands.Wait(1.6);
        TakePicture(name);
    }

    protected void TakePicture(string name) => Host.TakeCard(Shop, Hands, Folder, name);

    protected void Leave()
    {
        Shop.Hud.CloseModal(quiet: true);
        if (Shop.Mode != ShopMode.Roam) Shop.Modes.Leave();               // a tap may have led behind the till
        Hands.Wait(1);
    }

    /// <summary>`which`: of several by that name.</summary>
    protected void Press(string name, int times = 1, int which = 0)
    {
        for (; times > 0; times--)
        {
            Hands.Wait(0.6);
            var all = OnCard<Button>();
            if (all.Where(button => button.Node.Name == name).ElementAtOrDefault(which) is { } found) found.Click();
            else Console.WriteLine($"no {name} on {string.Join(' ', all.Select(button => button.Node.Name))}");
            Hands.Wait(0.05);
        }
    }

    protected List<T> OnCard<T>() where T : Component
    {
        List<T> all = [];
        Shop.Hud.OpenCard?.Gather(all, inactive: false);
        return all;
    }
}
