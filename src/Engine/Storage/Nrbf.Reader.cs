/*
 * Turns one decoded NRBF message back into objects of the root type and of the types its fields
 * lead to. ReadGraph first decodes the whole message and compares its class names with those that
 * Collect gathers; only then does Make create objects. Make hands members to Value and lists to
 * Fill, and both come back to Make for nested records. The objects made, the depth and the count
 * of entries belong to one message, so a Reader serves a single graph.
 */
using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace Engine;

public static partial class Nrbf
{
    /// <summary>A few bytes can claim any number of empty entries; all lists of a file together have no more than this.</summary>
    const int MostEntries = 1 << 20;
    /// <summary>Records within records.</summary>
    const int Deepest = 64;

    sealed class Reader(Type rootType)
    {
        readonly Dictionary<SerializationRecordId, object> made = new();
        int entries, depth;

        public object ReadGraph(Stream from)
        {
            // Outside the try, so a type that cannot be stored reaches the caller as an
            // ArgumentException and not as damage.
            var shape = Shape.Of(rootType);
            try
            {
                var root = NrbfDecoder.Decode(from, out var records, leaveOpen: true);
                var named = new HashSet<string>();
                Collect(shape, named);
                // Checks also the records that the root never leads to. A number whose field is
                // gone from the class is ignored, but a record of a class that no field names any
                // more refuses the file.
                foreach (var record in records.Values)
                    if (record is ClassRecord thing && !named.Contains(thing.TypeName.FullName))
                        throw new InvalidDataException(
                            $"The file holds a {thing.TypeName.FullName}, which does not belong into a {shape.Name}");
                return root is ClassRecord found && found.TypeName.FullName == shape.Name
                    ? Make(found, shape)
                    : throw new InvalidDataException($"The file does not hold a {shape.Name}");
            }
            // a text of less than no letters is an IOException
            catch (Exception fault) when (fault is SerializationException or IOException or NotSupportedException or FormatException
                or ArgumentException or InvalidOperationException or InvalidCastException or KeyNotFoundException or OverflowException)
            {
                throw new InvalidDataException($"The file is damaged: {fault.Message}", fault);
            }
        }

        /// <summary>
        /// A name already in the set ends the descent, so a record that holds a list of its own
        /// kind doesn't loop.
        /// </summary>
        static void Collect(Shape shape, HashSet<string> named)
        {
            if (shape.Primitive != 0 || shape.IsString || !named.Add(shape.Name)) return;
            if (shape.IsList) Collect(shape.Element, named);
            foreach (var field in shape.Fields) Collect(Shape.Of(field.FieldType), named);
        }

        object Make(ClassRecord record, Shape shape)
        {
            if (record.TypeName.FullName != shape.Name)
                throw new InvalidDataException($"A {record.TypeName.FullName} stands where a {shape.Name} belongs");
            if (shape.Type.IsEnum) return Enum.ToObject(shape.Type, record.GetInt32("value__"));
            if (made.TryGetValue(record.Id, out var known)) return known;
            // The root has depth 1 and lists count as well, so the 65th level is refused.
            if (++depth > Deepest) throw new InvalidDataException($"A {shape.Name} lies too deep");
            // Registered before its fields are filled, so a record that leads back to itself finds
            // this object.
            var thing = made[record.Id] = Activator.CreateInstance(shape.Type);
            if (shape.IsList) Fill((IList)thing, record, shape.Element);
            else
                foreach (var field in shape.Fields)
                    if (record.HasMember(field.Name))
                        field.SetValue(thing, Value(record.GetRawValue(field.Name), Shape.Of(field.FieldType)));
            depth--;
            return thing;
        }

        /// <summary>
        /// Types must match exactly: an int in a long field is refused, and so is null for a number
        /// or an enum.
        /// </summary>
        object Value(object raw, Shape shape) => raw switch
        {
            null when shape.Primitive == 0 && !shape.Type.IsEnum => null,
            ClassRecord record => Make(record, shape),
            not null when raw.GetType() == shape.Type => raw,
            _ => throw new InvalidDataException($"A {raw?.GetType().Name ?? "null"} stands where a {shape.Name} belongs"),
        };

        void Fill(IList list, ClassRecord record, Shape element)
        {
            var count = record.GetInt32("_size");
            var items = record.GetArrayRecord("_items");
            // Checked before the array is created. The whole array counts, spare places included:
            // after 1,000,000 entries another may have 48,576 at most. Subtracting keeps the sum
            // from overflowing.
            if (items is null || items.Rank != 1 || count < 0 || count > items.Lengths[0] || items.Lengths[0] > MostEntries - entries)
                throw new InvalidDataException($"A list of {element.Name} claims {count} entries");
            entries += items.Lengths[0];
            var values = items switch
            {
                SZArrayRecord<SerializationRecord> records => records.GetArray(),
                _ when element.Primitive != 0 || element.IsString => items.GetArray(element.Type.MakeArrayType()),
                _ => throw new InvalidDataException($"A list of {element.Name} holds something else"),
            };
            // Only the first "_size" entries belong to the list; the rest of the array is spare.
            for (var i = 0; i < count; i++) list.Add(Value(values.GetValue(i), element));
        }
    }
}
