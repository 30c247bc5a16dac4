/*
 * Gives fades one `Alpha` to read and write, whatever bears it.
 */
namespace Engine;

public interface IFaded
{
    float Alpha { get; set; }
}
