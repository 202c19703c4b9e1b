/*
 * Checks the two jobs of buildPlayer: swapping a character's model and applying a template of
 * settings. The first test wires a character to an old model, builds it with a new one, and
 * compares the references held by its components with the new model's bones. The second saves a
 * template, changes the live settings, and sees which values the template brings back.
 */
using Game.Content;
using Game.Humanoid;

namespace Zelmar.Tests.animation;

/// <summary>A model becomes a character's body, and a template of settings makes it one kind of character.</summary>
public sealed class BuilderTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_part_gets_the_bones_of_the_new_model_and_the_old_one_goes()
    {
        var character = SceneObject.Template("character");
        var (old, model) = (new SceneObject("old", character.Transform), SceneObject.Template("model"));
        // The old bones hang under the old model, so a reference that is not moved over would
        // point into something that is about to be destroyed.
        Person.AddTo(character, Looks.Thug, old.Transform);
        var bones = Person.AddTo(model, Looks.Hero);
        var hub = character.AddComponent<playerComponentsManager>();
        hub.mainPlayerController = Locomotion.AddTo(character);
        hub.mainHeadTrack = character.AddComponent<headTrack>();
        // The holster starts as a child of the old model and survives only if the builder gives it
        // a new parent before that model goes.
        var (bend, holster) = (character.AddComponent<upperBodyRotationSystem>(), Actor.Mark(default, old.Transform));
        hub.mainBodyMountPointsSystem = character.AddComponent<bodyMountPointsSystem>();
        // HumanBone.Count is the number of bones and not a bone itself, so the lookup finds
        // nothing and the alternative, the chest, has to be used.
        hub.mainBodyMountPointsSystem.bodyMountPointInfoList.Add(new()
        {
            boneToAttach = HumanBone.Count, alternativeBoneToAttach = HumanBone.Chest,
            objectPointInfoList = [new() { objectTransform = holster }]
        });

        var builder = character.AddComponent<buildPlayer>();
        builder.currentCharacterModel = old;
        builder.newCharacterModel = model;
        builder.showDebugPrint = false;
        builder.buildCharacter();

        Assert.False(old);
        Assert.Same(bones.GetBone(HumanBone.Head), hub.mainPlayerController.animator.GetBone(HumanBone.Head));
        Assert.Same(bones.GetBone(HumanBone.Head), hub.mainHeadTrack.head);
        Assert.Same(bones.GetBone(HumanBone.Chest), holster.Parent);
        Assert.Equal((bones.GetBone(HumanBone.Spine), Vector3.UnitY), (bend.spineTransform, bend.chestUpVector));
    }

    /// <summary>
    /// Enemy outranks neutral: with both set the name says Enemy, with neutral alone Neutral, and
    /// with neither Friend.
    /// </summary>
    [Theory]
    [InlineData(true, true, "AI Enemy brute"), InlineData(false, true, "AI Neutral brute"), InlineData(false, false, "AI Friend brute")]
    public void A_template_brings_its_values_but_no_vector(bool enemy, bool neutral, string name)
    {
        var builder = SceneObject.Template("character").AddComponent<buildPlayer>();
        var size = new buildPlayer.settingsInfo { Name = "Size", useFloatValue = true, floatValue = 3, vector3Value = Vector3.One };
        var hostile = new buildPlayer.settingsInfo { Name = "AI Is Enemy", useRegularValue = true };
        builder.settingsInfoCategoryList = [new() { Name = "All", settingsInfoList = [size, hostile] }];
        builder.showDebugPrint = false;
        // The template is made while the float is 3 and the vector is One; the later changes to
        // the live setting must not reach it.
        builder.characterSettingsTemplateInfoList.Add(new() { Name = "Brute", template = builder.createSettingsListTemplate() });

        var (applied, madeHostile) = (0f, false);
        size.eventToSetFloatValue.Listen(value => applied = value);
        hostile.eventToEnableActiveValue.Listen(() => madeHostile = true);
        // The changed case of the name shows that settings are matched to the template regardless
        // of case, as "brute" further down is matched to "Brute".
        size.Name = "SIZE";
        size.floatValue = 1;
        size.vector3Value = Vector3.Zero;
        builder.setCharacterSettingsStatus(false, characterIsAI: true, enemy, neutral, "brute", useTemplateListValue: true);
        builder.adjustSettings();
        // The float is back at 3 from the template, while the vector keeps the zero set
        // afterwards. The hostile event fires in the enemy case alone, and the name uses "brute"
        // as it was passed in.
        Assert.Equal((name, 3, enemy, Vector3.Zero), (builder.Name, applied, madeHostile, size.vector3Value));
    }
}
