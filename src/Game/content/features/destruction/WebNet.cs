using Game.Shell;

namespace Game.Content;

/// <summary>The strands around somebody whom a thrown web holds. An area with <c>isWebThrow</c> shows them.</summary>
public static class WebNet
{
    const int Strands = 7;

    /// <summary>From the ankles to the neck: height above the hips, and half the width there.</summary>
    static readonly (float Height, float Radius)[] Outline =
        [(-0.9f, 0.27f), (-0.65f, 0.28f), (-0.4f, 0.3f), (-0.15f, 0.35f), (0.08f, 0.38f), (0.3f, 0.37f), (0.48f, 0.29f), (0.58f, 0.13f)];

    static readonly Mesh Net = MakeNet();

    public static void AddTo(Character character)
    {
        var net = new SceneObject("Web Net", character.Bone(HumanBone.Hips)).AddComponent<MeshRenderer>();
        net.Mesh = Net;
        net.SharedMaterial = Paint.Material(Color.Hex(0xF4F7FA), "Unlit");
        net.SceneObject.SetActive(false);
        character.Body.GetOrAddComponent<customPlayerData_Script>().characterWebMesh = net.SceneObject;
    }

    /// <summary>Spirals that wind both ways, and so cross.</summary>
    static Mesh MakeNet()
    {
        var net = new MeshBuilder();
        for (var ring = 1; ring < Outline.Length; ring++)
            for (var strand = 0; strand < Strands; strand++)
            {
                var turn = strand + ring / 2f;
                net.Bar(Knot(ring, turn), Knot(ring - 1, turn - 0.5f), 0.018f).Bar(Knot(ring, turn), Knot(ring - 1, turn + 0.5f), 0.018f);
                if (ring % 2 == 0) net.Bar(Knot(ring, turn), Knot(ring, turn + 1), 0.026f);
            }
        return net.Build("Web Net");

        static Vector3 Knot(int ring, float turn) =>
            Maths.Yawed(new(0, Outline[ring].Height, Outline[ring].Radius), turn * 360 / Strands) * new Vector3(1, 1, 0.85f);
    }
}
