/*
 * Recolours a skinned cat body by swapping in a copy of its mesh with new texture coordinates and
 * a copy of its material with a small palette texture. Dress is the way in: it remembers the
 * authored mesh and material in furs, Read sorts the vertices by body part once, and Paint asks
 * CatPatterns.Field where each one lies on the palette. Palettes, portraits and the outline mask
 * are cached here and shared between bodies. The mesh and material copies belong to one renderer's
 * Fur, which destroys them in Forget, called from Release or from Sweep once the renderer is gone.
 */
namespace Pennyway;

/// <summary>Thirteen coats for the shop cat. The first is her own; the others are painted when she first wears them,
/// by where each point of her body lies.</summary>
public static class CatCoats
{
    public const int CoatCount = 13;

    // The palette, in pixels: two blocks of fur, then fixed colours.
    const int PictureWidth = 48;
    const int PictureHeight = 16;
    /// <summary>
    /// Two blocks of 16 columns and 16 swatches make up the 48 of PictureWidth, with SwatchX = 2 *
    /// 16. These numbers change together, and Swatches must equal the length of builder.
    /// </summary>
    const int PatternWidth = 16;
    const int SwatchX = 32;
    const int Swatches = 16;

    // Columns among the fixed colours.
    const int Ink = 3;
    const int Blush = 4;
    /// <summary>
    /// Read moves the points of this column that hang on the shut-eye bones to the Lids column, so
    /// a dark coat can have pale lids while other lines keep their ink.
    /// </summary>
    const int InkLine = 8;
    const int Lids = 13;

    /// <summary>
    /// The index in this list is the coat number that the game saves, so new coats go at the end
    /// and CoatCount grows with them. The Id also picks the pattern in CatPatterns.Field and the
    /// portrait's asset name.
    /// </summary>
    static readonly CatCoat[] all =
    [
        new("classic", "Klasik", "Ruvev", "#F6E7D3", "#FFFFFF", "#C8AE96", "#B89A80"),
        new("ginger", "Sarman", "Sarman", "#F2A35B", "#FFF4E6", "#D9783A", "#C9682C") { Outline = "#6E4634" },
        new("grey", "Gri tekir", "Tekir", "#BCC1CB", "#F7F7FA", "#7F8696", "#737A8B") { Outline = "#4E4E5E" },
        new("brown", "Kahve tekir", "Fındık", "#C79D6E", "#F6E8D2", "#7E5638", "#6E4A30") { Outline = "#5A4030" },
        new("black", "Simsiyah", "Kömür", "#4F4A5C", "#635D72", "#4F4A5C", "#4F4A5C") { Eyes = "#241C20", Nose = "#F4A3B5", Lids = "#F1E6DC", Outline = "#2B2733" },
        new("tuxedo", "Smokinli", "Paşa", "#48445A", "#FFFFFF", "#48445A", "#FFFFFF") { Eyes = "#241C20", Lids = "#F1E6DC", Outline = "#2B2733" },
        new("calico", "Üç renkli", "Boncuk", "#FFFCF6", "#F0A157", "#4B4555", "#4B4555") { Outline = "#5E4A44" },
        new("siamese", "Siyam", "Lokum", "#F4EADF", "#6B4D3E", "#F4EADF", "#6B4D3E") { SoftU = true, Eyes = "#3D6CB5", Outline = "#5A4538" },
        new("cream", "Krem", "Karamel", "#F6D2A2", "#FFF7EC", "#E6B57C", "#DDA86C") { Outline = "#6E5040" },
        new("tortie", "Alaca", "Kurabiye", "#463E4C", "#E39345", "#8E4E31", "#F2B36A") { Eyes = "#241C20", Lids = "#F1E6DC", Outline = "#2E2730" },
        new("blue", "Duman", "Duman", "#8C97AB", "#AAB3C5", "#8C97AB", "#8C97AB") { Eyes = "#2F6B4E", Outline = "#3E4558" },
        new("spotted", "Benekli", "Benek", "#ECBB74", "#FFF3E2", "#7E4E2C", "#7E4E2C") { Outline = "#6A4A33" },
        new("snow", "Kar beyazı", "Kartopu", "#FFFFFF", "#FFF6F8", "#FFFFFF", "#FFFFFF") { Eyes = "#3D8FD1", Nose = "#FF9FB4", Outline = "#8A7F8E" },
    ];

