/*
 * Gives the staff a Turkish name to save and a local one to show, and finds the way back from a
 * shown name. `forms`, the pools and `Saved` are built from the two maps in the order in which the
 * fields stand, so none may move above what it reads. `Pick` and `Fitting` choose saved names from
 * the pools; `LocalName` turns a saved name into one column of its row, and `FromAny` searches the
 * columns and ends in `DisplayName`. `Female` and `FemaleLook` judge a body by its parts and use
 * no names.
 */
namespace Pennyway;

/// <summary>First names of the staff. Saves keep the Turkish name;
/// players of other languages meet the same person under a local one.</summary>
public static class PeopleNames
{
    /// <summary>
    /// A language's place here is its column in each row below: "de" is 3, and the Turkish names in
    /// other letters follow at 12 to 15. Turkish is not listed, so it gets the saved name. A new
    /// language needs a word at the same place in every row.
    /// </summary>
    static readonly string[] languages = ["en", "es", "pt", "de", "fr", "it", "ru", "ja", "ko", "id", "vi", "zh"];

    // Local names in the order of the languages above; behind them the Turkish name in Russian, Japanese, Korean and Chinese letters,
    // which is recognised but never shown.
    static readonly OrderedDictionary<string, string> menMap = new()
    {
        ["Ahmet"] = "Jack Sergio Thiago Jan Lucas Alessandro Алексей 大輔 민수 Andi Quang 李伟 Ахмет アフメト 아흐메트 艾哈迈特",
        ["Cem"] = "Ethan Álvaro Felipe Tim Hugo Simone Дмитрий 拓海 현우 Budi Đức 刘洋 Джем ジェム 젬 杰姆",
        ["Emre"] = "Noah Hugo Bruno Paul Arthur Lorenzo Максим 健太 성민 Eko Phúc 杨帆 Эмре エムレ 엠레 埃姆雷",
        ["Gökhan"] = "Ryan Raúl Rodrigo Niklas Jules Stefano Артём 直樹 동현 Hendra Khoa 黄磊 Гёкхан ギョクハン 괴크한 格克汉",
        ["Kaan"] = "Owen Iván Vinícius Tobias Gabriel Riccardo Никита 亮 태윤 Yoga Sơn 徐浩 Каан カーン 카안 卡安",
        ["Murat"] = "Luke Óscar Diego Simon Adam Nicola Егор 和也 준혁 Arif Hải 马超 Мурат ムラト 무라트 穆拉特",
        ["Oğuz"] = "Adam Rubén Gustavo Moritz Raphaël Fabio Павел 達也 승우 Dedi Thắng 胡斌 Огуз オウズ 오우즈 奥乌兹",
        ["Rüzgar"] = "Finn Adrián Caio Leon Paul Emanuele Кирилл 颯太 우진 Bayu Toàn 何俊 Рюзгар リュズガル 뤼즈가르 吕兹加尔",
        ["Tolga"] = "Oscar Gonzalo Leandro Florian Maxime Gabriele Илья 慎吾 시우 Rudi Việt 林峰 Толга トルガ 톨가 托尔加",
        ["Umut"] = "Henry Marcos Matheus David Thomas Daniele Денис 拓也 건우 Teguh Tùng 罗成 Умут ウムト 우무트 乌穆特",
        ["Zafer"] = "Leo Jorge André Philipp Nicolas Alberto Олег 隼人 정훈 Agung Kiên 宋涛 Зафер ザフェル 자페르 扎菲尔",
        ["Barış"] = "Daniel Daniel Eduardo Max Victor Michele Антон 健二 영호 Irfan Lâm 唐亮 Барыш バルシュ 바르시 巴勒什",
        ["Mehmet"] = "Michael Pablo Lucas Lukas Léo Marco Сергей 翔太 지훈 Rizky Minh 张强 Мехмет メフメト 메흐메트 梅赫梅特",
        ["Burak"] = "Ben Javier Rafael Felix Louis Luca Андрей 大樹 도윤 Fajar Tuấn 王军 Бурак ブラク 부라크 布拉克",
        ["Serkan"] = "Sean Manuel Marcelo Jonas Théo Andrea Иван 悠斗 재민 Dimas Hùng 刘杰 Серкан セルカン 세르칸 塞尔坎",
        ["Onur"] = "Oliver Carlos Gabriel Benedikt Antoine Matteo Михаил 蓮 상우 Wahyu Long 陈鹏 Онур オヌル 오누르 奥努尔",
        ["Volkan"] = "Victor Diego Pedro Stefan Julien Giorgio Роман 浩二 진호 Joko Nam 杨勇 Волкан ヴォルカン 볼칸 沃尔坎",
        ["Selim"] = "Simon Mario Ricardo Fabian Mathis Paolo Николай 誠 민준 Adi Dũng 赵鑫 Селим セリム 셀림 塞利姆",
        ["Hakan"] = "Harry Alejandro Henrique Matthias Baptiste Davide Владимир 剛 성훈 Bambang Bảo 孙凯 Хакан ハカン 하칸 哈坎",
        ["Okan"] = "Lewis Luis Fábio Sebastian Romain Tommaso Игорь 陽介 하준 Reza Huy 郑宇 Окан オカン 오칸 奥坎",
        ["Sinan"] = "George Andrés Renato Johannes Clément Filippo Виктор 直人 준영 Galih Khánh 高峰 Синан シナン 시난 锡南",
    };

