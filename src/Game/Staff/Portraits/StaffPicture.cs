namespace Pennyway;

/// <summary>Somebody of the staff on a card: the quick picture as soon as its turn comes, then the smooth one.</summary>
sealed class StaffPicture : Component
{
    const float AppearSeconds = 0.25f;

    public required StaffLook Look;
    public required UniformSet Uniform;

    Image? picture;
    bool fine;

    /// <summary>Hangs up the picture of somebody as they look at work.</summary>
    public static void Hang(RectNode frame, ShopDirector shop, StaffSave member)
    {
        if (shop.Catalog.Look(member.look) is not { } look) return;
        frame.Add(new StaffPicture { Look = look, Uniform = shop.Dressing.Worn });
    }

    protected override void OnStart()
    {
        if (Look.Taken(Uniform)) Show();
    }

    protected override void Step()
    {
        if (picture == null)
        {
            if (!Look.Taken(Uniform) && !SpareFrame.TakeTurn(this)) return;
            Show();
            picture?.FadeTo(1, AppearSeconds).Real().With(Node);
        }
        else if (!Look.FinelyTaken(Uniform))
        {
            if (SpareFrame.TakeTurn(this)) Look.Refine(Uniform);
        }
        else if (!fine) Show();
        else Enabled = false;
    }

    void Show()
    {
        if (Look.Portrait(Uniform) is not { Alive: true } sprite) return;
        fine = Look.FinelyTaken(Uniform);
        picture ??= Node.Add(new Image { Color = Color.White, KeepAspect = true, TakesTouches = false });
        picture.Sprite = sprite;
    }
}
