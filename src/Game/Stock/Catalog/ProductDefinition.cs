namespace Pennyway;

/// <summary>One product: its name, how it is kept, what it costs and how much room it takes.
/// Shared and never changed after loading.</summary>
public sealed class ProductDefinition
{
    /// <summary>How many bites or sips it takes until nothing is left of a product.</summary>
    public const int Bites = 3;

    public string Id { get; init; } = "";
    public string NameKey { get; init; } = "";
    public ProductLook Look { get; init; }
    public float Scale { get; init; } = 1;
    public float Yaw { get; init; }                                       // degrees
    /// <summary>How large the product is in metres, as drawn at its own scale.</summary>
    public Vector3 Size { get; init; } = new(0.1f, 0.15f, 0.1f);
    /// <summary>The middle of the box around the product, from the model's origin.</summary>
    public Vector3 Center { get; init; }
    /// <summary>The Turkish word on its pack. Null: the last of its name; empty: there is none, in any language.</summary>
    public string? PackWord { get; set; }
    public StorageKind Storage { get; init; }
    public PlaceSound Sound { get; init; }
    public Feel Feel { get; set; } = Feel.Cardboard;
    /// <summary>Whether one item can stand on another.</summary>
    public bool Stacks { get; set; } = true;
    /// <summary>Degrees that it leans back on the shelf, so that people see the face it is known by; on a plate it lies.</summary>
    public int Leans { get; set; }
    /// <summary>Whether it foams over when it was shaken.</summary>
    public bool Fizzy { get; set; }
    /// <summary>Whether it warms people, who want it in rain and in winter.</summary>
    public bool Warms { get; set; }
    /// <summary>What a box costs before the week's deals, in cents.</summary>
    public int BoxCost { get; init; } = 2000;
    public int BoxSize { get; init; } = 12;
    /// <summary>The market price of one item, in cents.</summary>
    public int MarketPrice { get; init; } = 295;
    public int UnlockLevel { get; init; } = 1;
    public float Popularity { get; set; } = 1;
    public string Aisle { get; init; } = "";
    /// <summary>The key of a sign that says more closely than its aisle what it is; null: none does.</summary>
    public string? Sign { get; set; }

    /// <summary>What makes the product's model and its picture for whoever asks first.</summary>
    public Studio? Studio { get; set; }

    Node? model;
    Sprite? icon;

    /// <summary>Forgets its picture, as it looks different now:
    /// the next who asks has it photographed anew, whoever kept the old one.</summary>
    public void ForgetPicture()
    {
        if (icon is not { Alive: true } old) return;
        old.Texture.Destroy();
        old.DestroyNow();
        icon = null;
    }

    public string DisplayName => Tr.Get(NameKey);
    public Node? Model => model = model.IfAlive ?? Studio?.Model(this);
    public bool Modelled => model.Alive;
    /// <summary>Whether somebody has asked for its picture.</summary>
    public bool Pictured => icon.Alive;
    public Sprite? Icon => icon = icon.IfAlive ?? Studio?.Photograph(this);

    /// <summary>What is left of it after so many bites or sips, or the `morsel` that went last.
    /// Null: nothing, or it looks as it did.</summary>
    public Mesh? Part(int taken, bool morsel = false) => Studio?.Part(this, taken, morsel);

    /// <summary>Whether it is a bottle or a can, which also stands in a cooler.</summary>
    public bool FromDrinksAisle => Aisle == Aisles.Drinks && Storage is StorageKind.Dry or StorageKind.Cold;
    /// <summary>Whether the café makes it in a cup, for whoever waits at the bar.</summary>
    public bool Brewed => Storage == StorageKind.Cafe && Look.Family == "cup";
    /// <summary>Whether it comes out of the café's oven.</summary>
    public bool Baked => Storage == StorageKind.Cafe && !Brewed;
    /// <summary>Whether only vending machines sell it.</summary>
    public bool Vended => UnitKind.Vends(Storage);

    /// <summary>The shelf price in cents that nobody has touched; the price book has the last word.</summary>
    public int Price => PriceBook.AtPercent(this, PriceBook.AutoPercent);

    /// <summary>Whether a unit of that kind may hold the product.
    /// Drinks stand dry or cold, deli goods also fit a cooler; nothing else leaves its own kind.</summary>
    public bool KeptIn(StorageKind kind)
    {
        if (kind == Storage) return true;
        if (FromDrinksAisle) return kind is StorageKind.Dry or StorageKind.Cold;
        return kind == StorageKind.Cold && Storage == StorageKind.Deli;
    }

    /// <summary>Places one item under the parent.</summary>
    public Node? Spawn(Node parent)
    {
        if (Model is not { Alive: true } source) return null;

        var item = source.Copy(parent);
        item.Name = Id;
        item.Active = true;
        item.Scale = new(Scale);
        return item;
    }
}
