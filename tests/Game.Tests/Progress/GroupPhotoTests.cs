/*
 * Checks the photograph that is taken for a birthday: when it is taken, what the back key does
 * meanwhile, and whether the print keeps its proportions. Each test starts from Morning, sets off
 * Joy.Birthday and lets time run until the posing or the print has come and gone, since both last
 * a while.
 */
namespace Pennyway.Tests.InProgress;

public class GroupPhotoTests
{
    /// <summary>
    /// Clears away the open card and the hint, so that later taps and the back key aren't spent on
    /// them.
    /// </summary>
    static LiveShop Morning()
    {
        var shop = new LiveShop(LiveShop.SaveOf(2));
        shop.Play();
        shop.Wait(1.5f);
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Director.Hud.HideHint();
        shop.Wait(1);
        return shop;
    }

    /// <summary>Both show the shop with other eyes, and each gives back what it found.</summary>
    [Fact]
    public void A_photograph_due_at_night_is_taken_in_the_morning_and_the_view_is_as_before()
    {
        using var shop = Morning();
        var director = shop.Director;
        var near = director.View.Near;
        Screen.Live = true;
        // The birthday comes up inside the night, so the photograph has to wait until Nightfall is
        // gone.
        Nightfall.Pass(director, () => director.Joy.Birthday(1, null));
        shop.Wait(0.1f);
        shop.Host.Tap(Screen.Width / 2, Screen.Height / 2);               // the second of two quick ones
        shop.Wait(0.5f);
        Assert.NotNull(World.First<Nightfall>());
        shop.Host.Press(Key.Escape);                                      // shortens the night, and nothing else
        Assert.False(shop.Service<IUIService>().IsAnyPopupOpen);
        while (World.First<Nightfall>() != null) shop.Wait(0.1f);
        shop.Wait(1);
        Assert.True(director.Joy.Posing);
        // The HUD stays out of the picture through the alpha of the group above its root.
        Assert.Equal(0, director.Hud.Root.Parent!.Get<CanvasGroup>()!.Alpha);
        while (director.Joy.Posing) shop.Wait(0.1f);
        Assert.Equal(near, director.View.Near);
    }

    /// <summary>It hastens the photograph, and what comes up under the settings doesn't lie over them.</summary>
    [Fact]
    public void The_back_key_opens_no_settings_while_all_pose_and_no_print_lies_over_them()
    {
        using var shop = Morning();
        var director = shop.Director;
        var popups = shop.Service<IUIService>();
        director.Joy.Birthday(1, null);
        shop.Until(() => director.Joy.Posing, 5, "the photograph");
        shop.Wait(2);
        shop.Host.Press(Key.Escape);
        Assert.False(popups.IsAnyPopupOpen);
        // Two seconds of posing have passed; after the key the rest may take at most 0.8 seconds.
        shop.Until(() => !director.Joy.Posing, 0.8f, "the picture");
        // Once nobody poses, the same key opens the settings.
        shop.Host.Press(Key.Escape);
        Assert.True(popups.IsAnyPopupOpen);
        shop.Wait(0.5f);
        new PhotoPrint(director).Lay(new Texture(1, 1), "", "heart");
        shop.Wait(0.5f);
        Assert.False(World.Find("Print")!.ActiveInTree);
    }

    [Fact]
    public void Nobody_is_thin_or_flat_on_a_print_whatever_the_windows_shape()
    {
        using var shop = Morning();
        DrawPhase.Counting = true;                                        // as if somebody drew the picture that is taken
        foreach (var (width, height) in ((int, int)[])[(1920, 1080), (2560, 1080), (1280, 800), (800, 571)])
        {
            Screen.Resize(width, height);
            shop.Director.Joy.Birthday(1, null);
            shop.Until(() => World.Find("Print") != null, 20, "the print");
            var photo = World.Find("Print")!.Find<RawImage>()!;
            var (taken, shown) = (photo.Texture!, photo.Rect.Area.Size);
            // Equal ratios of width to height mean that the picture isn't stretched in its frame,
            // whatever the shape of the window.
            Assert.Equal(shown.X / shown.Y, taken.Width / (float)taken.Height, 0.01f);
            // At least one side keeps the window's full length, so the picture is as large as its
            // shape allows.
            Assert.True(taken.Width == width || taken.Height == height, $"{taken.Width} x {taken.Height} of {width} x {height}");
            // The old print must be gone, or the next round would find it in place of its own.
            shop.Until(() => World.Find("Print") == null, 20, "the diary");
        }
    }
}
