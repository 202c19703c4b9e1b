namespace Zelmar;

public partial class weaponAnimatorSystem
{
    /// <summary>A note for whoever tunes it: a weapon with an animator always strikes through it.</summary>
    public bool useMeleeAttackAnimation;
    public string meleeAttackAnimatorName = "Melee Attack";
    public float meleeAttackAnimationDuration = 1;
    /// <summary>Until the hit, after it, and the way back.</summary>
    public float meleeAttackStartDuration = 0.4f;
    public float meleeAttackMiddleDuration = 0.3f;
    public float meleeAttackEndDuration = 0.3f;

    /// <summary>Each blow is a random one of the list; while that is empty, the settings above serve.</summary>
    public bool useMultipleMeleeAttacks;
    public List<weaponMeleeAttackInfo> meleeAttackAnimatorNameList = new();

    weaponMeleeAttackInfo currentWeaponMeleeAttackInfo;
    bool meleeAttackCurrentlyActive;

    public class weaponMeleeAttackInfo
    {
        public string meleeAttackAnimatorName = "Melee Attack";
        public float meleeAttackAnimationDuration = 1;
        public float meleeAttackStartDuration = 0.4f;
        public float meleeAttackMiddleDuration = 0.3f;
        public float meleeAttackEndDuration = 0.3f;
    }

    public void setMeleeAttackInfo() =>
        currentWeaponMeleeAttackInfo = useMultipleMeleeAttacks ? Chance.Pick(meleeAttackAnimatorNameList) : null;

    public float getMeleeAttackStartDuration() => currentWeaponMeleeAttackInfo?.meleeAttackStartDuration ?? meleeAttackStartDuration;
    public float getMeleeAttackMiddleDuration() => currentWeaponMeleeAttackInfo?.meleeAttackMiddleDuration ?? meleeAttackMiddleDuration;
    public float getMeleeAttackEndDuration() => currentWeaponMeleeAttackInfo?.meleeAttackEndDuration ?? meleeAttackEndDuration;

    /// <summary>Whether the request was taken.</summary>
    public bool setMeleeAttackState(bool state)
    {
        if (reloadActive || state == meleeAttackCurrentlyActive || !request("Melee Attack", state)) return false;
        if (state) startPlaying(meleeAttackCoroutine(), on => meleeAttackCurrentlyActive = on);
        else meleeAttackCurrentlyActive = false;
        return true;
    }

    IEnumerator meleeAttackCoroutine()
    {
        aimActive = false;
        play(currentWeaponMeleeAttackInfo?.meleeAttackAnimatorName ?? meleeAttackAnimatorName);
        yield return Wait.Seconds(currentWeaponMeleeAttackInfo?.meleeAttackAnimationDuration ?? meleeAttackAnimationDuration);
        playGait(gait.idle);
    }
}
