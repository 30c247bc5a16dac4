namespace Pennyway;

// The machine's lanes: columns side by side, or trays with a coil for each.
partial class MachineBody
{
    const float WireWidth = 0.0068f;                                      // flat, as wide as it looks from the front
    const float LipHeight = 0.058f;                                       // the lowest tray stands so high that its prices show
    const float RailWidth = 0.026f;                                       // between columns
    const float CoilTwinHeight = 0.08f;                                   // counts as so high when it is drawn coarsely
    const float LampRadius = 0.009f;

    float Pitch => (top - bottom - LipHeight) / spec.Trays;
    float TrayY(int tray) => bottom + LipHeight + Pitch * tray;

    void BuildColumns(Geo g)
    {
        var lanes = spec.Lanes;
        float foot = bottom + 0.053f, laneHeight = top - foot - 0.03f;
        float front = 0.07f - depth, middle = (front - 0.06f) / 2, room = depth - 0.13f;
        var pitch = (WindowWidth - 0.012f) / lanes.Length;
        g.Color(new(0.9f, 0.91f, 0.94f)).Box(new(WindowX, foot - 0.008f, middle), new(WindowWidth - 0.01f, 0.016f, room + 0.02f));
        for (var i = 0; i <= lanes.Length; i++)
        {
            g.Color(i % lanes.Length == 0 ? trim : accent.Towards(Color.White, 0.78f));
            g.Box(new(left + 0.006f + pitch * i, foot + laneHeight / 2, middle), new(RailWidth, laneHeight, room));
        }
        g.Color(accent).Box(new(WindowX, foot - 0.018f, front - 0.012f), new(WindowWidth - 0.01f, 0.038f, 0.014f), 0.0075f);
        foreach (var lane in lanes)
        {
            var x = left + 0.006f + pitch * (lane.Index + 0.5f);
            var lamp = new Vector3(x + 0.34f * pitch, foot - 0.018f, front - 0.022f);
            if (!Posted) Tag(g, x, foot - 0.018f, front - 0.0205f, pitch);
            Lanes.Add(new(body, new(x, foot, middle), new(pitch - RailWidth - 0.004f, laneHeight, room), new(0, -0.02f, -room / 2 - 0.028f),
                Lamp("Green", body, lamp, greenColor, LampRadius), Lamp("Red", body, lamp, redColor, LampRadius)));
        }
    }

    // The trays slide out when somebody fills them.
    void BuildTrays()
    {
        float front = 0.075f - depth, room = depth - 0.125f;
        for (var row = 0; row < spec.Trays; row++)
        {
            var tray = new Node($"Tray{row}", body) { LocalPosition = new(0, TrayY(row), 0) };
            Trays.Add(tray);
            var lanes = Array.FindAll(spec.Lanes, lane => lane.Tray == row);
            var laneWidth = (WindowWidth - 0.016f) / lanes.Length;
            Board(tray, lanes.Length, front, laneWidth);
            foreach (var lane in lanes)
            {
                var x = left + 0.008f + laneWidth * (lane.Index + 0.5f);
                var radius = Math.Min(0.068f, Math.Min(0.42f * laneWidth, 0.36f * (Pitch - 0.04f)));
                var lamp = new Vector3(x + 0.34f * laneWidth, -0.012f, front - 0.034f);
                var at = new Vector3(x, radius + 0.004f, front);
                Vector3 local = new(x, 0, (front - 0.05f) / 2), free = new(laneWidth - 0.014f, Pitch - 0.04f, room);
                var label = new Vector3(0, -0.014f, -0.04f - room / 2);         // before the lamps
                var (green, red) = (Lamp("Green", tray, lamp, greenColor, LampRadius), Lamp("Red", tray, lamp, redColor, LampRadius));
                Lanes.Add(new(tray, local, free, label, green, red)
                {
                    Tray = row,
                    Ring = Coil(tray, at, radius, 0, 1),
                    Spring = Coil(tray, at + new Vector3(0, 0, room), radius, room, lane.Pockets),
                    Reach = room,
                });
            }
        }
    }

    void Board(Node tray, int lanes, float front, float wide) => Geo.Shared($"VendTray_{spec.Id}_{lanes}_{(Color32)accent}", tray, g =>
    {
        g.Skin = new(catalog.Paint(Color.White));
        float from = left + 0.006f, to = right - 0.006f;
        g.Color(new(0.93f, 0.94f, 0.96f));
        g.Poly(Vector3.UnitY, [new(from, 0, front), new(from, 0, -0.05f), new(to, 0, -0.05f), new(to, 0, front)]);
        g.Color(accent).Box(new(WindowX, -0.012f, front - 0.024f), new(WindowWidth - 0.012f, 0.04f, 0.014f), 0.006f);
        for (var i = 0; i < lanes; i++) Tag(g, left + 0.008f + wide * (i + 0.5f), -0.012f, front - 0.0325f, wide);
        g.KeepFront();
    });

    // A little cream label beside the socket of its lamps; up close the price hangs before it.
    static void Tag(Geo g, float x, float y, float z, float pitch)
    {
        g.Color(Cream);
        Patch(g, x - 0.06f * pitch, y, z, 0.5f * pitch, 0.024f);
        g.Color(new(0.62f, 0.6f, 0.64f));
        Oval(g, new(x + 0.34f * pitch, y, z), LampRadius, LampRadius, 8);
    }

    // Flat wire looks round from the front, at a third of the triangles. Without a length it is the one turn that lies before the goods,
    // else a spring from its node, at the lane's back, towards the front.
    Node Coil(Node tray, Vector3 at, float radius, float length, int turns)
    {
        var coil = Geo.Shared($"VendCoil_{turns}_{length:0.000}_{radius:0.000}", tray, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            int steps = g.Coarse ? 7 : 12, all = steps * (g.Coarse ? 1 : turns);
            for (var i = 0; i < all; i++)
            {
                var light = 0.5f - 0.5f * MathF.Sin((i + 0.5f) * MathF.Tau / steps - 0.6f);
                g.Color(Color.Lerp(new(0.5f, 0.53f, 0.63f), new(0.9f, 0.92f, 0.96f), light));
                g.Poly(-Vector3.UnitZ, [Point(i, -1), Point(i, 1), Point(i + 1, 1), Point(i + 1, -1)]);
            }

            Vector3 Point(int i, int side)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / steps - MathF.PI / 2);
                var away = radius + side * WireWidth / 2;
                return new(cos * away, sin * away, -length * i / all);
            }
        });
        coil.Name = length > 0 ? "Spring" : "Ring";
        coil.LocalPosition = at;
        coil.Get<MeshRenderer>()!.Mesh!.TwinHeight = CoilTwinHeight;
        return coil;
    }
}
