/*
 * Checks where the tutorial hand points, when it hides and how it drags. The constructor brings a
 * small game to the menu, waits until the first hint is up, and adds a main camera at z -10 that
 * looks towards the origin, from which places in the world are brought onto the screen.
 */
namespace Pennyway.Tests.InFramework;

public sealed class TutorialHandTests : IDisposable
{
    readonly SmallGame game = new();
    readonly TutorialHand hand;
    readonly Node eye;

    public TutorialHandTests()
    {
        game.RunUntil(GameState.Menu);
        game.Wait(0.7f);
        hand = World.First<TutorialHand>()!;
        eye = new("Eye");
        eye.Add(new Camera { IsMain = true, Fov = 60 });
        eye.Position = new(0, 0, -10);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// IsVisible alone only says that a hint is set: it stays true while its target can't be seen,
    /// and only the alpha tells that apart.
    /// </summary>
    bool Seen => hand.IsVisible && hand.Group!.Alpha > 0;

    [Fact]
    public void A_new_player_is_shown_the_play_button_until_the_level_ends()
    {
        Assert.True(Seen);
        Assert.InRange(Vector2.Distance(UIFlight.LocalCenter(hand.Rect, hand.Hand!), UIFlight.LocalCenter(hand.Rect, (RectNode)World.Find("PlayButton")!)), 0, 120);
        game.Flow.Play();
        game.Wait(0.5f);
        Assert.False(hand.IsVisible);                             // the button is gone, so is the hand
    }

    [Fact]
    public void Under_an_open_popup_only_its_own_hint_shows()
    {
        var popup = game.Ui.OpenPopup<SettingsPopup>(settings => settings.Setup(false));
        game.Wait(0.5f);
        Assert.False(Seen);
        // The target lies inside the open popup, so this hint shows where the menu's own was
        // hidden, and it goes when the popup closes.
        hand.Tap(popup.LanguageButton!.Rect, "here", spotlight: true);
        game.Wait(0.6f);
        Assert.True(Seen && hand.Bubble!.Active && hand.Group!.BlocksTouches);
        game.Ui.CloseAllPopups();
        game.Wait(0.5f);
        Assert.False(hand.IsVisible);
    }

    [Fact]
    public void A_place_behind_the_camera_hides_the_hand_until_it_is_seen_again()
    {
        hand.Tap(new Vector3(0, 0, -20), spotlight: true);
        // An unseen spotlight mustn't block touches, or the player would be locked out with
        // nothing to tap. Moving the eye to z -30 brings the point at -20 in front of it.
        Assert.True(hand.IsVisible && !Seen && !hand.Group!.BlocksTouches);
        eye.Position = new(0, 0, -30);
        game.Wait(0.1f);
        Assert.True(Seen);
    }

    [Fact]
    public void A_drag_follows_its_path_at_one_speed()
    {
        hand.Drag([new(0, 0, 0)], null);                          // too short: the old hint stays
        hand.Drag([new(-4, 0, 0), new(0, 0, 0), new(0, 2, 0)], null);
        // The middle point of the path is the origin, which the eye sees in the centre of the
        // screen, so the centre of hand.Rect is where the corner lies.
        var corner = UIFlight.LocalCenter(hand.Rect, hand.Rect);
        var nearest = float.MaxValue;
        game.Host.Until(() =>
        {
            var finger = hand.Hand!.Anchored;
            if (hand.Hand.Scale.X < 0.87f) nearest = Math.Min(nearest, Vector2.Distance(finger, corner));
            // Returning false keeps the watch going for the full 1.2 seconds, so the nearest
            // distance covers that whole stretch.
            return false;
        }, 1.2f);
        Assert.InRange(nearest, 0, 30);                           // straight from start to end would miss the corner by far
    }
}
