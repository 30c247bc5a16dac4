namespace Pennyway;

/// <summary>What the shop gives its town: six projects that are paid once, stand for good, and bring people.</summary>
public sealed class TownProjects(ShopDirector shop) : Feature(shop)
{
    /// <summary>The share of more people that each project brings.</summary>
    public const float AppealEach = 0.05f;
    const int ReputationEach = 2;                                         // reputation
    const int Flakes = 160;                                               // snowflakes or drops before the lens

    ProjectsCard? card;
    PostcardCard? picture;

    public int Owned => State.Data.projects.Count;
    FarTown? Town => Shop.Outlook.Town;

    /// <summary>The next project that the shop's level allows.</summary>
    public TownProject? Next
    {
        get
        {
            foreach (var project in TownProject.All)                      // asked each frame
                if (Progress.Level >= project.Level && !Owns(project)) return project;
            return null;
        }
    }

    /// <summary>Whether the card that sells the projects is of use.</summary>
    public bool Open => Progress.Level >= TownProject.All[0].Level;

    public bool Owns(TownProject project) => State.Data.projects.Contains(project.Id);

    public override void Start()
    {
        foreach (var id in State.Data.projects) Town?.Show(id, grows: false);
        Hud.Rounds.Add(NewsAt.Town, "town_fountain", Tr.Get("Mahalle|tuş"), OpenCard);
    }

    /// <summary>Marks the town's button when the shop could give the town something.</summary>
    public override void Step() => Hud.Rounds.Set(NewsAt.Town, Open, Next is { } next && Shop.Stock.CanSpare(next.Cost) ? 1 : 0);

    public void OpenCard()
    {
        Hud.CloseModal();
        Sounds.Click();
        (card ??= new(this)).Show();
    }

    public void Buy(TownProject project)
    {
        if (Owns(project) || !Reached(project.Level)) return;
        if (!Shop.Purse.Spend(project.Cost, MoneyReason.Project)) return;
        State.Data.projects.Add(project.Id);
        State.MarkDirty();
        Hud.CloseModal();
        Sounds.Purchase();
        Shop.Reputation.Add(ReputationEach);
        Shop.Demand.Apply();
        var page = Shop.Diary.Write("project_" + project.Id,
            Tr.F("Mahalleye {0} geldi. Penceremin manzarası gittikçe güzelleşiyor.", Tr.Lowered(project.Name)), project.Icon, told: true);
        Haptics?.Play(HapticType.Success);
        if (Shop.Mode == ShopMode.Window) ShowBelow(project);
        if (Shop.Joy.Project(project, page)) return;                      // it is built before everybody's eyes
        Town?.Show(project.Id, grows: true);
        if (!Look(project, fresh: true)) Hud.Toast(Tr.F("{0} hazır!", project.Name));
    }

    // Whoever stands at the window sees it come out of the ground, or on its postcard what houses hide;
    // the others gather for the photograph once the player is back.
    void ShowBelow(TownProject project)
    {
        if (project.BehindHouses && Look(project, fresh: true)) return;
        Shop.WindowView.LookAt(Postcard.Shots[project.Id].At);
        Town?.Show(project.Id, grows: true);
    }

    public override IEnumerable<Finding> Check()
    {
        foreach (var id in State.Data.projects.GroupBy(static id => id))
        {
            bool known = Array.Exists(TownProject.All, project => project.Id == id.Key);
            if (id.Count() > 1 || !known) yield return $"the town has {id.Count()} {id.Key}";
        }
        if (Town is { Ready: true } town)
            foreach (var id in State.Data.projects.Where(id => !town.Shows(id))) yield return $"{id} is paid for, and doesn't stand";
        if (World.First<Postcard>() != null && !Hud.ModalOpen) yield return "the town is filmed, and no card shows it";
    }

    /// <summary>Gives the town every project for nothing, at once.</summary>
    public void GiveAll()
    {
        foreach (var project in TownProject.All)
        {
            if (Owns(project)) continue;
            State.Data.projects.Add(project.Id);
            Town?.Show(project.Id, grows: false);
        }
        State.MarkDirty();
        Shop.Demand.Apply();
    }

    /// <summary>Films a project's corner of the town, with the project standing or growing there,
    /// until `End` is called. Null where there is no town yet.</summary>
    public (Postcard Film, Action End)? Glimpse(TownProject project)
    {
        if (Town is not { Ready: true } town || Film(project) is not { } film) return null;
        var preview = town.Preview(project.Id);
        Begin(town, project);
        return (film, () =>
        {
            preview.IfAlive?.Destroy();
            End(town, film);
        });
    }

    void Begin(FarTown town, TownProject project)
    {
        town.Film(Postcard.FromWater(project.Id), closed: project.Id == "street_festival");
        Sound(town);
    }

    void End(FarTown town, Postcard film)
    {
        if (film.Alive) film.Node.Destroy();
        if (town.Alive) town.EndFilm();
        Sound(town);
    }

    // What falls on the town falls before the lens too.
    Postcard? Film(TownProject project)
    {
        if (Shop.Building.Town is not { Alive: true } street) return null;
        if (Postcard.Start(project.Id, Shop.Node, street.Skies, Town, Shop.Light) is not { } film) return null;
        if (Shop.Rain.Falls) Flurry.Create(film.Node, Catalog, Shop.Rain.Snows, new(-7, -4, 5), new(7, 4, 11), Flakes, 3.2f);
        return film;
    }

    // One card may close while the next one is shown.
    void Sound(FarTown town) => Sounds.AtPostcard = town is { Alive: true, Films: > 0 };

    /// <summary>Shows a project on a postcard, which is filmed while the card is open.</summary>
    public bool Look(TownProject project, bool fresh)
    {
        if (!Owns(project) || Town is not { } town) return false;
        town.Finish();                                                    // right after the shop's start it may still be building
        town.Show(project.Id, grows: false);                              // the photograph that it is kept for may have to wait
        if (Film(project) is not { } film) return false;
        Hud.CloseModal();
        if (!fresh) Sounds.Click();
        Begin(town, project);
        (picture ??= new(this)).Show(project, film, fresh, () => End(town, film));
        return true;
    }
}