    // The fixed colours, and whether the toon outline runs round them.
    static readonly (string Hex, bool Outlined)[] builder =
    [
        ("#F6E7D3", true), ("#C8AE96", false), ("#FFFFFF", true), ("#3A2A22", true), ("#FFB3C1", false), ("#FFFFFF", false), ("#8FD1B4", true), ("#E8C46A", true),
        ("#3A2A22", false), ("#FFFFFF", false), ("#B89A80", true), ("#E77F7F", false), ("#8FD1B4", false), ("#3A2A22", false), ("#FFFFFF", false), ("#FFFFFF", false),
    ];

    // A renderer that was dressed: what it had, and the copies made for it. Her coarse twin wears the same coat.
    sealed class Fur(Mesh authored, Material material)
    {
        public readonly Material Material = material;
        public readonly Mesh Authored = authored;
        /// <summary>
        /// Made on first use, so a cat that stays classic never calls Canvas. Canvas has to be set
        /// before the first other coat is put on, because the mesh chosen here is kept for the life
        /// of the Fur.
        /// </summary>
        public Pelt Near => near ??= new(Canvas?.Invoke() ?? Authored);
        public readonly Pelt? Far = authored.FarMesh is { Alive: true } twin ? new(twin) : null;
        public Material? Paint;
        /// <summary>
        /// The coat last asked for; -1 means none yet, so that even coat 0 counts as a change the
        /// first time.
        /// </summary>
        public int Worn = -1;
        Pelt? near;

        public void Forget()
        {
            near?.Dressed.IfAlive?.Destroy();
            // A mesh that came from Canvas was made for this Fur and goes with it. When Canvas
            // gave none, Near holds the renderer's own mesh, which must survive.
            if (near is { } && near.Authored != Authored) near.Authored.IfAlive?.Destroy();
            Far?.Dressed.IfAlive?.Destroy();
            Paint.IfAlive?.Destroy();
        }
    }

    /// <summary>
    /// One mesh and its painted copy. Read fills Spots and Fixed together, with one entry for each
    /// vertex; while Spots is null the mesh has not been read.
    /// </summary>
    sealed class Pelt(Mesh authored)
    {
        public readonly Mesh Authored = authored;
        public Mesh? Dressed;
        public CatSpot[]? Spots;
        /// <summary>A swatch for each point of her pelt, or -1 where the pattern decides.</summary>
        public int[] Fixed = [];
    }

    static readonly Dictionary<SkinRenderer, Fur> furs = [];
    static readonly Dictionary<int, Sprite?> pictures = [];
    static readonly Dictionary<int, Texture> palettes = [];
    static readonly List<SkinRenderer> gone = [];
    static Texture? outline;

    /// <summary>Sews her body with all its points: patterns need them where the classic coat, of one colour, does not.</summary>
    public static Func<Mesh>? Canvas { get; set; }

    public static IReadOnlyList<CatCoat> All => all;

    /// <summary>
    /// A number out of range becomes the classic coat, not the nearest one: both -1 and 13 give 0.
    /// </summary>
    public static int Clamp(int coat) => coat is >= 0 and < CoatCount ? coat : 0;
    /// <summary>A column of the authored body's palette.</summary>
    public static Color32 Swatch(int column) => Hex(builder[column].Hex);
    public static Color32 Hex(string text) => (Color32)Color.Hex(text);

    /// <summary>Her portrait in a coat; none for the classic one, whose picture the caller has.</summary>
    public static Sprite? Face(int coat)
    {
        coat = Clamp(coat);
        if (coat == 0) return null;
        // A portrait is loaded when first asked for, and again if the cached sprite has since been
        // destroyed.
        if (!pictures.TryGetValue(coat, out var picture) || !picture.Alive)
            pictures[coat] = picture = Assets.Get<Sprite>("CatCoats/cat_face_" + all[coat].Id);
        return picture;
    }

