/*
 * On every third day, while the shop prepares, GoDressing opens the staff card; Clothes then names
 * one button per touch until dressedOn holds the day.
 */
namespace Pennyway.Robot;

// Puts the staff into another uniform now and then.
partial class ShopRobot
{
    const int DressEvery = 3;                                             // days
    const int MostTaps = 9;                                               // that a change of clothes may take
    int dressedOn = -1, dressTaps;

    bool WantsClothes(ShopDirector shop) =>
        shop.Day.Prepping && shop.Staff.Members.Count > 0 && shop.State.Day % DressEvery == 0 && dressedOn != shop.State.Day
        && shop.Purse.Coins > 15 * KeptCents;

    bool GoDressing(ShopDirector shop)
    {
        if (!WantsClothes(shop)) return false;
        dressTaps = 0;
        return Tap("Staff");
    }

    Button? Clothes(ShopDirector shop, List<Button> buttons)
    {
        if (!WantsClothes(shop)) return null;
        var sets = buttons.FindAll(button => button.Node.Parent?.Name.StartsWith("Set_", StringComparison.Ordinal) == true);
        // The first set is never picked: on day 12 with four sets, 12 / 3 % 3 is 1, so sets[2].
        var next = buttons.Named("Wardrobe") ?? (sets.Count == 0 ? buttons.Named("Tab_0") : buttons.Named("Wear", "Buy")
            ?? sets[1 + shop.State.Day / DressEvery % (sets.Count - 1)]);
        // Any of these ends it for the day; otherwise GoDressing would open the card again.
        if (next == null || ++dressTaps > MostTaps || next.Node.Name == "Wear") dressedOn = shop.State.Day;
        return next;
    }
}
