using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Speed, care and smile: which of them count in a job, what they do there, and how cards show them.</summary>
static class Skills
{
    static readonly string[] names = ["Eli çabuk", "Gözü açık", "Güler yüzlü"];

    static readonly (StaffRole Role, int Skill, string Does)[] effects =
    [
        (StaffRole.Stocker, 0, "daha çabuk dizer"),
        (StaffRole.Stocker, 1, "küçük boşluğu bekletmez"),
        (StaffRole.Cashier, 0, "daha çabuk okutur"),
        (StaffRole.Cashier, 1, "kasada bir şey daha satar"),
        (StaffRole.Cashier, 2, "arada bahşiş kazandırır"),
        (StaffRole.Clerk, 0, "depoyu daha sık sayar"),
        (StaffRole.Clerk, 1, "ürün bitmeden sipariş verir"),
        (StaffRole.Clerk, 2, "siparişleri %1-4 ucuzlatır"),
        (StaffRole.Manager, 0, "siparişleri %2-6 ucuzlatır"),
        (StaffRole.Manager, 1, "azalan mal gözünden kaçmaz"),
        (StaffRole.Barista, 0, "kahveyi daha çabuk yapar"),
        (StaffRole.Janitor, 0, "daha çabuk paspaslar"),
        (StaffRole.Janitor, 1, "dökülen gözünden kaçmaz"),
        (StaffRole.Janitor, 2, "bahşişi biraz artırır"),
        (StaffRole.Guard, 0, "kapıya daha çabuk yetişir"),
        (StaffRole.Guard, 1, "hırsızı gözünden tanır"),
        (StaffRole.Guard, 2, "hırsızı utandırıp vazgeçirir"),
    ];

    public const int Count = 3;

    public static string Name(int skill) => Tr.Get(names[skill]);

    public static Sprite? Icon(int skill) => skill switch
    {
        0 => Pictures.Icon("clock"),
        1 => Pictures.Icon("clipboard"),
        _ => Pictures.Heart,
    };

    public static int Of(StaffSave member, int skill) => skill switch
    {
        0 => member.speed,
        1 => member.care,
        _ => member.smile,
    };

    /// <summary>The skills that count in a job, with what each does there.</summary>
    public static (int Skill, string Does)[] In(StaffRole role) =>
        [.. effects.Where(effect => effect.Role == role).Select(effect => (effect.Skill, Tr.Get(effect.Does)))];

    /// <summary>Draws a skill as a row of dots. `at`: the first one's middle, from the parent's upper left corner.</summary>
    public static void Dots(Node parent, int value, Vector2 at, float apart, float size)
    {
        for (var i = 0; i < StaffRoles.MostSkill; i++)
        {
            var dot = Picture($"Dot{i}", parent, Pictures.Disc, TopLeft, at + new Vector2(apart * i, 0), size);
            dot.Color = i < value ? Palette.Mustard : Palette.Disabled;
        }
    }
}
