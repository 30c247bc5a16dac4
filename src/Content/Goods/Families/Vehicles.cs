/*
 * Registers a builder for each kind of "vehicle" and draws the toys from simple solids. Goods is
 * given the table in Enter, and the chosen builder gets the Geo to draw into and the Good, whose
 * Main and Second colour the larger parts. The nose points to negative x, the shopper's side is
 * negative z and the ground is at height 0. A colour holds until the next one is set, so the order
 * of the calls matters. Car, Truck and Train share Wheels; the others make their own supports.
 */
namespace Pennyway.Content;

/// <summary>Models of wooden toys that roll, float and fly. They look to the left, so that the shop sees their side.</summary>
static class Vehicles
{
    public static void Enter() => Goods.AddKinds("vehicle", new()
    {
        ["car"] = Car, ["train"] = Train, ["plane"] = Plane, ["boat"] = Boat, ["truck"] = Truck, ["rocket"] = Rocket,
        ["heli"] = Helicopter,
    });

    /// <summary>
    /// Puts a pair of wheels at each x in places. The axle lies at the height of the radius, so
    /// that every wheel touches the ground whatever its size.
    /// </summary>
    static void Wheels(Geo g, float radius, float depth, string hub, params ReadOnlySpan<float> places)
    {
        foreach (float x in places) foreach (float side in Sides)
        {
            g.Put(V(x, radius, side * depth), V(90, 0, 0), wheel =>
            {
                // The quarter turn lays the wheel's axis along z. Its profile closes only one end,
                // the one that then faces the shopper.
                wheel.Color("in").Lathe(V(0, -0.009f, 0), radius, 1, [0, 0, 1, 0, 1, 0.018f], 8);
                // Only the near wheels get a hub. It stands 0.002 out from the tyre's face, or the
                // tyre would hide it.
                if (side < 0) wheel.Color(hub).Lathe(V(0, -0.011f, 0), radius, 1, [0, 0, 0.5f, 0.001f], 8);
            });
        }
    }

    static void Car(Geo g, Good good)
    {
        g.Color(good.Main).Box(0, 0.038f, 0, 0.184f, 0.036f, 0.084f, 0.014f);
        g.Color("wh").Box(0.01f, 0.07f, 0, 0.098f, 0.04f, 0.072f, 0.014f);
        g.Color(good.Main).Box(0.01f, 0.092f, 0, 0.08f, 0.01f, 0.062f, 0.004f);
        // A window is one box through the whole cabin, 0.0745 deep against 0.072, so it shows on
        // both sides at once.
        foreach (float x in (float[])[-0.014f, 0.034f]) g.Color(good.Second).Box(x, 0.07f, 0, 0.036f, 0.022f, 0.0745f, 0.003f);
        g.Color("ye").Box(-0.0915f, 0.042f, 0, 0.006f, 0.014f, 0.066f, 0.002f);
        Wheels(g, 0.02f, 0.04f, "ye", -0.054f, 0.056f);
    }

    static void Truck(Geo g, Good good)
    {
        g.Color(good.Second).Box(0.004f, 0.03f, 0, 0.2f, 0.014f, 0.07f, 0.004f);
        g.Color(good.Main).Box(-0.072f, 0.066f, 0, 0.056f, 0.062f, 0.088f, 0.012f);
        // Larger than the cab in depth and also further forward, at -0.102 against -0.1, so the
        // one box makes both side windows and the windscreen.
        g.Color("sk").Box(-0.084f, 0.076f, 0, 0.036f, 0.024f, 0.0905f, 0.003f);
        // The load bed and its load tip together by 6 degrees, tail end down. It has a floor, two
        // sides and a higher board behind the cab, and is open at the tail.
        g.Color("rd").Put(V(0.034f, 0.074f, 0), V(0, 0, -6), bed =>
        {
            bed.Box(0, -0.02f, 0, 0.136f, 0.01f, 0.092f);
            bed.Box(0, 0.002f, -0.043f, 0.136f, 0.046f, 0.007f);
            bed.Box(0, 0.002f, 0.043f, 0.136f, 0.046f, 0.007f);
            bed.Box(-0.065f, 0.006f, 0, 0.007f, 0.054f, 0.092f);
            bed.Color("C9985E").Ball(V(0.002f, 0.016f, 0), V(0.058f, 0.026f, 0.038f), 1, 0.3f);
        });
        Wheels(g, 0.024f, 0.038f, "wh", -0.064f, 0.03f, 0.076f);
    }

