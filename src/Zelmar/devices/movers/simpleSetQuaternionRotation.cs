/*
 * Puts the object's Rotation, not its LocalRotation, back to identity on request.
 */
namespace Zelmar;

public class simpleSetQuaternionRotation : Component
{
    public void resetRotation() => Transform.Rotation = Quaternion.Identity;
}
