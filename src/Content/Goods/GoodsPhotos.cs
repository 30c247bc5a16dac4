namespace Pennyway.Content;

/// <summary>Photographs goods and furniture for cards, bubbles and the order sheet:
/// one a frame, what is on the screen first, and each only once.</summary>
static class GoodsPhotos
{
    const int Size = 256;                                                 // pixels
    const float LensDegrees = 20;
    const float FilledShare = 0.84f;                                      // of the picture
    const float DegreesAside = 28;                                        // degrees that the camera stands beside the front
    const float DegreesAbove = 16;                                        // degrees that the camera stands above the front
    const float DegreesAboveFlat = 35;                                    // the same for what lies flat
    const float LabelTurn = 22;                                           // degrees a pack with a bent label turns towards it
    const float ShelfHeight = 1.3f;                                       // metres: goods are lit as on a shelf

    static readonly Vector3 studioAt = new(-460, 0, -3);                  // far to the left of the street
    static readonly List<(Texture Picture, Func<Node, Node?> Put, Vector2 From, Texture? Labels)> waiting = [];

    // Used for all that are wanted at once.
    static RenderTexture? film;                                           // twice as large as the picture, which makes edges smooth
    static RenderTexture? print;                                          // as large
    static readonly Stack<Color32[]> shots = [];                          // packed, for those to come
    static int plannedFrame = -1;                                         // the frame of the next shots

    static GoodsPhotos() => Host.Begins += Reset;

    /// <summary>A good, cut out like a sticker. It waits while its labels are painted in another language.</summary>
    public static Sprite? Of(ProductDefinition product, Texture labels) => TakePhoto(product.Id, studio =>
    {
        if (product.Spawn(studio) is not { } item) return null;
        item.LocalPosition = new(0, ShelfHeight, 0);
        if (Labels.Bent(product.Look.Family)) item.Rotation = Maths.Euler(0, -LabelTurn, 0);
        return item;
    }, new(LiesFlat(product) ? DegreesAboveFlat : DegreesAbove, -DegreesAside), labels);

    static bool LiesFlat(ProductDefinition product) =>
        product.Size.Z > product.Size.Y * 1.3f
        && product.Look.Family is "box" or "bag" or "tray" or "block" or "loaf" or "slice" or "bun" or "disc" or "ring" or "sausage";

    public static Sprite? Of(HomeItem piece) =>
        TakePhoto(piece.Id, studio => piece.ModelSource?.Invoke(studio, 0, 0), SeenFrom(piece), labels: null);

    // Rugs from high above, pictures nearly straight, the rest from a little above.
    static Vector2 SeenFrom(HomeItem piece)
    {
        if (piece.IsRug) return new(52, 22);
        return piece.OnWall ? new(8, 16) : new(22, 28);
    }

    // The sprite is there at once; its picture follows when its turn comes. None without a device.
    // The camera's two angles are degrees above, and degrees to the side.
    static Sprite? TakePhoto(string name, Func<Node, Node?> put, Vector2 from, Texture? labels)
    {
        if (!Screen.Live) return null;

        var picture = new Texture(Size, Size) { Name = "Photo_" + name };
        waiting.Add((picture, put, from, labels));
        Plan();
        return new(picture, new(0, 0, Size, Size), new(0.5f)) { Name = picture.Name };
    }

    static void Plan()
    {
        if (plannedFrame == Time.Frame + 1) return;

        plannedFrame = Time.Frame + 1;
        Main.Post(Develop);
    }

    static void Develop()
    {
        waiting.RemoveAll(static one => !one.Picture.Alive);
        if (waiting.Count > 0 && !SpareFrame.CardWaits && !waiting.Exists(static one => one.Labels is { Outdated: true }))
        {
            var at = Math.Max(0, waiting.FindIndex(static one => one.Picture.Awaited));
            var next = waiting[at];
            waiting.RemoveAt(at);
            if (Shoot(next.Put, next.From) is { } shot) Finish(next.Picture, shot, sticker: next.Labels != null);
            SpareFrame.Spend();
        }
        if (waiting.Count > 0) Plan();
        else
        {
            film.IfAlive?.Destroy();
            print.IfAlive?.Destroy();
        }
    }

    static async void Finish(Texture picture, Color32[] shot, bool sticker)
    {
        await picture.Pack(() =>
        {
            if (sticker) StickerRim.Add(shot, Size);                      // the white rim and soft shadow of all stickers of the interface
            return shot;
        });
        if (waiting.Count == 0) shots.Clear();
        else shots.Push(shot);
    }

    static Color32[]? Shoot(Func<Node, Node?> put, Vector2 from)
    {
        var stage = new Node("GoodsStudio") { Position = studioAt };
        Color32[]? shot = null;
        if (put(stage) is { } item)
        {
            if (!film.Alive || !print.Alive) (film, print) = (new(2 * Size, 2 * Size), new(Size, Size));
            var eye = new Node("Lens", stage) { Rotation = Maths.Euler(from.X, from.Y, 0) }.Add(new Camera
            {
                Enabled = false, Target = film, Fov = LensDegrees, Aspect = 1, Near = 0.05f, Far = 20, Clear = default,
            });
            Frame(eye.Node, item);
            var lamp = new Node("Lamp", stage) { Rotation = Maths.Euler(50, 20, 0) }
                .Add(new Light { Color = Color.Hex("#FFF7EC"), Intensity = 0.9f });
            StudioLight.Under(lamp, Color.Hex("#98A8BA"), Color.Hex("#B7B2AA"), Color.Hex("#7A736B"), eye.Render);
            film.CopyTo(print);
            if (print.Read(shots.TryPop(out var used) ? used : null) is { IsCompletedSuccessfully: true } pixels) shot = pixels.Result;
        }
        stage.DestroyNow();
        return shot;
    }

    // Steps back until the item fills the picture.
    static void Frame(Node eye, Node item)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var toEye = item.ToWorld * Matrix4x4.CreateTranslation(-item.Position)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(eye.Rotation));
        foreach (var point in item.Get<MeshRenderer>()!.Mesh!.Positions)
        {
            var seen = Vector3.Transform(point, toEye);
            (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
        }
        var size = high - low;
        float away = Max(size.X, size.Y) / 2 / FilledShare / Tan(LensDegrees * PI / 360) + size.Z * 0.4f;
        eye.Position = item.Position + Vector3.Transform((low + high) / 2, eye.Rotation) - eye.Forward * away;
    }

    static void Reset()
    {
        waiting.Clear();
        plannedFrame = -1;
    }
}
