namespace Zelmar;

/// <summary>A bar in the HUD that is there only while something happens to it.</summary>
static class hidingBar
{
    public static void moveTo(RectTransform bar, RectTransform parent)
    {
        bar.SetParent(parent);
        bar.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Shows it until the time, or until its owner opens a menu.</summary>
    public static IEnumerator showUntil(float time, health owner, Action<bool> setShown)
    {
        setShown(true);
        try
        {
            while (Time.Now <= time && !(owner && owner.isPlayerMenuActive())) yield return null;
        }
        finally
        {
            setShown(false);
        }
    }
}
