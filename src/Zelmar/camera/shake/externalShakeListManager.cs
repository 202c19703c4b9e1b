/*
 * Holds the scene's list of named shakes and passes it, or one shake from it, to the headBob
 * components in the scene. udpateAllHeadbobShakeList hands out the list itself, after which a
 * headBob finds entries in it by name or index. An entry carries one externalShakeInfo per view,
 * and headBob writes the chosen numbers into its own state when a shake starts.
 */
namespace Zelmar;

/// <summary>The scene's named shakes.</summary>
public class externalShakeListManager : Component
{
    public List<externalShakeInfoListElement> externalShakeInfoList = new();

    /// <summary>For all players.</summary>
    public void setExternalShakeStateByIndex(int index, bool isFirstPerson)
    {
        // An index outside the list yields null, and the call does nothing.
        if (externalShakeInfoList.ElementAtOrDefault(index) is not { } entry) return;
        foreach (var head in SceneObject.FindComponents<headBob>()) head.setExternalShakeState(entry.forView(isFirstPerson));
    }

    public void udpateAllHeadbobShakeList()
    {
        // Each headBob gets this same list object, no copy, so a later setShakeInManagerList shows
        // up there without another update.
        foreach (var head in SceneObject.FindComponents<headBob>()) head.updateExternalShakeInfoList(externalShakeInfoList);
        Log.Write("All head bob in the scene have been updated with the current shake list");
    }

    public void setShakeInManagerList(externalShakeInfoListElement element, int index)
    {
        // Replaces an existing entry only; an index equal to Count is ignored, so the list never
        // grows here.
        if (index >= 0 && index < externalShakeInfoList.Count) externalShakeInfoList[index] = element;
    }
}

/// <summary>Both views' numbers for one shake. A copy shares them.</summary>
public class externalShakeInfoListElement
{
    public string name = "";
    /// <summary>The third person's serve for both.</summary>
    public bool sameValueBothViews;
    public bool useDamageShakeInThirdPerson;
    public externalShakeInfo thirdPersonDamageShake = new();
    public bool useDamageShakeInFirstPerson;
    public externalShakeInfo firstPersonDamageShake = new();

    public externalShakeInfoListElement() { }

    public externalShakeInfoListElement(externalShakeInfoListElement other)
    {
        name = other.name;
        sameValueBothViews = other.sameValueBothViews;
        useDamageShakeInThirdPerson = other.useDamageShakeInThirdPerson;
        thirdPersonDamageShake = other.thirdPersonDamageShake;
        useDamageShakeInFirstPerson = other.useDamageShakeInFirstPerson;
        firstPersonDamageShake = other.firstPersonDamageShake;
    }

    /// <summary>
    /// sameValueBothViews is not looked at here: a caller that honours it passes false, as
    /// setExternalShakeStateByName does.
    /// </summary>
    public externalShakeInfo forView(bool firstPerson) => firstPerson ? firstPersonDamageShake : thirdPersonDamageShake;
}

/// <summary>One shake, in the units of <see cref="headBob.bobStates"/>. The position moves in first person only.</summary>
public class externalShakeInfo
{
    public Vector3 shakePosition, shakePositionSpeed;
    /// <summary>
    /// Share of the remaining way the camera covers per second; 0 leaves it still.
    /// </summary>
    public float shakePositionSmooth;
    public Vector3 shakeRotation, shakeRotationSpeed;
    public float shakeRotationSmooth;

    /// <summary>Seconds before the duration begins to count.</summary>
    public float externalShakeDelay;
    public float shakeDuration;
    public bool useUnscaledTime;

    public bool decreaseShakeInTime;
    /// <summary>2 fades it out in half a second.</summary>
    public float decreaseShakeSpeed;
    public bool useDelayBeforeStartDecrease;
    public float delayBeforeStartDecrease;

    public bool repeatShake;
    /// <summary>
    /// Counts the plays after the first: 3 gives four plays in all.
    /// </summary>
    public int numberOfRepeats;
    public float delayBetweenRepeats;

    public externalShakeInfo() { }

    /// <summary>
    /// setExternalShakeStateByName scales such a copy, so a new field must be added here too, or
    /// shakes asked for by name run with its default.
    /// </summary>
    public externalShakeInfo(externalShakeInfo other)
    {
        shakePosition = other.shakePosition;
        shakePositionSpeed = other.shakePositionSpeed;
        shakePositionSmooth = other.shakePositionSmooth;
        shakeRotation = other.shakeRotation;
        shakeRotationSpeed = other.shakeRotationSpeed;
        shakeRotationSmooth = other.shakeRotationSmooth;
        externalShakeDelay = other.externalShakeDelay;
        shakeDuration = other.shakeDuration;
        useUnscaledTime = other.useUnscaledTime;
        decreaseShakeInTime = other.decreaseShakeInTime;
        decreaseShakeSpeed = other.decreaseShakeSpeed;
        useDelayBeforeStartDecrease = other.useDelayBeforeStartDecrease;
        delayBeforeStartDecrease = other.delayBeforeStartDecrease;
        repeatShake = other.repeatShake;
        numberOfRepeats = other.numberOfRepeats;
        delayBetweenRepeats = other.delayBetweenRepeats;
    }
}
