/*
 * Holds a closed mesh as a list of corners and a list of faces that index it, refines it and works
 * out its normals. Corners come in through Add, whose returned index AddFace expects. Divide
 * builds a finer cage and leaves this one as it was, while Settle moves corners in place and so
 * belongs after the last Divide; Normals reads the positions as they stand. Two faces that share
 * an edge must run along it in opposite directions, since Divide finds neighbours that way and
 * throws where an edge has none.
 */
namespace Game.Humanoid;

/// <summary>
/// A coarse closed surface of faces with any number of corners, rounded by subdivision (Catmull and Clark's).
/// Positions, bone weights and places in the texture come along.
/// </summary>
sealed class Cage
{
    public sealed class Vertex(Vector3 place, float[] weights)
    {
        public Vector3 Place = place;
        /// <summary>
        /// One share per bone, indexed by HumanBone.
        /// </summary>
        public readonly float[] Weights = weights;
    }

    public sealed class Face(int[] corners, Vector2[] map, BodyPart part)
    {
        public readonly int[] Corners = corners;
        /// <summary>
        /// Runs parallel to Corners. It is kept per face, so two faces may give a shared corner
        /// different places in the texture.
        /// </summary>
        public readonly Vector2[] Map = map;
        public readonly BodyPart Part = part;
    }

    public readonly List<Vertex> Vertices = [];
    public readonly List<Face> Faces = [];

    /// <summary>
    /// Returns the new corner's index. A bone named twice gets the sum of its weights; nothing
    /// scales them to 1.
    /// </summary>
    public int Add(Vector3 place, params ReadOnlySpan<(HumanBone bone, float weight)> skin)
    {
        var weights = new float[Skeleton.Count];
        foreach (var (bone, weight) in skin) weights[(int)bone] += weight;
        Vertices.Add(new(place, weights));
        return Vertices.Count - 1;
    }

    public void AddFace(BodyPart part, Vector2[] map, params int[] corners) => Faces.Add(new(corners, map, part));

    /// <summary>Divides the faces that are asked for; their neighbours get the new corners too, so no gap opens.</summary>
    public Cage Divide(Func<Face, bool> which)
    {
        var result = new Cage();
        var chosen = Faces.ConvertAll(f => which(f));
        // From a directed edge to the face that walks it; the face across the edge is found under
        // (b, a).
        var faceOf = new Dictionary<(int, int), int>();
        for (var f = 0; f < Faces.Count; f++)
            ForEdges(Faces[f], (a, b) => faceOf[(a, b)] = f);

        var centres = Faces.ConvertAll(f => Mean(f.Corners.Select(c => Vertices[c])));

        // Old corners move towards their surroundings, unless they touch what stays coarse.
        var around = Vertices.ConvertAll(_ => (faces: new List<int>(), edges: new List<int>()));
        for (var f = 0; f < Faces.Count; f++)
            ForEdges(Faces[f], (a, b) =>
            {
                around[a].faces.Add(f);
                // Only the edge leaving the corner is noted. The neighbouring face notes the next
                // one, so on a closed surface each edge counts once.
                around[a].edges.Add(b);
            });
        for (var v = 0; v < Vertices.Count; v++)
        {
            var (faces, edges) = around[v];
            if (faces.Count == 0 || !faces.All(f => chosen[f]))
            {
                // The Vertex object itself is shared with the new cage here, not copied.
                result.Vertices.Add(Vertices[v]);
                continue;
            }
            float n = faces.Count;
            var face = Mean(faces.Select(f => centres[f]));
            var edge = Mean(edges.Select(e => Mix((Vertices[v], 0.5f), (Vertices[e], 0.5f))));
            // The shares add up to 1: with n = 4 they are 1/4, 1/2 and 1/4, with n = 3 the old
            // place drops out. One corner is added for each old one, in order, so old indices stay
            // valid in the result.
            result.Vertices.Add(Mix((face, 1 / n), (edge, 2 / n), (Vertices[v], (n - 3) / n)));
        }

        var middles = new Dictionary<(int, int), int>();
        int Middle(int a, int b)
        {
            // Both faces at an edge ask for its middle in opposite directions; the sorted key
            // gives them the same corner.
            var key = a < b ? (a, b) : (b, a);
            if (middles.TryGetValue(key, out var known)) return known;
            int one = faceOf[(a, b)], two = faceOf[(b, a)];
            // Beside a face that stays coarse the middle remains on the straight edge, so that
            // face keeps its outline.
            var middle = chosen[one] && chosen[two]
                ? Mix((Vertices[a], 0.25f), (Vertices[b], 0.25f), (centres[one], 0.25f), (centres[two], 0.25f))
                : Mix((Vertices[a], 0.5f), (Vertices[b], 0.5f));
            result.Vertices.Add(middle);
            return middles[key] = result.Vertices.Count - 1;
        }

        for (var f = 0; f < Faces.Count; f++)
        {
            var face = Faces[f];
            var count = face.Corners.Length;
            if (chosen[f])
            {
                result.Vertices.Add(centres[f]);
                var centre = result.Vertices.Count - 1;
                var centreMap = face.Map.Aggregate((a, b) => a + b) / count;
                for (var i = 0; i < count; i++)
                {
                    int next = (i + 1) % count, last = (i + count - 1) % count;
                    // A face of n corners becomes n quads, each running from the old corner in the
                    // same direction as before, which keeps edges paired and normals outward.
                    result.AddFace(face.Part,
                        [face.Map[i], (face.Map[i] + face.Map[next]) / 2, centreMap, (face.Map[i] + face.Map[last]) / 2],
                        face.Corners[i], Middle(face.Corners[i], face.Corners[next]), centre, Middle(face.Corners[last], face.Corners[i]));
                }
                continue;
            }
            var corners = new List<int>();
            var map = new List<Vector2>();
            for (var i = 0; i < count; i++)
            {
                var next = (i + 1) % count;
                corners.Add(face.Corners[i]);
                map.Add(face.Map[i]);
                // A quad with one divided neighbour becomes a face of five corners.
                if (!chosen[faceOf[(face.Corners[next], face.Corners[i])]]) continue;
                corners.Add(Middle(face.Corners[i], face.Corners[next]));
                map.Add((face.Map[i] + face.Map[next]) / 2);
            }
            result.AddFace(face.Part, map.ToArray(), corners.ToArray());
        }
        return result;
    }

