namespace Game.Content;

/// <summary>Devices that can be tapped in the point-and-click mode, and the panel on which they are used then.</summary>
static class Taps
{
    const string Name = "Tap";

    /// <summary>The whole shape of a thing can be tapped, if it has one.</summary>
    public static void Add(SceneObject thing, SceneObject device)
    {
        var shown = thing.GetComponent<MeshRenderer>();
        if (!shown) return;
        // it goes with its device, but has the thing's shape
        var place = new SceneObject(Name, device.Transform) { Layer = GameLayers.Devices };
        place.Transform.SetPositionAndRotation(thing.Transform.Position, thing.Transform.Rotation);
        var bounds = shown.Mesh.Bounds;
        var shape = place.AddComponent<BoxCollider>();
        shape.IsTrigger = true;
        (shape.Centre, shape.Size) = (bounds.Centre, bounds.Size + new Vector3(0.06f)); // met before the thing itself

        var element = place.AddComponent<pointAndClickElement>();
        element.objectToUse = device;
        element.layerForElements = Masks.Characters;
        element.positionForNavMesh = Marks.Put("Stand Here", place.Transform, new(bounds.Centre.X, 0.5f, bounds.Min.Z - 0.6f));
        element.useElementTextInfo = element.activePanelAfterStopUse = element.disablePanelAfterUse = true;
    }

    public static void AddPanel(Character player, Hud hud)
    {
        var legs = player.Hub.mainPlayerNavMeshSystem;
        legs.layerForElements = 1 << GameLayers.Devices;
        legs.layerToPress |= legs.layerForElements;
        legs.useDeviceButtons = legs.usePointAndClickPanel = legs.useElementNameText = true;
        legs.disablePointAndClickPanelOnSurfacePressed = true;

        var size = new Vector2(420, 150);
        var panel = Interface.Panel("Tapped", hud.Canvas.Transform, size).RectTransform.Pin(new(1, 0), new(-Theme.Margin, 330), size);
        legs.pointAndClickPanel = panel.SceneObject;
        legs.elementNameText = Interface.Text("", panel, default, Theme.Body, TextAnchor.MiddleCentre);
        legs.elementNameText.RectTransform.Pin(new(0.5f, 1), new(0, -12), new(400, 40));
        (legs.startUseDeviceButton, legs.startUseDeviceButtonText) = Button("Use", static legs => legs.startToUseDevice());
        (legs.stopToUseDeviceButton, legs.stopToUseDeviceButtonText) = Button("Cancel", static legs => legs.stopToUseDevice());
        panel.SceneObject.SetActive(false);

        (SceneObject, Text) Button(string label, Action<playerNavMeshSystem> press)
        {
            var button = Interface.Button(label, panel, new(240, Theme.RowHeight), primary: true);
            button.RectTransform.Pin(new(0.5f, 0), new(0, 18), new(240, Theme.RowHeight));
            button.OnClick.Bind(legs, press);
            button.SceneObject.SetActive(false);
            return (button.SceneObject, button.GetComponentInChildren<Text>(includeInactive: true));
        }
    }
}
