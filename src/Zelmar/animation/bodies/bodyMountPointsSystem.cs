namespace Zelmar;

/// <summary>Named places on a body where things are attached.</summary>
public class bodyMountPointsSystem : Component
{
    public class bodyMountPointInfo
    {
        public string Name = "";
        public HumanBone boneToAttach;
        /// <summary>For skeletons that lack the first.</summary>
        public HumanBone alternativeBoneToAttach;
        public List<objectPointInfo> objectPointInfoList = new();
    }

    public class objectPointInfo
    {
        public Transform objectTransform;
        /// <summary>Lies on the new bone as it lay on its old parent; otherwise it stays where it is in the world.</summary>
        public bool setPreviousLocalValues;
        public bool usePositionOffset;
        public Vector3 positionOffset;
        public bool useEulerOffset;
        public Vector3 eulerOffset;
    }

    /// <summary>Off: a point whose own bones are missing hangs on the model, not on its hips.</summary>
    public bool useBoneTransformToLocateBone = true;
    public List<bodyMountPointInfo> bodyMountPointInfoList = new();
    public Animator mainAnimator;

    public void setNewAnimator(Animator newAnimator) => mainAnimator = newAnimator;

    /// <summary>Hangs every point on its bone.</summary>
    public void setCharacterBodyMountPointsInfoList()
    {
        foreach (var mountPoint in bodyMountPointInfoList)
        {
            var bone = boneOf(mountPoint);
            if (!bone && useBoneTransformToLocateBone) bone = mainAnimator.GetBone(HumanBone.Hips);
            if (!bone)
            {
                bone = mainAnimator.Transform;
                Log.Write($"WARNING: No bone found on character body elements list for {mountPoint.Name} " +
                    $"setting that character element inside the character model {mainAnimator.Name}");
            }

            foreach (var point in mountPoint.objectPointInfoList)
                if (point.objectTransform) attach(point, bone);
        }
    }

    static void attach(objectPointInfo point, Transform bone)
    {
        point.objectTransform.SetParent(bone, keepWorldPose: !point.setPreviousLocalValues);
        if (point.usePositionOffset) point.objectTransform.LocalPosition = point.positionOffset;
        if (point.useEulerOffset) point.objectTransform.LocalEulerAngles = point.eulerOffset;
    }

    Transform boneOf(bodyMountPointInfo mountPoint)
    {
        var bone = mainAnimator.GetBone(mountPoint.boneToAttach);
        return bone ? bone : mainAnimator.GetBone(mountPoint.alternativeBoneToAttach);
    }

    bodyMountPointInfo find(string name)
    {
        foreach (var mountPoint in bodyMountPointInfoList)
            if (mountPoint.Name == name) return mountPoint;
        return null;
    }

    public Transform getMountPointTransformByName(string mountPointName) =>
        find(mountPointName) is { objectPointInfoList: [var first, ..] } ? first.objectTransform : null;

    public Transform getHumanoBoneMountPointTransformByName(string mountPointName) =>
        mainAnimator && find(mountPointName) is { } mountPoint ? boneOf(mountPoint) : null;
}