    /// <summary>
    /// Rows are laid out as for the men: sixteen words with single blanks between, so no name may
    /// hold a blank. A key that stood in both maps would make `forms` throw.
    /// </summary>
    static readonly OrderedDictionary<string, string> womenMap = new()
    {
        ["Büşra"] = "Olivia Paula Camila Laura Emma Martina Анна 美穂 지은 Rina Thu 王芳 Бюшра ビュシュラ 뷔슈라 比什拉",
        ["Defne"] = "Ava Irene Larissa Julia Chloé Federica Мария 彩花 수빈 Sinta Ngân 陈静 Дефне デフネ 데프네 德芙妮",
        ["Fatma"] = "Grace Elena Fernanda Sarah Inès Elisa Елена 優子 예린 Lestari Yến 赵敏 Фатма ファトマ 파트마 法特玛",
        ["Hande"] = "Ruby Noelia Aline Lisa Lina Valentina Наталья 真由 유진 Fitri Hương 周婷 Ханде ハンデ 한데 汉德",
        ["İpek"] = "Ellie Clara Bianca Marie Zoé Alice Ирина 愛 소희 Wulan Vy 吴倩 Ипек イペク 이페크 伊佩克",
        ["Leyla"] = "Hannah Laura Juliana Katharina Alice Francesca Татьяна 千尋 다은 Indah Phương 孙丽 Лейла レイラ 레일라 蕾拉",
        ["Nehir"] = "Isla Alba Letícia Johanna Louise Ilaria Светлана 楓 서윤 Maya Nhi 朱琳 Нехир ネヒル 네히르 内希尔",
        ["Pelin"] = "Zoe Nerea Renata Hannah Juliette Serena Юлия 桃子 나연 Citra Quỳnh 郭佳 Пелин ペリン 펠린 佩林",
        ["Seda"] = "Holly Silvia Patrícia Sophie Margaux Roberta Ксения 奈央 채원 Novi Hạnh 高雪 Седа セダ 세다 塞达",
        ["Yasemin"] = "Amy Cristina Vanessa Lea Lucie Elena Вера 舞 민지 Ratih Uyên 梁颖 Ясемин ヤセミン 야세민 雅塞敏",
        ["Ece"] = "Megan Ana Carolina Clara Anna Beatrice Полина 沙織 혜진 Melati Diệp 谢娜 Эдже エジェ 에제 埃杰",
        ["Sibel"] = "Sophie Carla Tatiane Emilia Eva Anna Марина 由美 은비 Siska Ánh 韩梅 Сибель シベル 시벨 西贝尔",
        ["Gizem"] = "Mia Lucía Mariana Anna Camille Giulia Ольга 結衣 서연 Putri Lan 李娜 Гизем ギゼム 기젬 吉泽姆",
        ["Merve"] = "Lucy Marta Beatriz Lena Manon Chiara Екатерина 美咲 하은 Ayu Mai 张雨 Мерве メルヴェ 메르베 梅尔维",
        ["Esra"] = "Ella Sara Gabriela Nina Léa Sara Алина 葵 지아 Dewi Linh 刘欣 Эсра エスラ 에스라 埃斯拉",
        ["Tuğba"] = "Rachel Andrea Natália Franziska Sarah Silvia Виктория さくら 수아 Sari Trang 陈璐 Тугба トゥーバ 투바 图巴",
        ["Derya"] = "Molly Beatriz Priscila Theresa Clara Laura Софья 里奈 미영 Nurul Thảo 杨柳 Дерья デリヤ 데르야 黛莉娅",
        ["Aslı"] = "Jessica Rocío Daniela Miriam Pauline Giorgia Анастасия 恵 은지 Intan Hoa 赵琪 Аслы アスル 아슬르 阿斯勒",
        ["Burcu"] = "Kate Julia Amanda Carolin Jade Sofia Людмила 智子 보람 Rani Ngọc 黄莹 Бурджу ブルジュ 부르주 布尔久",
        ["Ebru"] = "Abby Inés Luana Sabine Élise Marta Евгения 香織 다인 Dian Châu 周悦 Эбру エブル 에브루 埃布鲁",
        ["Ceren"] = "Alice Raquel Débora Paula Mathilde Caterina Дарья 恵子 수연 Tika Hà 林静 Джерен ジェレン 제렌 杰蕾恩",
    };

