using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests;

public class BareComponentTests
{
    /// <summary>An empty reference is an ordinary value: a component without its partners does nothing.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void No_component_throws_on_a_bare_object(bool hasBody)
    {
        var faults = new List<string>();
        foreach (var type in typeof(health).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(Component)) || type.IsAbstract || type.ContainsGenericParameters) continue;
            try
            {
                using var host = new Host();
                var bare = new SceneObject("Bare");
                if (hasBody) GiveBody(bare.AddComponent(type));
                else bare.AddComponent(type);
                host.Run(1);
            }
            catch (Exception fault)
            {
                faults.Add($"{type.Name}: {fault.Message} {fault.StackTrace.Split('\n')[0]}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
    /// <summary>It stands on a floor, and knows its own body and collider.</summary>
    static void GiveBody(Component component)
    {
        Course.Floor();
        var own = new Component[] { component.SceneObject.AddComponent<CapsuleCollider>(), component.SceneObject.AddComponent<Body>() };
        foreach (var field in component.GetType().GetFields())
            if (Array.Find(own, field.FieldType.IsInstanceOfType) is { } part && field.FieldType != typeof(Component))
                field.SetValue(component, part);
    }
}
