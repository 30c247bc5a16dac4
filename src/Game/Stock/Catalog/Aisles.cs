namespace Pennyway;

/// <summary>The aisles, by the words that `products.txt`, signs and saves know them by.
/// What players read is a text of its own, in Turkish too.</summary>
public static class Aisles
{
    public const string
        Basics = "Temel Gıda", Breakfast = "Kahvaltılık", Sauces = "Soslar", ReadyMeals = "Hazır Yemek",
        Snacks = "Atıştırmalık", Candy = "Şekerleme", Drinks = "İçecekler",
        Produce = "Manav", Bread = "Fırın",
        Dairy = "Süt Ürünleri", Deli = "Şarküteri", Sushi = "Suşi", Frozen = "Dondurulmuş",
        Cleaning = "Temizlik", Care = "Kişisel Bakım", Pets = "Evcil Hayvan",
        Toys = "Oyuncak", Stationery = "Kırtasiye|reyon", Home = "Ev ve mutfak", Pastries = "Kafe";
}
