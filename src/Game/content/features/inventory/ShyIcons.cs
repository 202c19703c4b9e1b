namespace Game.Content;

/// <summary>The icon of a pickup fades where it would be drawn over the hero.</summary>
sealed class ShyIcons : Component
{
    /// <summary>In metres: half the hero's width, and the margin in which an icon fades.</summary>
    const float HalfWidth = 0.3f, Margin = 0.12f, Height = 1.6f;

    public playerPickupIconManager Icons;

    protected override void OnLateFrame()
    {
        if (!Icons || !Icons.mainCamera) return;
        foreach (var icon in Icons.pickUpIconList)
            if (icon.iconActive) icon.mainCanvasGroup.Opacity = Icons.playerControllerManager.firstPersonActive ? 1 : Clearance(icon);
    }

    /// <summary>0 over the hero, 1 well beside him.</summary>
    float Clearance(pickUpIconInfo icon)
    {
        var (camera, ground) = (Icons.mainCamera, hudParts.drawnPosition(Transform));
        var (feet, head) = (OnScreen(ground), OnScreen(ground + Transform.Up * Height));
        var metre = Vector2.Distance(head, OnScreen(ground + Transform.Up * Height + camera.Transform.Right));

        var picture = icon.pickupIconImage.RectTransform;
        var middle = new Vector2(picture.Position.X, picture.Position.Y);
        var along = Maths.Clamp01(Maths.Divide(Vector2.Dot(middle - feet, head - feet), Vector2.DistanceSquared(feet, head)));
        var gap = Vector2.Distance(middle, Vector2.Lerp(feet, head, along)) - picture.Size.X * picture.WorldScale.X / 2;
        return Maths.InverseLerp(HalfWidth * metre, (HalfWidth + Margin) * metre, gap);

        Vector2 OnScreen(Vector3 place) => camera.WorldToScreen(place).AsVector2();
    }
}
