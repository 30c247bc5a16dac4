/*
 * Steps a RawImage on the same node through a sprite sheet by moving its UV rectangle. Play and
 * PlayOnce reset the clock, Step advances it by real time while IsPlaying holds, and the frame
 * numbers go to SetFrame, which touches only the picture. ShowFrame ends playback first, so a
 * caller can pick frames by hand.
 */
namespace Tarn;

/// <summary>Plays a flip-book on a picture, on real time.</summary>
public sealed class SpriteSheetPlayer : Component
{
    public bool PlayOnEnable = true;
    public bool RandomStartFrame;
    public float Speed = 1;

    [Copied] SpriteSheet? sheet;
    float time;
    bool looping;
    int shownFrame = -1;
    RawImage? image;

    public SpriteSheet? Sheet
    {
        get => sheet;
        set
        {
            sheet = value;
            // Forgetting the shown frame makes SetFrame write the UV again, although the number
            // may still be 0.
            shownFrame = -1;
            SetFrame(0);
        }
    }

    public bool IsPlaying { get; private set; }
    public int FrameCount => sheet?.FrameCount ?? 1;
    public int CurrentFrame => Math.Max(0, shownFrame);
    public RawImage? Image => image.IfAlive ?? (image = Node.IfAlive?.Get<RawImage>());

    public void Play(bool randomStart = false)
    {
        if (sheet == null) return;
        IsPlaying = looping = true;
        time = randomStart ? Dice.Free.Value() * sheet.Duration : 0;
        SetFrame((int)(time * sheet.FramesPerSecond));
    }

    public void PlayOnce()
    {
        if (sheet == null) return;
        time = 0;
        IsPlaying = true;
        looping = false;
        SetFrame(0);
    }

    /// <summary>Shows one frame of the book; the caller drives the frames from now on.</summary>
    public void ShowFrame(int frame)
    {
        IsPlaying = false;
        SetFrame(frame);
    }

    public void SetFrame(int frame)
    {
        if (sheet?.Texture == null || !Image.Alive) return;
        Image.Texture = sheet.Texture;
        // Wraps both ways: with 8 frames, 17 gives 1 and -1 gives 7. Looping relies on it, as time
        // grows past Duration.
        frame = (frame % FrameCount + FrameCount) % FrameCount;
        if (frame == shownFrame) return;
        shownFrame = frame;
        Image.Uv = sheet.FrameRect(frame);
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable) Play(RandomStartFrame);
        else SetFrame(0);
    }

    protected override void Step()
    {
        if (!IsPlaying || sheet == null) return;
        time += Time.RealDelta * Speed;
        if (looping || time < sheet.Duration) SetFrame((int)(time * sheet.FramesPerSecond));
        else ShowFrame(0);
    }
}
