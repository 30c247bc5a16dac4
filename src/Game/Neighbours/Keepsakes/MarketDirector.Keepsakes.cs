/*
 * Connects the keepsake cabinet with the letters. InitKeepsakes creates it, listens for taps and
 * puts up what is already owned; KeepsakeArrived shows the list again with animation and announces
 * the newest piece.
 */
namespace Pennyway;

/// Every letter that is read leaves something in the cabinet.
partial class MarketDirector
{
    const float KeepsakeToast = 0.6f;                                     // seconds after the letter is closed

    KeepsakeShelf? keepsakeShelf;

    partial void InitKeepsakes()
    {
        keepsakeShelf = KeepsakeShelf.Create(Node, Catalog, View);
        // Create answers null without the catalogue's paint; the game then goes on without a
        // cabinet.
        if (keepsakeShelf == null) return;
        keepsakeShelf.Tapped += OpenKeepsakes;
        keepsakeShelf.Show(OwnedKeepsakes(), animate: false);
    }

    /// Everybody's first keepsake, then the second ones, then the third.
    List<(RegularDefinition Regular, int Letter, int Index)> OwnedKeepsakes()
    {
        // If A has read letters 0 and 1 and B only 0, the order is A0, B0, A1.
        List<(RegularDefinition, int, int)> owned = [];
        for (var letter = 0; letter < Keepsakes.Each; letter++)
            for (var i = 0; i < Regulars.All.Count; i++)
                if (Keepsakes.Read(Regulars, Regulars.All[i]) > letter) owned.Add((Regulars.All[i], letter, i));
        return owned;
    }

    void KeepsakeArrived(RegularDefinition regular)
    {
        keepsakeShelf?.Show(OwnedKeepsakes(), animate: true);
        var count = Keepsakes.Read(Regulars, regular);
        // Without a read letter the index below would be -1.
        if (count < 1) return;
        var name = Keepsakes.Name(regular, count - 1);
        Tween.After(KeepsakeToast, () => Hud.Toast(Tr.F("{0}: {1} hatıra dolabına kondu", regular.Name, name)), Node).Real();
        Note("first_keepsake", Tr.F("İlk hatıra: {0} bize {1} bıraktı.", regular.Name, Tr.Lowered(name)), "book");
    }

    void OpenKeepsakes()
    {
        // A tap does nothing while another card is open.
        if (Hud.ModalOpen) return;
        Sounds.Click();
        Hud.ShowKeepsakes();
    }
}
