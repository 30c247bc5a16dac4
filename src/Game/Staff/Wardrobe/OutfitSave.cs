/*
 * Stores the chosen piece ids in plain fields and lets the wardrobe reach them by slot, without
 * checking that an id exists, fits or is paid for.
 */
namespace Pennyway;

/// <summary>What somebody wears: a piece id a slot, empty for none chosen.</summary>
public sealed class OutfitSave
{
    public string who = "";
    public string hat = "";
    public string top = "";
    public string bottom = "";
    public string shoes = "";
    public string apron = "";

    public string this[ClothSlot slot]
    {
        get => slot switch
        {
            ClothSlot.Hat => hat,
            ClothSlot.Top => top,
            ClothSlot.Bottom => bottom,
            ClothSlot.Shoes => shoes,
            _ => apron,
        } ?? "";
        set
        {
            value ??= "";
            switch (slot)
            {
                case ClothSlot.Hat: hat = value; break;
                case ClothSlot.Top: top = value; break;
                case ClothSlot.Bottom: bottom = value; break;
                case ClothSlot.Shoes: shoes = value; break;
                // Any slot but the four above lands here and in the getter's last arm, so a new
                // slot would share the apron's field.
                default: apron = value; break;
            }
        }
    }
}
