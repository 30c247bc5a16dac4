/*
 * Checks what the game does to the framework's settings popup and menu: FrameworkLook adds its own
 * rows and ornaments to the popup, and MenuDressing moves the camera from the menu into the shop.
 * Open prepares the host for each test, and the caller disposes it. Nodes are then found by name
 * or by path, so renaming one breaks the tests.
 */
namespace Pennyway.Tests.InDisplay;

/// <summary>The framework's screens in the game's clothes.</summary>
public class StockScreenTests
{
    /// <summary>
    /// The order counts: Register comes before ShopCatalog.Shared is read, and Rounded is set
    /// before StockUI builds its screens.
    /// </summary>
    static HeadlessHost Open()
    {
        var host = new HeadlessHost();
        Contents.Register();
        UIBuild.Rounded = ShopCatalog.Shared!.Rounded;
        StockUI.Create();
        return host;
    }

    /// <summary>
    /// Counts rects of that name in the whole tree under the settings popup, hidden ones included,
    /// so a row added twice shows up as 2.
    /// </summary>
    static int Count(string name)
    {
        List<RectNode> all = [];
        void Walk(Node node)
        {
            if (node is RectNode rect && rect.Name == name) all.Add(rect);
            foreach (var child in node.Children) Walk(child);
        }
        Walk(World.First<SettingsPopup>()!.Node);
        return all.Count;
    }

    [Fact]
    public void The_settings_are_dressed_once_and_keep_what_the_player_switches_off()
    {
        using var host = Open();
        // Switched off before the rows are made, so the new switch has to start from the saved
        // habit and not from a default.
        Habits.Spills.Enabled = false;
        FrameworkLook.AdoptPopups();
        // The second call must find the popup already dressed and add nothing.
        FrameworkLook.AdoptPopups();
        Assert.Equal((1, 1, 1, 3), (Count("Ribbon"), Count("spillsRow"), Count("routinesRow"), Count("Well")));

        var spills = World.Find("spillsRow")!.Find<SwitchToggle>()!;
        Assert.False(spills.IsOn);
        spills.Click();
        Assert.True(Habits.Spills.Enabled);
        World.Find("routinesRow")!.Find<SwitchToggle>()!.Click();
        Assert.Equal((true, false), (Habits.Spills.Enabled, Habits.Routines.Enabled));
    }

    [Fact]
    public void A_dressed_copy_keeps_its_round_corners_when_it_is_first_shown()
    {
        using var host = Open();
        var popup = World.First<SettingsPopup>()!.Node;
        // Hidden while it is dressed, so the copied switch first becomes active afterwards. Its
        // track must then match the framework's own in PixelsPerUnit.
        popup.Active = false;
        FrameworkLook.AdoptPopups();
        popup.Active = true;
        for (int i = 0; i < 5; i++) host.Step(1 / 60.0);
        var (own, copy) = (popup.At("Fit/Panel/Well/soundRow/Toggle/Track")!.Get<Image>()!,
            popup.At("Fit/Panel/Well/spillsRow/Toggle/Track")!.Get<Image>()!);
        Assert.Equal(own.PixelsPerUnit, copy.PixelsPerUnit);
    }

    [Fact]
    public void The_menu_walks_through_the_door_behind_a_veil()
    {
        using var host = Open();
        var eye = new Node("Eye").Add(new Camera { IsMain = true, Fov = 40 });
        var camera = eye.Node.Add(new ShopCamera { View = eye, Fov = 40 });
        new Node("Dressing").Add(new MenuDressing()).Init(camera, ShopCatalog.Shared!);
        void Wait(float seconds) => host.Wait(seconds, 0.01f);
        // A veil that is missing or inactive counts as fully clear.
        float Veil() => World.Find("PassageVeil") is { Active: true } veil ? veil.Get<CanvasGroup>()!.Alpha : 0;

        var menu = World.First<MenuScreen>()!.Node;
        Wait(0.1f);
        Assert.True(MenuDressing.Showing && eye.Node.Position.Z > 5 && Veil() == 0);
        menu.Active = false;
        // The camera crosses Z = 0 between 0.5 and 0.6 seconds after the menu goes, while the veil
        // is thick. By 1.2 seconds the veil has cleared and the view is back at 40.
        Wait(0.5f);
        Assert.True(eye.Node.Position.Z > 0 && Veil() > 0.7f);
        Wait(0.1f);
        Assert.True(eye.Node.Position.Z < 0);                         // inside, behind the veil
        Wait(0.6f);
        Assert.Equal((0f, 40f), (Veil(), eye.Fov));

        menu.Active = true;
        Wait(0.1f);
        menu.Active = false;
        Wait(0.1f);
        menu.Active = true;                                           // a player who cannot decide ends where the menu is
        Wait(1.5f);
        Assert.True(eye.Node.Position.Z > 5 && Veil() == 0);
    }
}
