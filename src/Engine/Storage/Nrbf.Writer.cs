/*
 * Writes one object graph as a complete NRBF message: header, library, records and end mark.
 * WriteGraph works through a queue that starts with the root; WriteObject and WriteArray write one
 * entry each, and WriteValue puts a reference in place of a nested record or list and queues it on
 * first sight. Depth of nesting therefore costs no recursion, and shared or circular objects are
 * written once. The ids and class descriptions hold for one message only, so each graph needs a
 * new Writer.
 */
using System.Text;

namespace Engine;

public static partial class Nrbf
{
    sealed class Writer(Stream stream)
    {
        /// <summary>
        /// Leaves the stream open, because another graph or a checksum may follow.
        /// </summary>
        readonly BinaryWriter output = new(stream, new UTF8Encoding(false), true);
        /// <summary>
        /// Compares by identity, so two records that are equal but separate stay two, whatever
        /// their Equals says.
        /// </summary>
        readonly Dictionary<object, int> ids = new(ReferenceEqualityComparer.Instance);
        /// <summary>
        /// Compares by content, unlike the ids of objects: equal texts share one record.
        /// </summary>
        readonly Dictionary<string, int> textIds = new();
        /// <summary>
        /// The id of the first object of each class, whose record carries the names and types of
        /// the members.
        /// </summary>
        readonly Dictionary<string, int> firstOfClass = new();
        /// <summary>
        /// ArrayOf is null for an object. Otherwise Thing is a list whose backing array is due, and
        /// ArrayOf is the shape of its elements.
        /// </summary>
        readonly Queue<(int Id, object Thing, Shape ArrayOf)> waiting = new();
        const int Library = 2;
        /// <summary>
        /// 1 is the root and 2 the library, so the first id given out is 3.
        /// </summary>
        int lastId = 2;

        public void WriteGraph(object root)
        {
            var shape = Shape.Of(root.GetType());
            if (!shape.IsList && !shape.IsOwn) throw new ArgumentException("The root of a graph is a record or a list");
            output.Write((byte)Record.Header);
            output.Write(1);  // the root's id
            output.Write(-1); // no call header
            output.Write(1);  // format version 1.0
            output.Write(0);
            output.Write((byte)Record.Library);
            output.Write(Library);
            output.Write(LibraryName);

            // The root gets its id before anything is written, so a field that points back to it
            // becomes a reference to 1.
            ids[root] = 1;
            waiting.Enqueue((1, root, null));
            while (waiting.TryDequeue(out var next))
            {
                if (next.ArrayOf is not null) WriteArray(next.Id, (IList)next.Thing, next.ArrayOf);
                else WriteObject(next.Id, next.Thing, Shape.Of(next.Thing.GetType()));
            }
            output.Write((byte)Record.End);
            output.Flush();
        }

        /// <summary>
        /// Writes the head, then the member values in the order in which the head names them. A
        /// list is stored as a class with three members, an enum as a class with one.
        /// </summary>
        void WriteObject(int id, object thing, Shape shape)
        {
            if (shape.IsList)
            {
                var list = (IList)thing;
                if (WriteClassHead(id, shape))
                {
                    WriteMembers(["_items", "_size", "_version"]);
                    // The kinds of all three members come first, then the details of each in the
                    // same order. An array of texts has no details.
                    output.Write((byte)(shape.Element.Primitive != 0 ? MemberKind.PrimitiveArray
                        : shape.Element.IsString ? MemberKind.StringArray
                        : shape.Element.IsList ? MemberKind.SystemClass : MemberKind.Class));
                    output.Write((byte)MemberKind.Primitive);
                    output.Write((byte)MemberKind.Primitive);
                    if (shape.Element.Primitive != 0) output.Write(shape.Element.Primitive);
                    else if (!shape.Element.IsString) WriteClassName(shape.Element, "[]");
                    // Int32 in the numbering of Shape, for "_size" and then "_version".
                    output.Write((byte)8);
                    output.Write((byte)8);
                }
                // The reference goes ahead of the array, which the queue brings later. This id
                // stays out of the ids map, where the list already stands with its own.
                var arrayId = ++lastId;
                output.Write((byte)Record.Reference);
                output.Write(arrayId);
                output.Write(list.Count);
                output.Write(list.Count); // the change counter of a list that was filled once
                waiting.Enqueue((arrayId, list, shape.Element));
                return;
            }

            if (WriteClassHead(id, shape))
            {
                if (shape.Type.IsEnum)
                {
                    WriteMembers(["value__"]);
                    output.Write((byte)MemberKind.Primitive);
                    output.Write((byte)8);
                }
                else
                {
                    var members = Array.ConvertAll(shape.Fields, field => Shape.Of(field.FieldType));
                    WriteMembers(Array.ConvertAll(shape.Fields, field => field.Name));
                    foreach (var member in members)
                        output.Write((byte)(member.Primitive != 0 ? MemberKind.Primitive : member.IsString ? MemberKind.String
                            : member.IsList ? MemberKind.SystemClass : MemberKind.Class));
                    // Second pass, in the same order: the number of a plain type or the name of a
                    // class. Texts have no entry here, so the reader expects none.
                    foreach (var member in members)
                    {
                        if (member.Primitive != 0) output.Write(member.Primitive);
                        else if (!member.IsString) WriteClassName(member);
                    }
                }
                // Ends the description of an own class. The description of a list has no library
                // id, and a repeated class has no description at all.
                output.Write(Library);
            }
            // An enum has no Fields in its Shape, so the loop below adds nothing to this one
            // number.
            if (shape.Type.IsEnum) output.Write((int)thing);
            foreach (var field in shape.Fields) WriteValue(field.GetValue(thing), Shape.Of(field.FieldType));
        }

