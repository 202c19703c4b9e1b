namespace Game.Content;

/// <summary>A slow light that seeks an enemy out and makes a companion of him.</summary>
public static class TurningBolt
{
    public static readonly Color Color = Color.Hex(0xFF6FD8);
    public static readonly SceneObject Template = Make();

    public static void Launch(Vector3 from, SceneObject shooter, SceneObject target)
    {
        var aim = Maths.LookRotation(applyDamage.getPlaceToShoot(target).Position - from);
        var bolt = ZLM_PoolingSystem.Spawn(Template, from, aim).GetComponent<projectileSystem>();
        bolt.checkToResetProjectile();
        bolt.setProjectileOnwer(shooter);
        bolt.setEnemy(target);
        bolt.initializeProjectile();
    }

    /// <summary>As if it had hit him.</summary>
    public static void Turn(SceneObject enemy, SceneObject shooter)
    {
        var bolt = Template.GetComponent<brainwashAIProjectile>();
        ZLM_Utils.activateBrainWashOnCharacter(enemy, bolt.factionToConfigure, bolt.newTag, bolt.setNewName, bolt.newName, bolt.AIIsFriend,
            bolt.followPartnerOnTriggerEnabled, bolt.setPlayerAsPartner, shooter, bolt.useRemoteEvents, remoteEventNameList: []);
    }

    static SceneObject Make()
    {
        var thing = Projectiles.Bolt("Turning Bolt", Color, radius: 0.15f);
        var plain = thing.GetComponent<projectileSystem>();
        var bolt = thing.AddComponent<brainwashAIProjectile>();
        bolt.bulletMesh = plain.bulletMesh;
        SceneObject.DestroyNow(plain);

        bolt.useCustomValues = bolt.setNewName = bolt.AIIsFriend = true;
        bolt.currentProjectileInfo = new()
        {
            projectileWithAbility = true, isSeeker = true, projectileSpeed = 16, targetToDamageLayer = Masks.Targets,
            useDisableTimer = true, noImpactDisableTimer = 5, projectilesPoolEnabled = true,
        };
        return thing;
    }
}
