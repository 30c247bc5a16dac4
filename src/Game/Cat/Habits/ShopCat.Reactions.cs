namespace Pennyway;

// How the cat takes what happens around her: scans, goods on the belt, mist, other people's hands, a new coat.
partial class ShopCat
{
    float nextPat;
    SkinRenderer? dressedBody;

    /// <summary>Raised when somebody other than the player pets her.</summary>
    public event Action? ShopperPetted;

    bool BesideBelt => till.Alive && Node.Above<Checkout>() == till;

    void HearScan()
    {
        if (Rig.Alive && (mood != Doing.Sleep || Dice.Free.Value() < 0.25f)) FlickAnEar();
    }

    internal void FlickAnEar() => Rig!.FlickEar(Dice.Free.Value() < 0.5f ? -1 : 1);

    // One more thing lies on the belt: sometimes she must touch it.
    void Pat(Node item)
    {
        if (!Rig.Alive || !BesideBelt || Away || stroking || mood is Doing.Groom or Doing.Sleep) return;
        if (Time.Now < nextPat || Dice.Free.Value() > 0.18f) return;
        nextPat = Time.Now + 6;
        if (mood != Awake) Set(Awake, 8);
        Boop();
        if (Dice.Free.Value() < 0.4f) sounds?.Animals.Trill();
    }

    /// <summary>Lets her sneeze. False: she sleeps through it.</summary>
    public bool Sneeze()
    {
        if (!Rig.Alive || mood == Doing.Sleep) return false;
        sounds?.Animals.Sneeze();
        Rig.Mouth = 1;
        Rig.Squash(1.3f);
        After(0.25f, () => Rig.Mouth = 0);
        After(0.4f, () => Rig.FlickEar(-1));
        After(0.55f, () => Rig.FlickEar(1));
        if (ShopCatalog.Shared is not { } catalog) return true;
        var over = Rig.Bone(CatBone.Head).Position + new Vector3(0, 0.15f, 0);
        WorldFx.Float(Tr.Get("Hapşu!"), over, new(0.55f, 0.6f, 0.75f), catalog.Font, 0.6f);
        return true;
    }

    /// <summary>Lets her say what every cat says when a bird takes off.</summary>
    public void SeeBird(Vector3 at)
    {
        if (!Rig.Alive || mood is Doing.Sleep or Doing.Groom) return;
        Notice(at, 2, quietly: true);
        Rig.Chatter(1.2f);
    }

    public void OnPetted(float seconds)
    {
        ShopperPetted?.Invoke();
        if (!Rig.Alive) return;
        pettedUntil = Time.Now + seconds;
        Rig.Happy = Rig.Purring = true;
        if (mood == Doing.Sleep) Set(Doing.Loaf, UntilWalkEnds);
        WorldFx.Paws(OverHead, 3, scale: 1.6f);
        After(seconds, () => Rig.Happy = Rig.Purring = false);
    }

    /// <summary>Lets her watch a point for a while.</summary>
    public void Notice(Vector3 at, float seconds, bool quietly = false)
    {
        if (!Rig.Alive) return;
        bool already = Time.Now < noticeUntil;
        (noticeAt, noticeUntil) = (at, MathF.Max(noticeUntil, Time.Now + seconds));
        if (already || quietly) return;
        if (mood == Doing.Sleep)
        {
            FlickAnEar();
            return;
        }
        Rig.FlickEar(-1);
        After(0.14f, () => Rig.FlickEar(1));
        if (!Away && !stroking && !byDisplay && mood == Doing.Loaf) Set(Doing.Sit, Dice.Free.Range(5f, 8f));
    }

    /// <summary>Gives her another coat. `show`: she is pleased with it.</summary>
    public void WearCoat(int coat, bool show)
    {
        if (!Rig.Alive) return;
        dressedBody = Rig.Body;
        CatCoats.Dress(dressedBody, coat);
        if (!show || !sounds.Alive) return;
        Rig.Squash(0.8f);
        Rig.FlickEar(-1);
        After(0.12f, () => Rig.FlickEar(1));
        Rig.Happy = true;
        WorldFx.Paws(OverHead, 3, scale: 1.4f);
        sounds.Animals.Trill();
        After(1.1f, () => { if (!stroking && Time.Now >= pettedUntil) Rig.Happy = false; });
    }
}