    static void Train(Geo g, Good good)
    {
        g.Color(good.Second).Box(0, 0.028f, 0, 0.232f, 0.012f, 0.074f, 0.003f);
        // The boiler's profile has no end cap at the back. That end comes to x = 0.036, just where
        // the cab begins, and the cab covers it, so the two must move together.
        g.Color(good.Main).Put(V(-0.034f, 0.062f, 0), default, boiler => boiler.AddRolled([0, -0.074f, 0.03f, -0.072f, 0.03f, 0.07f], 12));
        g.Color("gd").Put(V(-0.034f, 0.062f, 0), default, boiler => boiler.AddRolled([0.0312f, -0.04f, 0.0312f, -0.03f], 12));
        g.Color(good.Second).Box(0.07f, 0.074f, 0, 0.068f, 0.08f, 0.078f, 0.005f);
        g.Color("ye").Box(0.07f, 0.084f, 0, 0.036f, 0.03f, 0.0805f, 0.003f);
        g.Color(good.Main).Box(0.07f, 0.117f, 0, 0.082f, 0.008f, 0.092f, 0.003f);
        // Chimney and dome start at 0.088 and 0.09, below the boiler's top of 0.092, so their feet
        // are sunk in its round back.
        g.Color("in").Lathe(V(-0.082f, 0.088f, 0), [0.009f, 0, 0.01f, 0.016f, 0.017f, 0.034f, 0, 0.034f], 8);
        g.Color("gd").Lathe(V(-0.024f, 0.09f, 0), [0.012f, 0, 0.01f, 0.012f, 0, 0.018f], 8);
        Wheels(g, 0.02f, 0.036f, "ye", -0.074f, -0.026f, 0.072f);
    }

    static void Plane(Geo g, Good good)
    {
        // Turned by 28 degrees, as the wings would otherwise be seen only edge on. All the numbers
        // inside are relative to the middle of the fuselage, 0.052 above the ground.
        g.Put(V(0, 0.052f, 0), V(0, 28, 0), plane =>
        {
            plane.Color(good.Main).AddRolled([0, -0.092f, 0.022f, -0.08f, 0.028f, -0.04f, 0.024f, 0.02f, 0.008f, 0.09f, 0, 0.092f], 10);
            plane.Color(good.Second).Box(-0.026f, 0.004f, 0, 0.046f, 0.008f, 0.2f, 0.003f);
            plane.Box(0.076f, 0.004f, 0, 0.026f, 0.006f, 0.076f, 0.002f);
            plane.Prism(-0.003f, 0.003f, 0.06f, 0.006f, 0.094f, 0.006f, 0.098f, 0.044f, 0.08f, 0.044f);
            plane.Color("sk").Egg(-0.04f, 0.022f, 0, 0.02f, 0.014f, 0.015f, 1);
            plane.Color("ye").Egg(-0.094f, 0, 0, 0.008f, 0.008f, 0.008f, 0);
            plane.Box(V(-0.096f, 0, 0), V(0.004f, 0.078f, 0.01f), 0, Maths.Euler(30, 0, 0));
            foreach (float side in Sides)
            {
                // The wheels reach 0.051 below the fuselage's middle, which leaves them 0.001
                // above the ground. A change of height above needs a change here.
                plane.Color("in").Egg(-0.04f, -0.04f, side * 0.024f, 0.011f, 0.011f, 0.006f, 1);
                plane.Color("sv").Tube(V(-0.038f, -0.018f, side * 0.01f), V(-0.04f, -0.04f, side * 0.022f), 0.003f, 3);
            }
        });
    }

