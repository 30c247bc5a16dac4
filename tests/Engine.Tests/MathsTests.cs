/// <summary>
/// Checks the number helpers against results worked out by hand or taken from the platform. Dice is
/// compared with the seeded Random, turns by where they take known directions, and movements over
/// time by running them step by step. Floating-point results are compared within a small tolerance,
/// as rounding differs with the way they are reached.
/// </summary>
public class MathsTests
{
    [Fact]
    public void Seeded_chance_is_the_same_everywhere()
    {
        // A fixed number pins the sequence itself; the loop below only shows that both generators
        // agree.
        Assert.Equal(1559595546, new Dice(0).Next());
        // int.MinValue is among the seeds because its absolute value doesn't fit into an int.
        foreach (var seed in new[] { 0, 1, -7, 20260101, int.MinValue, int.MaxValue })
        {
            var expected = new Random(seed);
            var dice = new Dice(seed);
            for (var i = 0; i < 200; i++) Assert.Equal(expected.Next(1000), dice.Range(0, 1000));
        }
    }

    [Fact]
    public void Angles_turn_z_first_then_x_then_y()
    {
        var turned = Vector3.Transform(Vector3.UnitX, Maths.Euler(90, 90, 90));   // x → y → z → x
        Assert.True(Vector3.Distance(Vector3.UnitX, turned) < 1e-5f, $"{turned}");
        // Includes the awkward directions: straight up, which is parallel to the up vector given
        // to Look, and the start direction of Between along with its exact opposite.
        foreach (var to in new[] { Vector3.UnitZ, -Vector3.UnitZ, Vector3.UnitY, new(1, 2, -3) })
        {
            Assert.True(Vector3.Distance(Vector3.Normalize(to), Vector3.Transform(Vector3.UnitZ, Maths.Look(to, Vector3.UnitY))) < 1e-5f,
                $"{to}");
            Assert.True(Vector3.Distance(Vector3.Normalize(to), Vector3.Transform(-Vector3.UnitZ, Maths.Between(-Vector3.UnitZ, to))) < 1e-5f, $"{to}");
        }
        // 350 degrees is 10 the other way round, less than the 20 allowed, so the turn arrives and
        // stops at 10. The 90 degrees below are cut to 20.
        Assert.Equal(10, Maths.Degrees(Quaternion.Identity, Maths.Turn(Quaternion.Identity, Maths.Euler(0, 350, 0), 20)), 2);
        Assert.Equal(20, Maths.Degrees(Quaternion.Identity, Maths.Turn(Quaternion.Identity, Maths.Euler(0, 90, 0), 20)), 2);
    }

    /// <summary>
    /// 12 is halfway from 10 to 14, giving 4, and 17 is halfway from 14 to 20, giving 2. Outside
    /// the points the nearest end's value holds.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(10, 3)]
    [InlineData(12, 4)]
    [InlineData(14, 5)]
    [InlineData(17, 2)]
    [InlineData(30, -1)]
    public void A_line_through_points_is_level_outside_them(float at, float expected) =>
        Assert.Equal(expected, Maths.Along([(10, 3), (14, 5), (20, -1)], at), 4);

    [Fact]
    public void A_damped_value_arrives_without_passing()
    {
        float at = 0, speed = 0, last = 0;
        for (var i = 0; i < 60; i++)
        {
            at = Maths.Damp(at, 1, ref speed, 0.2f, 1 / 30f);
            // Taking the last value as the lower bound also rules out any step backwards.
            Assert.InRange(at, last, 1);
            last = at;
        }
        Assert.Equal(1, at, 3);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(15)]
    [InlineData(60)]
    public void A_spring_swings_the_same_whatever_the_frame_rate(int frames)
    {
        float at = 1, speed = 0;
        // One third of a second at each rate: 2, 5 or 20 steps. Place and speed must then agree,
        // which small approximate steps would not achieve.
        for (var i = 0; i < frames / 3; i++) Maths.Swing(ref at, ref speed, 0, 120, 3.4f, 1f / frames);
        Assert.Equal((-0.547f, 2.83f), (MathF.Round(at, 3), MathF.Round(speed, 2)));
        for (var i = 0; i < 4 * frames; i++) Maths.Swing(ref at, ref speed, 0, 120, 3.4f, 1f / frames);
        Assert.Equal(0, at, 2);
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1.5f, 2)]
    [InlineData(-2.5f, -2)]
    public void Halves_round_to_even(float value, int expected) => Assert.Equal(expected, Maths.Round(value));
}
