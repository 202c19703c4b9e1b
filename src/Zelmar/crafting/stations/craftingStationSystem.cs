/*
 * Keeps stations connected and draws the lines between them. connectTo assigns the other station
 * to the own output socket and enters each in the other's list; dropOutput undoes this, and
 * disconnecting, taking back and destruction all lead to it. Stations react through virtual hooks,
 * which are called while the output socket names the other station, as energyStationSystem finds
 * its target there. Who feeds whom is known only from the output side, so feeders are found by
 * going through the list.
 */
namespace Zelmar;

/// <summary>A machine with an input and an output, through which it is connected to others.</summary>
public class craftingStationSystem : Component
{
    /// <summary>The name by which others know whether they fit.</summary>
    public string stationName = "";
    /// <summary>One of two stations has to know the other.</summary>
    public List<string> stationToConnectNameList = new();

    public bool inputSockedEnabled = true;
    public bool outputSocketEnabled = true;
    public craftingSocket inputSocket;
    public craftingSocket outputSocket;
    /// <summary>The events below also tell of the sockets that it starts with.</summary>
    public bool chechSocketsOnStart;

    public bool useInfiniteEnergy;
    /// <summary>What is left is lost with the station that fed it.</summary>
    public bool removeRemainEnergyOnRemoveEnergyStation;

    public bool useEventOnInputConnected;
    public EventList eventOnInputConnected = new();
    public bool useEventOnInputRemoved;
    public EventList eventOnInputRemoved = new();
    public bool useEventOnOutputConnected;
    public EventList eventOnOutputConnected = new();
    public bool useEventOnOutputRemoved;
    public EventList eventOnOutputRemoved = new();

    // ---- its state

    public energyStationSystem currentEnergyStationSystem;
    public bool energyStationAssigned;
    /// <summary>
    /// Holds both the stations that feed this one and the one it feeds. The two are told apart by
    /// asking whether an entry's fed is this station.
    /// </summary>
    public List<craftingStationSystem> craftingStationSystemConnectedList = new();

    craftingStationSystem fed => outputSocket ? outputSocket.currentCraftingStationSystemAssigned : null;

    public string getStationName() => stationName;

    protected override void OnStart()
    {
        if (!chechSocketsOnStart) return;
        // The socket is set to itself for the sake of the event and the hook.
        if (inputSocket) setInputSocket(inputSocket);
        if (outputSocket) setOutputSocket(outputSocket);
    }

    // ---- its sockets

    public virtual void setInputSocket(craftingSocket newSocket)
    {
        if (!inputSockedEnabled) return;
        inputSocket = newSocket;
        if (useEventOnInputConnected) eventOnInputConnected.Invoke();
        checkStateOnSetInput();
    }

    public virtual void removeInputSocket()
    {
        if (!inputSockedEnabled) return;
        checkStateOnRemoveInput();
        inputSocket = null;
        if (useEventOnInputRemoved) eventOnInputRemoved.Invoke();
    }

    public virtual void setOutputSocket(craftingSocket newSocket)
    {
        if (!outputSocketEnabled) return;
        outputSocket = newSocket;
        if (useEventOnOutputConnected) eventOnOutputConnected.Invoke();
        checkStateOnSetOuput();
    }

    public virtual void removeOutputSocket()
    {
        if (!outputSocketEnabled) return;
        // The hook comes before the socket is cleared, because an override such as the one in
        // energyStationSystem still reads the fed station from it.
        checkStateOnRemoveOuput();
        outputSocket = null;
        if (useEventOnOutputRemoved) eventOnOutputRemoved.Invoke();
    }

    // ---- what a kind of station makes of it

    public virtual void sendEnergyValue(float newAmount) { }
    public virtual void setInfiniteEnergyState(bool state) => useInfiniteEnergy = state;
    public virtual void checkStateOnSetInput() { }
    public virtual void checkStateOnSetOuput() { }
    public virtual void checkStateOnRemoveInput() { }
    public virtual void checkStateOnRemoveOuput() { }
    public virtual void checkEnergyStationOnStateChange() { }

