namespace Game.Content;

/// <summary>
/// Changes the hero from one shape into another, body and abilities at once. Only his own shape drives or holds a weapon:
/// when he does either, he is himself again.
/// </summary>
public sealed class Shapeshifter : Component
{
    /// <summary>A weapon that is put away appears on the back within so many seconds.</summary>
    const float PuttingAway = 1.5f;

    public playerComponentsManager Hub;
    public Costume Costume;
    /// <summary>In the order of <see cref="Transformations.All"/>.</summary>
    public HeroShape[] Shapes = [];
    public ParticleSystem Flash;
    public AudioSource Voice;

    float changedAt;

    public int Current { get; private set; }

    playerController Body => Hub.mainPlayerController;
    playerStatesManager Modes => Hub.mainPlayerStatesManager;
    playerAbilitiesSystem Abilities => Hub.mainPlayerAbilitiesSystem;

    bool IsDown => Body.isDead || Body.ragdollCurrentlyActive;

    /// <returns>False when he cannot just now.</returns>
    public bool Become(int shape)
    {
        if (shape == Current) return true;
        if (IsDown || Body.driving || !Shapes[shape].IsPossible) return false;
        LetGo();
        Modes.setPlayerModeByName(ModesFeature.Combat);
        Change(shape, Shapes[shape].Mode);
        return true;
    }

    /// <summary>
    /// Gives the hero his own shape back at once. He needs it to sit down, and a body that changes later would forget how it sits.
    /// </summary>
    public void BeHimself()
    {
        if (Current != Transformations.Hero) Change(Transformations.Hero, ModesFeature.Combat);
    }

    /// <summary>Lets go of all that he holds, and of all that holds him but the water.</summary>
    void LetGo()
    {
        var bar = Hub.mainInventoryManager.mainInventoryQuickAccessSlotsSystem;
        bar.stopChangeBetweenWeaponModesCoroutine();
        Hub.mainMeleeWeaponsGrabbedManager.checkIfReturnThrowWeaponOrDropItExternally();
        GetComponent<Footing>().StopFighting();
        Body.letGoOfHold();
        Hub.mainJetpackSystem.enableOrDisableJetpack(false);
        Modes.checkPlayerStates(disableWeaponsValue: true, disableAimModeValue: true, disableGrabModeValue: true,
            disableScannerModeValue: true, resetAnimatorStateValue: !Body.swimModeActive, disableGravityPowerValue: true,
            disablePowersValue: true, disablePlayerModesValue: true);
    }

    void Change(int shape, string mode)
    {
        if (Current == Transformations.Hero) RememberOwnAbilities();
        Shapes[Current].Take(false);
        Current = shape;
        Costume.Wear(shape);
        Shapes[shape].Take(true);
        if (mode != Modes.currentPlayersModeName) Modes.setPlayerModeByName(mode);
        Abilities.ownAbilitiesSetAside = shape == Transformations.Hero ? null : Shapes[Transformations.Hero].Abilities;
        Grant(Shapes[shape].Abilities);

        changedAt = Time.Now;
        ShowWeapons(shape == Transformations.Hero);
        Announce(shape);
    }

    void ShowWeapons(bool state)
    {
        Hub.mainPlayerWeaponsManager.enableOrDisableEnabledWeaponsMesh(state);
        Hub.mainMeleeWeaponsGrabbedManager.enableOrDisableAllMeleeWeaponMeshesOnCharacterBody(state);
        Hub.mainMeleeWeaponsGrabbedManager.enableOrDisableAllMeleeWeaponShieldMeshesOnCharacterBody(state);
    }

    /// <summary>He may have found new ones; the current one comes first.</summary>
    void RememberOwnAbilities() => Shapes[Transformations.Hero].Abilities =
    [
        .. Abilities.abilityInfoList.Where(static ability => ability.abilityEnabled)
            .OrderBy(ability => ability != Abilities.currentAbilityInfo),
    ];

    void Grant(List<abilityInfo> granted)
    {
        Abilities.deactivateAllAbilites();
        foreach (var ability in Abilities.abilityInfoList) ability.abilityEnabled = granted.Contains(ability);
        if (granted.Count > 0) Abilities.setCurrentAbilityByNameWithoutChecks(granted[0].Name);
    }

    void Announce(int shape)
    {
        var color = Transformations.All[shape].Color;
        (Flash.StartColor, Flash.EndColor) = (color.WithAlpha(0.6f), color.WithAlpha(0));
        Flash.Play();
        Voice.PlayOneShot(Shapes[shape].Sound);
        CameraShakes.Play(Hub, CameraShakes.Thump);
        if (Shapes[shape].Hint != "") Messages.Show(Hub, Shapes[shape].Hint);
        Shapes[shape].Hint = "";
    }

    protected override void OnLateFrame()
    {
        if (Current == Transformations.Hero || IsDown) return;
        var (shape, mode) = (Shapes[Current], Modes.currentPlayersModeName);
        if (mode != shape.Mode) Change(Transformations.Hero, mode);
        else if (!shape.IsPossible) BeHimself();
        else if (Time.Now < changedAt + PuttingAway) ShowWeapons(false);
    }
}
