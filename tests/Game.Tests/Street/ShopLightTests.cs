/*
 * Checks the light of the shop by the hour. The first test asks DevShade for single moments,
 * without moving the clock; the second drives GoTo with a real sun and veil and lets time pass.
 * Both rest on a headless host, which must exist before the nodes are made.
 */
namespace Pennyway.Tests.InStreet;

public class ShopLightTests
{
    [Theory]                                                              // hour, rain, lamps on, sun, shop lamps
    [InlineData(6, 0, false, 0.62f, 0.042f), InlineData(8, 0, false, 0.70f, 0.021f)]
    [InlineData(12.5f, 0, false, 0.82f, 0), InlineData(12.5f, 1, false, 0.632f, 0)]
    [InlineData(12.5f, 0, true, 0.82f, 0.35f), InlineData(12.5f, 1, true, 0.78f, 0.95f)]
    [InlineData(20.75f, 0, false, 0.60f, 0.12f), InlineData(23, 0, true, 0.78f, 1)]
    public void Each_hour_has_its_light(float hour, float rain, bool lamps, float sun, float shop)
    {
        using var host = new HeadlessHost();
        var light = new Node("Light").Add(new ShopLight());
        // Rain at 12.5 dims the sun from 0.82 to 0.632, but with the lamps on just to 0.78, while
        // the shop lamps rise from 0.35 to 0.95.
        var (intensity, _, _, shopNight) = light.DevShade(hour, rain, lamps, 0, 0);
        Assert.Equal((sun, shop), (MathF.Round(intensity, 3), MathF.Round(shopNight, 3)));
        Assert.Equal((0f, 0), (light.Overcast, light.Switch));            // looking changes nothing
    }

    [Fact]
    public void Dawn_glides_to_eight_and_stays_there()
    {
        using var host = new HeadlessHost();
        var sun = new Node("Sun").Add(new Light());
        var veil = new Node("Veil").Add(new MeshRenderer());
        var light = new Node("Light").Add(new ShopLight { Sun = sun, NightVeil = veil });
        light.GoTo(6.8f, 0);
        light.GoTo(8, 2.6f);
        // Half of the 2.6 seconds covers half of the 1.2 hours: 6.8 + 0.6 = 7.4.
        host.Wait(1.3f);
        Assert.InRange(light.Hour, 7.35f, 7.45f);
        // Well past the end of the glide, so the hour must stop at exactly 8 and not run on.
        host.Wait(3);
        Assert.Equal(8, light.Hour);
        Assert.True(veil.Hidden);
        Assert.True(sun.Node.Forward is { Y: < 0, Z: > 0 });              // down, and away from who looks into the shop

        light.GoTo(19, 0);
        Assert.False(veil.Hidden);
        Assert.Equal(0.275f, veil.Tint!.Value.A, 3);
        // Set before the next GoTo. At 20 o'clock the sun then has 0.82, the value the table above
        // gives for 12.5.
        light.Cellar = 1;
        light.GoTo(20, 0);
        Assert.Equal(0.82f, sun.Intensity, 3);                            // below ground it is always noon
    }
}