    static readonly Dictionary<string, string[]> forms =
        menMap.Concat(womenMap).ToDictionary(row => row.Key, row => row.Value.Split(' '), StringComparer.Ordinal);

    // Regulars have these names too: whoever bears one keeps it, nobody new gets it.
    static readonly string[] regulars = ["Murat", "Leyla"];

    /// <summary>
    /// Twenty names in the order of the map, without Murat; the women's pool likewise lacks Leyla.
    /// `Saved` and `forms` keep both, so whoever has such a name is still recognised. Adding or
    /// moving a name changes what `Fitting` chooses.
    /// </summary>
    static readonly string[] men = [.. menMap.Keys.Except(regulars)];
    static readonly string[] women = [.. womenMap.Keys.Except(regulars)];

    /// <summary>
    /// Hidden parts count too. At the limit `Female` judges by what it has seen so far.
    /// </summary>
    const int MostParts = 4000;                                           // of a body, in which hair and face are looked for

    public static string[] Saved { get; } = [.. menMap.Keys, .. womenMap.Keys];

    public static bool IsMan(string? saved) => saved != null && menMap.ContainsKey(saved);
    public static bool IsWoman(string? saved) => saved != null && womenMap.ContainsKey(saved);

    /// <summary>A name nobody in the shop has, as long as there is one.</summary>
    public static string Pick(bool woman, ICollection<string>? used)
    {
        var pool = Pool(woman);
        // `used` has to hold saved names, for they are compared with Turkish ones; null counts as
        // nobody.
        var free = pool.Where(name => used?.Contains(name) != true).ToArray();
        // With all twenty taken, a name is given twice, and the draw below never meets an empty
        // list.
        if (free.Length == 0) free = [.. pool];
        return free[Dice.Free.Range(0, free.Length)];
    }

