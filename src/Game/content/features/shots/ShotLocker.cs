namespace Game.Content;

/// <summary>A locker at the end of a lane. A hit on its lamp lets the shutter down for a while, and there lies a box of rounds.</summary>
static class ShotLocker
{
    const float Seconds = 10;
    static readonly Vector3 inside = new(0.8f, 0.6f, 0.5f);
    static readonly Color shut = Color.Hex(0xD8402F), open = Theme.Good;

    public static void AddTo(Site range, Vector3 foot)
    {
        const float wall = 0.05f, legs = 0.7f;
        var root = new SceneObject("Locker", range.Root) { Layer = Layers.IgnoreRaycast };
        root.Transform.LocalPosition = foot;
        var (across, deep) = (inside.X + 2 * wall, inside.Z);
        range.Box("Locker Foot", foot, new(across, legs, deep), Paint.Steel);
        range.Box("Locker Top", foot + new Vector3(0, legs + inside.Y, 0), new(across, wall, deep), Paint.Steel);
        range.Box("Locker Back", foot + new Vector3(0, legs, (deep - wall) / 2), new(across, inside.Y, wall), Paint.Steel);
        foreach (var side in new[] { -1, 1 })
            range.Box("Locker Side", foot + new Vector3(side * (inside.X + wall) / 2, legs, 0), new(wall, inside.Y, deep), Paint.Steel);

        var lamp = AddLamp(root.Transform, new(0, legs + inside.Y + 0.25f, 0));
        var shutter = AddShutter(root, new(0, legs, -deep / 2 - wall), wall);
        lamp.onTriggerEnterEventWithObject.Bind(shutter, static (shutter, shot) => shutter.doorsShooted(shot));

        var look = lamp.GetComponent<MeshRenderer>();
        shutter.openEvent.Bind(look, static look => look.Material.Color = open);
        shutter.closeEvent.Bind(look, static look => look.Material.Color = shut);
        var supply = AddSupply(root, new(0, legs + 0.02f, 0));
        shutter.openEvent.Bind(supply, static supply => supply.activateSpawnObject());
        shutter.closeEvent.Bind(supply, static supply => supply.destroySpawnedObjects());
    }

    /// <summary>It passes on what hits it.</summary>
    static checkCollisionType AddLamp(Transform locker, Vector3 place)
    {
        const float radius = 0.16f;
        var bulb = new MeshBuilder().In(Color.White).Ball(Vector3.Zero, new(radius)).Build("Locker Lamp");
        var lamp = Figures.Show("Locker Lamp", locker, bulb, Paint.Material(Color.White), place);
        lamp.GetComponent<MeshRenderer>().Material.Color = shut;
        lamp.AddComponent<SphereCollider>().Radius = radius;
        var relay = lamp.AddComponent<checkCollisionType>();
        relay.onTriggerEnter = relay.useEvents = relay.useOnTriggerEnterEventWithObject = true;
        return relay;
    }

    static doorSystem AddShutter(SceneObject locker, Vector3 foot, float thick)
    {
        var slats = new MeshBuilder();
        for (var slat = 0; slat < 6; slat++)
            slats.In(Paint.Signal * (slat % 2 == 0 ? 1 : 0.85f)).Block(new(0, slat * inside.Y / 6, 0), new(inside.X, inside.Y / 6, thick));
        var leaf = Figures.Show("Locker Shutter", locker.Transform, slats.Build("Locker Shutter"), Paint.Material(Color.White), foot);
        leaf.AddComponent<Body>().IsKinematic = true;
        var bulk = leaf.AddComponent<BoxCollider>();
        bulk.Centre = new(0, inside.Y / 2, 0);
        bulk.Size = new(inside.X, inside.Y, thick);

        var door = locker.AddComponent<doorSystem>();
        door.doorTypeInfo = doorSystem.doorType.shoot;
        door.doorsInfo.Add(new()
        {
            doorMesh = leaf, openedPosition = Marks.Put("Down", locker.Transform, foot - Vector3.UnitY * inside.Y).SceneObject,
        });
        door.openSpeed = 2;
        door.closeAfterTime = door.useEventOnOpenAndClose = true;
        door.timeToClose = Seconds;
        door.openSound = door.closeSound = ShotSounds.Reload;
        return door;
    }

    static spawnObject AddSupply(SceneObject locker, Vector3 place)
    {
        var supply = Marks.Put("Supply", locker.Transform, place).SceneObject.AddComponent<spawnObject>();
        supply.objectToSpawn = Pickups.Named(Guns.Rifle.Ammo.Name);
        supply.storeSpawnedObjects = true;
        return supply;
    }
}
