/*
 * Runs a course through a list of points, with or without a clock. resetPath starts or restarts it
 * for the user given to setCurrentUser before; pointReached then has to be called for the points
 * he touches, while OnFrame runs the clock and draws the line. It ends with the complete event
 * once the points are all counted, or through stopPath after a wrong point or when time is up. end
 * clears pathActive before either event, so a listener may start the path anew.
 */
namespace Zelmar;

public class wayPointInfo
{
    public string Name = "";
    public Transform point;
    public bool reached;
    public float triggerRadius;
}

/// <summary>Points that the player has to reach, in order or not, and perhaps before the time is up.</summary>
public class waypointPlayerPathSystem : Component
{
    public List<wayPointInfo> wayPoints = new();
    /// <summary>
    /// Not the only way to an ordered path: pointReached keeps the order for showOneByOne too.
    /// </summary>
    public bool inOrder;
    /// <summary>Only the next one is marked.</summary>
    public bool showOneByOne;

    // ---- the clock

    public bool useTimer;
    /// <summary>
    /// Clock seconds per second of play: 2 runs it down twice as fast, 0 makes it stand still.
    /// </summary>
    public float timerSpeed;
    public float minutesToComplete;
    public float secondsToComplete;
    /// <summary>
    /// In seconds, added for each point reached except the last, which ends the path.
    /// </summary>
    public float extraTimePerPoint;

    // ---- sounds

    public AudioClip pathCompleteAudioSound, pathUncompleteAudioSound, secondTimerSound, pointReachedSound;
    public AudioElement pathCompleteAudioElement, pathUncompleteAudioElement, secondTimerAudioElement, pointReachedAudioElement;
    /// <summary>From then on every second is heard.</summary>
    public float secondSoundTimerLowerThan;

    // ---- a line through the points that are left, for paths in order

    public bool useLineRenderer;
    public Color lineRendererColor = Color.Yellow;
    public float lineRendererWidth;

    public EventList eventOnPathComplete = new(), eventOnPathIncomplete = new();

    // ---- for new points

    public float triggerRadius;
    public bool showOffScreenIcon, showMapWindowIcon, showDistance;
    public bool showInfoLabel = true;

    public string mainManagerName = mapParts.screenObjectivesManagerName;
    public screenObjectivesSystem screenObjectivesManager;

    // ---- state

    public bool pathActive;
    /// <summary>
    /// In an ordered path, pointsReached is also the index of the next point.
    /// </summary>
    public int pointsReached, pointsNumber;
    public float totalSecondsTimer;
    public List<SceneObject> points = new();
    public Text screenTimerText;
    public AudioSource audioSource;
    public showGameInfoHud gameInfoHudManager;
    public SceneObject currentUser;
    public playerComponentsManager mainPlayerComponentsManager;

    LineRenderer line;

    protected override void OnStart()
    {
        takeClip(pathCompleteAudioSound, ref pathCompleteAudioElement);
        takeClip(pathUncompleteAudioSound, ref pathUncompleteAudioElement);
        takeClip(secondTimerSound, ref secondTimerAudioElement);
        takeClip(pointReachedSound, ref pointReachedAudioElement);
        if (inOrder && !showOneByOne && useLineRenderer) addLine();
        if (!screenObjectivesManager) screenObjectivesManager = hudParts.findManager<screenObjectivesSystem>(mainManagerName);
    }

    static void takeClip(AudioClip clip, ref AudioElement element)
    {
        if (clip) (element ??= new()).clip = clip;
    }

    // ---- starting

    public void setCurrentUser(SceneObject user) => currentUser = user;

    public void resetPath()
    {
        mainPlayerComponentsManager = currentUser ? currentUser.GetComponent<playerComponentsManager>() : null;
        if (mainPlayerComponentsManager)
        {
            gameInfoHudManager = mainPlayerComponentsManager.gameInfoHudManager;
            if (mainPlayerComponentsManager.mainPlayerStatesManager)
                audioSource = mainPlayerComponentsManager.mainPlayerStatesManager.getAudioSourceElement("Timer Audio Source");
        }
        pointsReached = 0;
        pointsNumber = wayPoints.Count;
        if (useTimer) startTimer();

        // Works on the points of the last run, so it has to come before the list is filled again;
        // after that, markers of points since removed from the path would be left over.
        removeMarkers();
        foreach (var wayPoint in wayPoints) wayPoint.reached = false;
        points = wayPoints.ConvertAll(static wayPoint => wayPoint.point.SceneObject);
        foreach (var wayPoint in showOneByOne ? wayPoints.Take(1) : wayPoints) mark(wayPoint);
        pathActive = pointsNumber > 0;
        hudParts.show(line, pathActive);
    }

    void startTimer()
    {
        // 1.5 minutes and 15 seconds make 105.
        totalSecondsTimer = secondsToComplete + 60 * minutesToComplete;
        // Looked up only while no text is known, in the hud that resetPath has just taken from the
        // user.
        var element = !screenTimerText && gameInfoHudManager ? gameInfoHudManager.getHudElement("Timer", "Timer Text") : null;
        if (element) screenTimerText = element.GetComponent<Text>();
        hudParts.show(screenTimerText, true);
    }

    static void mark(wayPointInfo wayPoint)
    {
        var marker = wayPoint.point.SceneObject.GetComponent<mapObjectInformation>();
        if (marker) marker.createMapIconInfo();
    }