    /// <summary>Another name for somebody whose face does not go with the saved one;
    /// null when it does, or when it is no name of ours.</summary>
    public static string? Fitting(string? saved, bool woman, ICollection<string>? used)
    {
        // Only a name from the other map goes on: for a woman "Cem" does, while "Seda", an unknown
        // name and null all end here. So `saved` can't be null below.
        if (!(woman ? IsMan(saved) : IsWoman(saved))) return null;

        var hash = 0;
        // Computed by hand, because .NET's own string hashes differ from run to run, and the same
        // name should lead to the same place. "Cem" gives 67627.
        foreach (var letter in saved!) hash = unchecked(hash * 31 + letter);
        var pool = Pool(woman);
        // The mask drops the sign that an overflow can leave, so the place is never negative.
        // 67627 % 20 is 7, "Seda"; if that is taken, the loop tries "Yasemin" next and goes on
        // past the end from the start.
        var start = (hash & int.MaxValue) % pool.Length;
        for (var i = 0; i < pool.Length; i++)
        {
            var name = pool[(start + i) % pool.Length];
            if (used?.Contains(name) != true) return name;
        }
        return pool[start];
    }

    public static string DisplayName(string? saved) => LocalName(saved, Tr.Language);

    public static string LocalName(string? saved, string language)
    {
        if (string.IsNullOrEmpty(saved)) return "";
        int at = Array.IndexOf(languages, language);
        // "Mehmet" in "de" is column 3, "Lukas". A language or a name that isn't listed gives the
        // saved name back unchanged.
        return at >= 0 && forms.TryGetValue(saved, out var local) ? local[at] : saved;
    }

    /// <summary>Somebody's name as it is shown now, from any form it was ever written in; null when it is nobody's.
    /// One name may be two people's in two languages, so the language it was written in is asked first.</summary>
    public static string? FromAny(string? written, string? language = null)
    {
        if (string.IsNullOrEmpty(written)) return null;

        int own = Array.IndexOf(languages, language);
        // "Hugo" is Emre in Spanish but Cem in French. Without the language, the search below
        // would stop at the Spanish column, which comes first.
        if (own >= 0 && Called(written, own) is { } known) return DisplayName(known);
        if (forms.ContainsKey(written)) return DisplayName(written);
        // Turkish names in other letters, columns 12 to 15, go before the local ones.
        for (int column = languages.Length; column < languages.Length + 4; column++)
            if (Called(written, column) is { } saved) return DisplayName(saved);
        for (int column = 0; column < languages.Length; column++)
            if (Called(written, column) is { } saved) return DisplayName(saved);
        return null;
    }

    /// <summary>
    /// Wants the exact spelling; if a column held a name twice, the one earlier in `Saved` would
    /// win.
    /// </summary>
    static string? Called(string written, int column)
    {
        foreach (var saved in Saved)
            if (forms[saved][column] == written) return saved;
        return null;
    }

    /// <summary>Whether a body reads as a woman's, by the hair and face it shows.</summary>
    public static bool Female(Node? body)
    {
        if (!body.Alive) return false;

        var (hair, faceB) = (-1, false);
        var parts = new Stack<Node>([body]);
        for (int i = 0; i < MostParts && parts.TryPop(out var part); i++)
        {
            // A hidden part is left out with all that hangs under it, since its children are never
            // pushed.
            if (!part.Active) continue;
            // Of several visible hairs the last one visited counts; "Hair_" without a plain number
            // after it changes nothing.
            if (part.Name.StartsWith("Hair_", StringComparison.Ordinal) && int.TryParse(part.Name.AsSpan(5), out int number)) hair = number;
            faceB |= part.Name.StartsWith("Face_B", StringComparison.Ordinal);
            foreach (var child in part.Children) parts.Push(child);
        }
        return FemaleLook(hair, faceB);
    }

    /// <summary>
    /// Hair 5, 6 or 7 decides alone. Otherwise it takes a B face, and hair 1 or 3 overrules that; a
    /// body without hair comes in as -1, so its face decides.
    /// </summary>
    public static bool FemaleLook(int hair, bool faceB) => hair is 5 or 6 or 7 || faceB && hair is not (1 or 3);

    static string[] Pool(bool woman) => woman ? women : men;
}
