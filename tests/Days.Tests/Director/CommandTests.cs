/*
 * Runs each command whose group begins with "Shop" in one shop, so every command meets the state
 * the earlier ones left. The end state is checked, then the app restarts and the registry must
 * hold as many commands as before.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>The developer's commands put a running shop into every state, one after the other.</summary>
public class CommandTests
{
    [Fact]
    public void Every_command_works_in_a_running_shop_and_leaves_with_it()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, ""","level":5"""));
        shop.Play();
        var registry = shop.Service<ICheatRegistry>();
        var commands = registry.Commands.Where(command => command.Group.StartsWith("Shop", StringComparison.Ordinal)).ToArray();
        Assert.True(commands.Length > 50);
        foreach (var command in commands)
        {
            // The catch puts the command's label into the failure, which the bare exception would
            // not name.
            try { command.Execute!(); }
            catch (Exception fault) { Assert.Fail($"{command.Label}: {fault}"); }
            shop.Wait(0.5f);
            shop.Director.Hud.CloseModal();
        }
        Assert.Equal(2, shop.Director.OpenFloors);
        Assert.Equal(TownProject.All.Length, shop.Director.Projects.Owned);
        Assert.True(shop.Director.QuickTill.Owned);

        Assert.Equal(1, shop.Faults.RemoveAll(line => line.Contains("GuardTest threw", StringComparison.Ordinal)));     // on purpose

        AppReboot.Restart();
        shop.Until(() => !AppReboot.Running, 20, "the new start");
        shop.Menu();
        // A larger number would mean that commands of the old shop are still registered.
        Assert.Equal(commands.Length, shop.Service<ICheatRegistry>().Commands.Count(command => command.Group.StartsWith("Shop", StringComparison.Ordinal)));
        shop.Host.Faults.Clear();
    }
}
