using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>What the shell hears of a character: its death, and the hero's first touch-down.</summary>
public sealed class customPlayerData_Script : Component, ICaughtInWeb
{
    /// <summary>Shown while the character is caught in a web.</summary>
    public SceneObject characterWebMesh;
    public bool isPlayer;

    health playerHealth;
    Animator anim;

    static CustomGameManager Manager => CustomGameManager.instance;

    protected override void OnCreate()
    {
        if (isPlayer)
        {
            playerHealth = GetComponent<health>();
            anim = GetComponent<Animator>();
        }
    }

    protected override void OnFrame()
    {
        if (!anim || !playerHealth || !Manager || !Stored.IsOn(Stored.FirstLanding) || !Stored.IsOn(Stored.PlayedForFirst)) return;
        if (!anim.GetBool("OnGround") || playerHealth.isDead()) return;
        Manager.TurnLandingBtnOn();
        Manager.ShowObjectiveWithDelay();
    }

    public void OnDeath()
    {
        if (!Manager) return;
        Manager.currentKillCount++;
        Manager.CheckLevelComplete();
    }

    public void OnPlayerDeath()
    {
        if (Manager) Manager.CheckLevelFail();
    }

    public void showWebMesh() => hudParts.show(characterWebMesh, true);
    public void TurnWebMeshOff() => CallLater(3, () => Hide(characterWebMesh));
}
