/*
 * Copies the local position and rotation of a transform into plain data and writes them back to a
 * transform later. copyOf takes the pose, pasteTo applies it, and both log it in the same text
 * form. The asset classes hold lists of such poses, loose or grouped by name for one weapon.
 */
namespace Zelmar;

/// <summary>A local pose, stored.</summary>
public class objectTransformInfo
{
    public Vector3 objectPosition;
    public Quaternion objectRotation;

    public static objectTransformInfo copyOf(Transform source)
    {
        Log.Write("Copied transform values of " + describe(source));
        return new() { objectPosition = source.LocalPosition, objectRotation = source.LocalRotation };
    }

    public void pasteTo(Transform target, bool showDebugLog = true)
    {
        // Both values are relative to the parent, so a target under a different parent can end up
        // elsewhere in the world. Scale stays as it is.
        target.SetLocalPositionAndRotation(objectPosition, objectRotation);
        if (showDebugLog) Log.Write("Pasted transform values to " + describe(target));
    }

    static string describe(Transform pose) => $"{pose.Name}: {exactly(pose.LocalPosition)}_{exactly(pose.LocalEulerAngles)}";

    static string exactly(Vector3 value) => string.Create(Texts.Culture, $"({value.X:F7}, {value.Y:F7}, {value.Z:F7})");
}

/// <summary>A clipboard for poses.</summary>
public class objectTransformData : DataAsset
{
    public List<objectTransformInfo> objectTransformInfoList = new();
}

/// <summary>Stored poses under one name.</summary>
public class objectsTransformInfo
{
    public string Name;
    public List<objectTransformInfo> objectTransformInfoList = new();
}

/// <summary>The stored poses of one weapon.</summary>
public class weaponTransformData : DataAsset
{
    /// <summary>-1 while it is empty.</summary>
    public int weaponID = -1;
    public List<objectsTransformInfo> objectsTransformInfoList = new();
}
