/*
 * Sets up the scene that the screen tests share: a host, a floor whose top is at height 0, and a
 * hero spawned at the origin from a template with his full HUD. The constructor subscribes to the
 * log, populates the scene and runs the host briefly, so the components have started when a test
 * gets them. Tests reach the HUD through Hero, Menus and Part, move time on with Host, and must
 * dispose of the scene.
 */
using System.Numerics;
using Game.Content;
using Game.Humanoid;

namespace Zelmar.Tests;

/// <summary>The game's hero with his whole screen, on a bare floor, looking along z. He has three more menus: "A", "B" and "C".</summary>
sealed class HudScene : IDisposable
{
    sealed class ThreeMenus : Feature
    {
        /// <summary>
        /// The three time scales differ, so the scale in force can tell which menu has set it.
        /// </summary>
        public override void AddHud(Character player, Hud hud)
        {
            GameMenu.AddPanel<ingameMenuPanel>(player, hud, "A", timeScale: 0);
            GameMenu.AddPanel<ingameMenuPanel>(player, hud, "B", timeScale: 0.25f);
            GameMenu.AddPanel<ingameMenuPanel>(player, hud, "C", timeScale: 1);
        }
    }

    static SceneObject template;

    public readonly Host Host = new();
    public readonly List<string> Logged = [];
    public playerComponentsManager Hero;

    public menuPause Menus => Hero.mainPauseManager;

    public HudScene()
    {
        Log.Written += Note;
        // The template is static and built once, then reused by later scenes.
        if (!template) template = Character.Player("Hero", Looks.Hero, new ThreeMenus()).Root;
        Scenes.Populate(() =>
        {
            Box(new(0, -0.5f, 0), new(200, 1, 200));
            Hero = new SceneManagers().AddPlayer(template, Vector3.Zero);
        });
        Host.Run(0.3f);
    }

    public playerComponentsManager AddSecondPlayer()
    {
        var player = Character.Spawn(template, new(4, 0, 0));
        Host.Run(0.1f);
        return player;
    }

    /// <summary>
    /// Keeps lines of every kind, so a test has to look for the one it means.
    /// </summary>
    void Note(string line, LogKind kind) => Logged.Add(line);

    /// <summary>
    /// Finds only components that sit on the same object as the pause menu.
    /// </summary>
    public T Part<T>() where T : Component => Menus.GetComponent<T>();

    /// <summary>The names of the in-game menus that are open.</summary>
    public string Open => string.Concat(Menus.ingameMenuInfoList.Where(menu => menu.menuOpened).Select(menu => menu.Name));

    public static SceneObject Box(Vector3 centre, Vector3 size)
    {
        var box = new SceneObject("Box");
        box.Transform.Position = centre;
        box.AddComponent<BoxCollider>().Size = size;
        return box;
    }

    /// <summary>Something with health, a bar and numbers.</summary>
    public health Dummy(Vector3 feet)
    {
        var dummy = new SceneObject("Dummy") { Tag = Tags.Enemy };
        // Switched off while it is put together, so that it comes to life with its place, health
        // and bar complete.
        dummy.SetActive(false);
        dummy.Transform.Position = feet;
        var life = dummy.AddComponent<health>();
        Overhead.AddTo(life, "Dummy", height: 2);
        dummy.SetActive(true);
        Host.Run(0.1f);
        return life;
    }

    /// <summary>
    /// Each key is down for one frame and up for the next, so the keys follow one another and are
    /// never held together.
    /// </summary>
    public void Tap(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Devices.Next.Press(key);
            Host.Run(1 / 60f);
            Devices.Next.Release(key);
            Host.Run(1 / 60f);
        }
    }

    public void Dispose()
    {
        // Log.Written is static, so without this the disposed scene would go on collecting the
        // lines of later tests.
        Log.Written -= Note;
        Host.Dispose();
    }
}
