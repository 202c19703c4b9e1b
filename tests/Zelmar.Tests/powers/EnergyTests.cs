using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.powers;

public sealed class EnergyTests : IDisposable
{
    readonly Host host = new();
    readonly otherPowers powers;
    readonly magicSpellActionSystem magic;
    string cast = "";

    public EnergyTests()
    {
        Course.Floor();
        var hero = new Walker().Controller;
        powers = hero.SceneObject.AddComponent<otherPowers>();
        powers.playerControllerManager = hero;
        powers.shootsettings.powerAmount = 50;
        magic = hero.SceneObject.AddComponent<magicSpellActionSystem>();
        magic.mainPlayerController = hero;
        magic.mainOtherPowers = powers;
        magic.useEnergyOnMagic = true;
        foreach (var (name, type) in new[] { ("1", "A"), ("2", "B"), ("3", "A") })
        {
            var spell = new magicSpellActionSystem.magicSpellActionInfo { magicTypeName = type, energyAmountUsed = 20 };
            spell.attackDuration = 0.2f;
            spell.delayToActiveEvent = 0.1f;
            spell.eventOnMagicUsed.Listen(() => cast += name);
            magic.magicSpellActionInfoList.Add(spell);
        }
        host.Run(0.1f);
        magic.enableOrDisableMagicSystem(true);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_bar_begins_with_the_exact_number()
    {
        var other = powers.SceneObject.AddComponent<otherPowers>();
        other.shootsettings.powerAmount = 12.5f;
        other.settings.powerBar = new SceneObject().AddComponent<Slider>();
        var text = other.settings.powerBarText = new SceneObject().AddComponent<Text>();
        host.Run(0.1f);
        Assert.Equal("12.5", text.Content);
        other.usePowerBar(1);
        Assert.Equal("12", text.Content);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_drain_tells_its_end_once(bool endsByItself)
    {
        var drain = new SceneObject().AddComponent<drainStatSystem>();
        var ends = 0;
        drain.envetOnEndDrain.Listen(() => ends++);
        drain.drainEnabled = drain.drainActive = true;
        drain.drainStatsEnabled = !endsByItself;
        drain.startDrainCoroutine();
        if (endsByItself) host.Run(0.1f);
        else drain.stopDrain();
        Assert.Equal((1, false), (ends, drain.drainActive));
    }

    [Theory]
    [InlineData(false, false, 1.9f, 30)]
    [InlineData(false, false, 4.5f, 40)]
    [InlineData(true, false, 3, 40)]
    [InlineData(true, false, 9, 50)]
    [InlineData(true, true, 9, 30)]
    public void EnergyComesBackAfterAPause(bool steadily, bool idleAI, float seconds, float energy)
    {
        powers.regeneratePower = true;
        powers.constantRegenerate = steadily;
        powers.usedByAI = idleAI;
        powers.regenerateTime = 2;
        powers.regenerateAmount = 5;
        powers.regenerateSpeed = 10;
        powers.usePowerBar(20);
        host.Run(seconds);
        Assert.Equal(energy, powers.getCurrentEnergyAmount(), tolerance: 0.6f);
    }

    [Theory]
    [InlineData(false, "AAAA", "1231", -30)]
    [InlineData(true, "AAA", "131", -10)]
    [InlineData(true, "BB", "2", 30)]
    [InlineData(true, "C", "", 50)]
    public void SpellsAreChosenAndPaidFor(bool byType, string inputs, string spells, float energy)
    {
        magic.useAttackTypes = byType;
        foreach (var type in inputs)
        {
            magic.useMagicSpell(type.ToString());
            host.Run(0.3f);
        }
        Assert.Equal((spells, energy), (cast, powers.getCurrentEnergyAmount()));
    }

    [Fact]
    public void SwitchingMagicOffEndsTheCast()
    {
        magic.useMagicSpell("");
        Assert.True(magic.attackInProcess);
        magic.enableOrDisableMagicSystem(false);
        magic.useMagicSpell("");
        Assert.False(magic.attackInProcess);
    }
}
