/*
 * Builds interface parts for screens with an inventory behind them: pinned buttons, counters,
 * labels, the template of a slot and a live view of the inventory's camera. A helper typically
 * makes its part under the given parent, pins it to a corner and returns it, so that the caller
 * can adjust it or store it in a manager's field. Callbacks get their component as an argument,
 * which lets callers pass static lambdas that capture nothing.
 */
using static Game.Content.InventoryHud;
using static Game.Content.Widgets;

namespace Game.Content;

/// <summary>What the screens of bag, locker and shop are made of.</summary>
static class BagWidgets
{
    public static readonly Vector2 UpperLeft = new(0, 1), UpperRight = new(1, 1), ButtonSize = new(180, 54);

    /// <summary>
    /// Returns the object it has just switched off, so a field can be filled and its part hidden in
    /// one expression.
    /// </summary>
    public static SceneObject Hidden(Component part)
    {
        part.SceneObject.SetActive(false);
        return part.SceneObject;
    }

    public static Button Add<T>(Transform parent, string label, Vector2 corner, Vector2 offset, T part, Action<T> call) where T : Component
    {
        // Callers who want another size than ButtonSize set SizeDelta on the result, as the bag's
        // menu does for its counters.
        var button = Interface.Button(label, parent, ButtonSize);
        button.RectTransform.Pin(corner, offset, ButtonSize);
        button.OnClick.Bind(part, call);
        return button;
    }

    /// <summary>Two buttons at the ends of a number, which count while they are held.</summary>
    public static void AddCounters(Transform number, inventoryContainerScreen screen)
    {
        Held("-", 0, static screen => screen.startToRemoveObjectToUse(), static screen => screen.stopToRemoveObjectToUse());
        Held("+", 1, static screen => screen.startToAddObjectToUse(), static screen => screen.stopToAddObjectToUse());

        // Takes PointerEvents instead of the button's OnClick, because counting needs the release
        // as well as the press: the stop call is what ends it.
        void Held(string label, float side, Action<inventoryContainerScreen> press, Action<inventoryContainerScreen> release)
        {
            var button = Interface.Button(label, number, ButtonSize);
            button.RectTransform.Pin(new(side, 0.5f), default, new(60, ButtonSize.Y));
            var pointer = button.SceneObject.AddComponent<PointerEvents>();
            pointer.OnPress.Bind(screen, press);
            pointer.OnRelease.Bind(screen, release);
        }
    }

    /// <summary>
    /// A negative Y in the offset leads down: (0, -312) at UpperRight lies 312 below the parent's
    /// top edge.
    /// </summary>
    public static Text Label(Transform parent, Vector2 corner, Vector2 offset, Vector2 size, int fontSize)
    {
        var text = Interface.Text("", parent, size, fontSize, TextAnchor.UpperLeft);
        text.RectTransform.Pin(corner, offset, size);
        return text;
    }

    /// <summary>The template of a slot. Its button still has to be told what a press does.</summary>
    public static inventoryMenuIconElement Slot(Transform parent, float cell)
    {
        var place = Interface.Rectangle("Slot", parent, new(cell));
        var widget = place.SceneObject.AddComponent<inventoryMenuIconElement>();
        widget.button = place.SceneObject.AddComponent<Button>();
        var content = Interface.Rectangle("Content", place).Stretch();
        // The frames for chosen and combining hang from the slot itself, so they don't vanish with
        // this content when it is switched off.
        widget.activeSlotContent = widget.button.PassedWithout = content.SceneObject;
        widget.icon = Picture(content, cell * 0.7f, new(0, cell * 0.08f));
        widget.iconName = Corner("", content, new(0.5f, 0), TextAnchor.MiddleCentre, 17);
        widget.iconName.Shrinks = true;
        // Corner makes its texts 80 wide; a name gets nearly the whole cell, 120 of 132 in the
        // bag.
        widget.iconName.RectTransform.SizeDelta = new(cell - 12, 24);
        widget.amount = Corner("", content, UpperRight, TextAnchor.MiddleRight, 24);
        widget.equipedIcon = Disc("Equipped", content, 14, Theme.Good).RectTransform.Pin(UpperLeft, new(8, -8), new(14)).SceneObject;
        widget.durabilitySlider = Bar("Wear", content, Theme.Good);
        widget.durabilitySliderGameObject =
            widget.durabilitySlider.RectTransform.Pin(new(0.5f, 0), new(0, 27), new(cell * 0.79f, 5)).SceneObject;
        widget.objectBrokenIconGameObject = Frame("Broken", content, Theme.Danger);
        widget.pressedIcon = Frame("Chosen", place, Theme.Accent);
        widget.combineIcon = Frame("Combining", place, Theme.Good);
        return widget;
    }

    /// <summary>Shows what the inventory's camera sees, to be turned by hand.</summary>
    public static RawImage View<T>(inventoryManager bag, Transform parent, Vector2 corner, Vector2 offset, float size, T screen,
        Action<T> press, Action<T> release) where T : Component
    {
        var view = Picture(parent, size);
        view.RectTransform.Pin(corner, offset, new(size));
        // The camera's Target must be set before this runs, so the bag's menu adds its camera
        // first.
        view.Texture = bag.inventoryCamera.Target;
        view.PointerTarget = true;
        var pointer = view.SceneObject.AddComponent<PointerEvents>();
        pointer.OnPress.Bind(screen, press);
        pointer.OnRelease.Bind(screen, release);
        return view;
    }
}
