namespace Zelmar;

/// <summary>Shows the way to the next scene while it loads.</summary>
public class ZLMLoadingScreenSystem : Component
{
    public bool activateLoadOnStart;
    public string sceneToLoadAsyncPrefsName = "SceneToLoadAsync";
}