    static void Boat(Geo g, Good good)
    {
        // The outlines of the hull are drawn as seen from above. The quarter turn makes the
        // thickness of each Prism a height, so the layers stack: 0 to 0.014, to 0.046 and to
        // 0.049, each starting where the last one ends.
        g.Put(V(0, 0, 0), V(-90, 0, 0), hull =>
        {
            hull.Color("rd").Prism(0, 0.014f, -0.07f, 0, -0.04f, -0.026f, 0.066f, -0.028f, 0.066f, 0.028f, -0.04f, 0.026f);
            hull.Color(good.Main).Prism(0.014f, 0.046f, -0.092f, 0, -0.046f, -0.036f, 0.08f, -0.036f, 0.08f, 0.036f, -0.046f, 0.036f);
            hull.Color("ta").Prism(0.046f, 0.049f, -0.08f, 0, -0.044f, -0.03f, 0.074f, -0.03f, 0.074f, 0.03f, -0.044f, 0.03f);
        });
        g.Color("br").Tube(V(0.002f, 0.046f, 0), V(0.002f, 0.178f, 0), 0.0045f, 5);
        g.Color("wh").Prism(-0.002f, 0.002f, 0.008f, 0.062f, 0.074f, 0.062f, 0.008f, 0.168f);
        g.Color(good.Second).Prism(-0.002f, 0.002f, -0.004f, 0.064f, -0.062f, 0.064f, -0.004f, 0.146f);
        // The stripe is thicker than the sail, 0.0028 against 0.002 to each side, so it shows on
        // both faces. Its right edge slants to stay within the sail.
        g.Color(good.Second).Prism(-0.0028f, 0.0028f, 0.01f, 0.078f, 0.062f, 0.078f, 0.052f, 0.092f, 0.01f, 0.092f);
        g.Color("ye").Prism(-0.002f, 0.002f, 0.002f, 0.164f, 0.002f, 0.182f, -0.026f, 0.173f);
    }

    static void Rocket(Geo g, Good good)
    {
        g.Color("sl").Lathe([0.02f, 0, 0.014f, 0.02f], 8);
        g.Color(good.Main).Lathe([0.022f, 0.018f, 0.038f, 0.06f, 0.038f, 0.12f, 0.03f, 0.16f], 12);
        // Starts with the radius and height at which the body ends, 0.03 at 0.16, so there is no
        // step. The band after it keeps this colour.
        g.Color(good.Second).Lathe([0.03f, 0.16f, 0.018f, 0.196f, 0, 0.222f], 12);
        g.Lathe([0.0375f, 0.062f, 0.0388f, 0.074f], 12);
        for (int i = 0; i < 3; i++)
            g.Put(default, V(0, i * 120 + 30, 0),
                fin => fin.Color(good.Second).Prism(-0.005f, 0.005f, 0.026f, 0.026f, 0.062f, 0, 0.062f, 0.04f, 0.034f, 0.084f));
        // Window frame, glass and glint lie one before the other, at -0.0392, -0.04 and -0.0406,
        // all outside the body's radius of 0.038.
        g.Color("gd").Spot(0, 0.112f, -0.0392f, 0.018f, 0.018f, 12);
        g.Color("sk").Spot(0, 0.112f, -0.04f, 0.013f, 0.013f, 12);
        g.Color("wh").Fleck(V(-0.004f, 0.116f, -0.0406f), Ahead, 0.004f, 0.008f, 0.6f);
    }

    static void Helicopter(Geo g, Good good)
    {
        g.Color(good.Main).Egg(-0.024f, 0.07f, 0, 0.052f, 0.04f, 0.038f, 2);
        // The glass is narrower than the body and comes through only at the nose, where it reaches
        // -0.08 against -0.076.
        g.Color("sk").Egg(-0.044f, 0.076f, 0, 0.036f, 0.03f, 0.034f, 1);
        g.Color(good.Main).Bent(6, (0.014f, 0.078f, 0, 0.018f), (0.098f, 0.092f, 0, 0.007f));
        g.Color(good.Second).Prism(-0.004f, 0.004f, 0.082f, 0.092f, 0.106f, 0.092f, 0.112f, 0.124f, 0.1f, 0.124f);
        g.Color("in").Tube(V(-0.02f, 0.106f, 0), V(-0.02f, 0.128f, 0), 0.005f, 5);
        g.Color(good.Second).Put(V(-0.02f, 0.13f, 0), V(0, 20, 0), blades =>
        {
            blades.Box(0, 0, 0, 0.18f, 0.005f, 0.016f);
            blades.Box(0, 0, 0, 0.016f, 0.005f, 0.104f);
        });
        foreach (float side in Sides)
        {
            g.Color("sl").Tube(V(-0.07f, 0.008f, side * 0.03f), V(0.03f, 0.008f, side * 0.03f), 0.006f, 5);
            // The struts lean inwards and end just inside the belly, so no gap shows. They keep
            // the colour of the skid.
            foreach (float x in (float[])[-0.046f, 0.004f]) g.Tube(V(x, 0.01f, side * 0.03f), V(x, 0.044f, side * 0.018f), 0.004f, 3);
        }
    }
}
