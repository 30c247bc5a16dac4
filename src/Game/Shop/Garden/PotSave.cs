namespace Pennyway;

/// One pot of the window garden; no seed means empty.
public sealed class PotSave
{
    public string seed = "";
    public int grown;                                                     // days
    public int wateredDay;
}
