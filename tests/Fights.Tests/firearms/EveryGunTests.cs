using System.Numerics;
using Game.Content;
using Zelmar;

namespace Game.Tests;

/// <summary>What holds for each gun in the hero's hands: the grips, the line of the barrel, where shots and blows land.</summary>
public sealed class EveryGunTests : IDisposable
{
    readonly Gunner hero = new();

    public static TheoryData<string> All => [.. Guns.All.Select(gun => gun.Name)];

    Transform Eye => hero.Guns.getMainCameraTransform();
    IKWeaponSystem Gun => hero.Guns.currentIKWeapon;

    public void Dispose() => hero.Dispose();

    void Draw(string gun, bool firstPerson = false)
    {
        if (firstPerson) hero.Press(Key.V);
        hero[gun].setWeaponEnabledState(true);
        hero.Draw(gun);
    }

    void Aim(bool state)
    {
        if (state) Devices.Next.Press(Key.Mouse1);
        else Devices.Next.Release(Key.Mouse1);
        hero.Host.Run(0.8f);
    }

    [Theory, MemberData(nameof(All))]
    public void Both_hands_hold_it_and_its_barrel_follows_the_view(string gun)
    {
        Draw(gun);
        Check("carried", aimed: false);
        Aim(true);
        Check("aimed", aimed: true);
        Aim(false);

        hero.Press(Key.C);
        hero.Host.Run(0.8f);
        Check("crouched", aimed: false);
        hero.Press(Key.C);
        hero.Host.Run(1);
        Check("up again", aimed: false);

        hero.Press(Key.Z);
        hero.Host.Run(1);
        Check("diving", aimed: true);

        void Check(string when, bool aimed)
        {
            foreach (var grip in Gun.thirdPersonWeaponInfo.handsInfo)
            {
                var gap = Vector3.Distance(grip.handTransform.Position, grip.position.Position);
                Assert.True(gap < 0.04f, $"{when}, the {grip.Name} is {gap:0.00} m from its grip");
            }
            var off = Maths.Angle(Gun.weaponSystemManager.weaponSettings.projectilePosition[0].Forward, Eye.Forward);
            Assert.True(!aimed || off < 5, $"{when}, the barrel is {off:0} degrees off the view");
        }
    }

    sealed class Plate : healthManagement
    {
        public readonly List<Vector3> Hits = [];

        public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos,
            SceneObject attacker, SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield,
            bool ignoreDamageInScreen, bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID,
            int damageTypeID) => Hits.Add(damagePos);
    }

    [Theory]
    [InlineData("Pistol", false), InlineData("Pistol", true), InlineData("Rocket Launcher", false), InlineData("Rocket Launcher", true)]
    public void A_shot_lands_on_the_reticle_near_and_far(string gun, bool firstPerson)
    {
        Draw(gun, firstPerson);
        Gun.weaponSystemManager.weaponSettings.isExplosive = false;
        Aim(true);
        // up, until the line of sight no longer runs into the floor
        for (var moves = 0; moves < 200 && Eye.Forward.Y < 0; moves++)
        {
            Devices.Next.MoveMouse(new(0, 4));
            hero.Host.Run(0.02f);
        }
        hero.Host.Run(1);

        foreach (var metres in new[] { 1, 4, 25, 100 })
        {
            var reticle = Eye.Position + Eye.Forward * ((metres - Eye.Position.Z) / Eye.Forward.Z);
            var plate = Gunner.Box("Plate", reticle, new(1, 1, 0.02f)).AddComponent<Plate>();
            hero.Host.Run(0.3f);
            hero.Press(Key.Mouse0);
            hero.Host.Run(2.6f);

            Assert.True(plate.Hits.Count == 1, $"{plate.Hits.Count} hits at {metres} m");
            Assert.InRange(Vector3.Distance(plate.Hits[0] with { Z = metres }, reticle), 0, 0.05f);
            plate.SceneObject.SetActive(false);
        }
    }

    [Theory]
    [InlineData(false, 1.2f, true), InlineData(true, 1.2f, true), InlineData(false, 2.6f, false)]
    public void A_blow_hurts_who_stands_in_reach(bool firstPerson, float metres, bool hurts)
    {
        Draw("Rifle", firstPerson);
        var health = Gunner.Stranger(new(0, 0, metres)).mainHealth;
        hero.Host.Run(0.5f);
        var whole = health.healthAmount;

        hero.Press(Key.T);
        hero.Host.Run(1);
        Assert.Equal(hurts ? Guns.Rifle.BlowDamage : 0, whole - health.healthAmount);
    }

    [Fact]
    public void Sustained_fire_makes_no_garbage_in_the_hero_either()
    {
        Draw("Rifle");
        var settings = Gun.weaponSystemManager.weaponSettings;
        Gunner.Box("Wall", new(0, 2, 12), new(30, 30, 1));
        Aim(true);
        Devices.Next.Press(Key.Mouse0);
        Fire(seconds: 16);

        // what each shot makes shows in every stretch; a pool that meets its busiest moment late, in one
        var least = long.MaxValue;
        for (var stretch = 0; stretch < 3; stretch++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var shots = Fire(seconds: 4);
            least = Math.Min(least, (GC.GetAllocatedBytesForCurrentThread() - before) / shots);
            Assert.InRange(shots, 30, 50);
        }
        Assert.InRange(least, 0, 8);

        int Fire(int seconds)
        {
            var fired = 0;
            for (var i = 0; i < seconds; i++)
            {
                settings.clipSize = settings.ammoPerClip;
                hero.Host.Run(1);
                fired += settings.ammoPerClip - settings.clipSize;
            }
            return fired;
        }
    }
}
