namespace Tarn;

/// <summary>Marks the icon of a button that plays an advert for a reward.</summary>
public sealed class RewardedIcon : Component
{
    Image? image;
    Sprite? adSprite;

    public void Refresh()
    {
        if (image.Alive) image.Sprite = adSprite;
    }

    protected override void OnCreated()
    {
        image = Node.Get<Image>();
        adSprite = image?.Sprite;
    }
}
