namespace Pennyway;

// The job board: three new faces for every job each day.
partial class Staff
{
    /// <summary>What a fresh board costs, in cents.</summary>
    public const int RefreshCost = 5000;

    const int CandidatesEach = 3;                                         // for a job
    const int FewestPoints = 3;                                           // to share out among the skills
    const int MostPoints = 5;
    const int DearerUpTo = 4;                                             // stockers; each makes the next one dearer
    const float DearerEach = 0.15f;                                       // of the wage, for each stocker there is
    const int WageStep = 50;                                              // cents

    static readonly string[] characters =
    [
        "Kahvesiz güne başlamam", "Çalışırken şarkı mırıldanırım", "Kedilere bayılırım", "Horozdan önce kalkarım", "Çantamda hep kitap var", "Müzik duydum mu yerimde duramam", "Çiçeklerle konuşurum", "Şaka yapmadan duramam", "İşe bisikletle gelirim", "Yemek tarifi biriktiririm",
    ];

    /// <summary>Today's candidates for a job, drawn on the first look of a day;
    /// a job whose candidates were all hired gets new ones.</summary>
    public List<StaffSave> Candidates(StaffRole role)
    {
        if (state.Data.candidatesDay != state.Day) Renew();
        var board = state.Data.candidates;
        var found = board.FindAll(candidate => candidate.role == role);
        if (found.Count > 0) return found;

        var (names, looks) = Taken([.. Members, .. board]);
        for (var i = 0; i < CandidatesEach; i++) found.Add(Candidate(role, names, looks, found));
        board.AddRange(found);
        state.MarkDirty();
        return found;
    }

    /// <summary>The candidate whom the board recommends: who can do most for this job; of equals the quickest, then whoever asks for less.
    /// What colleagues can doesn't count: everybody works alone.</summary>
    public StaffSave Wanted(StaffRole role)
    {
        int[] skills = [.. Skills.In(role).Select(static one => one.Skill)];
        return Candidates(role)
            .OrderByDescending(one => skills.Sum(skill => Skills.Of(one, skill)))
            .ThenByDescending(static one => one.speed)
            .ThenBy(static one => one.wage).First();
    }

    public void Renew()
    {
        state.Data.candidatesDay = state.Day;
        state.Data.candidates.Clear();
        var (names, looks) = Taken(Members);
        foreach (var role in StaffRoles.Offered)
            for (var i = 0; i < CandidatesEach; i++) state.Data.candidates.Add(Candidate(role, names, looks, state.Data.candidates));
        state.MarkDirty();
    }

    /// <summary>The wage that a candidate asks for. Each stocker on the roster makes the next one ask for more.</summary>
    public int HireWage(StaffSave? candidate)
    {
        if (candidate == null) return 0;
        var before = candidate.role == StaffRole.Stocker ? Math.Min(Count(StaffRole.Stocker), DearerUpTo) : 0;
        return before == 0 ? candidate.wage : Maths.Round((1 + DearerEach * before) * candidate.wage / WageStep) * WageStep;
    }

    static (List<string> Names, List<int> Looks) Taken(List<StaffSave> people) =>
        ([.. people.Select(person => person.name ?? "")], [.. people.Select(person => person.look)]);

    static void DrawSkills(StaffSave person)
    {
        (person.speed, person.care, person.smile) = (1, 1, 1);
        for (var points = Dice.Free.Range(FewestPoints, MostPoints + 1); points > 0;)
        {
            ref var value = ref Skill(person, Dice.Free.Range(0, 3));
            if (value >= StaffRoles.MostSkill) continue;
            value++;
            points--;
        }
    }

    // `others`: who else is on the board, so that no two for one job look alike or say the same of themselves.
    StaffSave Candidate(StaffRole role, List<string> names, List<int> looks, List<StaffSave> others)
    {
        var person = new StaffSave { role = role };
        looks.Add(person.look = NewLook(looks, Members.Concat(others).Where(other => other.role == role)));
        person.name = PeopleNames.Pick(catalog.Look(person.look) is { Woman: true }, names);
        names.Add(person.name);

        DrawSkills(person);
        do person.trait = characters[Dice.Free.Range(0, characters.Length)];
        while (others.Exists(other => other.role == role && other.trait == person.trait));
        person.wage = StaffRoles.BaseWage(role) + (SkillSum(person) - 3) * StaffRoles.WagePerPoint(role);
        return person;
    }

    // Several looks share a face: in one job nobody is another's twin as long as there are faces left.
    int NewLook(List<int> taken, IEnumerable<StaffSave> colleagues)
    {
        HashSet<string?> faces = [.. colleagues.Select(other => catalog.Look(other.look)?.Face)];
        List<int> looks = [.. Enumerable.Range(0, catalog.StaffLooks.Count)];
        Prefer(look => !faces.Contains(catalog.StaffLooks[look].Face));
        Prefer(look => !taken.Contains(look));
        return looks.Count == 0 ? 0 : looks[Dice.Free.Range(0, looks.Count)];

        void Prefer(Predicate<int> better)
        {
            if (looks.Exists(better)) looks = looks.FindAll(better);
        }
    }
}
