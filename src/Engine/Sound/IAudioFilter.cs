/*
 * Lets components rework sound in place.
 */
namespace Engine;

public interface IAudioFilter
{
    /// <summary>
    /// Stereo samples alternate left and right.
    /// </summary>
    void Process(Span<float> block, int channels);
}
