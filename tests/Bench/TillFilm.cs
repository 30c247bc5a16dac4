/// `tills out/`: the player serves at every till of a grown shop, by card and in cash: a picture of each step.
static class TillFilm
{
    const double Patience = 240;                                          // seconds, for each payment
    const float Settled = 0.7f;                                           // seconds after which the camera has arrived

    /// <summary>
    /// Returns 1 if the shop isn't trading with DayTime past 20 within the first wait. A payment
    /// that outlasts Patience keeps the pictures it has, and the next one begins.
    /// </summary>
    public static int Photograph(string folder, int seed, GrownShop grown)
    {
        using var host = new PictureHost(1920, 1080, seed);
        var robot = host.Play(grown with { Cells = 24, Floors = 2, Tills = [(13, 0), (18, 0), (6, 1)] }, out var hands);
        var shop = robot.Shop;
        if (!robot.Until(() => shop.Trading && shop.DayTime > 20, 300)) return 1;
        foreach (var till in shop.Tills.All.ToArray())
        {
            var name = $"till{shop.Tills.PostOf(till)}";
            foreach (var cash in (bool[])[false, true])
            {
                // A share of 1 or 0 leaves nothing to chance: everybody at this till pays the way
                // being filmed.
                till.CashShare = _ => cash ? 1 : 0;
                HashSet<string> taken = [];
                var (last, since) = ("", 0f);
                hands.Looked = Look;
                robot.Until(() =>
                {
                    // Enters only when somebody waits in line, and leaves another till first,
                    // since Look ignores every till but this one.
                    if (shop.Mode == MarketMode.Roam && !shop.Hud.ModalOpen && till.Line.Waiting > 0) shop.TillView.Enter(till, fromShelf: false);
                    else if (shop.Mode == MarketMode.Till && shop.Till != till) shop.LeaveMode();
                    return taken.Contains("thanks");
                }, Patience);
                // Unhooked before the next payment, whose Look has its own taken, last and since.
                hands.Looked = null;

                void Look()
                {
                    if (shop.Mode != MarketMode.Till || shop.Till != till || shop.Hud.ModalOpen) return;
                    // The order decides: a payment step wins over thanks, and thanks over scan,
                    // which needs more than one thing on the belt.
                    var step = till.PayStep != PayStep.None ? till.PayStep.ToString() : till.Serving is { Paid: true } ? "thanks" : till.Belt.Count > 1 ? "scan" : "";
                    if (step != last) (last, since) = (step, Time.Real);
                    // The step is added to taken only once it has lasted long enough, so one that
                    // passes too quickly can still be caught later. Thanks needs just 0.1 s.
                    if (step.Length == 0 || Time.Real - since < (step == "thanks" ? 0.1f : Settled) || !taken.Add(step)) return;
                    // The count already includes this step, so numbering starts at 1, as in
                    // `till0-cash-1-scan`.
                    host.Take(folder, string.Create(CultureInfo.InvariantCulture, $"{name}-{(cash ? "cash" : "card")}-{taken.Count}-{step}"));
                }
            }
        }
        return 0;
    }
}
