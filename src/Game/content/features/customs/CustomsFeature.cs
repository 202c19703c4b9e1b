using Game.City;

namespace Game.Content;

/// <summary>The customs house with its views, the phone that lies there, and the picture that opens its safe.</summary>
public sealed class CustomsFeature : Feature
{
    public override void Furnish(CityPlan city)
    {
        var site = city.Vacant;
        CustomsHouse.Build(site);
        var views = CustomsViews.AddTo(site);

        var stand = site.Box("Phone Stand", new(-17, 1.1f, -15.5f), new(0.3f, 0.12f, 0.3f), Paint.Steel, solid: false);
        var phone = new SceneObject("Phone On The Counter", site.Root);
        phone.Transform.SetLocalPositionAndRotation(stand.Transform.LocalPosition + Vector3.Up * 0.2f, Quaternion.Euler(0, 90, 0));
        Pickups.Stock(phone, Phone.Gun.Name);
        site.Spot("Before The Phone", new(-15.7f, 0, -15.5f), yaw: 270);
        HouseTour.AddTo(site, new(-10, 0, -13));
        PictureOnTheWater.AddTo(site);

        site.Spot("Customs House", new(-13, 0, -26.5f));
        site.Spot("Crate Hall", new(17, 0, -17), yaw: 0);
        site.Spot("Lofts", new(-1.4f, CustomsHouse.Loft, CustomsHouse.Line), yaw: 270);
        site.Spot("Before The Loft Ladder", new(-15.5f, CustomsHouse.Loft, CustomsHouse.Line), yaw: 270);
        site.Spot("Before The Roof Ladder", new(15.5f, CustomsHouse.UpperLoft, CustomsHouse.Line), yaw: 90);
        site.Spot("Customs House Roof", new(0, CustomsHouse.Roof, -20.5f), yaw: 180);
        InfoPanel.At(site, new(-8, 0, -25.5f), "Customs House",
            "Each room is seen by a camera of its own. In the lobby, [Camera/Change View] frees it. In the crate hall, " +
            "[Weapons/Aim] brings a cursor, [Camera/Lock On] turns the picture and [Camera/Change View] brings it closer.", reach: 1.6f);
        InfoPanel.At(site, new(-10, 0, -11.5f), "Phone",
            "[Weapons/Fire] takes a picture, [Weapons/Reload] starts and stops the zoom. The boxes out on the water make a picture, " +
            "but only from one spot on the roof. The safe up there knows it.", reach: 1.6f);
    }
}
