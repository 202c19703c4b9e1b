/*
 * Checks the arithmetic of the transform tree on one small pair, a mast and a flag below it. The
 * mast stands at x = 10, is turned 90 degrees about the vertical and doubled in size, so a mistake
 * in the order of scale, rotation and translation shows in the numbers. The tests write through
 * one of the two and read through the other, without running a frame in between.
 */
namespace Engine.Tests.Objects;

public class TransformTests : IDisposable
{
    readonly Host host = new();
    readonly Transform mast = new SceneObject("mast").Transform, flag;

    public TransformTests()
    {
        mast.SetPositionAndRotation(new(10, 0, 0), Quaternion.Euler(0, 90, 0));
        mast.LocalScale = new(2, 2, 2);
        flag = new SceneObject("flag", mast).Transform;
    }

    public void Dispose() => host.Dispose();

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual} instead of {expected}");

    [Fact]
    public void What_is_written_is_true_at_once_for_all_below()
    {
        flag.LocalPosition = new(0, 3, 1);
        // Scale comes first and gives (0, 6, 2), the turn takes z to x and gives (2, 6, 0), and
        // the mast's place adds 10.
        Near(new(12, 6, 0), flag.Position);
        mast.Position = Vector3.Zero;
        mast.EulerAngles = Vector3.Zero;
        Near(new(0, 6, 2), flag.Position);
        flag.Position = new(4, 4, 4);
        Near(new(2, 2, 2), flag.LocalPosition);
        flag.Rotation = Quaternion.Euler(0, 30, 0);
        mast.Rotate(new(0, 60, 0));
        // The flag faces 30 degrees in the world and its parent adds 60, so it looks along x.
        Near(Vector3.Right, flag.Forward);
        mast.RotateAround(new(1, 0, 0), Vector3.Up, 180);
        Near(new(2, 0, 0), mast.Position);
    }

    [Fact]
    public void Points_vectors_and_directions_go_between_spaces_and_back()
    {
        var local = new Vector3(1, 2, 3);
        // Scaled to (2, 4, 6) and turned to (6, 4, -2), then moved by 10. A vector leaves out the
        // move, and a direction the scale as well.
        Near(new(16, 4, -2), mast.TransformPoint(local));
        Near(new(6, 4, -2), mast.TransformVector(local));
        Near(new(3, 2, -1), mast.TransformDirection(local));
        Near(local, mast.InverseTransformPoint(mast.TransformPoint(local)));
        Near(local, mast.InverseTransformVector(mast.TransformVector(local)));
        Near(local, mast.InverseTransformDirection(mast.TransformDirection(local)));
    }

    [Fact]
    public void A_new_parent_leaves_the_pose_in_the_world_or_the_local_one()
    {
        flag.SetPositionAndRotation(new(1, 2, 3), Quaternion.Euler(10, 20, 30));
        var size = flag.WorldScale;
        flag.SetParent(null);
        Near(new(1, 2, 3), flag.Position);
        Near(new(10, 20, 30), flag.EulerAngles);
        Near(size, flag.LocalScale);

        // With false the local values stay as they are and the pose in the world changes.
        flag.SetParent(mast, false);
        Near(new(1, 2, 3), flag.LocalPosition);
        Near(new(12 + 4, 4, -2), flag.Position);
        Assert.Throws<InvalidOperationException>(() => mast.SetParent(flag));
    }

    [Fact]
    public void What_comes_below_something_hidden_by_its_scale_is_there_again_when_that_is()
    {
        flag.LocalScale = Vector3.Zero;
        var arrow = new SceneObject("arrow").Transform;
        // Keeping the world scale would mean dividing by the flag's zero here. The arrow must end
        // up with a usable local scale, or it would stay at nothing once the flag is back.
        arrow.SetParent(flag);
        Assert.Equal(Vector3.Zero, arrow.WorldScale);
        flag.LocalScale = Vector3.One;
        Assert.True(arrow.WorldScale.Length() > 1);
    }

    [Fact]
    public void Siblings_keep_the_order_they_are_given()
    {
        Transform second = new SceneObject("second", mast).Transform, third = new SceneObject("third", mast).Transform;
        third.SetAsFirstSibling();
        flag.SetAsLastSibling();
        Assert.Equal([third, second, flag], mast.Children);
        // The order is now third, flag, second, and destroying the third closes the gap in the
        // indices.
        second.SiblingIndex = 2;
        SceneObject.DestroyNow(third.SceneObject);
        Assert.Equal([flag, second], mast.Children);
        Assert.Equal((0, 1), (flag.SiblingIndex, second.SiblingIndex));
        Assert.Same(second, mast.FindChild("second"));
        Assert.True(second.IsBelow(mast) && mast.IsBelow(mast) && !mast.IsBelow(second));
    }
}