        /// <summary>True when the class has to be described; a second object only points to the first.</summary>
        bool WriteClassHead(int id, Shape shape)
        {
            // When objects 1 and 5 are of one class, 1 carries the description and 5 writes only
            // its own id and a 1. The class is registered as its first head is written, so the id
            // always points backwards.
            if (firstOfClass.TryGetValue(shape.Name, out var first))
            {
                output.Write((byte)Record.ClassWithId);
                output.Write(id);
                output.Write(first);
                return false;
            }
            firstOfClass[shape.Name] = id;
            output.Write((byte)(shape.IsList ? Record.SystemClass : Record.Class));
            output.Write(id);
            output.Write(shape.Name);
            return true;
        }

        void WriteMembers(string[] names)
        {
            output.Write(names.Length);
            foreach (var name in names) output.Write(name);
        }

        /// <summary>
        /// The suffix makes it the name of an array type. The library id follows for own classes
        /// only, as lists belong to the system.
        /// </summary>
        void WriteClassName(Shape shape, string suffix = "")
        {
            output.Write(shape.Name + suffix);
            if (!shape.IsList) output.Write(Library);
        }

        /// <summary>
        /// The type must be exactly the declared one: an object of a derived class is refused,
        /// since its name and its further fields are not in the description. An enum is written in
        /// place with a new id each time, because a boxed value has no identity to share.
        /// </summary>
        void WriteValue(object value, Shape shape)
        {
            // No record mark precedes a plain value; its type is already in the class description
            // or the array head.
            if (shape.Primitive != 0) WritePrimitive(value);
            else if (value is null) output.Write((byte)Record.Null);
            else if (value is string text) WriteText(text);
            else if (shape.Type.IsEnum) WriteObject(++lastId, value, shape);
            else if (value.GetType() != shape.Type)
                throw new ArgumentException($"A {value.GetType().Name} stands where a {shape.Type.Name} is stored");
            else WriteReference(value);
        }

        void WriteReference(object value)
        {
            if (!ids.TryGetValue(value, out var id))
            {
                // The id is fixed before the object is written, so later mentions, even from
                // within it, find it and don't queue it again.
                ids[value] = id = ++lastId;
                waiting.Enqueue((id, value, null));
            }
            output.Write((byte)Record.Reference);
            output.Write(id);
        }

        void WriteText(string text)
        {
            if (textIds.TryGetValue(text, out var id))
            {
                output.Write((byte)Record.Reference);
                output.Write(id);
                return;
            }
            // The first occurrence stands in place with its text; later ones refer to it.
            textIds[text] = ++lastId;
            output.Write((byte)Record.String);
            output.Write(lastId);
            output.Write(text);
        }

        /// <summary>
        /// The cases cover the types to which Shape gives a number. A type added there needs a case
        /// here, or its bytes are missing and everything behind them shifts.
        /// </summary>
        void WritePrimitive(object value)
        {
            switch (value)
            {
                case bool flag: output.Write(flag); break;
                case byte number: output.Write(number); break;
                case short number: output.Write(number); break;
                case int number: output.Write(number); break;
                case long number: output.Write(number); break;
                case float number: output.Write(number); break;
                case double number: output.Write(number); break;
                // The ticks fit into the lower 62 bits and the kind takes the upper two: Utc is 1
                // and sets bit 62, Local is 2 and sets the sign bit.
                case DateTime date: output.Write(date.Ticks | (long)date.Kind << 62); break;
            }
        }

        void WriteArray(int id, IList items, Shape element)
        {
            var isClass = element.Primitive == 0 && !element.IsString;
            output.Write((byte)(isClass ? Record.BinaryArray : element.IsString ? Record.StringArray : Record.PrimitiveArray));
            output.Write(id);
            if (isClass)
            {
                output.Write((byte)0); // one dimension, from 0
                output.Write(1);
            }
            // The length of the array is the capacity and not the count: a list with room for 8
            // that holds 5 writes 8 here, 5 items and 3 spare places.
            var capacity = Shape.Of(items.GetType()).Capacity(items);
            output.Write(capacity);
            if (isClass)
            {
                output.Write((byte)(element.IsList ? MemberKind.SystemClass : MemberKind.Class));
                WriteClassName(element);
            }
            else if (!element.IsString)
            {
                output.Write(element.Primitive);
            }
            foreach (var item in items) WriteValue(item, element);

            var spare = capacity - items.Count;
            if (spare == 0) return;
            if (element.Primitive != 0)
            {
                // Plain arrays have no record for null, so each spare place is written out as a
                // default value. Other arrays cover them all with one run of nulls.
                var empty = Activator.CreateInstance(element.Type);
                for (var i = 0; i < spare; i++) WritePrimitive(empty);
            }
            else
            {
                output.Write((byte)Record.NullRun);
                output.Write(spare);
            }
        }
    }
}
