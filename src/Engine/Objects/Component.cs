namespace Engine;

/// <summary>
/// A behaviour on a scene object. Override the hooks you need; the others cost nothing.
/// Public fields are its scene data and are copied with templates; private fields start fresh in a copy.
/// </summary>
public abstract class Component : EngineObject
{
    [SceneData] bool enabled = true;

    internal HookSet Hooks;
    internal Phase Stage;
    internal int[] HookSlots;
    internal int IndexPlace = -1;
    /// <summary>The component is destroyed, or will be at the end of this frame: look-ups on its object no longer find it.</summary>
    internal bool Leaving;

    /// <summary>How far the component's life has come, and whether it ever started a routine or a delayed call.</summary>
    [Flags]
    internal enum Phase : byte { Created = 1, Running = 2, Started = 4, AwaitsStart = 8, Ending = 16, Timed = 32 }

    public SceneObject SceneObject { get; internal set; }
    public Transform Transform => SceneObject.Transform;

    public override string Name
    {
        get => SceneObject is null ? "" : SceneObject.Name;
        set => SceneObject.Name = value;
    }

    /// <summary>Off: no frame, physics-step and late hooks. Direct calls and running routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Lifecycle.Refresh(this);
        }
    }

    public bool IsActiveAndEnabled => !Destroyed && enabled && SceneObject.ActiveInHierarchy;

    // ---- hooks, in the order of a component's life and of a frame

    /// <summary>Once, when the object first becomes active: inside the creating call, at scene load before any start hook.</summary>
    protected internal virtual void OnCreate() { }
    /// <summary>Each time the component begins to run, the first time included: it or its object was switched on.</summary>
    protected internal virtual void OnEnable() { }
    /// <summary>Once, before the component's first frame, when all objects of the scene exist.</summary>
    protected internal virtual void OnStart() { }
    /// <summary>Before each physics step. <see cref="Time.Delta"/> is the step's length here.</summary>
    protected internal virtual void OnPhysicsStep() { }
    /// <summary>Once a frame, after the physics steps and before the animation.</summary>
    protected internal virtual void OnFrame() { }
    /// <summary>After the animator on this object advanced; overriding it replaces automatic root motion.</summary>
    protected internal virtual void OnAnimatorMove() { }
    /// <summary>Set IK goals here; they are solved right after.</summary>
    protected internal virtual void OnAnimatorIK(int layer) { }
    /// <summary>After animation: what is written into bones lasts this frame.</summary>
    protected internal virtual void OnLateFrame() { }
    /// <summary>Each time it stops running, also right before it is destroyed.</summary>
    protected internal virtual void OnDisable() { }
    /// <summary>Once, if it was ever created. <see cref="Host.IsPlaying"/> tells whether the whole game ends.</summary>
    protected internal virtual void OnDestroy() { }

    /// <summary>In the physics step in which a collider enters a trigger of this object, or this one enters a trigger.</summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }
    protected internal virtual void OnTriggerStay(Collider other) { }
    /// <summary>
    /// Also in the step after one of them was switched off or destroyed. A destroyed one reads as none, but lists still find it
    /// and its object. Becoming a trigger is no leaving.
    /// </summary>
    protected internal virtual void OnTriggerExit(Collider other) { }
    /// <summary>In the physics step in which two solid colliders begin to touch.</summary>
    protected internal virtual void OnContactEnter(Contact contact) { }
    protected internal virtual void OnContactStay(Contact contact) { }
    /// <summary>Also in the step after one of them was switched off or destroyed.</summary>
    protected internal virtual void OnContactExit(Contact contact) { }
    /// <summary>Particles of this object's system touched something.</summary>
    protected internal virtual void OnParticleHit(SceneObject other) { }
    /// <summary>On a camera's object, after the camera has drawn: return the material passes to draw the image through.</summary>
    protected internal virtual void OnImage(ImagePass pass) { }

    /// <summary>Added by code to an object that may have other components: takes over what fits.</summary>
    internal virtual void OnAdded() { }

    // ---- neighbours

    public T GetComponent<T>() where T : class => SceneObject.GetComponent<T>();
    public T[] GetComponents<T>() where T : class => SceneObject.GetComponents<T>();
    public T GetComponentInChildren<T>(bool includeInactive = false)
        where T : class => SceneObject.GetComponentInChildren<T>(includeInactive);
    public T[] GetComponentsInChildren<T>(bool includeInactive = false)
        where T : class => SceneObject.GetComponentsInChildren<T>(includeInactive);
    /// <summary>On this object or the nearest above it.</summary>
    public T GetComponentInParent<T>() where T : class => SceneObject.GetComponentInParent<T>();

    // ---- timed work

    /// <summary>
    /// Runs the routine up to its first wait, then once per frame. Ends when the object is switched off or destroyed; what it
    /// borrowed it gives back in a <c>finally</c> block, which runs however it ends.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>
    /// Switches something on for as long as that takes, and off however it ends. Steps, another routine, or a <see cref="Wait"/>.
    /// </summary>
    public Routine KeepOn(object during, Action<bool> set)
    {
        return StartRoutine(Keep());

        IEnumerator Keep()
        {
            set(true);
            try
            {
                yield return during;
            }
            finally
            {
                set(false);
            }
        }
    }

    /// <summary>Ends it, and undoes what it had switched on. Harmless on a routine that has ended, and on none.</summary>
    public void StopRoutine(Routine routine) => routine?.Stop();

    /// <summary>Calls off a wait and undoes nothing. Harmless on a routine that has ended, and on none.</summary>
    public void LetGoOf(Routine routine) => routine?.LetGo();

    /// <summary>Those that this component started.</summary>
    public void StopAllRoutines() => Routines.StopAllOf(this);

    /// <summary>
    /// Calls back after that many scaled seconds, also on an object that is switched off, unless the component is gone by then.
    /// Several may be pending; each can be called off by itself.
    /// </summary>
    public LaterCall CallLater(float seconds, Action call) => Routines.CallLater(this, seconds, call);

    /// <summary>Forgets all that <see cref="CallLater"/> still had to do.</summary>
    public void CancelCalls() => Routines.CancelCalls(this);
}
