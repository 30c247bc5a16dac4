namespace Pennyway;

// The platform that stands in for the stack: it rises out of a hatch in the floor and presents a box of each of a few products.
partial class StockPile
{
    const int StagePlaces = 6;
    const float SinkDepth = 1.35f;                                        // metres: how deep the platform goes

    readonly List<string> staged = [];                                    // products, by place
    (List<string> Products, bool Show)? queued;                           // asked for while a change was under way

    public bool Showcasing { get; private set; }
    /// <summary>Whether the platform is being changed.</summary>
    public bool Staging { get; private set; }
    public IReadOnlyList<string> Staged => staged;

    /// <summary>Whether the platform is up, and nothing is left on it.</summary>
    public bool StageEmpty => Showcasing && !plan.Slots.Exists(slot => slot.Box >= 0);

    /// <summary>Raises, changes or lowers the platform.</summary>
    public void Stage(IReadOnlyList<string>? products, bool show, bool animate)
    {
        if (!stage.Alive) return;
        if (Staging)
        {
            queued = (show && products != null ? [.. products] : [], show);
            return;
        }
        if (show ? Showcasing && products != null && products.Take(StagePlaces).SequenceEqual(staged) : !Showcasing) return;
        if (!animate || !Node.ActiveInTree)
        {
            Present(products, show);
            return;
        }
        Staging = true;
        stage.StopTweens();
        List<string> next = products == null ? [] : [.. products];
        if (Showcasing) FlapLeaves();
        var leaving = Showcasing ? stage.MoveTo(new(0, -SinkDepth, 0), 0.36f, Axis.Y).Ease(Ease.InQuad)
            : stage.ScaleTo(0, 0.24f).Ease(Ease.InBack);
        leaving.OnDone(() => Enter(next, show));
    }

    void Enter(List<string> products, bool show)
    {
        Present(products, show);
        if (show)
        {
            (stage.Scale, stage.LocalPosition) = (Vector3.One, new(0, -SinkDepth, 0));
            FlapLeaves();
            if (sounds.Alive) sounds.Work.Lift();
            stage.MoveTo(default, 0.46f, Axis.Y).Ease(Ease.OutBack, 1.1f).OnDone(OnSettled);
            return;
        }
        (stage.Scale, stage.LocalPosition) = (default, default);
        stage.ScaleTo(1, 0.3f).Ease(Ease.OutBack).OnDone(OnSettled);
    }

    void OnSettled()
    {
        Staging = false;
        (stage.Scale, stage.LocalPosition) = (Vector3.One, default);
        if (Showcasing && sounds.Alive) sounds.Work.LiftChime(inView: true);
        if (queued is not var (products, show)) return;
        queued = null;
        Stage(products, show, animate: true);
    }

    void Present(IReadOnlyList<string>? products, bool show)
    {
        Showcasing = show;
        staged.Clear();
        if (show && products != null)
            foreach (var id in products) if (staged.Count < StagePlaces && id.Length > 0 && !staged.Contains(id)) staged.Add(id);
        if (show) BuildHatch();
        if (hatch.Alive) hatch.Active = platform!.Active = show;
        if (scenePallet?.Get<MeshRenderer>() is { } own) own.Hidden = show;
        StoreysPallet?.Active = !show;
        for (var i = 0; i < boxes.Count; i++)
        {
            var box = boxes[i];
            box.Root.StopTweens();
            (box.Root.Active, box.Stands, box.Product) = (false, false, "");
            (box.Root.LocalPosition, box.Root.LocalRotation, box.Root.Scale) =
                (Slot(i), Maths.Euler(0, (show ? 4 : 10) * Jitter(i), 0), Vector3.One);
        }
        stoodBefore = 0;
        Refresh(animate: false);
        tagY = -1;
    }

    // Each staged product shows its least full box, whichever storey it belongs to.
    void LayStage()
    {
        plan.Clear();
        foreach (var _ in staged) plan.Slots.Add((-1, 0));
        for (var i = 0; i < state.Pile.Count; i++)
        {
            var slot = staged.IndexOf(state.Pile[i].product ?? "");
            plan.SlotOf.Add(slot);
            if (slot < 0) continue;
            var (shown, stands) = plan.Slots[slot];
            plan.Slots[slot] = (shown < 0 || state.Pile[i].units < state.Pile[shown].units ? i : shown, stands + 1);
        }
    }

    Vector3 StagePlace(int i)
    {
        i = Math.Clamp(i, 0, StagePlaces - 1);
        int across = Narrow ? 2 : 3, row = i / across, column = i % across;
        var x = (column - (across - 1) / 2f) * (size.X + 0.02f);
        var z = (row - (Narrow ? 1 : 0.5f)) * (size.Z + 0.02f);
        return new(x, row * StepRise + PalletTop + size.Y / 2, z);
    }

    /// <summary>Lets a product's box twitch, because a worker takes stock from it.
    /// One from below is first seen in the worker's arms.</summary>
    public void FetchCue(ProductDefinition? product)
    {
        if (product == null || !Showcasing || Staging || !Running) return;
        var slot = staged.IndexOf(product.Id);
        if (slot >= 0 && boxes[slot].Stands) Juice.Squash(boxes[slot].Root, 0.1f, 0.22f);
    }
}