    void removeMarkers()
    {
        if (screenObjectivesManager) screenObjectivesManager.removeGameObjectListFromList(points);
    }

    // ---- on the way

    protected override void OnFrame()
    {
        if (!pathActive) return;
        if (useTimer) runTimer();
        // Asked again because runTimer may just have stopped the path.
        if (pathActive && line) drawLine();
    }

    void runTimer()
    {
        var before = totalSecondsTimer;
        totalSecondsTimer -= Time.Delta * timerSpeed;
        missionTexts.writeAsIs(screenTimerText, convertSeconds());
        // With a limit of 10 the sounds begin once 11 seconds or less are left. The second test
        // keeps them to one per second instead of one per frame.
        if (totalSecondsTimer - 1 <= secondSoundTimerLowerThan && objectiveEventSystem.isNewSecond(before, totalSecondsTimer))
            playAudioSourceShoot(secondTimerAudioElement);
        if (totalSecondsTimer <= 0) stopPath();
    }

    public string convertSeconds() => objectiveEventSystem.countdownText(totalSecondsTimer);

    /// <summary>A point that was reached before changes nothing. The same place may come twice on the way.</summary>
    public void pointReached(Transform point)
    {
        if (!pathActive) return;
        // In order, just the next entry can count. Otherwise each open entry for this place counts
        // at once, so a place listed twice gives 2.
        var counted = showOneByOne || inOrder
            ? wayPoints.Skip(pointsReached).Take(1).Where(wayPoint => wayPoint.point == point).ToList()
            : wayPoints.FindAll(wayPoint => !wayPoint.reached && wayPoint.point == point);
        if (counted.Count == 0)
        {
            // On an ordered way A, B, A, C, after the first A: touching A again is ignored, B
            // counts, and C ends the path. A point that is not on the list ends it too.
            var isWrong = (showOneByOne || inOrder) && !wayPoints.Exists(wayPoint => wayPoint.reached && wayPoint.point == point);
            if (isWrong) stopPath();
            return;
        }

        foreach (var wayPoint in counted) wayPoint.reached = true;
        pointsReached += counted.Count;
        playAudioSourceShoot(pointReachedAudioElement);
        if (pointsReached < pointsNumber)
        {
            // pointsReached has already grown, so it points at the entry that comes next.
            if (showOneByOne) mark(wayPoints[pointsReached]);
            if (useTimer) totalSecondsTimer += extraTimePerPoint;
            return;
        }
        end();
        playAudioSourceShoot(pathCompleteAudioElement);
        eventOnPathComplete.Invoke();
    }

    void end()
    {
        pathActive = false;
        if (useTimer) hudParts.show(screenTimerText, false);
        hudParts.show(line, false);
    }

    public void stopPath()
    {
        // Keeps the sound and the event to one per run, and lets a late call after completion do
        // nothing.
        if (!pathActive) return;
        end();
        removeMarkers();
        playAudioSourceShoot(pathUncompleteAudioElement);
        eventOnPathIncomplete.Invoke();
    }

    public void playAudioSourceShoot(AudioElement audioElement)
    {
        if (audioElement == null) return;
        // A source found on the user replaces the element's own; without one, the element keeps
        // what it has.
        if (audioSource) audioElement.audioSource = audioSource;
        AudioPlayer.PlayOneShot(audioElement, SceneObject, volumeScale: 1);
    }

    // ---- the line

    void addLine()
    {
        line = new SceneObject("Path Line", Transform).AddComponent<LineRenderer>();
        line.SharedMaterial = new(lineRendererColor, "Sprites/Default");
        line.StartWidth = line.EndWidth = lineRendererWidth;
        // Hidden until resetPath shows it, since there is nothing to draw before a path runs.
        line.SceneObject.SetActive(false);
    }

    void drawLine()
    {
        line.StartColor = line.EndColor = lineRendererColor;
        // Built anew each frame, so reached points drop out and moving ones are followed. The line
        // begins at the next open point, not at the player.
        line.Points.Clear();
        foreach (var wayPoint in wayPoints)
            if (!wayPoint.reached) line.Points.Add(wayPoint.point.Position);
    }

    // ---- building

    /// <summary>Three radii ahead of the last one.</summary>
    public void addNewWayPoint()
    {
        var point = new SceneObject(mapParts.threeDigits(wayPoints.Count + 1), Transform);
        if (wayPoints.Count > 0)
        {
            var last = wayPoints[^1];
            // The last point's own radius counts here, not the one for new points: with 2, the new
            // point lies 6 ahead along its forward and is turned the same way.
            point.Transform.SetPositionAndRotation(last.point.Position + last.point.Forward * last.triggerRadius * 3, last.point.Rotation);
        }
        var marker = point.AddComponent<mapObjectInformation>();
        marker.setPathElementInfo(showOffScreenIcon, showMapWindowIcon, showDistance);
        // resetPath and pointReached create the icons through mark when a point's turn comes, so
        // the marker must not start by itself.
        marker.activateAtStart = false;
        wayPoints.Add(new() { Name = point.Name, point = point.Transform, triggerRadius = triggerRadius });
    }

    public void renamePoints()
    {
        // Names follow the place in the list, counted from 1, so this is to be called after points
        // have been removed or reordered. Each entry must have its point.
        for (var i = 0; i < wayPoints.Count; i++)
            wayPoints[i].Name = wayPoints[i].point.SceneObject.Name = mapParts.threeDigits(i + 1);
    }
}
