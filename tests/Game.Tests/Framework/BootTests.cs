namespace Pennyway.Tests.Framework;

public class BootTests
{
    [Fact]
    public void A_cold_start_leads_to_the_menu_a_level_and_back()
    {
        using var game = new SmallGame();
        game.RunUntil(GameState.Menu);
        Assert.IsType<MenuScreen>(game.Ui.CurrentScreen);

        game.Flow.Play();
        Assert.Equal(GameState.Playing, game.Flow.State);
        Assert.IsType<GameplayScreen>(game.Ui.CurrentScreen);

        game.Flow.GoHome();
        Assert.IsType<MenuScreen>(game.Ui.CurrentScreen);
    }
}
