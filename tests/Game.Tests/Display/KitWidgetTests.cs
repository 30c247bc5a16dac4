/*
 * Tests the widgets of UIKit with and without their sheet of sprites. Screen registers the
 * contents, sets the font and makes a root with a canvas; a host has to exist first in each test.
 * With the sheet, widgets must wear its pieces, and without it they must fall back to plain
 * colours.
 */
namespace Pennyway.Tests.InDisplay;

public class KitWidgetTests
{
    static RectNode Screen(bool kit = true)
    {
        Contents.Register();
        // Comes after Register, so that this entry, which gives null, takes the place of the sheet
        // that was registered.
        if (!kit) Assets.Add<KitSprites>(KitSprites.ResourcePath, () => null!);
        UIBuild.Font = Faces.Inter();
        var root = new RectNode("Hud");
        root.Add(new Canvas());
        return root;
    }

    /// <summary>Everything that widgets ask for must be on the sheet, and nothing of it may be painted before somebody looks.</summary>
    [Fact]
    public void Every_widget_finds_its_piece()
    {
        using var host = new HeadlessHost();
        var root = Screen();
        // The order counts in the last two elements: Bar hands out fill, which is then checked as
        // a piece of its own.
        Image[] dressed =
        [
            UIKit.Ribbon(root, "Ayarlar", Palette.Sky, 400), UIKit.Well(root), UIKit.Slot(root), UIKit.Strip(root),
            UIKit.Chip(root), UIKit.Dock(root), UIKit.IconFrame(root, null), UIKit.CloseButton(root, null).Node.Get<Image>()!,
            UIKit.Bar(root, Palette.Mint, out var fill).Get<Image>()!, fill,
        ];
        Assert.All(dressed, image => Assert.True(UIKit.IsKit(image), image.Node.Name));
        var tab = UIKit.Tab(root, "Hepsi", on: false, null);
        UIKit.SetTab(tab, true);
        Assert.True(UIKit.IsTab(tab));
        Assert.Same(KitSprites.Shared!["tab_on"], tab.Node.Get<Image>()!.Sprite);
        // A piece that is missing could also show up as a fault that the host has caught, so that
        // list must stay empty.
        Assert.Empty(host.Faults);
    }

    [Fact]
    public void Without_the_sheet_widgets_have_a_flat_look()
    {
        using var host = new HeadlessHost();
        var root = Screen(kit: false);
        Assert.False(UIKit.IsKit(UIKit.Well(root)));
        Assert.Equal(Palette.Coral, UIKit.CloseButton(root, null).Node.Get<Image>()!.Color);
        // The tail is a node of its own beside the bubble's text and stays hidden when there is no
        // sprite for it.
        Assert.False(UIKit.Bubble(root, "Süt").Node.Parent!.Child("Tail")!.Active);
    }

    [Theory]
    [InlineData(0.0005f, false, 0)]
    [InlineData(0.05f, true, 34)]                                      // a whole round cap
    [InlineData(0.5f, true, 194)]
    [InlineData(1.5f, true, 394)]
    public void A_bar_fills_and_is_never_narrower_than_high(float share, bool shown, float width)
    {
        using var host = new HeadlessHost();
        var bar = UIKit.Bar(Screen(), Palette.Mint, out var fill);
        bar.SizeDelta = new(400, 40);
        // The fill keeps 3 from each edge: half of 400 less 6 gives 194, and its height is 34. A
        // share of 0.05 would give 14 and is raised to 34; 1.5 counts as 1 and gives 394. A share
        // of 0.0005 hides the fill.
        UIKit.SetBar(fill, share);
        Assert.Equal(shown, fill.Node.Active);
        if (shown) Assert.Equal((width, 34f), (MathF.Round(fill.Rect.Area.Width), fill.Rect.Area.Height));
    }

    [Fact]
    public void A_switch_wears_the_track_of_its_state()
    {
        using var host = new HeadlessHost();
        var track = UIBuild.Panel("Track", Screen(), Palette.Mint);
        var toggle = track.Node.Add(new SwitchToggle { Track = track });
        track.Node.Add(new KitSwitch()).Init(toggle, track);
        Assert.Same(KitSprites.Shared!["toggle_on"], track.Sprite);
        // The track follows over time, so a second of steps has to pass before its sprite is
        // compared.
        toggle.SetIsOn(false);
        for (int i = 0; i < 20; i++) host.Step(0.05);
        Assert.Same(KitSprites.Shared["toggle_off"], track.Sprite);
        // The panel began in mint; white leaves the sprite its own colours.
        Assert.Equal(Color.White, track.Color);
    }
}
