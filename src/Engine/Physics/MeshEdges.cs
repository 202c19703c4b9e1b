using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Where two triangles of a mesh meet there is often no edge at all, or one that only the other triangle can be
/// touched at. Without this, whoever slides over a mesh catches on its seams.
/// </summary>
static class MeshEdges
{
    /// <summary>A contact nearer to an edge than this may be one with the edge.</summary>
    const float Near = 0.01f;
    const float Flat = 0.999f;

    /// <summary>
    /// Puts the normal of a contact right; false when it is none. Round things touch the neighbour by themselves, for
    /// others the normal is turned to the nearest one that is possible there.
    /// </summary>
    public static bool Smooth(TrianglePart triangle, Vector3 point, ref JVector normal, float outwards, bool isRound)
    {
        ref var body = ref triangle.RigidBody.Data;
        var rotation = body.Orientation.ToEngine();
        var back = Quaternion.Conjugate(rotation);
        var way = Vector3.Transform(normal.ToEngine() * outwards, back);
        ref readonly var own = ref triangle.Mesh.Indices[triangle.Index];
        var face = own.Normal.ToEngine();
        var tilt = Vector3.Dot(way, face);
        if (tilt > Flat)
        {
            // a hair's breadth beside a seam it leans a little: exactly upright, or fast feet are slowed down
            normal = (Vector3.Transform(face, rotation) * outwards).ToSolver();
            return true;
        }
        if (tilt < -0.7f) return false; // from behind

        var at = Vector3.Transform(point - body.Position.ToEngine(), back);
        var vertices = triangle.Mesh.Vertices;
        Vector3 a = vertices[own.IndexA].ToEngine(), b = vertices[own.IndexB].ToEngine(), c = vertices[own.IndexC].ToEngine();
        var possible = face; // away from all edges nothing else can be touched
        foreach (var (from, to, neighbour) in (ReadOnlySpan<(Vector3, Vector3, int)>)[(b, c, own.NeighborA), (c, a, own.NeighborB),
            (a, b, own.NeighborC)])
        {
            var across = Vector3.Normalize(Vector3.Cross(to - from, face)); // in the plane, out of the triangle
            if (Vector3.Dot(at - from, across) < -Near) continue;
            var nearest = neighbour < 0 ? way : NearestNormal(way, tilt, face, triangle.Mesh.Indices[neighbour].Normal.ToEngine(), across);
            if (nearest == way)
            {
                if (possible == face) possible = way;
                continue;
            }
            if (isRound) return false;
            possible = nearest;
        }
        if (possible != way) normal = (Vector3.Transform(possible, rotation) * outwards).ToSolver();
        return true;
    }

    /// <summary>A ridge can be touched from all sides between its two faces; a seam or a valley only from the face's.</summary>
    static Vector3 NearestNormal(Vector3 way, float tilt, Vector3 face, Vector3 beyond, Vector3 across)
    {
        var isRidge = Vector3.Dot(beyond, across) > 1 - Flat;
        if (!isRidge) return face;
        return tilt >= Vector3.Dot(face, beyond) - 0.001f ? way : beyond;
    }
}