    /// <summary>
    /// Null takes the energy station away. Both fields are up to date before the hook runs.
    /// </summary>
    public virtual void setCurrentEnergyStationSystem(energyStationSystem newEnergyStationSystem)
    {
        currentEnergyStationSystem = newEnergyStationSystem;
        energyStationAssigned = newEnergyStationSystem;
        checkEnergyStationOnStateChange();
    }

    /// <summary>It is about to be carried away.</summary>
    public virtual void checkStateOnTakeObjectBack() => disconnect();

    // ---- connections

    public void addCraftingStationSystem(craftingStationSystem other)
    {
        if (!craftingStationSystemConnectedList.Contains(other)) craftingStationSystemConnectedList.Add(other);
    }

    public void removeCraftingStationSystem(craftingStationSystem other) => craftingStationSystemConnectedList.Remove(other);
    public void clearCraftingStationSystemList() => craftingStationSystemConnectedList.Clear();

    /// <summary>
    /// Asked of the one that would feed. The names count in both directions, so the sockets alone
    /// decide which way round it works: the feeder needs an output, the other an input.
    /// </summary>
    public bool mayConnectTo(craftingStationSystem other) => outputSocket && other.inputSocket &&
        (stationToConnectNameList.Contains(other.stationName) || other.stationToConnectNameList.Contains(stationName));

    /// <summary>From the own output to the other's input. Each of the two has room for one line.</summary>
    public void connectTo(craftingStationSystem other)
    {
        // Only to be called after mayConnectTo has agreed, as both sockets are used below without
        // a test. The old lines at both ends go first: if A feeds B and C is now connected to B, A
        // lets go before C is assigned.
        dropOutput();
        foreach (var feeder in other.craftingStationSystemConnectedList.ToArray())
            if (feeder && feeder.fed == other) feeder.dropOutput();

        // Has to come before the hooks, which look up the fed station in this socket.
        outputSocket.assignCraftingStationSystem(other);
        outputSocket.enableOrDisableLineRenderer(true);
        outputSocket.setLineRendererTargetPosition(other.inputSocket.Transform);
        checkStateOnSetOuput();
        other.checkStateOnSetInput();
        addCraftingStationSystem(other);
        other.addCraftingStationSystem(this);
    }

    /// <summary>From everybody.</summary>
    public void disconnect()
    {
        // Goes through a copy, because dropOutput takes entries out of this very list.
        foreach (var feeder in craftingStationSystemConnectedList.ToArray())
            if (feeder && feeder.fed == this) feeder.dropOutput();
        dropOutput();
        clearCraftingStationSystemList();
    }

    /// <summary>
    /// The reverse of connectTo. The hooks run while the socket still names the other station;
    /// clearing it earlier would leave an energy station nobody to withdraw from. Without a
    /// connection nothing happens, so repeated calls do no harm.
    /// </summary>
    void dropOutput()
    {
        var other = fed;
        if (!other) return;
        checkStateOnRemoveOuput();
        other.checkStateOnRemoveInput();
        outputSocket.enableOrDisableLineRenderer(false);
        outputSocket.assignCraftingStationSystem(null);
        removeCraftingStationSystem(other);
        other.removeCraftingStationSystem(this);
    }

    /// <summary>It was blown up, or its place was cleared.</summary>
    protected override void OnDestroy()
    {
        // Outside play the connections are left as they are, and no hooks run.
        if (Host.IsPlaying) disconnect();
    }
}

/// <summary>Where a line between two stations begins or ends.</summary>
public class craftingSocket : Component
{
    public bool isInputSocket;
    public LineRenderer mainLineRenderer;

    /// <summary>
    /// Derived from the assigned station, and refreshed on assigning and in showConnection.
    /// </summary>
    public bool socketAssigned;
    public Transform currentTargetTransform;
    /// <summary>Whom it feeds.</summary>
    public craftingStationSystem currentCraftingStationSystemAssigned;

    public void assignCraftingStationSystem(craftingStationSystem newStation)
    {
        currentCraftingStationSystemAssigned = newStation;
        // Only removal touches the target here. For a new station it is set separately, by
        // setLineRendererTargetPosition.
        if (!newStation) currentTargetTransform = null;
        checkIfSocketAssigned();
    }

