/*
 * Tags things in the world with map icons and builds the pointers that guide the player to them on
 * the screen. Add makes the plain icon; AddGoal and MakeMark pass its result through LeadTo, which
 * turns it into a destination. The two halves meet only in a name: the icon types written into
 * typeName also name the entries of OnScreen, so a new type that should have a pointer needs an
 * entry there as well.
 */
using static Game.Content.MapIcons;

namespace Game.Content;

/// <summary>Puts things on the map, and makes the markers that lead to them on the screen.</summary>
public static class MapMarkers
{
    /// <summary>The marker's name for a weapon that marks its targets.</summary>
    public const string MarkedTarget = "Marked Target";

    /// <summary>
    /// Filled once, when the class is initialised. The weapon's entry reads its name from a fresh
    /// weaponInfo and so follows that class's default; the melee name is spelled out here and
    /// follows nothing.
    /// </summary>
    internal static readonly List<screenObjectivesSystem.objectiveIconElement> OnScreen =
    [
        Marker(Objective, Shape.Diamond, Theme.Accent, isMissionGoal: true),
        Marker(Parcel, Shape.Box, Theme.Accent, isMissionGoal: true),
        Marker(Reward, Shape.Coin, Theme.Good, isMissionGoal: true),
        Marker(Trouble, Shape.Alarm, Theme.Danger, isMissionGoal: true),
        Marker(PathElement, Shape.Ring, Theme.Accent),
        Marker(Mark, Shape.Pin, MarkColor),
        Marker(MarkedTarget, Shape.Ringed, Theme.Danger),
        Marker(new weaponInfo().locatedEnemyIconName, Shape.Ringed, Theme.Danger),
        Marker("Melee Located Enemy Icon", Shape.Ringed, Theme.Danger),
    ];

    /// <summary>An icon that is seen from every floor.</summary>
    /// <param name="type">One of the <see cref="MapIcons"/>.</param>
    public static mapObjectInformation Add(SceneObject thing, string type, string name = "", string description = "")
    {
        var marker = thing.AddComponent<mapObjectInformation>();
        marker.typeName = type;
        marker.mapObjectName = name;
        marker.description = description;
        marker.visibleInAllBuildings = true;
        marker.visibleInAllFloors = true;
        // Reaching the thing must not strip the component from it; LeadTo has a marker disabled
        // instead, so it can be used again.
        marker.removeComponentWhenObjectiveReached = false;
        return marker;
    }

    /// <summary>It shows when its owner says so, and stays until he takes it away.</summary>
    public static mapObjectInformation AddGoal(SceneObject place, string type, string name, string description)
    {
        var marker = LeadTo(Add(place, type, name, description));
        marker.useCloseDistance = false;
        marker.extraIconSizeOnMap = 8;
        return marker;
    }

    /// <summary>The player's own, which goes when he gets there.</summary>
    internal static SceneObject MakeMark()
    {
        var marker = LeadTo(Add(SceneObject.Template(Mark), Mark, Mark, "It leads you here, and goes when you arrive."));
        marker.triggerRadius = 10;
        marker.extraIconSizeOnMap = 6;
        return marker.SceneObject;
    }

    /// <summary>
    /// Changes the marker it is given and returns the same one, so that callers can go on setting
    /// it. It starts inactive: nothing shows until somebody activates it.
    /// </summary>
    static mapObjectInformation LeadTo(mapObjectInformation marker)
    {
        marker.disableWhenPlayerHasReached = marker.showDistanceOffScreen = true;
        marker.activateAtStart = false;
        marker.objectiveOffset = 2.5f;
        return marker;
    }

    static screenObjectivesSystem.objectiveIconElement Marker(string name, Shape shape, Color color, bool isMissionGoal = false)
    {
        var parts = SceneObject.RectangleTemplate(name + " Marker").AddComponent<objectiveIconInfo>();
        parts.isMissionGoal = isMissionGoal;
        var root = parts.Transform;
        parts.onScreenIcon = Interface.Rectangle("Icon", root, new(48)).Show(shape, color).SceneObject;
        // The kind and the chevron are children of the arrow, so they show, hide and move with it
        // as one off-screen icon.
        var arrow = Interface.Rectangle("Arrow", root, new(76));
        parts.offScreenIcon = arrow.SceneObject;
        Interface.Rectangle("Kind", arrow, new(40)).Show(shape, color);
        Interface.Rectangle("Point", arrow, new(44)).Show(Shape.Chevron, color).RectTransform.AnchoredPosition = new(0, 26);

        // The sign's upper edge lies 58 - 14 = 44 below the middle, which clears both the icon
        // (half of 48) and the arrow (half of 76).
        var sign = Interface.Rectangle("Distance", root).Pin(Widgets.Middle, new(0, -58), new(88, 28));
        sign.Plate(Theme.Panel.WithAlpha(0.65f), radius: 14);
        // Only the figure is handed over as iconText; the unit is a text of its own, so a new
        // distance does not overwrite it.
        var number = parts.iconText = sign.SceneObject.AddComponent<Text>();
        number.FontSize = Theme.Small;
        number.Bold = true;
        number.PointerTarget = false;
        var unit = Widgets.Caption("m", sign, Theme.Small - 5);
        unit.RectTransform.Pin(new(1, 0.5f), new(-4, -1), new(20));
        number.AsWritten = unit.AsWritten = true;
        return new() { name = name, iconInfoElement = parts, changeObjectiveColors = false };
    }
}
