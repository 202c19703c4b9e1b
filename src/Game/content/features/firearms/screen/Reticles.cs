namespace Game.Content;

/// <summary>The middle of the screen: a cross while a gun is out, a dot down the sights, a red cross when a wall is in the way.</summary>
static class Reticles
{
    static readonly Vector2 Middle = new(0.5f);

    public static void AddTo(Hud hud, playerWeaponsManager manager)
    {
        var root = manager.cursorRectTransform = Interface.Rectangle("Reticles", hud.Canvas.Transform).Pin(Middle, default, new(64));
        manager.weaponCursor = root.SceneObject;
        manager.weaponCursorRegular = Cross(root, "Reticle", Theme.Ink, turned: 0);
        manager.weaponCursorUnableToShoot = Cross(root, "Blocked Reticle", Theme.Danger, turned: 45);

        var sights = Group(root, "Sights Reticle");
        Mark(sights, default, new(5), Theme.Accent);
        manager.weaponCursorAimingInFirstPerson = sights.SceneObject;

        var own = Group(root, "Own Reticle").SceneObject;
        own.AddComponent<RawImage>().PointerTarget = false;
        manager.weaponCustomReticle = own;
    }

    static SceneObject Cross(Transform root, string name, Color color, float turned)
    {
        var cross = Group(root, name);
        cross.LocalRotation = Quaternion.Euler(0, 0, turned);
        Mark(cross, default, new(4), color);
        foreach (var side in new[] { -15, 15 })
        {
            Mark(cross, new(side, 0), new(11, 3), color);
            Mark(cross, new(0, side), new(3, 11), color);
        }
        return cross.SceneObject;
    }

    static RectTransform Group(Transform root, string name)
    {
        var group = Interface.Rectangle(name, root).Stretch();
        group.SceneObject.SetActive(false);
        return group;
    }

    /// <summary>With a dark rim, to be seen against the sky too.</summary>
    static void Mark(Transform parent, Vector2 place, Vector2 size, Color color)
    {
        Add(size + new Vector2(3), Color.Black.WithAlpha(0.5f));
        Add(size, color);

        void Add(Vector2 extent, Color paint)
        {
            var image = Interface.Rectangle("Mark", parent).Pin(Middle, place, extent).SceneObject.AddComponent<Image>();
            image.Color = paint;
            image.Radius = 2;
            image.PointerTarget = false;
        }
    }
}
