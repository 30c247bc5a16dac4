namespace Pennyway;

/// Away from her places she keeps company: before the shop while the title shows, washing in the sun, or beside a routine.
partial class MarketCat
{
    public void SitOutside(Vector3 at, Quaternion facing)
    {
        GoHomeNow();
        place = Place.Company;
        (Node.Position, Node.Rotation) = (at, facing);
        Rig!.Snap(CatPose.Sit);
    }

    /// A finger on her before the shop: she has something to say.
    public bool GreetAt(Vector2 point)
    {
        if (place != Place.Company || !Rig.Alive || !sounds.Alive || !IsUnder(point)) return false;
        if (mood != Doing.Sit) Set(Doing.Sit, 8);
        Rig.Happy = true;
        WorldFx.Paws(OverHead, 1);
        SayHello();
        return true;
    }

    public void ComeIn()
    {
        if (place == Place.Company) GoHomeNow();
    }

    /// On her own legs, as soon as the work is done; from another storey she is there at once.
    public void WalkHome()
    {
        if (place != Place.Company) return;
        if (ShopFloors.At(Node.Position.Y) > 0) GoHomeNow();
        else if (Node.Position.Y > home.Y / 2) Run(Settle());             // she is on the counter
        else
        {
            Leave();
            Run(Legs.GoHome());
        }
    }

    /// Beside somebody's work, wherever she was. False: a hand is on her.
    public bool Attend(Vector3 at, Quaternion facing)
    {
        if (stroking || !Rig.Alive) return false;
        SitOutside(at, facing);
        Set(Doing.Sit, Held);
        return true;
    }

    /// A box is a box: she leaps in and is gone but for her ears; or out of it again.
    public void LeapTo(Vector3 at, bool box)
    {
        if (place == Place.Company) Run(InOrOut(at, box));
    }

    IEnumerator InOrOut(Vector3 at, bool box)
    {
        yield return Legs.Leap(at, box ? 0.45f : 0.3f, 0.42f);
        yield return Legs.Turn(-Vector3.UnitZ);
        if (box) Rig!.Set(CatPose.Box);
        else Set(Doing.Sit, Held);
        sounds?.Animals.Meow();
    }

    /// A paw for something: pat, pat.
    public void Boop()
    {
        if (!Rig.Alive) return;
        var rig = Rig;
        Tween.Value(0, -0.8f, 0.18f, lean => rig.Lean = lean).With(Node).OnDone(() =>
        {
            rig.Bat();
            rig.Squash(0.7f);
            rig.FlickEar(-1);
            After(0.35f, rig.Bat);
            Tween.Value(-0.8f, 0, 0.3f, lean => rig.Lean = lean).Delay(0.25f).With(Node);
        });
    }

    void NextMoodOutside()
    {
        var dice = Dice.Free;
        if (mood != Doing.Sit) Set(Doing.Sit, dice.Range(5f, 8f));
        else if (dice.Value() < 0.7f) Set(Doing.Groom, dice.Range(2.5f, 4f));
        else Set(Doing.Loaf, dice.Range(7f, 10f));
    }
}
