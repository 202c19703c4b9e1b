using System.Runtime.CompilerServices;
using Game.Content;
using Game.Shell;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using ZLM.Localization;

namespace Game.Tests;

/// <summary>Every text that a player can read is there in German too.</summary>
public sealed class LanguageTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_text_on_the_screens_has_a_row()
    {
        SceneList.Register();
        var texts = new HashSet<string>();
        // free mode has things of its own
        var visits = Enumerable.Range(0, Scenes.Count).Select(static scene => (scene, ModeSelection.NoMode)).ToList();
        foreach (var scene in new[] { SceneList.Gameplay, SceneList.Museum })
            visits.Add((Scenes.IndexOf(scene), ModeSelection.FreeMode));
        foreach (var (scene, mode) in visits)
        {
            ModeSelection.modeNumber = mode;
            Scenes.Load(scene);
            texts.UnionWith(TextsInScene());
            host.Run(0.1f);
            texts.UnionWith(TextsInScene());
        }
        texts.UnionWith(Controls.Table.Groups.SelectMany(group => group.Controls.Select(control => control.Name).Append(group.Name)));
        texts.UnionWith(KeyLabels.Names.Values);
        texts.UnionWith(Messages());
        texts.RemoveWhere(string.IsNullOrEmpty);

        var loader = new localizationFileLoader();
        Resources.Add("Texts of the test", Languages.Table);
        loader.loadFile("Texts of the test", useResourcesPath: true);
        var book = new Phrasebook(loader.GetDictionaryValues("German"));
        var missing = new SortedSet<string>();
        foreach (var text in texts) book.Translate(KeyLabels.Plain(text), missing);

        var file = Path.Combine(AppContext.BaseDirectory, "missing-rows.csv");
        File.WriteAllLines(file, missing.Select(text => $"\"{text}\",\"\""));
        Assert.True(missing.Count == 0, $"{missing.Count} texts need a row in a German.csv of their subject; all are in {file}\n" +
            string.Join(" | ", missing));
    }

    static IEnumerable<string> TextsInScene() =>
    [
        .. All<Text>().Where(text => !text.AsWritten && !IsInKeysMenu(text)).Select(text => text.Content),
        .. All<Dropdown>().SelectMany(list => list.Options),
        .. All<InputField>().Select(field => field.Hint),
        .. All<infoPanelOnScreenSystem>().SelectMany(zone => new[] { zone.panelNameText, zone.panelOnScreenText }),
        .. All<showMessageOnHUDSystem>().SelectMany(messages => messages.messageInfoList).Select(message => message.messageContent),
        .. All<consoleMode>().SelectMany(console => console.commandInfoList).Select(command => command.description),
        .. All<inventoryListManager>().SelectMany(static catalog => catalog.inventoryCategoryInfoList).SelectMany(category =>
            category.inventoryList.SelectMany(static thing => new[] { thing.Name, thing.objectInfo }).Append(category.Name)),
        .. All<deviceStringAction>().SelectMany(device => new[] { device.deviceName, device.deviceAction }),
        .. All<dialogContentSystem>().SelectMany(talk => talk.completeDialogInfoList).SelectMany(talk => talk.dialogInfoList)
            .SelectMany(line => line.dialogLineInfoList.Select(answer => answer.dialogLineContent).Append(line.dialogContent)),
        .. All<objectiveEventSystem>().SelectMany(mission => mission.objectiveInfoList.Select(step => step.objectiveDescription)
            .Concat([mission.generalObjectiveName, mission.generalObjectiveDescription, mission.objectiveFullDescription,
                mission.objectiveLocaltion, mission.objectiveRewards])),
    ];

    /// <summary>They only come up in play, so they are looked for where they are written.</summary>
    static IEnumerable<string> Messages([CallerFilePath] string here = "") =>
        Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(here), "../../src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(static path => CSharpSyntaxTree.ParseText(File.ReadAllText(path)).GetRoot().DescendantNodes())
            .OfType<InvocationExpressionSyntax>().Where(static call => call.Expression.ToString() == "Messages.Show")
            .SelectMany(static call => call.DescendantNodes().OfType<LiteralExpressionSyntax>())
            .Where(static text => text.IsKind(SyntaxKind.StringLiteralExpression)).Select(static text => text.Token.ValueText);

    /// <summary>Its rows name controls, which are asked for by themselves, and keys, which are called as on the keyboard.</summary>
    static bool IsInKeysMenu(Text text) => text.GetComponentInParent<editButtonInput>();

    static T[] All<T>() where T : Component => SceneObject.FindComponents<T>(includeInactive: true);

    /// <summary>Only one of them would ever be read.</summary>
    [Fact]
    public void No_text_has_two_translations()
    {
        var rows = Languages.Table().Split('\n')
            .Select(static row => row.TrimEnd('\r').Split("\",\"")).Where(static row => row.Length == 2);
        Assert.Empty(rows.GroupBy(static row => row[0], static row => row[1])
            .Where(static group => group.Distinct().Count() > 1).Select(static group => $"{group.Key}: {string.Join(", ", group)}"));
    }

    [Theory]
    [InlineData("Resume", "Weiter")]
    [InlineData("LEVEL 7", "STUFE 7")]
    [InlineData("Take Pistol from Chest", "Aus Kiste Pistole nehmen")]
    [InlineData("Resume\nPistol", "Weiter\nPistole")]
    [InlineData("No row (for this)", "No row (for this)")]
    public void A_text_is_found_whole_by_lines_or_with_gaps(string text, string german)
    {
        var book = new Phrasebook(new Dictionary<string, string>
        {
            ["Resume"] = "Weiter", ["Pistol"] = "Pistole", ["Chest"] = "Kiste", ["LEVEL {0}"] = "STUFE {0}",
            ["Take {0}"] = "{0} nehmen", ["Take {0} from {1}"] = "Aus {1} {0} nehmen",
        });
        Assert.Equal(german, book.Translate(text));
    }
}
