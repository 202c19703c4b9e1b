namespace Zelmar;

/// <summary>A screen on which things are dragged from slot to slot.</summary>
public interface ISlotDragOwner
{
    /// <summary>A press on these elements, front to back. True when it took hold of something.</summary>
    bool grab(List<SceneObject> elements, out Texture picture);
    void drop(List<SceneObject> elements);
    /// <summary>Let go too early, or the touch was cancelled.</summary>
    void letGo();
}

/// <summary>Follows mouse and fingers through one drag: a press, a moment of holding, a picture that moves along, a release.</summary>
public sealed class slotDrag
{
    /// <summary>Also what was let go before its picture appeared counts as dropped.</summary>
    public bool dropsWithoutWaiting;

    bool touching, slotToMoveFound, inventorySlotReadyToDrag;
    float lastTimeTouched;

    public void cancel() => touching = slotToMoveFound = inventorySlotReadyToDrag = false;

    public void follow(ISlotDragOwner owner, SceneObject dragPicture, float now, float timeToDrag)
    {
        var touches = touchJoystick.getTouches();
        for (var i = 0; i < touches.Count; i++)
        {
            var currentTouch = touches[i];
            if (currentTouch.Phase == TouchPhase.Began && !touching) begin(owner, dragPicture, currentTouch.Position, now);
            else if (!touching) continue;
            else if (currentTouch.Phase is TouchPhase.Ended or TouchPhase.Canceled) end(owner, currentTouch);
            else if (slotToMoveFound && now > lastTimeTouched + timeToDrag)
            {
                inventorySlotReadyToDrag = true;
                hudParts.show(dragPicture, true);
                if (dragPicture) dragPicture.Transform.Position = new(currentTouch.Position, 0);
            }
        }
    }

    void begin(ISlotDragOwner owner, SceneObject dragPicture, Vector2 position, float now)
    {
        touching = true;
        lastTimeTouched = now;
        slotToMoveFound = owner.grab(UISystem.ElementsAt(position), out var picture);
        if (dragPicture && dragPicture.GetComponentInChildren<RawImage>(includeInactive: true) is { } image) image.Texture = picture;
    }

    void end(ISlotDragOwner owner, Touch touch)
    {
        var drops = (inventorySlotReadyToDrag || dropsWithoutWaiting && slotToMoveFound) && touch.Phase == TouchPhase.Ended;
        cancel();
        if (drops) owner.drop(UISystem.ElementsAt(touch.Position));
        else owner.letGo();
    }
}
