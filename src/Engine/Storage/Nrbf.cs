using System.Reflection;

namespace Engine;

/// <summary>
/// Object graphs of plain record classes in the MS-NRBF format. A record class has public fields (numbers, flags,
/// texts, dates, enums, other records and lists of all these) and a constructor without arguments.
/// Several graphs may stand one after the other in a stream.
/// </summary>
public static partial class Nrbf
{
    /// <summary>Writes one graph where the stream stands. The root is a record or a list.</summary>
    public static void Write(Stream to, object root) => new Writer(to).WriteGraph(root);

    /// <summary>
    /// Reads one graph and leaves the stream right behind it. Only <typeparamref name="T"/> and the records that its
    /// fields name are ever made; anything else, and any damage, is an <see cref="InvalidDataException"/>.
    /// A field that the file does not have keeps its default.
    /// </summary>
    public static T Read<T>(Stream from) where T : class => (T)new Reader(typeof(T)).ReadGraph(from);

    internal enum Record : byte
    {
        Header = 0, ClassWithId = 1, SystemClass = 4, Class = 5, String = 6, BinaryArray = 7,
        Reference = 9, Null = 10, End = 11, Library = 12, NullRun = 14,
        PrimitiveArray = 15, StringArray = 17,
    }

    internal enum MemberKind : byte { Primitive = 0, String = 1, SystemClass = 3, Class = 4, StringArray = 6, PrimitiveArray = 7 }

    const string LibraryName = "Game";
    const string ListName = "System.Collections.Generic.List`1";

    /// <summary>How one type is stored. Names leave out the namespace: an inner class is "outer+inner".</summary>
    internal sealed class Shape
    {
        static readonly Dictionary<Type, Shape> known = new();

        public readonly Type Type;
        /// <summary>The number of the format for a plain value, 0 for anything else.</summary>
        public readonly byte Primitive;
        public readonly bool IsList;
        public readonly Shape Element;
        /// <summary>Of a list: the format keeps the spare places.</summary>
        public readonly Func<IList, int> Capacity;
        public readonly FieldInfo[] Fields = [];
        public readonly string Name;

        Shape(Type type)
        {
            Type = type;
            known[type] = this; // a record may hold a list of its own kind
            Primitive = (byte)(type.IsEnum ? 0 : Type.GetTypeCode(type) switch
            {
                TypeCode.Boolean => 1,
                TypeCode.Byte => 2,
                TypeCode.Double => 6,
                TypeCode.Int16 => 7,
                TypeCode.Int32 => 8,
                TypeCode.Int64 => 9,
                TypeCode.Single => 11,
                TypeCode.DateTime => 13,
                _ => 0,
            });
            if (Primitive != 0 || type == typeof(string))
            {
                Name = type.FullName;
            }
            else if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            {
                IsList = true;
                Element = Of(type.GetGenericArguments()[0]);
                Capacity = typeof(Shape).GetMethod(nameof(CapacityOf), BindingFlags.Static | BindingFlags.NonPublic)
                    .MakeGenericMethod(Element.Type).CreateDelegate<Func<IList, int>>();
                Name = $"{ListName}[[{Element.Name}, {(Element.IsOwn ? LibraryName : "mscorlib")}]]";
            }
            else if (type.IsEnum && Enum.GetUnderlyingType(type) == typeof(int))
            {
                Name = NameOf(type);
            }
            else if (type.IsClass && !type.IsAbstract && !type.IsArray && !type.IsGenericType &&
                type.GetConstructor(Type.EmptyTypes) is not null
                     && !typeof(EngineObject).IsAssignableFrom(type) && type.Assembly != typeof(object).Assembly)
            {
                Name = NameOf(type);
                Fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public);
                Array.Sort(Fields, static (a, b) => a.MetadataToken.CompareTo(b.MetadataToken)); // as they are declared
                foreach (var field in Fields) Of(field.FieldType);
            }
            else
            {
                known.Remove(type);
                throw new ArgumentException($"{type} is not a record class: it cannot be stored");
            }
        }

        public bool IsString => Type == typeof(string);
        public bool IsOwn => Primitive == 0 && !IsString && !IsList;

        public static Shape Of(Type type)
        {
            lock (known) return known.TryGetValue(type, out var shape) ? shape : new Shape(type);
        }

        static int CapacityOf<T>(IList list) => ((List<T>)list).Capacity;

        static string NameOf(Type type) => type.DeclaringType is { } outer ? NameOf(outer) + "+" + type.Name : type.Name;
    }
}
