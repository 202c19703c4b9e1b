using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Game.Tests;

/// <summary>
/// A destroyed object reads as none, but the operators ?. and ?? and the patterns "is null" and "is { }" cannot know it.
/// The framework and the game must not use them on engine objects.
/// </summary>
public class NoneOperatorTests
{
    static readonly CSharpParseOptions options = new(LanguageVersion.Preview);

    static IEnumerable<string> Offences(IEnumerable<SyntaxTree> trees)
    {
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")).Split(Path.PathSeparator)
            .Where(path => Path.GetFileName(path) is not ("Zelmar.dll" or "Game.dll"))
            .Select(path => MetadataReference.CreateFromFile(path));
        var usings = CSharpSyntaxTree.ParseText("""
            global using System; global using System.Collections; global using System.Collections.Generic; global using System.IO;
            global using System.Linq; global using System.Numerics; global using System.Threading; global using Engine; global using Zelmar;
            namespace Zelmar { }
            """, options);
        var compilation = CSharpCompilation.Create("Sources", [.. trees, usings], references, new(OutputKind.DynamicallyLinkedLibrary));
        var root = compilation.GetTypeByMetadataName("Engine.EngineObject");
        Assert.NotNull(root);

        foreach (var tree in trees)
        {
            var model = compilation.GetSemanticModel(tree);
            foreach (var node in tree.GetRoot().DescendantNodes())
            {
                var asked = node switch
                {
                    ConditionalAccessExpressionSyntax access => access.Expression,
                    BinaryExpressionSyntax { RawKind: (int)SyntaxKind.CoalesceExpression } binary => binary.Left,
                    AssignmentExpressionSyntax { RawKind: (int)SyntaxKind.CoalesceAssignmentExpression } assignment => assignment.Left,
                    IsPatternExpressionSyntax test when AsksForNone(test.Pattern) => test.Expression,
                    _ => null,
                };
                // the engine's own look-ups give a live object or null
                if (asked is null || asked is InvocationExpressionSyntax &&
                    SymbolEqualityComparer.Default.Equals(model.GetSymbolInfo(asked).Symbol?.ContainingAssembly, root.ContainingAssembly))
                    continue;
                for (var type = model.GetTypeInfo(asked).Type; type is not null; type = type.BaseType)
                    if (SymbolEqualityComparer.Default.Equals(type, root))
                        yield return $"{tree.FilePath}({tree.GetLineSpan(node.Span).StartLinePosition.Line + 1}): {node}";
            }
        }
    }

    static bool AsksForNone(PatternSyntax pattern) => pattern switch
    {
        ConstantPatternSyntax constant => constant.Expression.IsKind(SyntaxKind.NullLiteralExpression),
        UnaryPatternSyntax not => AsksForNone(not.Pattern),
        RecursivePatternSyntax { Type: null } => true,
        _ => false,
    };

    [Fact]
    public void Sources_ask_engine_objects_only_in_ways_that_know_destroyed_ones()
    {
        var source = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here()), "../../src"));
        var trees = new[] { "Zelmar", "Game" }
            .SelectMany(project => Directory.EnumerateFiles(Path.Combine(source, project), "*.cs", SearchOption.AllDirectories))
            .Where(path => !path.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
            .Select(path => CSharpSyntaxTree.ParseText(File.ReadAllText(path), options, path)).ToArray();
        Assert.NotEmpty(trees);
        var offences = string.Join('\n', Offences(trees));
        Assert.True(offences.Length == 0, offences);
    }

    static string Here([CallerFilePath] string path = "") => path;

    [Fact]
    public void The_check_tells_engine_objects_from_others()
    {
        var tree = CSharpSyntaxTree.ParseText("""
            class Probe : Component
            {
                Probe other; string text; Action call; List<Probe> list;
                void Run()
                {
                    other?.Run();
                    var a = other ?? this;
                    if (other is null || other is not null || other is { Enabled: true }) return;
                    other ??= this;
                    if (GetComponent<Probe>() is { } found) GetComponentInParent<Probe>()?.Run();
                    call?.Invoke(); list?.Clear(); text ??= ""; if (text is null || other == null || !other || other is Probe) return;
                }
            }
            """, options);
        Assert.Equal(6, Offences([tree]).Count());
    }
}
