/*
 * Covers three small services: vibrations, the light of a scene and the developer commands. The
 * tests share only the headless host; HapticService.Vibrator is static, so Dispose clears it for
 * the tests that follow.
 */
namespace Pennyway.Tests.InFramework;

public sealed class SmallServicesTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose()
    {
        HapticService.Vibrator = null;
        host.Dispose();
    }

    [Fact]
    public void Vibrations_keep_apart_and_obey_the_player()
    {
        var felt = new List<string>();
        var settings = new UserSettings(new JsonSaveService());
        // Both amplitudes lie outside the range on purpose: 300 is felt as 255 and 0 as 1.
        var haptics = new HapticService(settings, new() { Haptics = new() { HeavyAmplitude = 300, LightAmplitude = 0 } });
        // Without a Vibrator nothing is felt, and no pause begins either, since Failure is felt
        // right after it.
        haptics.Play(HapticType.Heavy);
        HapticService.Vibrator = (type, milliseconds, strength) =>
        {
            felt.Add($"{type} {milliseconds} {strength}");
            // Thrown after the entry is noted: Play has to swallow it, or the test would end here.
            throw new InvalidOperationException("the motor is stuck");
        };

        haptics.Play(HapticType.Failure);
        host.Step(0.05);
        // Light comes 0.05 seconds after Failure, which is too soon. Success at 0.07 is stopped by
        // the player's setting, while Selection at the same moment is felt.
        haptics.Play(HapticType.Light);
        settings.Haptics = false;
        host.Step(0.02);
        haptics.Play(HapticType.Success);
        settings.Haptics = true;
        haptics.Play(HapticType.Selection);
        Assert.Equal(["Failure 40 255", "Selection 12 1"], felt);
    }

    [Fact]
    public void A_level_without_a_light_of_its_own_gets_the_scenes()
    {
        var sun = new Node("Sun").Add(new Light());
        var camera = new Node("Camera").Add(new Camera { IsMain = true });
        var (day, night) = (new LightingPreset { Fog = true },
            new LightingPreset { AmbientIntensity = 0.5f, SkyColor = new(0.4f, 0.2f, 0.8f, 1), SunIntensity = 0.1f });
        var lights = new Node("Lights").Add(new SceneLighting { DefaultPreset = day, Sun = sun });
        Assert.Equal((true, day.CameraBackground), (Lighting.Fog, camera.Clear));

        EventBus.Raise(new LevelLoadedEvent(2, new LevelData { Lighting = night }));
        // The sky is the preset's colour times its intensity, alpha included: (0.4, 0.2, 0.8, 1) x
        // 0.5 = (0.2, 0.1, 0.4, 0.5).
        Assert.Equal((new Color(0.2f, 0.1f, 0.4f, 0.5f), 0.1f, false), (Lighting.Sky, sun.Intensity, Lighting.Fog));
        // A level that brings no Lighting goes back to DefaultPreset.
        EventBus.Raise(new LevelLoadedEvent(3, new LevelData()));
        Assert.Same(day, lights.Current);

        // While its node is inactive the component doesn't react to a loaded level, so day stays
        // current.
        lights.Node.Active = false;
        EventBus.Raise(new LevelLoadedEvent(2, new LevelData { Lighting = night }));
        Assert.Same(day, lights.Current);
    }

    [Fact(Skip = DeveloperBuild.Only, SkipUnless = nameof(DeveloperBuild.Here), SkipType = typeof(DeveloperBuild))]
    public void Developer_commands_go_with_the_scene_that_brought_them()
    {
        using var game = new SmallGame();
        game.RunUntil(GameState.Menu);
        var registry = game.Service<ICheatRegistry>();
        var own = registry.Add("Market", "Level +1", null);
        Assert.Contains(own, registry.Commands);

        registry.Commands.First(command => command.Label == "Level +10").Execute!();
        // The new player stands at level 1, so ten more make 11; the coins go from 1,000 to 2,000
        // in the same way.
        Assert.Equal(11, game.Flow.LevelNumber);
        registry.Commands.First(command => command.Label == "+1K coins").Execute!();
        Assert.Equal(2000, game.Service<IEconomyService>().Get(SmallGame.Coin));

        // Destroying the scope's node takes the scene's commands out of the registry; the one
        // added by the test itself stays.
        GameLifetimeScope.Current!.Node.DestroyNow();
        Assert.Same(own, Assert.Single(registry.Commands));
    }
}
