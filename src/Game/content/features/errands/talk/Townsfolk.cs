namespace Game.Content;

/// <summary>People who stand about in the city, and most of them have something to say.</summary>
static class Townsfolk
{
    /// <summary>He stands there and looks along the yaw.</summary>
    public static Animator Stand(Site site, Vector3 feet, float yaw, string name, Look look)
    {
        var person = new SceneObject(name, site.Root) { Layer = GameLayers.Characters };
        person.Transform.SetLocalPositionAndRotation(feet, Quaternion.Euler(0, yaw, 0));
        var capsule = person.AddComponent<CapsuleCollider>();
        capsule.Centre = new(0, 0.9f, 0);
        capsule.Height = 1.8f;
        capsule.Radius = 0.3f;
        person.AddComponent<meleeAttackSurfaceInfo>().surfaceName = Impacts.Flesh;
        return Person.AddTo(person, look);
    }

    /// <summary>He stands there until he is spoken to. What he says is to be filled in.</summary>
    public static dialogContentSystem Add(Site site, Vector3 feet, float yaw, string name, Look look)
    {
        var person = Stand(site, feet, yaw, name, look);
        site.Spot("Before " + name, feet + Maths.Yawed(new(0, 0, 1.3f), yaw), yaw + 180);
        return GiveVoice(person.SceneObject, name, person);
    }

    /// <summary>Makes somebody one whom the hero can speak to.</summary>
    public static dialogContentSystem GiveVoice(SceneObject person, string name, Animator animator, float reach = 1.7f)
    {
        var device = Usable.Around(person, "Talk to", name, reach).SceneObject.AddComponent<electronicDevice>();
        var talk = device.SceneObject.AddComponent<dialogContentSystem>();
        talk.assignIDToDialog(SavedNumbers.OfTalker(name));
        talk.dialogOwner = person;
        talk.mainAnimator = animator;
        talk.useAnimations = true;
        talk.showDialogOnwerName = true;

        device.useOnlyForTrigger = device.sendCurrentPlayerOnEvent = true;
        device.setCurrentPlayerEvent.Bind(talk, static (talk, player) => talk.setCurrentPlayer(player));
        device.functionToUseDevice.Bind(talk, static talk => talk.activateDialog());
        var mark = person.AddComponent<characterDialogContentSystem>();
        mark.mainDialogContentSystem = talk;
        mark.mainElectronicDevice = device;
        person.AddComponent<FacesListener>().Talk = talk;
        if (person.GetComponent<health>() is var life && life)
            life.deadFuncionCall.Bind(device.SceneObject, static voice => voice.SetActive(false));
        return talk;
    }

    /// <summary>Turns round to whom he speaks with, and back to his own affairs some time after.</summary>
    sealed class FacesListener : Component
    {
        const float DegreesPerSecond = 260, StaysTurned = 4;

        public dialogContentSystem Talk;

        float own;
        float lastTalked = float.NegativeInfinity;

        protected override void OnStart() => own = Transform.EulerAngles.Y;

        protected override void OnFrame()
        {
            var isTalking = Talk.dialogActive && Talk.currentPlayer;
            if (isTalking) lastTalked = Time.Now;
            else if (Talk.mainPlayerController || Time.Now < lastTalked + StaysTurned) return; // somebody who walks about turns by himself

            var way = isTalking ? Talk.currentPlayer.Transform.Position - Transform.Position : Vector3.Zero;
            var yaw = way == Vector3.Zero ? own : MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg;
            var left = Maths.DeltaAngle(Transform.EulerAngles.Y, yaw);
            Talk.mainAnimator.SetFloat("Turn", Math.Clamp(left / 45, -1, 1));
            var most = DegreesPerSecond * Time.Delta;
            Transform.EulerAngles = new(0, Transform.EulerAngles.Y + Math.Clamp(left, -most, most), 0);
        }
    }
}
