namespace Pennyway;

/// <summary>What a member of staff does. Saved as numbers; cleaners are not hired any more.</summary>
public enum StaffRole { Stocker, Cashier, Manager, Cleaner, Barista, Clerk, Janitor, Guard }

/// <summary>What each job is called, looks like and costs, and from which level and how often it can be filled.</summary>
public static class StaffRoles
{
    public const int MostSkill = 5;

    /// <summary>The jobs that somebody can be hired for, in the order in which levels open them.</summary>
    public static readonly StaffRole[] Offered =
        [StaffRole.Stocker, StaffRole.Janitor, StaffRole.Cashier, StaffRole.Guard, StaffRole.Clerk, StaffRole.Manager, StaffRole.Barista];

    /// <summary>The level that opens each stocker's place.</summary>
    public static readonly int[] StockerLevels = [6, 13, 19, 24, 28, 32, 36, 40, 45];

    // By role; wages in cents a day.
    static readonly (int Level, int Wage, int PerPoint, int Most, Color Color, string Icon, string Name, string Job)[] rows =
    [
        (6, 2000, 300, StockerLevels.Length, new(0.36f, 0.66f, 0.52f), "box", "Reyoncu", "Koliyi kapar, rafa koşar: önce boş ve azalan bölmeler, sonra yeri olan raflar."),
        (10, 2600, 300, 4, new(0.9f, 0.42f, 0.36f), "till", "Kasiyer", "Ürünleri okutur, parayı alır. Sen gelince kasayı sana bırakır."),
        (15, 3600, 400, 1, new(0.58f, 0.45f, 0.84f), "star", "Müdür", "Akşam satışa bakar, yarının siparişini verir. Pazarlığı iyidir: her sipariş ucuza gelir."),
        (int.MaxValue, 0, 0, 1, default, "", "", ""),
        (23, 3200, 350, 1, new(0.7f, 0.5f, 0.32f), "role_barista", "Barista", "Kahveyi yapar, fırını yakar, pişen tepsiyi depoya alır."),
        (12, 2400, 300, 1, new(0.18f, 0.6f, 0.62f), "clipboard", "Depocu", "Gün içinde ne azalırsa toptancıyı arar. Verdiğin bütçeyi aşmaz."),
        (7, 1400, 200, 1, new(0.93f, 0.66f, 0.24f), "role_janitor", "Temizlikçi", "Her katta dökülenleri siler. Bahşişi yine dükkâna kalır."),
        (11, 2200, 300, 1, new(0.3f, 0.46f, 0.74f), "role_guard", "Bekçi", "Kapıda durur, hırsızı çıkarken yakalar, malı rafına geri koyar."),
    ];

    static bool Known(StaffRole role) => (int)role >= 0 && (int)role < rows.Length;
    public static int UnlockLevel(StaffRole role) => Known(role) ? rows[(int)role].Level : int.MaxValue;
    public static bool Unlocked(StaffRole role, int level) => Known(role) && level >= UnlockLevel(role);
    public static int BaseWage(StaffRole role) => Known(role) ? rows[(int)role].Wage : 0;
    public static int RaiseEachLevel(StaffRole role) => BaseWage(role) / 10;
    public static int WagePerPoint(StaffRole role) => Known(role) ? rows[(int)role].PerPoint : 0;
    public static int MaxSlots(StaffRole role) => Known(role) ? rows[(int)role].Most : 1;
    public static string Name(StaffRole role) => Known(role) ? Tr.Get(rows[(int)role].Name) : "";
    public static string Job(StaffRole role) => Known(role) ? Tr.Get(rows[(int)role].Job) : "";

    /// <summary>The colour and icon that mark somebody of that job: on cards and over their head.</summary>
    public static (Color Color, string Icon) Tag(StaffRole role) => (rows[(int)role].Color, rows[(int)role].Icon);

    /// <summary>How many places for a job a shop of that level has.</summary>
    public static int Slots(StaffRole role, int level)
    {
        if (!Unlocked(role, level)) return 0;
        return role == StaffRole.Stocker ? Math.Max(1, StockerLevels.Count(opens => opens <= level)) : 1;
    }

    /// <summary>The level that opens the next place when so many are taken; 0: none ever does.</summary>
    public static int SlotLevel(StaffRole role, int have)
    {
        if (have <= 0) return Known(role) ? UnlockLevel(role) : 0;
        return role == StaffRole.Stocker && have < StockerLevels.Length ? StockerLevels[have] : 0;
    }

    public static int XpToNext(int level) => 50 * level * level;
}
