using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One copying of an object tree: knows the copy of each object, component and record met so far.</summary>
sealed class CopyContext
{
    static int lastNumber;
    static CopyContext spare;

    int number;
    readonly List<EngineObject> originals = [];
    readonly Dictionary<object, object> records = new(ReferenceEqualityComparer.Instance);

    /// <summary>Its lists are as long as the tree, so the last one is used again.</summary>
    public static CopyContext Begin()
    {
        var context = spare ?? new();
        spare = null;
        context.number = ++lastNumber;
        return context;
    }

    public void Pair(EngineObject original, EngineObject copy)
    {
        original.Copy = copy;
        original.CopyNumber = number;
        originals.Add(original);
    }

    /// <summary>
    /// Forgets the copies. Otherwise a template would keep its last one in memory, and with that a whole scene that is long gone.
    /// </summary>
    public void End()
    {
        foreach (var original in originals) original.Copy = null;
        originals.Clear();
        records.Clear();
        spare = this;
    }

    /// <summary>What lies in the copied tree points into the copy; the rest of the world is shared.</summary>
    public EngineObject Of(EngineObject original) =>
        original is not null && original.CopyNumber == number ? original.Copy : original;

    public bool Knows(object record, out object copy) => records.TryGetValue(record, out copy);
    public void Remember(object record, object copy) => records[record] = copy;
}

/// <summary>Copies values of one type. Compiled once, so that copying a character costs little more than building it.</summary>
abstract class Copier
{
    static readonly ConcurrentDictionary<Type, Copier> byType = new();

    public static Copier For(Type type) =>
        byType.GetOrAdd(type, static type => (Copier)typeof(Copier<>).MakeGenericType(type).GetField("Instance").GetValue(null));

    public abstract object CopyObject(object value, CopyContext context);
    /// <summary>Copies the scene data of one object into another of the same type.</summary>
    public abstract void Fill(object original, object copy, CopyContext context);
    public abstract object New();

    /// <summary>Compiles now what the first copy would have to wait for. Any thread may do that.</summary>
    public abstract void Compile();

    /// <summary>For these types of components, and for the records that they hold.</summary>
    public static IEnumerable<Copier> ForAllIn(IEnumerable<Type> components)
    {
        var types = components.ToHashSet();
        foreach (var component in types.ToArray()) AddRecordsOf(component);
        return types.Select(For);

        void AddRecordsOf(Type owner)
        {
            foreach (var field in FieldsOf(owner, all: false))
            {
                var type = field.FieldType;
                if (IsCollection(type)) type = type.GetElementType() ?? type.GenericTypeArguments[^1];
                var isRecord = type is { IsClass: true, IsAbstract: false } && type != typeof(object) && !IsPlain(type) &&
                    !IsCollection(type) && !typeof(EngineObject).IsAssignableFrom(type);
                if (isRecord && types.Add(type)) AddRecordsOf(type);
            }
        }
    }

    /// <summary>Nothing to follow: the value itself is the copy.</summary>
    protected internal static bool IsPlain(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsPointer) return true;
        if (typeof(Delegate).IsAssignableFrom(type) || typeof(Asset).IsAssignableFrom(type) || typeof(MemberInfo).IsAssignableFrom(type))
            return true;
        if (type.IsValueType) return FieldsOf(type, true).All(field => IsPlain(field.FieldType));
        if (type == typeof(object) || type.IsInterface || typeof(EngineObject).IsAssignableFrom(type) || IsCollection(type)) return false;
        return type.Namespace == nameof(System) || type.Namespace?.StartsWith("System.") == true;
    }

    protected static bool IsCollection(Type type) => type.IsArray || type.IsGenericType && type.GetGenericTypeDefinition() is var kind
        && (kind == typeof(List<>) || kind == typeof(Dictionary<,>) || kind == typeof(HashSet<>));

    /// <summary>Public fields and those marked as scene data; or simply all.</summary>
    protected static IEnumerable<FieldInfo> FieldsOf(Type type, bool all)
    {
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            foreach (var field in at.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (all || (field.IsPublic || field.IsDefined(typeof(SceneDataAttribute), false)) && !field.IsInitOnly) yield return field;
    }
}

sealed class Copier<T> : Copier
{
    public static readonly Copier<T> Instance = new();

    /// <summary>Types that others derive from have to be asked for their real type.</summary>
    static readonly bool isExact = typeof(T).IsValueType || typeof(T).IsSealed;
    static readonly bool hasConstructor = typeof(T).IsValueType ||
        !typeof(T).IsAbstract && typeof(T)
        .GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    Func<T, CopyContext, T> copy;
    Action<T, T, CopyContext> fill;
    Func<T> create;

    public override object CopyObject(object value, CopyContext context) => Copy((T)value, context);
    public override void Fill(object original, object copy, CopyContext context) => (fill ??= MakeFill())((T)original, (T)copy, context);
    public override object New() => (create ??= MakeNew())();

    public override void Compile()
    {
        if (!hasConstructor) return; // such a field is mostly empty in a template, and its type may be abstract
        fill ??= MakeFill();
        create ??= MakeNew();
    }

    /// <summary>Called by the compiled code of other types.</summary>
    public static T CopyField(T value, CopyContext context) => Instance.Copy(value, context);

