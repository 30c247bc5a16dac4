/*
 * Keeps two tables of staff names, men's and women's, keyed by the Turkish name that saves hold,
 * with the local forms packed into one string a row. Pick and Fitting choose a key from the table
 * for the wanted sex and pass over those in use; Shown and LocalName turn a key into the player's
 * word only for display. Female judges a body by its active parts, and its answer is of the kind
 * that Pick and Fitting take. A renamed key would no longer be found for older saves, which would
 * then show the raw name.
 */
namespace Pennyway;

/// First names of the staff. Saves keep the Turkish name; players of other languages meet the same person under a local one.
public static class PeopleNames
{
    /// <summary>
    /// A code's place here, counted from 0, is the place of its word in each row below: ja is 7, so
    /// Ahmet becomes 大輔. A code added or moved needs the same change in all the rows. Turkish has
    /// no code, because LocalName falls back to the key, which is the Turkish name.
    /// </summary>
    const string Languages = "en es pt de fr it ru ja ko id vi zh";

    /// Local names in the order of the languages above.
    static readonly OrderedDictionary<string, string> Men = new()
    {
        ["Ahmet"] = "Jack Sergio Thiago Jan Lucas Alessandro Алексей 大輔 민수 Andi Quang 李伟",
        ["Cem"] = "Ethan Álvaro Felipe Tim Hugo Simone Дмитрий 拓海 현우 Budi Đức 刘洋",
        ["Emre"] = "Noah Hugo Bruno Paul Arthur Lorenzo Максим 健太 성민 Eko Phúc 杨帆",
        ["Gökhan"] = "Ryan Raúl Rodrigo Niklas Jules Stefano Артём 直樹 동현 Hendra Khoa 黄磊",
        ["Kaan"] = "Owen Iván Vinícius Tobias Gabriel Riccardo Никита 亮 태윤 Yoga Sơn 徐浩",
        ["Murat"] = "Luke Óscar Diego Simon Adam Nicola Егор 和也 준혁 Arif Hải 马超",
        ["Oğuz"] = "Adam Rubén Gustavo Moritz Raphaël Fabio Павел 達也 승우 Dedi Thắng 胡斌",
        ["Rüzgar"] = "Finn Adrián Caio Leon Paul Emanuele Кирилл 颯太 우진 Bayu Toàn 何俊",
        ["Tolga"] = "Oscar Gonzalo Leandro Florian Maxime Gabriele Илья 慎吾 시우 Rudi Việt 林峰",
        ["Umut"] = "Henry Marcos Matheus David Thomas Daniele Денис 拓也 건우 Teguh Tùng 罗成",
        ["Zafer"] = "Leo Jorge André Philipp Nicolas Alberto Олег 隼人 정훈 Agung Kiên 宋涛",
        ["Barış"] = "Daniel Daniel Eduardo Max Victor Michele Антон 健二 영호 Irfan Lâm 唐亮",
        ["Mehmet"] = "Michael Pablo Lucas Lukas Léo Marco Сергей 翔太 지훈 Rizky Minh 张强",
        ["Burak"] = "Ben Javier Rafael Felix Louis Luca Андрей 大樹 도윤 Fajar Tuấn 王军",
        ["Serkan"] = "Sean Manuel Marcelo Jonas Théo Andrea Иван 悠斗 재민 Dimas Hùng 刘杰",
        ["Onur"] = "Oliver Carlos Gabriel Benedikt Antoine Matteo Михаил 蓮 상우 Wahyu Long 陈鹏",
        ["Volkan"] = "Victor Diego Pedro Stefan Julien Giorgio Роман 浩二 진호 Joko Nam 杨勇",
        ["Selim"] = "Simon Mario Ricardo Fabian Mathis Paolo Николай 誠 민준 Adi Dũng 赵鑫",
        ["Hakan"] = "Harry Alejandro Henrique Matthias Baptiste Davide Владимир 剛 성훈 Bambang Bảo 孙凯",
        ["Okan"] = "Lewis Luis Fábio Sebastian Romain Tommaso Игорь 陽介 하준 Reza Huy 郑宇",
    };

    /// <summary>
    /// Same word order as in Men. A key must not stand in both tables: LocalName asks Men first,
    /// and Fitting tells a mismatch by the table that holds the name.
    /// </summary>
    static readonly OrderedDictionary<string, string> Women = new()
    {
        ["Büşra"] = "Olivia Paula Camila Laura Emma Martina Анна 美穂 지은 Rina Thu 王芳",
        ["Defne"] = "Ava Irene Larissa Julia Chloé Federica Мария 彩花 수빈 Sinta Ngân 陈静",
        ["Fatma"] = "Grace Elena Fernanda Sarah Inès Elisa Елена 優子 예린 Lestari Yến 赵敏",
        ["Hande"] = "Ruby Noelia Aline Lisa Lina Valentina Наталья 真由 유진 Fitri Hương 周婷",
        ["İpek"] = "Ellie Clara Bianca Marie Zoé Alice Ирина 愛 소희 Wulan Vy 吴倩",
        ["Leyla"] = "Hannah Laura Juliana Katharina Alice Francesca Татьяна 千尋 다은 Indah Phương 孙丽",
        ["Nehir"] = "Isla Alba Letícia Johanna Louise Ilaria Светлана 楓 서윤 Maya Nhi 朱琳",
        ["Pelin"] = "Zoe Nerea Renata Hannah Juliette Serena Юлия 桃子 나연 Citra Quỳnh 郭佳",
        ["Seda"] = "Holly Silvia Patrícia Sophie Margaux Roberta Ксения 奈央 채원 Novi Hạnh 高雪",
        ["Yasemin"] = "Amy Cristina Vanessa Lea Lucie Elena Вера 舞 민지 Ratih Uyên 梁颖",
        ["Ece"] = "Megan Ana Carolina Clara Anna Beatrice Полина 沙織 혜진 Melati Diệp 谢娜",
        ["Sibel"] = "Sophie Carla Tatiane Emilia Eva Anna Марина 由美 은비 Siska Ánh 韩梅",
        ["Gizem"] = "Mia Lucía Mariana Anna Camille Giulia Ольга 結衣 서연 Putri Lan 李娜",
        ["Merve"] = "Lucy Marta Beatriz Lena Manon Chiara Екатерина 美咲 하은 Ayu Mai 张雨",
        ["Esra"] = "Ella Sara Gabriela Nina Léa Sara Алина 葵 지아 Dewi Linh 刘欣",
        ["Tuğba"] = "Rachel Andrea Natália Franziska Sarah Silvia Виктория さくら 수아 Sari Trang 陈璐",
        ["Derya"] = "Molly Beatriz Priscila Theresa Clara Laura Софья 里奈 미영 Nurul Thảo 杨柳",
        ["Aslı"] = "Jessica Rocío Daniela Miriam Pauline Giorgia Анастасия 恵 은지 Intan Hoa 赵琪",
        ["Burcu"] = "Kate Julia Amanda Carolin Jade Sofia Людмила 智子 보람 Rani Ngọc 黄莹",
        ["Ebru"] = "Abby Inés Luana Sabine Élise Marta Евгения 香織 다인 Dian Châu 周悦",
    };

