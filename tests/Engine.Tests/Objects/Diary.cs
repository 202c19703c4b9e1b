namespace Engine.Tests.Objects;

/// <summary>Writes down every hook it gets, and can be told to do something in one of them.</summary>
public class Diary : Component
{
    public static readonly List<string> Lines = new();

    public string Doing = "";
    public Action<Diary> Deed;

    void Note(string hook)
    {
        Lines.Add($"{Name}.{hook}");
        if (Doing == hook) Deed(this);
    }

    protected internal override void OnCreate() => Note("create");
    protected internal override void OnEnable() => Note("enable");
    protected internal override void OnStart() => Note("start");
    protected internal override void OnPhysicsStep() => Note("step");
    protected internal override void OnFrame() => Note("frame");
    protected internal override void OnLateFrame() => Note("late");
    protected internal override void OnDisable() => Note("disable");
    protected internal override void OnDestroy() => Note("destroy");

    public static string Told()
    {
        var told = string.Join(' ', Lines);
        Lines.Clear();
        return told;
    }

    public static Diary On(string name, Transform parent = null, string doing = "", Action<Diary> deed = null)
    {
        // switched off meanwhile, so that its data stands before the first hook
        var thing = new SceneObject(name, parent);
        thing.SetActive(false);
        var diary = thing.AddComponent<Diary>();
        diary.Doing = doing;
        diary.Deed = deed;
        thing.SetActive(true);
        return diary;
    }
}
