namespace Pennyway;

/// While the title shows she sits in the sun before the shop, washes, and looks at whoever looks at her.
partial class MarketCat
{
    bool outside;

    public void SitOutside(Vector3 at, Quaternion facing)
    {
        GoHomeNow();
        outside = true;
        (Node.Position, Node.Rotation) = (at, facing);
        Rig!.Snap(CatPose.Sit);
    }

    public void ComeIn()
    {
        if (!outside) return;
        outside = false;
        GoHomeNow();
    }

    void NextMoodOutside()
    {
        var dice = Dice.Free;
        if (mood != Doing.Sit) Set(Doing.Sit, dice.Range(5f, 8f));
        else if (dice.Value() < 0.7f) Set(Doing.Groom, dice.Range(2.5f, 4f));
        else Set(Doing.Loaf, dice.Range(7f, 10f));
    }
}
