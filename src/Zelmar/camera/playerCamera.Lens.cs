namespace Zelmar;

// One lens, many takers: seats, fixed views, flights, photo mode and remote control all carry the same camera off.
public partial class playerCamera
{
    /// <summary>By claim, the strongest last; of equals, who came last.</summary>
    readonly List<lensLoan> lensLoans = new();
    Routine lensWay;
    /// <summary>Where the lens hangs when nobody has borrowed it: on the mount, or above that when the rig moves the lens itself.</summary>
    Transform lensHome;

    bool lensIsMount => mainCamera.Transform == mainCameraTransform;

    public Transform lensPlace => lensLoans.Count > 0 ? lensLoans[^1].place : lensHome ? lensHome : mainCameraTransform;
    /// <summary>The local position at which the lens comes to rest.</summary>
    public Vector3 lensRest =>
        lensLoans.Count > 0 ? Vector3.Zero : lensIsMount ? currentState.camPositionOffset : Vector3.Back * lensRetreat;

    /// <summary>On a flight, at a device, or with a photographer.</summary>
    public bool lensIsVisiting => lensLoans.Count > 0 && lensLoans[^1].use == lensUse.visit;

    internal bool isLent(lensLoan loan) => lensLoans.Contains(loan);
    internal bool isInHandsOf(lensLoan loan) => lensLoans.Count > 0 && lensLoans[^1] == loan;

    /// <summary>Hangs the lens below a place. The picture stays where it is; moving it on is the borrower's affair.</summary>
    /// <param name="recalled">Called when the rig takes the lens back by itself: restore what was changed for the loan, time too.</param>
    public lensLoan lendLens(Transform place, Action recalled = null, lensUse use = lensUse.visit)
    {
        if (lensLoans.Count == 0) lensHome = getMainCamera().Transform.Parent;
        var loan = new lensLoan(this, use, place, recalled);
        lensLoans.Insert(lensLoans.FindLastIndex(other => other.use <= use) + 1, loan);
        hangLens();
        return loan;
    }

    internal void endLoan(lensLoan loan)
    {
        if (lensLoans.Remove(loan)) hangLens();
    }

    internal void hangLens()
    {
        var lens = mainCamera ? mainCamera.Transform : null;
        if (!lens || !lensPlace || lens.Parent == lensPlace) return;
        StopRoutine(lensWay);
        if (headBobManager) headBobManager.letGoOfLens();
        lens.SetParent(lensPlace);
        lens.SceneObject.OutlivesParent = lensLoans.Count > 0;
    }

    // ---- ways

    public bool lensIsSettling => lensWay is { IsRunning: true };

    /// <summary>The lens goes one way at a time: a new one, or other hands, end it.</summary>
    public Routine moveLens(IEnumerator way)
    {
        StopRoutine(lensWay);
        return lensWay = StartRoutine(way);
    }

    /// <summary>After a visit: a glide where the way is free, but a cut where it would go through walls.</summary>
    public void bringLensHome(float seconds)
    {
        var home = lensPlace.TransformPoint(lensRest);
        settleLens(Physics.Linecast(mainCamera.Transform.Position, home, settings.layer, hitTriggers: false) ? 0 : seconds);
    }

    /// <summary>Brings the lens to rest in its place, in real seconds; 0 is at once.</summary>
    public void settleLens(float seconds)
    {
        StopRoutine(lensWay);
        if (seconds > 0 && SceneObject.ActiveInHierarchy) moveLens(settle());
        else mainCamera.Transform.SetLocalPositionAndRotation(lensRest, Quaternion.Identity);

        IEnumerator settle()
        {
            var lens = mainCamera.Transform;
            var (position, rotation) = (lens.LocalPosition, lens.LocalRotation);
            for (var share = 0f; share < 1;)
            {
                share = MathF.Min(share + Time.UnscaledDelta / seconds, 1);
                cameraGlide.bringHome(lens, position, rotation, lensRest, Maths.Ease(share));
                yield return null;
            }
        }
    }

    // ---- taking it back

    const float recallSeconds = 0.4f;

    /// <summary>Ends every visit: who dies needs his own picture.</summary>
    public void recallLens() => recallLens(static loan => loan.use == lensUse.visit);

    /// <summary>A place that is gone, as in a wrecked vehicle, holds no lens.</summary>
    void recallLensFromLostPlaces()
    {
        if (lensLoans.Count > 0) recallLens(static loan => !loan.place || !loan.place.SceneObject.ActiveInHierarchy);
    }

    void recallLens(Predicate<lensLoan> isDue)
    {
        var due = lensLoans.FindAll(isDue);
        if (due.Count == 0) return;
        lensLoans.RemoveAll(isDue);
        hangLens();
        if (mainCamera) settleLens(recallSeconds);
        foreach (var loan in due) loan.recalled?.Invoke();
    }

    /// <summary>The scene ends: whoever stopped time for his picture gives it back.</summary>
    protected override void OnDestroy()
    {
        var left = lensLoans.ToArray();
        lensLoans.Clear();
        if (left.Length > 0 && mainCamera) SceneObject.Destroy(mainCamera.SceneObject);
        if (lockedCameraElementsParent) SceneObject.Destroy(lockedCameraElementsParent.SceneObject);
        foreach (var loan in left) loan.recalled?.Invoke();
    }
}
