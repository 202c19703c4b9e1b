namespace Game.Content;

/// <summary>Winds up while the button is held, with the arc shown, and throws at its release. It runs only in between.</summary>
public sealed class ThrowingArm : Component
{
    /// <summary>The animator's parameters.</summary>
    public const string WindingUp = "Winding Up", Lobs = "Lobs";

    const float SecondsBetweenThrows = 0.45f, SecondsOfAStone = 12;

    public playerController Body;
    public playerAbilitiesSystem Abilities;
    public launchTrayectory Arc;
    public Transform Hand;

    public simpleWeaponSystem Thrower;
    public getObjectFromInventorySystem Stock;
    public SceneObject GrenadeInHand;
    public throwObjectTrayectorySystem Stones;

    LiveGrenade takenUp;
    float readyAt;

    /// <summary>From winding up to the end of the swing no weapon can be used.</summary>
    public bool NeedsHand => Enabled || Time.Now < readyAt;

    bool HandsBusy => Body.actionActive || Body.ragdollCurrentlyActive || Body.driving || Body.swimModeActive || Body.isHeld();

    public void TakeGrenade()
    {
        if (!WindUp()) return;
        takenUp = Thrower.externalProjectileToFire ? Thrower.externalProjectileToFire.GetComponent<LiveGrenade>() : null;
        if (takenUp) takenUp.Hold(Hand);
        else GrenadeInHand.SetActive(true);
    }

    public void TakeStone()
    {
        if (WindUp()) Stones.inputInstantiateObject();
    }

    bool WindUp()
    {
        if (NeedsHand || HandsBusy) return false;
        if (GetComponent<bowSystem>() is var bow && bow) bow.cancelBowLoadedStateIfActive();
        Show(true);
        return true;
    }

    public void Throw()
    {
        if (HandsBusy) Lower();
        if (!Enabled) return;
        if (Stones.currentObjectToThrow)
        {
            SceneObject.Destroy(Stones.currentObjectToThrow, SecondsOfAStone);
            Stones.currentObjectToThrow.Transform.Position = Arc.shootPosition.Position;
            Stones.inputCalculateThrowDirection();
            Stones.inputThrowObject();
        }
        else Stock.useInventoryObject(1);

        takenUp = null;
        readyAt = Time.Now + SecondsBetweenThrows;
        Body.animator.SetTrigger(Lobs);
        Lower();
    }

    public void Lower()
    {
        if (!Enabled) return;
        Show(false);
        GrenadeInHand.SetActive(false);
        if (takenUp) takenUp.Hold(null);
        SceneObject.Destroy(Stones.currentObjectToThrow);
        Stones.setCurrentObjectToThrow(null);
        takenUp = null;
    }

    void Show(bool wound)
    {
        Enabled = wound;
        Arc.changeParableState(wound);
        Body.animator.SetBool(WindingUp, wound);
        Body.strafeFor(this, wound);
    }

    protected override void OnFrame()
    {
        if (Body && (HandsBusy || Abilities.cancellingCurrentAbilityPress)) Lower();
    }
}
