namespace Game.Content;

/// <summary>What a swing looks and sounds like: the body in line with the web, legs that follow the arc, and wind.</summary>
public sealed class SwingLook : Component
{
    public Swinger Swinger;
    /// <summary>The body leans about it.</summary>
    public Transform Centre;
    public Transform LeftHand, RightHand;
    public grapplingHookEffect Rope;
    public AudioSource Voice, Wind;

    /// <summary>In the hero's own space.</summary>
    Quaternion lean = Quaternion.Identity;
    bool leans, soars, handsFree;

    playerController Hero => Swinger.Hero;

    public void Throw(bool right)
    {
        Rope.changeLineRendererOriginPositionParent(right ? RightHand : LeftHand);
        Voice.Pitch = Chance.Range(0.9f, 1.15f);
        Voice.PlayOneShot(WebSounds.Shot);
    }

    public void Miss() => Voice.PlayOneShot(WebSounds.Miss);

    public void LetGo(bool somersault)
    {
        if (somersault) Hero.animator.CrossFade("Air Roll", 0.12f);
        Voice.PlayOneShot(WebSounds.Release, 0.5f);
    }

    protected override void OnLateFrame()
    {
        if (!Swinger) return;
        var hangs = Swinger.Hook.grapplingHookActive;
        var zips = Swinger.Zip.grapplingHookActive && !Swinger.Zip.attractingObjectActive;
        Blow(Swinger.Travelling || zips ? Maths.InverseLerp(10, 34, Hero.mainRigidbody.Velocity.Length()) : 0);
        if (soars != Swinger.Travelling) Hero.animator.SetBool(WebMoves.Soaring, soars = Swinger.Travelling);
        FreeHands((hangs || zips || soars) && !Hero.isPlayerAiming() && !Hero.isPlayerOnFirstPerson());
        if (!hangs && !zips && !leans) return;

        var wanted = Quaternion.Identity;
        // in first person it would swing what is on his back into the picture
        if ((hangs || zips) && !Hero.isPlayerOnFirstPerson())
        {
            var tip = (hangs ? Swinger.Hook : Swinger.Zip).grapplingHookTipTransform;
            var web = Transform.InverseTransformDirection(tip.Position - Centre.Position);
            wanted = Maths.FromTo(Vector3.Up, web.Normalized);
            if (hangs) Hero.animator.SetFloat(WebMoves.Arc, Maths.Clamp(-web.Normalized.Z * 1.6f, -1, 1), 0.08f, Time.Delta);
        }
        lean = Maths.Slerp(lean, wanted, (hangs || zips ? 13 : Hero.playerOnGround ? 20 : 5) * Time.Delta);
        leans = hangs || zips || Maths.Angle(lean, wanted) > 0.5f && !Hero.flyModeActive && !Hero.ragdollCurrentlyActive;
        if (!leans) lean = Quaternion.Identity;
        Centre.LocalRotation = lean;
    }

    /// <summary>A drawn gun goes along in one hand, so that the arms can reach for the web.</summary>
    void FreeHands(bool state)
    {
        if (handsFree == state) return;
        handsFree = state;
        ZLM_Utils.enableOrDisableIKOnWeaponsDuringAction(SceneObject, !state);
        // in first person the gun does not hear that
        if (!state && Hero.isPlayerOnFirstPerson() && Hero.weaponsManager) Hero.weaponsManager.setActionActiveState(false);
    }

    void Blow(float strength)
    {
        Wind.Volume = Maths.MoveTowards(Wind.Volume, strength * 0.7f, 1.5f * Time.UnscaledDelta);
        Wind.Pitch = 0.7f + Wind.Volume;
        if (Wind.Volume > 0 == Wind.IsPlaying) return;
        if (Wind.IsPlaying) Wind.Stop();
        else Wind.Play();
    }
}
