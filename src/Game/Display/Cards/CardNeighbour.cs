using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What somebody makes of what a card shows them, from best to worst.</summary>
public enum Mood { Delighted, Content, Doubtful, Cross }

/// <summary>A neighbour on a card who answers: their face, and what they say in a bubble.
/// The usual picture shows at once; the face they pull follows as soon as it is photographed.</summary>
public sealed class CardNeighbour : Component
{
    const float SquashShare = 0.07f;                                      // of their size
    const float SquashSeconds = 0.3f;

    Image face = null!;
    Label words = null!;
    InTurn turn = null!;                                                  // of the mood that shows
    RegularDefinition? who;
    Mood mood;

    /// <summary>Puts a neighbour onto a card. `x` and `y`: the middle of the face.
    /// The bubble stands at its upper right until `Says` puts it elsewhere.</summary>
    public static CardNeighbour Put(Node parent, float x, float y, float size)
    {
        var place = Lay(UIBuild.Rect("Guest", parent), x - size / 2, y - size / 2, size, size);
        var words = UIKit.Bubble(parent, "", 44);
        words.Bold = true;
        Fitted(words, 24);
        var neighbour = place.Add(new CardNeighbour { face = Picture("Face", place, null, Middle, default, size), words = words });
        Answers(neighbour.face);
        neighbour.turn = place.Add(new InTurn { Do = neighbour.Pose, Enabled = false });
        neighbour.Says(x + 0.34f * size, y - size / 2 + 10, 276, 92);
        words.Node.Parent!.Active = false;
        return neighbour;
    }

    /// <summary>Puts the bubble elsewhere, measured from the parent's upper left corner.</summary>
    public void Says(float x, float y, float width, float height) => Lay((RectNode)words.Node.Parent!, x, y, width, height);

    /// <summary>Shows another neighbour or mood. They nod when only the mood changes; no words, no bubble.</summary>
    public void Show(RegularDefinition? someone, Mood now, string says = "")
    {
        bool same = who == someone;
        if (same && mood == now && words.Text == says) return;
        if (!same)
        {
            someone?.Sit();
            who?.Leave();
        }
        (who, mood) = (someone, now);
        words.Text = says;
        words.Node.Parent!.Active = says.Length > 0;
        if (says.Length > 0) Juice.PopIn(words.Node.Parent!, SquashSeconds);
        Draw();
        if (same) Juice.Squash(face.Node, SquashShare, SquashSeconds);
    }

    /// <summary>Photographs the other moods once nobody waits for anything, so that they are there when they are wanted.</summary>
    protected override void Step()
    {
        if (who is not { Poses: true } someone || turn.Enabled) return;
        for (var other = Mood.Delighted; other <= Mood.Cross; other++)
        {
            if (someone.InMood(other).Alive) continue;
            if (SpareFrame.TakeTurn(this)) someone.Pose(other);
            return;
        }
    }

    protected override void OnDestroyed() => who?.Leave();

    void Pose()
    {
        who!.Pose(mood);
        Draw();
    }

    void Draw()
    {
        var picture = who?.InMood(mood) ?? Usual;
        (face.Sprite, face.Alpha) = (picture ?? Pictures.Icon("staff"), picture.Alive ? 1 : 0.3f);
        face.Node.Active = face.Sprite.Alive;
        turn.Enabled = who is { Poses: true } && !who.InMood(mood).Alive;
    }

    // The neighbour's usual picture: those who pull no faces have only the one.
    Sprite? Usual => who is { MoodSource: null } ? who.Portrait : who?.Taken;
}
