namespace Pennyway.Robot;

// Every morning it opens a card that it hasn't looked into for the longest time, and presses what it never pressed before.
partial class ShopRobot
{
    const int PressesADay = 6;
    const int DeepPocket = 20 * KeptCents;                                // cents

    static readonly string[] cards = ["Notebook", "Rating", "Clock", "Tasks", "Mail", "Season", "Staff", "Edit", "Order", "Plan"];

    // They end the day, the game or somebody's employment, or are pressed elsewhere with a plan.
    static readonly string[] leftAlone =
    [
        "Close", "Back", "Ok", "EndDay", "Quit", "Menu", "Exit", "Part", "Sell", "Send", "Fill", "EmptyCart", "Later",
    ];

    readonly HashSet<string> pressed = new(StringComparer.Ordinal);
    int cardDay, lookedInto, presses;

    // Opens a card out of curiosity, once a morning.
    bool LookInto(ShopDirector shop)
    {
        if (cardDay == shop.State.Day || shop.Guide.FirstDay is { Active: true }) return false;
        (cardDay, presses) = (shop.State.Day, 0);
        return Tap(cards[lookedInto++ % cards.Length]);
    }

    // A break that it tried out, or that somebody forgot, ends.
    static Button? BackToWork(List<Button> buttons) => buttons.Find(button => button is { Node.Name: "Break", Interactable: true } && button.Node.Find<Label>()?.Text == Tr.Get("İşe çağır"));

    Button? Untried(List<Button> buttons)
    {
        if (cardDay != Shop.State.Day || !Shop.Day.Prepping || presses >= PressesADay) return null;
        var next = buttons.Find(button => button.Interactable && !leftAlone.Contains(Kind(button)) && (Kind(button) != "Buy" || Shop.Purse.Coins > DeepPocket) && !pressed.Contains(Here(button)));
        if (next == null) return null;
        presses++;
        pressed.Add(Here(next));
        return next;

        // each card has its own way to buy
        string Here(Button button) => Kind(button) == "Buy" ? "Buy " + string.Join(' ', buttons.Select(Kind).Distinct()) : Kind(button);

        static string Kind(Button button) => string.Concat(button.Node.Name.Split('_')[0].Where(letter => !char.IsAsciiDigit(letter)));
    }
}
