/*
 * Builds the bench and runs an editing session on it. Each use comes to Use, which closes an open
 * menu, asks for a suitable gun, or starts Serve once a view has been chosen. Serve then follows
 * the session frame by frame: it opens the menu, waits until the editing is over, closes the menu
 * and puts back the one setting that it remembered at the start.
 */
using System.Collections;

namespace Game.Content;

/// <summary>Opens the attachment editor for whoever uses it, and lets go of it however it ends.</summary>
sealed class Workbench : Component
{
    public openMenuSystem Menu;

    public static void Put(Site site, Vector3 foot)
    {
        var mesh = new MeshBuilder()
            .In(Color.Hex(0xC8402F)).Block(Vector3.Zero, new(1.4f, 0.85f, 0.7f))
            .In(Paint.Wood).Block(new(0, 0.85f, 0), new(1.6f, 0.07f, 0.8f))
            .In(Paint.Iron).Block(new(-0.5f, 0.92f, -0.2f), new(0.2f, 0.06f, 0.26f))
            .Block(new(-0.5f, 0.98f, -0.28f), new(0.18f, 0.1f, 0.05f)).Block(new(-0.5f, 0.98f, -0.14f), new(0.18f, 0.1f, 0.05f));
        // The rails lie at heights of 0.2, 0.44 and 0.68. The body's front is at -0.35, and they
        // reach to -0.375, so they stand out from it.
        for (var drawer = 0; drawer < 3; drawer++) mesh.In(Paint.Steel).Block(new(0, 0.2f + drawer * 0.24f, -0.36f), new(1, 0.03f, 0.03f));
        // The size covers body and top, 0.85 + 0.07 = 0.92 high; the iron blocks rise above it.
        var thing = site.Put(new(mesh.Build("Workbench"), new(1.6f, 0.92f, 0.8f)), foot);
        thing.GetComponent<MeshRenderer>().IsStatic = false; // it gets an outline

        var bench = thing.AddComponent<Workbench>();
        var menu = bench.Menu = thing.AddComponent<openMenuSystem>();
        menu.openMenuEnabled = menu.useCustomActionOpenMenuSystem = true;
        menu.mainCustomActionOpenMenuSystem = thing.AddComponent<customActionOpenMenuWeaponAttachment>();
        Usable.AddTo(thing, "Use", "Workbench").Used.Bind(bench, static (bench, user) => bench.Use(user));
        site.Spot("Before The Workbench", foot - Vector3.UnitZ * 1.1f);
    }

    void Use(SceneObject user)
    {
        var hub = user.GetComponent<playerComponentsManager>();
        var manager = hub.mainPlayerWeaponsManager;
        // Closing is enough here: a Serve that still waits sees the closed menu and finishes by
        // itself.
        if (Menu.menuOpened) Menu.closeMenu();
        else if (!manager.isPlayerCarringWeapon() || !manager.currentIKWeapon.weaponUsesAttachment)
            Messages.Show(hub, "Draw a pistol or a rifle first");
        else if (FittingScreen.ChooseView(manager)) StartRoutine(Serve(hub));
    }

    IEnumerator Serve(playerComponentsManager hub)
    {
        var (manager, finder) = (hub.mainPlayerWeaponsManager, hub.mainUsingDevicesSystem);
        // Read before the menu opens, so that what is put back is the state from before the
        // session.
        var mindedMenus = finder.ignoreIfUsingDeviceActiveState;
        try
        {
            Menu.setCurrentPlayer(hub.SceneObject);
            Menu.openMenu();
            while (Menu.menuOpened && !manager.openWeaponAttachmentsMenuPaused && manager.isPlayerCarringWeapon()) yield return null;
            while (manager.editingWeaponAttachments) yield return null;

            // The menu may be closed already, by a second use, or still open, if the gun was put
            // away; hence the conditional call.
            Menu.closeMenuIfOpened();
            while (manager.openWeaponAttachmentsMenuPaused) yield return null;
        }
        finally
        {
            // In a finally block, so that it is also put back if a step above throws.
            finder.setIgnoreIfUsingDeviceActiveState(mindedMenus);
        }
    }
}