    public void checkIfSocketAssigned() => socketAssigned = currentCraftingStationSystemAssigned;
    public void removeCraftingStationSystem() => assignCraftingStationSystem(null);

    public void enableOrDisableLineRenderer(bool state)
    {
        if (mainLineRenderer && mainLineRenderer.Enabled != state) mainLineRenderer.Enabled = state;
    }

    /// <summary>Lines are seen while one builds.</summary>
    public void showConnection(bool building)
    {
        // Checked anew, since the assigned station may have gone without this socket being told.
        checkIfSocketAssigned();
        enableOrDisableLineRenderer(building && socketAssigned);
        if (building) updateLinerenderPositions();
    }

    public void enableLineRendererIfSocketAssigned() => showConnection(building: true);

    public void updateLinerenderPositions()
    {
        if (currentTargetTransform) setLineRendererTargetPosition(currentTargetTransform.Position);
    }

    /// <summary>
    /// Remembers the target, so that the line can be drawn again later from where it then stands.
    /// </summary>
    public void setLineRendererTargetPosition(Transform target)
    {
        currentTargetTransform = target;
        updateLinerenderPositions();
    }

    /// <summary>
    /// Only draws and remembers nothing, which suits the loose end that follows the aim: the target
    /// of an existing connection survives it.
    /// </summary>
    public void setLineRendererTargetPosition(Vector3 target)
    {
        if (!mainLineRenderer) return;
        mainLineRenderer.PointCount = 2;
        mainLineRenderer.SetPoint(0, Transform.Position);
        mainLineRenderer.SetPoint(1, target);
    }
}

/// <summary>Feeds the station that its output leads to.</summary>
public class energyStationSystem : craftingStationSystem
{
    public bool energyEnabled = true;
    public string energyName = "";
    public float maxEnergyAmount;
    public float currentEnergyAmount;
    public bool energyActive;

    public float getCurrentEnergyAmount() => currentEnergyAmount;
    public string getEnergyName() => energyName;

    /// <summary>
    /// With energyEnabled off, neither true nor false gets through and the state stays as it was.
    /// </summary>
    public void setEnergyActiveState(bool state)
    {
        if (energyEnabled) energyActive = state;
    }

    /// <summary>
    /// Amount and infinity are handed over before the station itself, because
    /// setCurrentEnergyStationSystem calls the hook in which the other may react to them.
    /// </summary>
    public override void checkStateOnSetOuput()
    {
        if (!outputSocket || !outputSocket.currentCraftingStationSystemAssigned) return;
        var other = outputSocket.currentCraftingStationSystemAssigned;
        other.sendEnergyValue(currentEnergyAmount);
        other.setInfiniteEnergyState(useInfiniteEnergy);
        other.setCurrentEnergyStationSystem(this);
    }

    /// <summary>
    /// Relies on dropOutput calling it before the socket is cleared; with an empty socket it
    /// returns at once.
    /// </summary>
    public override void checkStateOnRemoveOuput()
    {
        if (!outputSocket || !outputSocket.currentCraftingStationSystemAssigned) return;
        var other = outputSocket.currentCraftingStationSystemAssigned;
        other.setInfiniteEnergyState(false);
        other.setCurrentEnergyStationSystem(null);
    }
}

/// <summary>Something that is on while it is connected.</summary>
public class simpleDeviceStationSystem : craftingStationSystem
{
    public bool stationEnabled = true;
    public bool stationActive;
    public EventList eventOnConnectInput = new();
    public EventList eventOnDisconnectInput = new();

    public override void checkStateOnSetInput() => setActive(true);
    public override void checkStateOnRemoveInput() => setActive(false);

    /// <summary>
    /// A call that changes nothing raises no event. While stationEnabled is off, connecting and
    /// disconnecting both leave stationActive untouched.
    /// </summary>
    void setActive(bool state)
    {
        if (!stationEnabled || stationActive == state) return;
        stationActive = state;
        (state ? eventOnConnectInput : eventOnDisconnectInput).Invoke();
    }
}
