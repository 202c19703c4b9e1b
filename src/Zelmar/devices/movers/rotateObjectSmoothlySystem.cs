namespace Zelmar;

/// <summary>Turns an object to one of its named rotations, fast at first and slower towards the end.</summary>
public class rotateObjectSmoothlySystem : Component
{
    const float closeEnough = 0.001f, longest = 5;

    public class objectRotationStateInfo
    {
        public string Name = "";
        public Vector3 targetEuler;
        /// <summary>Seconds until it has arrived.</summary>
        public float rotationSpeed;
        /// <summary>Turns on from where it is.</summary>
        public bool addRotationToCurrentValues;
        /// <summary>It may be asked for again and again.</summary>
        public bool ignoreIfCurrentRotation = true;
        /// <summary>It was turned there last, also if it was stopped on the way.</summary>
        public bool isCurrentRotation;
    }

    public bool rotateObjectSystemEnabled = true;
    public Transform transformToRotate;
    public bool avoidRotationIfAlreadyInProcess;
    public bool showDebugPrint;
    public bool rotationInProcess => rotation is { IsRunning: true };
    public List<objectRotationStateInfo> objectRotationStateInfoList = new();
    public objectRotationStateInfo currentObjectRotationStateInfo;

    Routine rotation;

    public void rotateObjectToRotation(string rotationName)
    {
        if (!rotateObjectSystemEnabled || avoidRotationIfAlreadyInProcess && rotationInProcess) return;
        stopRotateObjectToRotationCoroutine();
        rotation = StartRoutine(rotate(rotationName));
    }

    /// <summary>Never to the last one, which is the way back.</summary>
    public void rotateObjectToRandomRotationState()
    {
        if (objectRotationStateInfoList.Count == 0) return;
        var choice = Math.Max(1, objectRotationStateInfoList.Count - 1);
        rotateObjectToRotation(objectRotationStateInfoList[Chance.Range(0, choice)].Name);
    }

    public void stopRotateObjectToRotationCoroutine() => StopRoutine(rotation);

    IEnumerator rotate(string rotationName)
    {
        var state = objectRotationStateInfoList.FindLast(state => state.Name == rotationName);
        var wasCurrent = state is { isCurrentRotation: true };
        foreach (var other in objectRotationStateInfoList) other.isCurrentRotation = other == state;
        if (state == null) yield break;
        currentObjectRotationStateInfo = state;
        if (wasCurrent && !state.ignoreIfCurrentRotation) yield break;

        if (!transformToRotate) transformToRotate = Transform;
        var target = Quaternion.Euler(state.targetEuler);
        if (state.addRotationToCurrentValues) target = transformToRotate.Rotation * target;
        if (showDebugPrint) Log.Write("target rotation " + Texts.Of(state.targetEuler));

        var factor = 0f;
        for (var time = 0f; time <= longest && Maths.Angle(transformToRotate.Rotation, target) >= closeEnough; time += Time.Delta)
        {
            yield return null;
            factor += Maths.Divide(Time.Delta, state.rotationSpeed);
            transformToRotate.Rotation = Maths.Lerp(transformToRotate.Rotation, target, state.rotationSpeed > 0 ? factor : 1);
        }
        yield return null;
        transformToRotate.Rotation = target;
    }
}
