namespace Pennyway;

/// <summary>What the first-day guide sees of the shop, and the hand and voice it shows things with.
/// Places are in the world unless said otherwise; null: nothing there.</summary>
public interface IGuideStage
{
    ShopState State { get; }
    OrderBook Orders { get; }
    ShopMode Mode { get; }
    bool Greeting { get; }
    bool AfterHours { get; }
    bool Prepping { get; }
    bool CameraBusy { get; }
    bool ModalOpen { get; }
    bool OrdersOpen { get; }
    int CartBoxes { get; }
    bool CartTooDear { get; }                                             // for the purse
    bool VanHere { get; }                                                 // at the kerb, and its boxes are being carried in

    // The layout
    int UnitCount { get; }
    int ShelfGoods { get; }                                               // goods on all shelves
    bool Carrying { get; }                                                // a unit is being placed
    Vector3? FirstUnit { get; }
    Vector3? Cat { get; }                                                 // in the shop
    Vector3? FirstFreeWall { get; }                                       // where the first shelf would stand

    // The shelf in the close-up
    ProductDefinition? Selected { get; }                                  // in the open box
    int FittingBoxes { get; }                                             // boxes in the pile that the shelf takes
    bool FreeSection { get; }
    bool SideSections { get; }                                            // it has compartments beside each other
    Vector3? SectionFor(ProductDefinition product);
    Vector2? FirstBox { get; }                                            // on screen

    // The till
    int QueueCount { get; }
    Vector3? FirstOnBelt { get; }
    PayMethod Paying { get; }
    PayStep PayStep { get; }
    int Total { get; }                                                    // cents, like the next ones
    int ChangeDue { get; }
    int Tray { get; }
    int Typed { get; }
    Vector3? HeldOut { get; }
    Vector3? NextCoin { get; }
    Vector3? Dish { get; }                                                // with the change; a touch takes the last piece back
    Vector3? SwipeEnd { get; }

    // What the guide does
    Vector2? OnScreen(Vector3 place);
    Vector2? OnScreen(string control);                                    // where the hand points at a control that shows now
    void Coach(string? line);
    void Point(Vector2? screen);
    void PointFromLeft(string control);                                   // where something is to be read above it
    void PointAtKey(string key);                                          // of the card reader
    void Drag(Vector2? from, Vector2? to);
    bool Reveal(Vector3 place);                                           // brings it into view; true when the camera had to move
    bool RevealWayToTill();                                               // the same for till and first shelf together
    void Trill();
    void GuideOver();
}
