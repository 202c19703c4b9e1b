using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>For each transformation, its real button once it is unlocked, and until then the one that offers it.</summary>
public sealed class Rewarded_Transformations : Component
{
    /// <summary>By the transformation's number; 0 is the hero himself.</summary>
    public SceneObject[] actualTransformsBtns = [], dummyTransformsBtns = [];

    public static bool IsUnlocked(int number) => Settings.GetInt(Stored.UnlockedTransformation + number) == number;

    protected override void OnEnable() => ShowButtons(from: 1);

    public void CheckForUnlockedTransforms()
    {
        ShowButtons(from: 0);
        if (CustomGameManager.instance) CustomGameManager.instance.given = false;
    }

    void ShowButtons(int from)
    {
        for (var number = from; number < dummyTransformsBtns.Length; number++)
        {
            Show(dummyTransformsBtns[number], !IsUnlocked(number));
            Show(actualTransformsBtns.ElementAtOrDefault(number), IsUnlocked(number));
        }
    }
}
