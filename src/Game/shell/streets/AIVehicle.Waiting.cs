namespace Game.Shell;

// What makes it slow down: bends, whoever is in the lane, those who came to a junction first, and a crash.
public sealed partial class AIVehicle
{
    /// <summary>It plans to lose so many metres a second in a second, and so has some braking to spare.</summary>
    const float GentleBrakes = 4.5f;
    /// <summary>Metres before a junction's node at which its nose stops, short of the pedestrians' crossing.</summary>
    const float StopLine = 11.2f;
    const float Gap = 1.5f, LookStep = 1.8f, SecondsBetweenLooks = 0.12f;
    /// <summary>To each side of its course. People get more, because they walk into it.</summary>
    const float RoomForVehicles = 1.25f, RoomForPeople = 2.3f;
    const float CrashSpeed = 3, SecondsShaken = 2.5f, SecondsToHonk = 3;
    /// <summary>
    /// Seconds of standing still after which it may be taken away. At a busy junction it can take half of that until its turn comes.
    /// </summary>
    internal const float SecondsToGiveUp = 50;

    static readonly Collider[] seen = new Collider[16];

    /// <summary>The layers of what it waits for.</summary>
    public LayerMask vehicleMask, peopleMask;
    public AudioSource horn;

    List<AIVehicle> queue;
    /// <summary>Metres that its nose can go on before it touches somebody.</summary>
    float room;
    bool heldUpByStranger;
    float nextLook, shakenUntil, shovedUntil, standing, nextHonk;

    bool IsShaken => Time.Now < shakenUntil;
    bool IsShoved => Time.Now < shovedUntil;

    protected override void OnContactEnter(Contact contact)
    {
        if (!vehicleMask.Has(contact.Collider.SceneObject.Layer) || contact.RelativeVelocity.Length() < CrashSpeed) return;
        shakenUntil = Time.Now + SecondsShaken;
        Honk();
    }

    /// <summary>Another driver can also push it slowly, from a standstill.</summary>
    protected override void OnContactStay(Contact contact)
    {
        if (!vehicleMask.Has(contact.Collider.SceneObject.Layer) || contact.SceneObject.Tag == Tags.Traffic) return;
        if (contact.Points.Any(point => Vector3.Dot(point.Normal, body.Velocity) > 0)) shovedUntil = Time.Now + 0.1f;
    }

    float AllowedSpeed()
    {
        room -= Speed * Time.Delta;
        if (Time.Now >= nextLook) LookAhead();
        BePatient();
        if (IsShaken) return 0;

        var allowed = MathF.Min(cruiseSpeed, SpeedToStopIn(room - Gap));
        if (course.Turns && along < course.BendLength) allowed = MathF.Min(allowed, SpeedToStopIn(-along, leaving: turnSpeed));
        var toLine = Course.Reach - StopLine - length / 2 - along;
        return MayCross(toLine) ? allowed : MathF.Min(allowed, SpeedToStopIn(toLine));
    }

    static float SpeedToStopIn(float metres, float leaving = 0) => MathF.Sqrt(leaving * leaving + 2 * GentleBrakes * MathF.Max(0, metres));

    float BrakingDistance => Speed * Speed / (2 * GentleBrakes);

    // ---- the lane

    void LookAhead()
    {
        nextLook = Time.Now + SecondsBetweenLooks;
        room = float.PositiveInfinity;
        heldUpByStranger = false;
        var nose = along + length / 2;
        for (var ahead = 1f; ahead < BrakingDistance + 2 * LookStep + Gap && float.IsInfinity(room); ahead += LookStep)
        {
            var point = course.At(nose + ahead) + Vector3.Up * 0.7f;
            var count = Physics.OverlapSphere(point, RoomForPeople, seen, vehicleMask | peopleMask, hitTriggers: false);
            foreach (var other in seen.AsSpan(0, count))
            {
                if (other.SceneObject == SceneObject) continue;
                var isVehicle = vehicleMask.Has(other.SceneObject.Layer);
                if (isVehicle && Vector3.Distance(other.ClosestPoint(point), point) > RoomForVehicles) continue;
                var place = course.PlaceOf(other.ClosestPoint(course.At(nose)), nose + ahead) - nose;
                // whoever stands beside its nose, and not before it, is not in its way
                if (place < -0.5f) continue;
                room = MathF.Min(room, place);
                heldUpByStranger |= other.SceneObject.Tag is not (Tags.Traffic or Tags.PasserBy);
            }
        }
    }

    /// <summary>A car that is walled in, or held up for good, is taken away when nobody looks. That frees those behind it.</summary>
    void BePatient()
    {
        standing = MathF.Abs(Speed) < 0.3f ? standing + Time.Delta : 0;
        if (standing > SecondsToHonk && heldUpByStranger) Honk();
        if (standing > SecondsToGiveUp && !LeavesWhenFar.IsInPicture(Transform.Position)) SceneObject.Destroy(SceneObject);
    }

    void Honk()
    {
        if (!horn || Time.Now < nextHonk) return;
        nextHonk = Time.Now + Chance.Range(3f, 7f);
        horn.Play();
    }

    // ---- junctions

    /// <summary>
    /// First come, first served. Only one that has nobody between itself and the line joins the queue, so the queue's first never
    /// waits for a later one.
    /// </summary>
    bool MayCross(float toLine)
    {
        if (!onward.Road.crossing) return true;
        if (queue is null)
        {
            if (toLine > BrakingDistance + 1 || room < toLine + 0.5f) return false;
            (queue = onward.Road.Queue).Add(this);
        }
        foreach (var earlier in queue)
        {
            if (earlier == this) break;
            if (course.Crosses(earlier.course)) return false;
        }
        return true;
    }

    void LeaveQueue()
    {
        queue?.Remove(this);
        queue = null;
    }
}
