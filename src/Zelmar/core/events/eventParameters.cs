namespace Zelmar;

/// <summary>Events that pass a value on, by kind of value. Scene data binds calls to them, code invokes them.</summary>
public static class eventParameters
{
    public class eventToCallWithAmount : EventList<float>;
    public class eventToCallWithBool : EventList<bool>;
    public class eventToCallWithVector3 : EventList<Vector3>;
    public class eventToCallWithGameObject : EventList<SceneObject>;
    public class eventToCallWithTransform : EventList<Transform>;
    public class eventToCallWithString : EventList<string>;
    public class eventToCallWithInteger : EventList<int>;
    public class eventToCallWithTransformList : EventList<List<Transform>>;
    public class eventToCallWithIntAndFloat : EventList<int, float>;
}
