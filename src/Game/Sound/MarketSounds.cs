/*
 * Names the events of the shop and turns them into cues: a caller says what happened, and a
 * one-line method passes the cue's name on. Cue, Soft, Put, Blend and Music are partial methods
 * that do the actual work, so volumes and pitches are mostly not decided here. Only MistSoft lets
 * its caller choose a volume.
 */
namespace Pennyway;

/// Every sound of the shop, by what happened.
public partial class MarketSounds : Component
{
    public enum Mix { Roam, Till, Closing, Menu, Card }

    public void Click() => Cue("click");
    public void ModalOpen() => Cue("modal_open");
    public void ModalClose() => Cue("modal_close");
    public void Error() => Cue("error");
    public void Goal() => Cue("goal");
    public void Trill() => Cue("trill");
    public void Meow() => Cue("meow");
    public void Sneeze() => Cue("sneeze");
    public void Crunch() => Cue("crunch");
    public void Full() => Cue("full");
    public void Medal() => Cue("medal");
    public void Friend() => Cue("friend");
    public void LevelUp() => Cue("level_up");
    public void ShopOpen() => Cue("shop_open");
    public void DoorChime() => Cue("door_chime");
    public void Shelf() => Cue("shelf");
    public void Purchase() => Cue("purchase");
    public void Mist() => Cue("mist");
    public void MistSoft(float volume) => Soft("mist", volume);
    public void DayEnd() => Cue("day_end");
    public void Pickup() => Cue("pickup");
    public void Bag() => Cue("bag");
    /// <summary>
    /// The streak is passed on without clamp or wrap, so Put has to cope with any int.
    /// </summary>
    public void Place(PlaceSound kind, int combo) => Put(kind, combo);
    public void SetMix(Mix mix) => Blend(mix);

    /// Chooses the music for the hour; it only changes while `quiet`.
    public void Score(float dayFraction, bool rainy, bool quiet) => Music(dayFraction, rainy, quiet);

    /// The cat's, a loop.
    public AudioClip? PurrClip { get; private set; }

    /// <summary>
    /// By the rules of C#, a partial void method without a body is no error: its calls vanish, and
    /// their arguments are not evaluated.
    /// </summary>
    partial void Cue(string name);
    partial void Soft(string name, float volume);
    partial void Put(PlaceSound kind, int combo);
    partial void Blend(Mix mix);
    partial void Music(float dayFraction, bool rainy, bool quiet);
}
