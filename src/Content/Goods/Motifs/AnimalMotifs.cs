/*
 * Hands Motif.Add a set of named pictures, each a function that draws on the Pen it is given, so
 * Enter must run for them to be registered. The functions share no state. Each lays plain shapes
 * on a grid of about 100 by 100 from back to front, so the order of the calls decides what covers
 * what.
 */
namespace Pennyway.Content;

/// <summary>Faces and paws, as pictures on packs.</summary>
static class AnimalMotifs
{
    public static void Enter()
    {
        Motif.Add("cow", pen =>
        {
            // The ears come first because the head, which starts near x 18, has to cover their
            // inner ends, which reach about 30.
            pen.Oval(15, 38, 15, 9, "in", 20);
            pen.Oval(85, 38, 15, 9, "in", -20);
            pen.Oval(50, 48, 32, 36, "FFFDF7");
            pen.Form("M50 12Q82 16 80 54Q60 52 50 12Z", "in");
            pen.Oval(50, 74, 32, 19, "pk");
            pen.Disc(39, 74, 4.5f, "ro");
            pen.Disc(61, 74, 4.5f, "ro");
            pen.Disc(37, 46, 5.5f, "in");
            pen.Disc(64, 46, 5.5f, "wh");
        });
        Motif.Add("fish", pen =>
        {
            pen.Form("M6 50Q36 12 72 46L96 24V78L72 54Q36 90 6 50Z", "FFFDF7");
            pen.Form("M8 50Q36 86 72 52Q40 64 8 50Z", "sk");
            pen.Disc(24, 46, 5.5f, "in");
            pen.Form("M40 34Q48 46 40 58", "gy", 4);
        });
        Motif.Add("cat", pen =>
        {
            pen.Form("M16 8L40 26H60L84 8V50Q84 88 50 88Q16 88 16 50Z", "6C7280");
            pen.Oval(50, 66, 21, 15, "cr");
            pen.Oval(33, 48, 5.5f, 8.5f, "in");
            pen.Oval(67, 48, 5.5f, 8.5f, "in");
            pen.Form("M45 59H55L50 65Z", "ro");
        });
        Motif.Add("dog", pen =>
        {
            pen.Oval(50, 52, 34, 36, "ta");
            // Unlike the cow's, these ears follow the head and so hang over its sides.
            pen.Oval(16, 46, 12, 26, "br", 12);
            pen.Oval(84, 46, 12, 26, "br", -12);
            pen.Oval(50, 68, 21, 16, "cr");
            pen.Oval(50, 59, 8.5f, 6, "in");
            pen.Disc(36, 44, 5.5f, "in");
            pen.Disc(64, 44, 5.5f, "in");
        });
        Motif.Add("bear", pen =>
        {
            // One drawing serves both bears. The test x == 28 further down picks the sign of the
            // last number, so moving the left bear means changing that test too, or both get 8.
            foreach (var (x, paint) in new[] { (28, "rd"), (72, "gr") })
                pen.In(x, 52, 76, bear =>
                {
                    bear.Disc(28, 16, 11, paint);
                    bear.Disc(72, 16, 11, paint);
                    bear.Oval(50, 28, 28, 23, paint);
                    bear.Oval(50, 70, 30, 28, paint);
                    bear.Oval(20, 62, 9, 14, paint, 35);
                    bear.Oval(80, 62, 9, 14, paint, -35);
                    bear.Oval(40, 22, 7, 4, "wh", -30);
                    bear.Oval(50, 70, 14, 14, "FFE1D6");
                }, x == 28 ? -8 : 8);
        });
        Motif.Add("bird", pen =>
        {
            pen.Form("M14 60L2 88L34 76Q70 92 84 56Q90 30 68 24Q46 18 40 40Q28 42 14 60Z", "sk");
            pen.Form("M26 62Q44 78 62 56Q44 42 26 62Z", "bl");
            pen.Form("M84 38L98 44L84 50Z", "or");
            pen.Disc(70, 40, 4.5f, "in");
        });
        Motif.Add("paw", pen =>
        {
            pen.Form("M50 46Q74 50 78 74Q78 92 50 86Q22 92 22 74Q26 50 50 46Z", "br");
            // The tilt grows with the distance from the middle: x of 16, 36, 64 and 84 give -17,
            // -7, 7 and 17.
            foreach (var (x, y) in new[] { (16, 44), (36, 24), (64, 24), (84, 44) }) pen.Oval(x, y, 10, 13, "br", (x - 50) * 0.5f);
        });
        Motif.Add("bone", pen => pen.In(50, 50, 100, bone =>
        {
            // The knobs are centred on the corners of the shaft, a box from 18, 38 to 82, 62, and
            // share its paint, so no seam shows. Move both together.
            foreach (var (x, y) in new[] { (18, 38), (18, 62), (82, 38), (82, 62) }) bone.Disc(x, y, 14, "FFFDF7");
            bone.Box(18, 38, 64, 24, "FFFDF7");
            bone.Form("M28 44H70", "gy", 4);
        }, -20));
    }
}
