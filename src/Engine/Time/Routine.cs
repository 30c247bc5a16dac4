/*
 * Declares a routine's `Running` and `Stop`, both of which throw `NotImplementedException`.
 */
namespace Engine;

public class Routine
{
    public bool Running => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}