    public T Copy(T value, CopyContext context)
    {
        if (value is null) return value;
        if (!isExact && value.GetType() != typeof(T)) return (T)For(value.GetType()).CopyObject(value, context);
        return (copy ??= MakeCopy())(value, context);
    }

    Func<T, CopyContext, T> MakeCopy()
    {
        var type = typeof(T);
        if (IsPlain(type)) return static (value, _) => value;
        if (typeof(EngineObject).IsAssignableFrom(type))
            return static (value, context) => (T)(object)context.Of((EngineObject)(object)value);
        if (type.IsValueType) return MakeStructCopy();
        if (type.IsArray) return Collection(type.GetArrayRank() == 1 ? nameof(CopyArray) : nameof(CopyTable), type.GetElementType());
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Collection(nameof(CopyList), type.GetGenericArguments());
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>))
            return Collection(nameof(CopySet), type.GetGenericArguments());
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return Collection(nameof(CopyDictionary), type.GetGenericArguments());
        return (value, context) =>
        {
            if (context.Knows(value, out var known)) return (T)known;
            var made = (T)New();
            context.Remember(value, made);
            Fill(value, made, context);
            return made;
        };
    }

    static Func<T> MakeNew() => hasConstructor
        ? Expression.Lambda<Func<T>>(Expression.New(typeof(T))).Compile()
        : static () => (T)RuntimeHelpers.GetUninitializedObject(typeof(T));

    static Action<T, T, CopyContext> MakeFill()
    {
        ParameterExpression from = Expression.Parameter(typeof(T)), to = Expression.Parameter(typeof(T)),
            context = Expression.Parameter(typeof(CopyContext));
        // a type without a constructor of its own has no private state that should start afresh, so all of its fields are copied
        var steps = FieldsOf(typeof(T), !hasConstructor).Select(field => CopyOf(field, from, to, context)).ToList();
        return Expression.Lambda<Action<T, T, CopyContext>>(steps.Count > 0 ? Expression.Block(steps) : Expression.Empty(), from, to,
            context).Compile();
    }

    static Func<T, CopyContext, T> MakeStructCopy()
    {
        ParameterExpression from = Expression.Parameter(typeof(T)), context = Expression.Parameter(typeof(CopyContext)),
            to = Expression.Variable(typeof(T));
        var steps = new List<Expression> { Expression.Assign(to, from) };
        steps.AddRange(FieldsOf(typeof(T), true).Where(field => !field.IsInitOnly && !IsPlain(field.FieldType))
            .Select(field => CopyOf(field, from, to, context)));
        steps.Add(to);
        return Expression.Lambda<Func<T, CopyContext, T>>(Expression.Block([to], steps), from, context).Compile();
    }

    static Expression CopyOf(FieldInfo field, Expression from, Expression to, Expression context)
    {
        Expression value = Expression.Field(from, field);
        if (!IsPlain(field.FieldType))
            value = Expression.Call(typeof(Copier<>).MakeGenericType(field.FieldType).GetMethod(nameof(CopyField)), value, context);
        return Expression.Assign(Expression.Field(to, field), value);
    }

    static Func<T, CopyContext, T> Collection(string method, params Type[] elements) =>
        typeof(Copier<T>).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic).MakeGenericMethod(elements)
        .CreateDelegate<Func<T, CopyContext, T>>();

    static T CopyArray<TItem>(T value, CopyContext context)
    {
        if (context.Knows(value, out var known)) return (T)known;
        var made = (TItem[])((TItem[])(object)value).Clone();
        context.Remember(value, made);
        if (!IsPlain(typeof(TItem)))
            for (var i = 0; i < made.Length; i++) made[i] = Copier<TItem>.CopyField(made[i], context);
        return (T)(object)made;
    }

    /// <summary>Copies an array of several dimensions. Those only hold numbers, so nothing in them has to be copied itself.</summary>
    static T CopyTable<TItem>(T value, CopyContext _) => (T)((Array)(object)value).Clone();

    static T CopyList<TItem>(T value, CopyContext context)
    {
        if (context.Knows(value, out var known)) return (T)known;
        var list = (List<TItem>)(object)value;
        var made = new List<TItem>(list.Count);
        context.Remember(value, made);
        if (PlainItem<TItem>.Is) made.AddRange(list);
        else foreach (var item in list) made.Add(Copier<TItem>.CopyField(item, context));
        return (T)(object)made;
    }

    static T CopySet<TItem>(T value, CopyContext context)
    {
        var set = (HashSet<TItem>)(object)value;
        return (T)(object)new HashSet<TItem>(set.Select(item => Copier<TItem>.CopyField(item, context)), set.Comparer);
    }

    static T CopyDictionary<TKey, TValue>(T value, CopyContext context)
    {
        var dictionary = (Dictionary<TKey, TValue>)(object)value;
        var made = new Dictionary<TKey, TValue>(dictionary.Count, dictionary.Comparer);
        foreach (var (key, item) in dictionary) made[Copier<TKey>.CopyField(key, context)] = Copier<TValue>.CopyField(item, context);
        return (T)(object)made;
    }

    static class PlainItem<TItem>
    {
        public static readonly bool Is = IsPlain(typeof(TItem));
    }
}