    public static void Dress(SkinRenderer? renderer, int coat)
    {
        if (!renderer.Alive) return;
        coat = Clamp(coat);
        // Each call first frees the copies of bodies that have been destroyed, since nothing else
        // does so for a renderer that was never released.
        Sweep();
        if (!furs.TryGetValue(renderer, out var fur))
        {
            // No entry is stored for a body without mesh or material, so a later call can still
            // dress it.
            if (!renderer.Mesh.Alive || renderer.Materials.Length == 0) return;
            furs[renderer] = fur = new(renderer.Mesh, renderer.Materials[0]);
        }
        if (coat == fur.Worn) return;

        // Set before painting, so a mesh that cannot be read is not tried again at every call with
        // the same coat.
        fur.Worn = coat;
        // The bounds are carried over the change of mesh, so the body keeps those it had.
        var bounds = renderer.LocalBounds;
        if (coat == 0) (renderer.Mesh, renderer.Materials) = (fur.Authored, [fur.Material]);
        else if (Read(fur.Near)) Paint(renderer, fur, coat);
        renderer.LocalBounds = bounds;
    }

    /// <summary>Gives a body back its authored look.</summary>
    public static void Release(SkinRenderer? renderer)
    {
        if (renderer is null || !furs.Remove(renderer, out var fur)) return;
        // The authored look is put back only if the renderer still wears this Fur's copy; a mesh
        // that other code has set since stays. Testing Worn first also keeps Near from building a
        // canvas just to be compared.
        if (renderer.Alive && fur.Worn > 0 && renderer.Mesh == fur.Near.Dressed)
        {
            var bounds = renderer.LocalBounds;
            (renderer.Mesh, renderer.Materials) = (fur.Authored, [fur.Material]);
            renderer.LocalBounds = bounds;
        }
        fur.Forget();
    }

    // Painting ---------------------------------------------------------------------------------------------------

    static void Paint(SkinRenderer renderer, Fur fur, int coat)
    {
        var dressed = Paint(fur.Near, coat);
        // The twin for the distance is painted with the same coat and hung on the new mesh, or she
        // would change colour as she moves away.
        if (fur.Far != null && Read(fur.Far)) dressed.FarMesh = Paint(fur.Far, coat);
        // One material copy serves all later coats of this body; only its maps and outline colour
        // change.
        fur.Paint ??= fur.Material.Copy(fur.Material.Name + "_Coat");
        fur.Paint.OutlineMap = Outline();
        fur.Paint.Map = Palette(coat);
        fur.Paint.OutlineColor = Hex(all[coat].Outline);
        (renderer.Mesh, renderer.Materials) = (dressed, [fur.Paint]);
    }

    static Mesh Paint(Pelt pelt, int coat)
    {
        var uvs = new Vector2[pelt.Fixed.Length];
        for (int i = 0; i < uvs.Length; i++)
        {
            if (pelt.Fixed[i] >= 0)
            {
                // The centre of a swatch's texel in the first row; the swatches are the same in
                // every row. Column 8 gives x = (32 + 8.5) / 48 = 0.844.
                uvs[i] = new((SwatchX + pelt.Fixed[i] + 0.5f) / PictureWidth, 0.5f / PictureHeight);
                continue;
            }
            var spot = pelt.Spots![i];
            var (x, y) = CatPatterns.Field(all[coat].Id, spot);
            // Fur, Paw and Tip use the first block, Stripe, Muzzle and Bib the second. Both blocks
            // hold the same colours and differ only in the outline mask, so the order of CatPart
            // matters here.
            float from = spot.Part <= CatPart.Tip ? 0.5f : PatternWidth + 0.5f;
            // Maps 0 to 1 onto texel centres 0.5 to 15.5, which keeps a point from reaching into
            // the neighbouring block.
            uvs[i] = new((from + 15 * Math.Clamp(x, 0, 1)) / PictureWidth, (15 * Math.Clamp(y, 0, 1) + 0.5f) / PictureHeight);
        }
        // A later coat only rewrites the coordinates of the existing copy.
        if (pelt.Dressed.Alive) pelt.Dressed.Uvs = uvs;
        else pelt.Dressed = Repainted.Copy(pelt.Authored, pelt.Authored.Name + "_Coat", uvs);
        return pelt.Dressed;
    }

