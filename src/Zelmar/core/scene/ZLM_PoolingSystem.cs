using System.Runtime.CompilerServices;

namespace Zelmar;

/// <summary>
/// Lends out objects that come and go many times a second, one pool per template. What was given back is lent again,
/// the most recent first.
/// </summary>
public static class ZLM_PoolingSystem
{
    const int DEFAULT_POOL_SIZE = 3;

    /// <summary>Scenes make their templates anew: a pool goes when nobody knows its template any more.</summary>
    static readonly ConditionalWeakTable<SceneObject, Pool> pools = new();

    /// <summary>Makes sure there is a pool for the template. The size is room, not a limit; nothing is created yet.</summary>
    public static void Init(SceneObject prefab, int qty = DEFAULT_POOL_SIZE)
    {
        if (prefab) poolOf(prefab, qty);
    }

    public static SceneObject Spawn(SceneObject prefab, Vector3 pos, Quaternion rot) => Spawn(prefab, pos, rot, DEFAULT_POOL_SIZE);

    public static SceneObject Spawn(SceneObject prefab, Vector3 pos, Quaternion rot, int qty) =>
        prefab ? poolOf(prefab, qty).Spawn(pos, rot) : null;

    /// <summary>For those whose pooling is a setting.</summary>
    public static SceneObject SpawnOrCreate(SceneObject prefab, Vector3 pos, Quaternion rot, bool pooled, int qty = DEFAULT_POOL_SIZE)
    {
        if (pooled) return Spawn(prefab, pos, rot, qty);

        // its template may serve pools as well, but this one has none to go back to
        var made = SceneObject.Instantiate(prefab, pos, rot);
        if (made && made.GetComponent<destroyGameObject>() is { sendObjectToPoolSystemToDisable: true } end)
            end.sendObjectToPoolSystemToDisable = end.disableInsteadOfDestroyActive = false;
        return made;
    }

    static Pool poolOf(SceneObject prefab, int qty)
    {
        if (!pools.TryGetValue(prefab, out var pool)) pools.Add(prefab, pool = new(prefab, qty));
        return pool;
    }

    /// <summary>For what is no longer needed. A stranger to the pools is destroyed.</summary>
    public static void Despawn(SceneObject obj)
    {
        if (!obj) return;
        var member = obj.GetComponent<PoolMember>();
        if (member && member.myPool != null)
        {
            member.myPool.Despawn(obj);
            return;
        }
        Log.Write($"Object '{obj.Name}' wasn't spawned from a pool. Destroying it instead.");
        SceneObject.Destroy(obj);
    }

    /// <summary>Tells an instance from what it was before it was last given back.</summary>
    public static int getTimesLent(SceneObject obj)
    {
        var member = obj.GetComponent<PoolMember>();
        return member ? member.timesLent : 0;
    }

    /// <summary>Has at least that many instances ready.</summary>
    public static void Preload(SceneObject prefab, int qty)
    {
        if (!prefab || qty < 1) return;
        var ready = new SceneObject[qty];
        for (var i = 0; i < qty; i++) ready[i] = Spawn(prefab, Vector3.Zero, Quaternion.Identity, qty);
        foreach (var obj in ready) Despawn(obj);
    }

    public class Pool(SceneObject prefab, int initialQty)
    {
        int nextId = 1;
        readonly Stack<SceneObject> inactive = new(Math.Max(0, initialQty));

        public SceneObject Spawn(Vector3 pos, Quaternion rot)
        {
            // an instance may have gone with its scene while it waited here
            while (inactive.TryPop(out var waiting))
            {
                if (!waiting) continue;
                var member = waiting.GetComponent<PoolMember>();
                member.isWaiting = false;
                member.timesLent++;
                waiting.Transform.SetPositionAndRotation(pos, rot);
                waiting.SetActive(true);
                return waiting;
            }

            var made = SceneObject.Instantiate(prefab, pos, rot);
            made.Name = $"{prefab.Name} ({nextId++})";
            made.GetOrAddComponent<PoolMember>().myPool = this; // the template may be a copy of a lent object
            made.SetActive(true);
            return made;
        }

        /// <summary>A second return of the same instance changes nothing, or it would be lent to two at once.</summary>
        public void Despawn(SceneObject obj)
        {
            var member = obj.GetComponent<PoolMember>();
            if (member.isWaiting) return;
            member.isWaiting = true;
            obj.SetActive(false);
            inactive.Push(obj);
        }
    }

    /// <summary>Tells which pool an object belongs to. A copy of such an object belongs to none.</summary>
    public class PoolMember : Component
    {
        internal Pool myPool;
        internal bool isWaiting;
        internal int timesLent;
    }
}
