namespace Pennyway.Content;

/// Pictures on the packs of the later licences.
static class LaterMotifs
{
    public static void Enter()
    {
        Motif.Add("flake", pen =>
        {
            for (int i = 0; i < 3; i++) pen.In(50, 50, 100, arm => arm.Form("M50 6V94M34 16L50 30L66 16M34 84L50 70L66 84", "7CC4EE", 9), i * 60);
        });
    }
}
