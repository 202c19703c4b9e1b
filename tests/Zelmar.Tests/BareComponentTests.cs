namespace Zelmar.Tests;

public class BareComponentTests
{
    /// <summary>An empty reference is an ordinary value: a component without its partners does nothing.</summary>
    [Fact]
    public void No_component_throws_on_a_bare_object()
    {
        var faults = new List<string>();
        foreach (var type in typeof(health).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(Component)) || type.IsAbstract || type.ContainsGenericParameters) continue;
            try
            {
                using var host = new Host();
                new SceneObject("Bare").AddComponent(type);
                host.Run(1);
            }
            catch (Exception fault)
            {
                faults.Add($"{type.Name}: {fault.Message} {fault.StackTrace.Split('\n')[0]}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
