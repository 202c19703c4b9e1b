/*
 * Lays out a two-legged dinosaur on its plinth, with its head to the south. Skeleton draws the
 * plinth and its two bulks, then has a Bones object add spine, ribs, limbs, hips and skull. The
 * bones are given in units of their own, measured from the top of the plinth, and Bone turns these
 * into places in the room. All of it goes into the furnishings' own builder, partly through Strut.
 */
namespace Game.Museum;

// The skeleton in the great hall.
sealed partial class Furnishings
{
    /// <summary>A hunter of long ago, on its way to whoever comes in by the southern door.</summary>
    void Skeleton(Vector3 foot)
    {
        // The wooden base of 0.35 and the brass rim of 0.04 together; the feet rest on this
        // height.
        const float plinth = 0.39f;
        look.At(foot).In(Paint.Wood * 0.45f).Block(Vector3.Zero, new(2.4f, 0.35f, 4.8f))
            .In(brass).Block(new(0, 0.35f, 0), new(2.46f, 0.04f, 4.86f)).Block(new(0, 0.1f, -2.42f), new(0.9f, 0.18f, 0.03f));
        site.Bulk("Skeleton Plinth", foot, new(2.4f, plinth, 4.8f));
        site.Bulk("Skeleton", foot + new Vector3(0, plinth, 0.2f), new(0.9f, 2.6f, 3));

        var bones = new Bones(this, foot + new Vector3(0, plinth, 0));
        bones.LaySpine();
        foreach (var side in new[] { -1, 1 }) bones.AddRibsAndLimbs(side);
        bones.AddHips();
        bones.AddSkull();
    }

    /// <summary>
    /// The room here is the Furnishings object, needed for its builder and its Strut, not a Room.
    /// </summary>
    sealed class Bones(Furnishings room, Vector3 foot)
    {
        /// <summary>
        /// Scales places, vertebrae and joints. The skull's blocks keep their measures, and only
        /// their position follows.
        /// </summary>
        const float Size = 1.35f;

        readonly MeshBuilder look = room.look;

        public void LaySpine()
        {
            // From the tip of the tail to the top of the neck. A span's end is left to the next
            // one, so no vertebra is doubled, and eight spans of four give 32.
            Vector3[] spine = [new(0, 1.95f, 2.9f), new(0, 1.72f, 2.1f), new(0, 1.66f, 1.4f), new(0, 1.75f, 0.7f), new(0, 1.86f, 0.1f),
                new(0, 2, -0.5f), new(0, 2.18f, -0.95f), new(0, 2.5f, -1.25f), new(0, 2.72f, -1.5f)];
            for (var i = 1; i < spine.Length; i++)
                for (var part = 0; part < 4; part++)
                {
                    // The tail thickens over the first three spans, 0.032, 0.044 and 0.056, and
                    // the rest of the spine stays at 0.065.
                    var (at, thick) = (Vector3.Lerp(spine[i - 1], spine[i], part / 4f), i < 4 ? 0.02f + i * 0.012f : 0.065f);
                    look.At(Bone(at), 0, Size).In(bone).Ball(Vector3.Zero, new(thick, thick, thick * 1.4f), 8)
                        .Block(new(0, thick * 0.6f, 0), new(0.02f, thick * 2.2f, 0.05f), 0.5f);
                }
        }

        public void AddRibsAndLimbs(int side)
        {
            for (var rib = 0; rib < 8; rib++)
            {
                // Ribs go from the hips forward, and the middle ones hang deepest: 0.62 at both
                // ends, about 0.74 between.
                var (z, deep) = (0.05f - rib * 0.13f, 0.62f + 0.12f * MathF.Sin(rib / 7f * MathF.PI));
                // The top climbs by 0.035 a rib to follow the rising spine.
                var top = new Vector3(0, 1.86f + rib * 0.035f, z);
                Joint(0.018f, top, top + new Vector3(side * 0.27f, -0.12f, 0.04f), top + new Vector3(side * 0.3f, -deep * 0.6f, 0),
                    top + new Vector3(side * 0.1f, -deep, -0.08f));
            }
            var step = side * 0.22f; // one foot before the other
            // The hip takes no step, but knee, ankle and foot do. One foot is 0.22 ahead and the
            // other 0.22 behind, so the toes have to add the same step.
            Joint(0.055f, new(side * 0.17f, 1.75f, 0.35f), new(side * 0.3f, 1.1f, -0.1f + step), new(side * 0.28f, 0.55f, 0.42f + step),
                new(side * 0.28f, 0.08f, 0.2f + step));
            foreach (var toe in new[] { -0.09f, 0, 0.09f })
                Joint(0.025f, new(side * 0.28f, 0.08f, 0.2f + step), new(side * 0.28f + toe, 0.03f, -0.08f + step));
            Joint(0.02f, new(side * 0.2f, 1.62f, -0.85f), new(side * 0.24f, 1.36f, -0.78f), new(side * 0.2f, 1.3f, -1));
        }

        public void AddHips() => Joint(0.06f, new(-0.2f, 1.78f, 0.35f), new(0.2f, 1.78f, 0.35f));

        /// <summary>With its jaw open.</summary>
        public void AddSkull()
        {
            // The skull is tipped up by 8 degrees and the jaw down by 14, which opens the mouth by
            // 22.
            look.At(Bone(new(0, 2.72f, -1.6f)), Quaternion.Euler(8, 0, 0)).In(bone)
                .Block(new(0, -0.05f, -0.15f), new(0.46f, 0.44f, 0.5f), 0.75f)
                .Block(new(0, -0.05f, -0.68f), new(0.34f, 0.3f, 0.62f), new Vector2(0.7f, 0.9f));
            foreach (var side in new[] { -1, 1 })
            {
                look.In(Color.Hex(0x201B16)).Ball(new(side * 0.2f, 0.2f, -0.28f), new(0.05f, 0.08f, 0.09f), 10)
                    .Ball(new(side * 0.12f, 0.16f, -0.86f), new(0.04f, 0.04f, 0.06f), 8).In(Color.White);
                // The teeth reach 0.01 into the snout, whose underside is at -0.05, so that no gap
                // shows.
                for (var tooth = 0; tooth < 6; tooth++)
                    look.Block(new(side * 0.145f, -0.15f, -0.46f - tooth * 0.095f), new(0.03f, 0.11f, 0.04f));
            }
            look.At(Bone(new(0, 2.52f, -1.6f)), Quaternion.Euler(-14, 0, 0)).In(bone * 0.94f)
                .Block(new(0, -0.12f, -0.5f), new(0.3f, 0.1f, 0.95f));
        }

        Vector3 Bone(Vector3 at) => foot + at * Size;

        void Joint(float thick, params ReadOnlySpan<Vector3> points)
        {
            // Joins each point to the one before, so four points give three struts, and a single
            // point gives nothing.
            for (var i = 1; i < points.Length; i++) room.Strut(Bone(points[i - 1]), Bone(points[i]), thick * Size, bone);
        }
    }
}