    /// <summary>Moves every corner to where endless division would bring it: all levels of detail have one shape.</summary>
    public void Settle()
    {
        var settled = Vertices.ConvertAll(v => v.Place);
        var around = Vertices.ConvertAll(_ => (edges: Vector3.Zero, opposite: Vector3.Zero, count: 0, even: true));
        foreach (var face in Faces)
            for (var i = 0; i < face.Corners.Length; i++)
            {
                var (edges, opposite, count, even) = around[face.Corners[i]];
                edges += Vertices[face.Corners[(i + 1) % face.Corners.Length]].Place;
                // Two corners on is the opposite one only in a quad; other faces clear the flag,
                // and their corners stay put.
                opposite += Vertices[face.Corners[(i + 2) % face.Corners.Length]].Place;
                around[face.Corners[i]] = (edges, opposite, count + 1, even && face.Corners.Length == 4);
            }
        for (var v = 0; v < Vertices.Count; v++)
        {
            var (edges, opposite, n, even) = around[v];
            // With n = 4 this is 16 parts the corner, 4 each neighbour and 1 each opposite corner,
            // over 36.
            if (even && n > 2) settled[v] = (n * n * Vertices[v].Place + 4 * edges + opposite) / (n * (n + 5));
        }
        // Written only after all sums are taken, and as new objects, since Divide may have left
        // the old ones in another cage too.
        for (var v = 0; v < Vertices.Count; v++) Vertices[v] = new(settled[v], Vertices[v].Weights);
    }

    /// <summary>Outward directions at the corners, weighed by the size of the faces that meet there.</summary>
    public Vector3[] Normals()
    {
        var normals = new Vector3[Vertices.Count];
        foreach (var face in Faces)
        {
            Vector3 sum = default, first = Vertices[face.Corners[0]].Place;
            // A fan of triangles from the first corner; each cross product is twice its triangle's
            // area long, which does the weighing. Reversing a face's corners would flip its
            // normal.
            for (var i = 1; i + 1 < face.Corners.Length; i++)
                sum += Vector3.Cross(Vertices[face.Corners[i + 1]].Place - first, Vertices[face.Corners[i]].Place - first);
            foreach (var corner in face.Corners) normals[corner] += sum;
        }
        for (var i = 0; i < normals.Length; i++) normals[i] = normals[i].Normalized;
        return normals;
    }

    static void ForEdges(Face face, Action<int, int> edge)
    {
        for (var i = 0; i < face.Corners.Length; i++) edge(face.Corners[i], face.Corners[(i + 1) % face.Corners.Length]);
    }

    static Vertex Mean(IEnumerable<Vertex> vertices)
    {
        var all = vertices.ToArray();
        return Mix(all.Select(v => (v, 1f / all.Length)).ToArray());
    }

    /// <summary>
    /// Shares are not scaled, so callers must pass ones that add up to 1 to keep the bone weights'
    /// total.
    /// </summary>
    static Vertex Mix(params ReadOnlySpan<(Vertex vertex, float share)> parts)
    {
        var mixed = new Vertex(default, new float[Skeleton.Count]);
        foreach (var (vertex, share) in parts)
        {
            mixed.Place += vertex.Place * share;
            for (var i = 0; i < mixed.Weights.Length; i++) mixed.Weights[i] += vertex.Weights[i] * share;
        }
        return mixed;
    }
}
