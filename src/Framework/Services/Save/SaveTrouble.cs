namespace Tarn;

/// <summary>What can be wrong with the save file while the game goes on.</summary>
public enum SaveTrouble
{
    None,
    Damaged,       // neither the file nor its backup could be read: a new game, the old files lie beside it
    Partly,        // as Damaged, but some sections of the old files were whole and go on
    Recovered,     // the file could not be read, its backup could
    OtherVersion,  // written by a newer game: read as far as it goes, a copy lies beside it
    Unread,        // the old files can't be reached now: a new game, and they come back once they can be read
    Found,         // they came while the new game went on, and lie beside it until the next start
    NotWritten,    // disk full or folder closed: the game goes on in memory
}