    /// <summary>
    /// Static initialisers run from top to bottom, so this has to stay below both tables.
    /// </summary>
    public static string[] Saved { get; } = [.. Men.Keys, .. Women.Keys];

    /// <summary>
    /// The null check comes first because a dictionary lookup throws on a null key.
    /// </summary>
    public static bool IsMan(string? saved) => saved != null && Men.ContainsKey(saved);
    public static bool IsWoman(string? saved) => saved != null && Women.ContainsKey(saved);

    /// A name nobody in the shop has, as long as there is one.
    public static string Pick(bool woman, ICollection<string>? used)
    {
        var pool = Pool(woman);
        // Without a list of used names, the whole pool is free.
        var free = pool.Where(name => used?.Contains(name) != true).ToArray();
        // With all names of the pool taken, a double is accepted, so the draw below never meets an
        // empty array.
        if (free.Length == 0) free = [.. pool];
        return free[Dice.Free.Range(0, free.Length)];
    }

    /// Another name for somebody whose face does not go with the saved one; null when it does, or when it is no name of ours.
    public static string? Fitting(string? saved, bool woman, ICollection<string>? used)
    {
        // Only a name from the other sex's table needs replacing. Null, unknown and already
        // fitting names all end here.
        if (!(woman ? IsMan(saved) : IsWoman(saved))) return null;

        // A hash of its own rather than string.GetHashCode, which differs from run to run: the
        // same name has to lead to the same replacement each time. Cem gives 67627, and 67627 % 20
        // = 7, so a woman saved as Cem becomes Pelin.
        var hash = 0;
        foreach (var letter in saved!) hash = unchecked(hash * 31 + letter);
        var pool = Pool(woman);
        var start = (hash & int.MaxValue) % pool.Count;
        // From the hashed place it walks on through the table, wrapping at the end, to the first
        // unused name; if Pelin is taken, Seda follows. Reordering a table changes these results.
        for (var i = 0; i < pool.Count; i++)
            if (pool[(start + i) % pool.Count] is var name && used?.Contains(name) != true) return name;
        return pool[start];
    }

    public static string Shown(string? saved) => LocalName(saved, Tr.Language);

    public static string LocalName(string? saved, string language)
    {
        if (string.IsNullOrEmpty(saved)) return "";
        var at = Array.IndexOf(Languages.Split(' '), language);
        // A name in neither table leaves the row null and is shown as it was saved.
        var row = Men.GetValueOrDefault(saved) ?? Women.GetValueOrDefault(saved);
        // The index is taken unchecked, so a row with too few words throws for the last languages.
        return at < 0 || row == null ? saved : row.Split(' ')[at];
    }

    /// Whether a body reads as a woman's, by the hair and face it shows.
    public static bool Female(Node? body)
    {
        if (!body.Alive) return false;

        // Look fills both while it walks the tree; -1 means that no numbered hair was seen.
        var (hair, faceB) = (-1, false);
        Look(body);
        return FemaleLook(hair, faceB);

        void Look(Node part)
        {
            // An inactive part hides its whole subtree, so spare hair and faces that are switched
            // off do not count.
            if (!part.Active) return;
            // Hair_6 gives 6. A suffix that is no number is ignored, and of several active hairs
            // the last one visited wins.
            if (part.Name.StartsWith("Hair_", StringComparison.Ordinal) && int.TryParse(part.Name.AsSpan(5), out var number)) hair = number;
            faceB |= part.Name.StartsWith("Face_B", StringComparison.Ordinal);
            foreach (var child in part.Children) Look(child);
        }
    }

    /// <summary>
    /// Hair 5, 6 or 7 decides alone; otherwise it takes a B face with hair other than 1 or 3. Hair
    /// 2 with a B face is true, hair 3 with one is false, and a B face without any hair is true.
    /// </summary>
    public static bool FemaleLook(int hair, bool faceB) => hair is 5 or 6 or 7 || faceB && hair is not (1 or 3);

    /// <summary>
    /// Both key lists keep the order of the rows above, which Fitting's indexing relies on.
    /// </summary>
    static IList<string> Pool(bool woman) => woman ? Women.Keys : Men.Keys;
}
