namespace Pennyway;

/// <summary>The tag on the far wall that makes a storey shorter while the shop is edited, beside the lift and its number.
/// Grey when nothing can be gained; its card says why.</summary>
sealed class ShortenTag(Shortening shortening) : HudPart(shortening.Shop)
{
    const float CornerDistance = 1.9f;                                    // metres
    const float TagHeight = 1.9f;                                         // metres
    const float EdgeShare = 0.09f;                                        // of the screen's width
    const float Highest = 0.78f;                                          // of the screen's height
    const float OverTray = 0.06f;                                         // of the screen's height

    Button? button;
    bool? worth;

    public void Show(bool may)
    {
        if (!may || Hud.ModalOpen || FindPlace() is not { } at)
        {
            if (button.Alive && button.Node.Active) button.Node.Active = false;
            return;
        }
        if (!button.Alive) Make();
        if (!button!.Node.Active)
        {
            button.Node.Active = true;
            Juice.PopIn(button.Rect, 0.3f);
        }
        button.Rect.Anchored = at;
        var gains = shortening.Gain > 0;
        if (gains == worth) return;
        worth = gains;
        UIBuild.SetColor(button, gains ? Palette.Sky : Palette.Disabled);
    }

    // Where the tag stands on the screen, clear of its edges, the tray and the pills.
    Vector2? FindPlace()
    {
        int floor = Shop.ViewFloor;
        if (Shop.Grid.CellsOn(floor) <= ShopGrid.FirstRoomCells) return null;
        var at = Shop.ScreenPoint(new(Shop.Grid.RoomEndOn(floor), ShopFloors.Base(floor) + TagHeight, -CornerDistance));
        if (at is not { } on || on.X < EdgeShare * Screen.Width || on.X > (1 - EdgeShare) * Screen.Width) return null;
        if (on.Y < (Shop.Editing.Layer.TrayTop + OverTray) * Screen.Height) return null;
        on.Y = MathF.Min(on.Y, Highest * Screen.Height);
        return Hud.Root.FromScreen(on, out var local) ? local : null;
    }

    void Make()
    {
        button = UIBuild.Button("ShortenTag", Hud.Root, Tr.Get("Dükkânı kısalt"), Palette.Sky, 34, shortening.Ask);
        UIBuild.Anchor(button.Rect, new(0.5f), default, new(330, 96));
        button.Rect.Pivot = new(0.5f, 0);
        var pointer = CardKit.Square("Pointer", button.Node, UIKit.DeepShade(Palette.Sky));
        UIBuild.Anchor(pointer.Rect, CardKit.BottomMiddle, default, new(30));
        pointer.Rect.Pivot = new(0.5f);
        pointer.Rect.LocalRotation = Maths.Euler(0, 0, 45);
        pointer.Rect.Index = 0;
        button.Rect.Index = 0;                                            // below every card
        button.Node.Active = false;
    }
}
