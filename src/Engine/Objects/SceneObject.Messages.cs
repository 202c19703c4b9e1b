using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Calls the method of that name on every component of this object that has one, with none or one argument.
    /// No receiver is needed. The call may destroy the object.
    /// </summary>
    public void SendMessage(string method, object argument = null)
    {
        if (string.IsNullOrEmpty(method)) return;
        var components = ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Destroyed) Messages.Find(component.GetType(), method, argument?.GetType())?.Invoke(component, argument);
        }
    }

    /// <summary>The same for this object and all below it.</summary>
    public void BroadcastMessage(string method, object argument = null)
    {
        foreach (var part in GetComponentsInChildren<Transform>(true))
            if (part) part.SceneObject.SendMessage(method, argument);
    }
}

/// <summary>Methods by name, found and compiled at their first call.</summary>
static class Messages
{
    static readonly ConcurrentDictionary<(Type Type, string Method, Type Argument), Action<Component, object>> found = new();

    public static Action<Component, object> Find(Type type, string method, Type argument) =>
        found.GetOrAdd((type, method, argument), static key =>
    {
        MethodInfo best = null;
        for (var at = key.Type; best is null && at != typeof(Component); at = at.BaseType)
        {
            var named = at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(candidate => candidate.Name == key.Method && !candidate.IsGenericMethod).ToArray();
            best = named.FirstOrDefault(candidate => candidate.GetParameters() is [var only] && Takes(only.ParameterType, key.Argument))
                ?? named.FirstOrDefault(candidate => candidate.GetParameters().Length == 0);
            if (key.Argument is null) best = named.FirstOrDefault(candidate => candidate.GetParameters().Length == 0) ?? best;
        }
        return best is null ? null : Compile(best);
    });

    /// <summary>None can be passed where an object is expected.</summary>
    static bool Takes(Type parameter, Type argument) => argument is null ? !parameter.IsValueType : parameter.IsAssignableFrom(argument);

    static Action<Component, object> Compile(MethodInfo method)
    {
        ParameterExpression component = Expression.Parameter(typeof(Component)), argument = Expression.Parameter(typeof(object));
        var target = Expression.Convert(component, method.DeclaringType);
        var call = method.GetParameters() is [var only]
            ? Expression.Call(target, method, Expression.Convert(argument, only.ParameterType))
            : Expression.Call(target, method);
        return Expression.Lambda<Action<Component, object>>(call, component, argument).Compile();
    }
}
