namespace Zelmar;

/// <summary>Aim at one thing, then at another: they are pulled together until they touch.</summary>
public class joinObjectsPower : aimedPower
{
    /// <summary>One of the two things. What cannot be pushed is an anchor at the point that was hit.</summary>
    sealed class joinEnd
    {
        public SceneObject thing, particles;
        public Vector3? anchor;
        public bool isVehicle, usedGravity;
        public Body body;
        public checkCollisionType watcher;
        public launchedObjects marker;

        public Vector3 position => anchor ?? thing.Transform.Position;
    }

    public float joinObjectsForce = 40;
    public float timeToRemoveJoin = 5;
    public float extraForceOnVehicles = 1;
    public bool useForceMode;
    public ForceMode forceModeObject1, forceModeObject2;
    public SceneObject impactParticles;
    public SceneObject playerGameObject;

    public bool joinObjects;

    joinEnd first, second;
    float lastTimeJoined;

    public void activatePower()
    {
        if (!powerEnabled) return;
        if (second == null) pickAimed();
        if (second == null) return;

        lastTimeJoined = Time.Now;
        if (joinObjects) return;
        joinObjects = true;
        tie(first, second);
        tie(second, first);
    }

    public void removeObjectsjoin()
    {
        untie(first);
        untie(second);
        first = null;
        second = null;
        joinObjects = false;
    }

    protected override void OnPhysicsStep()
    {
        if (!joinObjects) return;
        var over = Time.Now > lastTimeJoined + timeToRemoveJoin || !first.thing || !second.thing || !first.body && !second.body;
        if (over || first.watcher.active || second.watcher.active)
        {
            removeObjectsjoin();
            return;
        }
        pull(first, second.position, forceModeObject1);
        pull(second, first.position, forceModeObject2);
    }

    void pickAimed()
    {
        if (first != null && !first.thing) removeObjectsjoin();
        showMuzzle();
        if (!findAimed(out var hit)) return;
        var aimed = hit.Collider.SceneObject;
        if (first != null && (aimed == first.thing || aimed.Transform.IsBelow(first.thing.Transform))) return;

        var owner = applyDamage.getCharacterOrVehicle(aimed);
        var end = new joinEnd { thing = owner ? owner : aimed, isVehicle = owner && applyDamage.isVehicle(owner) };
        if (!applyDamage.canApplyForce(end.thing)) end.anchor = hit.Point;
        if (impactParticles)
        {
            end.particles = SceneObject.Instantiate(impactParticles, hit.Point, Maths.LookRotation(hit.Normal), end.thing.Transform);
            end.particles.SetActive(true);
        }
        if (first == null) first = end;
        else second = end;
    }

    void tie(joinEnd end, joinEnd other)
    {
        end.watcher = end.thing.AddComponent<checkCollisionType>();
        end.watcher.onCollisionEnter = true;
        end.watcher.objectToCollide = other.thing;
        end.body = applyDamage.applyForce(end.thing);
        if (end.body)
        {
            end.usedGravity = end.body.UseGravity;
            end.body.UseGravity = false;
        }
        if (end.anchor != null) return;
        end.marker = end.thing.AddComponent<launchedObjects>();
        end.marker.setCurrentPlayer(playerGameObject);
    }

    static void untie(joinEnd end)
    {
        if (end == null) return;
        if (end.body) end.body.UseGravity = end.usedGravity;
        if (end.watcher) SceneObject.Destroy(end.watcher);
        if (end.marker) SceneObject.Destroy(end.marker);
        if (end.particles) SceneObject.Destroy(end.particles);
    }

    void pull(joinEnd end, Vector3 towards, ForceMode mode)
    {
        if (end.particles)
        {
            end.particles.Transform.LookAt(towards);
            if (end.particles.GetComponent<ParticleSystem>() is var stream && stream)
                stream.StartSpeed = Vector3.Distance(end.particles.Transform.Position, towards);
        }
        if (!end.body) return;
        var force = joinObjectsForce * end.body.Mass * (end.isVehicle ? extraForceOnVehicles : 1);
        end.body.AddForce((towards - end.position).Normalized * force, useForceMode ? mode : ForceMode.Force);
    }
}
