namespace Tarn;

/// A short break on the overlay: the reward comes to those who stay to its end.
static class HouseAdvert
{
    const float Seconds = 5;

    static readonly string[] Lines = ["Bir bardak çay, beş dakika mola.", "Komşunun kapısını bugün çaldın mı?", "Taze ekmek kokusu dışarıdan duyuluyor."];

    /// True: watched to the end.
    public static Task<bool> Show(bool rewarded) =>
        SimulatedOverlay.Show(Loc.Get(Lines[Dice.Free.Range(0, Lines.Length)]), Loc.Get("Devam"), null, rewarded ? Seconds : Seconds / 2);
}
