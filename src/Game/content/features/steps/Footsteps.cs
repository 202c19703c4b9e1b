namespace Game.Content;

/// <summary>Each step of the hero is heard: by the player, and by whoever is near.</summary>
public static class Footsteps
{
    public static footStepManager AddTo(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var steps = hub.SceneObject.AddComponent<footStepManager>();
        steps.playerManager = hero;
        steps.soundsEnabled = true;
        steps.layer = hero.layer;
        steps.noiseDetectionLayer = Masks.Characters;
        steps.useNoiseMesh = false;

        steps.footSteps = [.. StepSounds.Surfaces.Select(
            surface => new footStepManager.footStepsLayer { Name = surface, poolSounds = StepSounds.On(surface) })];
        Gaits(steps);
        Prints(steps);

        steps.leftFootStep = AddFoot(steps, HumanBone.LeftFoot, footStep.footType.left);
        steps.rightFootStep = AddFoot(steps, HumanBone.RightFoot, footStep.footType.right);
        (steps.leftFoot, steps.rightFoot) = (steps.leftFootStep.SceneObject, steps.rightFootStep.SceneObject);
        (steps.leftFootCollider, steps.rightFootCollider) =
            (steps.leftFoot.GetComponent<Collider>(), steps.rightFoot.GetComponent<Collider>());
        steps.cameraAudioSource = hub.SceneObject.AddComponent<AudioSource>();

        hub.mainFootStepManager = hero.stepManager = steps;
        if (hub.mainRagdollActivator) hub.mainRagdollActivator.stepsManager = steps;
        return steps;
    }

    /// <summary>How loud each gait is, how often a foot comes down where there are no feet to see, and how far it is heard.</summary>
    static void Gaits(footStepManager steps)
    {
        steps.useFootStepStateList = true;
        steps.currentFootStepStateName = steps.defaultGroundFootStepState;
        steps.feetVolumeRangeClamps = new(0.25f, 0.4f);
        Add("Walking", 0.25f, 0.4f, 0.42f, 5);
        Add("Running", 0.5f, 0.65f, 0.28f, 14);
        Add("Crouching", 0.06f, 0.12f, 0.6f, 0);
        Add("Run Crouching", 0.15f, 0.25f, 0.4f, 3);
        Add("Climb Ladders", 0.2f, 0.3f, 0.3f, 3).ignoreOnGround = true;
        Add("Jumping", 0.3f, 0.4f, 0.3f, 5);
        var landing = Add("Air Landing", 0.7f, 0.9f, 0.1f, 12);
        landing.playSoundOnce = true;
        landing.setNewStateAfterDelay = true;
        landing.newStateDelay = 0.25f;
        landing.newStateName = "Walking";

        footStepManager.footStepState Add(string name, float quiet, float loud, float interval, float radius)
        {
            var gait = new footStepManager.footStepState
            {
                Name = name,
                feetVolumeRange = new(quiet, loud),
                stepInterval = interval,
                useNoise = radius > 0,
                useNoiseDetection = true,
                noiseRadius = radius,
            };
            steps.footStepStateList.Add(gait);
            return gait;
        }
    }

    /// <summary>Soft ground keeps the last steps for a while.</summary>
    static void Prints(footStepManager steps)
    {
        steps.useFootPrints = steps.useFootPrintsFromStates = true;
        steps.usePoolingSystemEnabled = false; // the oldest make room
        steps.useFootPrintMaxAmount = true;
        steps.footPrintMaxAmount = 40;
        steps.maxFootPrintDistance = 0.15f;
        steps.distanceBetweenPrintsInFisrtPerson = 0.09f;
        foreach (var ground in steps.footSteps.Where(ground => ground.Name is "Grass" or "Sand"))
        {
            ground.useFootPrints = true;
            ground.leftFootPrint = Footprint.Left();
            ground.rightFootPrint = Footprint.Right();
        }
    }

    /// <summary>A flat box below the sole: it leaves the ground with the foot, and touches it again as the foot comes down.</summary>
    static footStep AddFoot(footStepManager steps, HumanBone bone, footStep.footType side)
    {
        var ankle = steps.playerManager.animator.GetBone(bone);
        var sole = new SceneObject($"Sole {side}", ankle) { Layer = Layers.IgnoreRaycast };
        sole.Transform.LocalPosition = new(0, -0.04f, 0.05f);
        var box = sole.AddComponent<BoxCollider>();
        box.Centre = new(0, -0.035f, 0);
        box.Size = new(0.07f, 0.03f, 0.2f);
        box.IsTrigger = true;
        sole.AddComponent<Sole>().Character = steps.playerManager.Transform;

        var foot = sole.AddComponent<footStep>();
        foot.mainFootStepManager = steps;
        foot.playerControllerManager = steps.playerManager;
        foot.footSide = side;
        foot.layer = steps.layer | 1 << Layers.IgnoreRaycast; // water lies in the latter
        foot.waitTimeBetwennRunSteps = 0.25f;
        foot.audioSource = sole.AddComponent<AudioSource>();
        foot.audioSource.MaxDistance = 30;
        return foot;
    }
}
