namespace Pennyway;

/// <summary>The shoes of whoever passes the shop, as the cellar's window shows them.</summary>
public sealed class PassersShoes(Node cellar, ShopCatalog catalog)
{
    /// <summary>The height of the pavement above the cellar's floor, in metres.</summary>
    public const float PavementY = 2.66f;
    /// <summary>How many metres behind the back wall the shoes pass.</summary>
    public const float BehindZ = 0.14f;
    const float FirstX = -3.4f;                                           // metres, hidden by the wall
    const float LastX = -1.15f;                                           // metres, hidden by the wall
    const float Pace = 0.62f;                                             // metres a second
    const float Stride = 0.3f;                                            // metres
    const float FootLift = 0.05f;                                         // metres that a foot rises

    static readonly (string Leg, string Shoe)[] dressed =
    [
        ("F2C6A0", "E4574A"), ("4A5A78", "7A4B3A"), ("8A5A44", "F2B441"), ("D9A066", "3F9C9A"),
    ];

    readonly Node?[] legs = new Node?[2];
    float walked, nextPasser;
    bool passing, leftwards;

    public void Step()
    {
        if (!passing)
        {
            if (Time.Real < nextPasser) return;
            (passing, walked, leftwards) = (true, 0, !leftwards);
            Dress();
        }
        walked += Pace * Time.Delta;
        for (var i = 0; i < legs.Length; i++)
        {
            var step = (walked / Stride + i) / 2 % 1;                     // the foot stands for half of it and swings for the other
            var ahead = Stride * (step < 0.5f ? 0.5f - 2 * step : 2 * step - 1.5f);
            var lift = step < 0.5f ? 0 : FootLift * MathF.Sin((step - 0.5f) * 2 * MathF.PI);
            var x = leftwards ? LastX - walked - ahead : FirstX + walked + ahead;
            legs[i]!.LocalPosition = new(x, PavementY + lift, BehindZ + 0.04f * i);
        }
        if (walked < LastX - FirstX) return;
        (passing, nextPasser) = (false, Time.Real + Dice.Free.Range(2f, 7f));
    }

    void Dress()
    {
        var (leg, shoe) = dressed[Dice.Free.Range(0, dressed.Length)];
        for (var i = 0; i < legs.Length; i++)
        {
            legs[i].IfAlive?.Destroy();
            legs[i] = Geo.Shared($"CellarLeg{leg}", cellar, geo => Leg(geo, Color.Hex(leg), Color.Hex(shoe)));
            legs[i]!.LocalRotation = Maths.Euler(0, leftwards ? 180 : 0, 0);
        }
    }

    void Leg(Geo geo, Color leg, Color shoe)
    {
        geo.Skin = new(catalog.Paint(Color.White));
        geo.Color(leg).Box(0, 0.35f, 0, 0.085f, 0.6f, 0.085f);
        geo.Color(shoe).Box(0.035f, 0.045f, 0, 0.19f, 0.08f, 0.09f, 0.02f);
        geo.Color(Color.White).Box(0.035f, 0.008f, 0, 0.2f, 0.016f, 0.1f);
    }
}