    // Which part of the body each vertex is, by its column on the authored palette and its bone.
    static bool Read(Pelt pelt)
    {
        if (pelt.Spots != null) return true;

        var (points, uvs, weights, counts) = (pelt.Authored.Positions, pelt.Authored.Uvs, pelt.Authored.Weights, pelt.Authored.BoneCounts);
        if (points.Length == 0)
        {
            Device.Log("[Cat] Her mesh is not readable: the coat stays the classic.");
            return false;
        }
        pelt.Spots = new CatSpot[points.Length];
        pelt.Fixed = new int[points.Length];
        for (int i = 0, weight = 0; i < points.Length; i++)
        {
            // The authored palette has 16 columns, so x = 0.53 gives floor(8.48) = 8. A vertex
            // without coordinates counts as column 0, which is fur.
            int column = i < uvs.Length ? Math.Clamp((int)MathF.Floor(uvs[i].X * Swatches), 0, Swatches - 1) : 0;
            // The weights of all vertices lie in one list, and counts says how many belong to
            // each. The first weight of a vertex names its bone; the cursor then skips the rest.
            var bone = weights.Length > 0 ? (CatBone)weights[weight].Bone : CatBone.Hips;
            weight += i < counts.Length ? counts[i] : 0;
            CatPart? part = column switch
            {
                0 => CatPart.Fur,
                1 => CatPart.Stripe,
                2 => CatPart.Paw,
                10 => CatPart.Tip,
                9 when bone == CatBone.Head => CatPart.Muzzle,
                9 => CatPart.Bib,
                _ => null,
            };
            var lid = column == InkLine && bone is CatBone.ShutL or CatBone.ShutR;
            pelt.Fixed[i] = lid ? Lids : column;
            // Points with a part are left to the pattern; the others keep their swatch whatever
            // the coat.
            if (part != null) pelt.Fixed[i] = -1;
            pelt.Spots[i] = new(part ?? CatPart.Fur, bone, points[i]);
        }
        return true;
    }

    public static Texture Palette(int coat)
    {
        coat = Clamp(coat);
        if (palettes.TryGetValue(coat, out var known) && known.Alive) return known;

        var look = all[coat];
        Color32 c00 = Hex(look.C00), c10 = Hex(look.C10), c01 = Hex(look.C01), c11 = Hex(look.C11);
        var pixels = new Color32[PictureWidth * PictureHeight];
        for (int row = 0; row < PictureHeight; row++)
            for (int column = 0; column < PictureWidth; column++)
            {
                if (column >= SwatchX)
                {
                    pixels[row * PictureWidth + column] = Hex((column - SwatchX) switch
                    {
                        Ink => look.Eyes,
                        Blush => look.Nose,
                        Lids => look.Lids,
                        var swatch => builder[swatch].Hex,
                    });
                    continue;
                }
                // The remainder makes the second block repeat the first.
                int within = column % PatternWidth;
                float across = within < 8 ? 0 : 1;
                // The blend runs from column 1.8 to column 13.2 of the block. Without SoftU the
                // pair splits in the middle, so an x below 0.5 shows the first colour and a higher
                // one the second.
                if (look.SoftU) across = Maths.Smooth((within / 15f - 0.12f) / 0.76f);
                pixels[row * PictureWidth + column] = row < 8 ? Mix(c00, c10, across) : Mix(c01, c11, across);
            }
        return palettes[coat] = new(PictureWidth, PictureHeight, pixels) { Name = "CatCoat_" + look.Id };
    }

    // Fur, paws and tail tips are outlined; stripes, muzzle and bib are not.
    static Texture Outline()
    {
        if (outline.Alive) return outline;
        var pixels = new Color32[PictureWidth * PictureHeight];
        for (int i = 0; i < pixels.Length; i++)
        {
            int column = i % PictureWidth;
            // The mask has the layout of the palette, since both are read with the same
            // coordinates: white where the outline runs, black elsewhere.
            byte value = column < PatternWidth || column >= SwatchX && builder[column - SwatchX].Outlined ? (byte)255 : (byte)0;
            pixels[i] = new(value, value, value, 255);
        }
        return outline = new(PictureWidth, PictureHeight, pixels) { Name = "CatCoat_Outline" };
    }

    static Color32 Mix(Color32 a, Color32 b, float t) => new(Mix(a.R, b.R, t), Mix(a.G, b.G, t), Mix(a.B, b.B, t), 255);
    /// <summary>
    /// Fractions are cut off: from 72 to 255 at t = 0.5 gives 163.
    /// </summary>
    static byte Mix(byte a, byte b, float t) => (byte)(a + (b - a) * t);

    static void Sweep()
    {
        foreach (var (renderer, fur) in furs)
        {
            if (renderer.Alive) continue;
            fur.Forget();
            gone.Add(renderer);
        }
        // Removed after the loop, so that furs does not change while it is being walked.
        foreach (var renderer in gone) furs.Remove(renderer);
        gone.Clear();
    }
}
