namespace Engine;

public enum Progress { Start, Complete, Fail }

/// <summary>Whoever wants to know how the game is played. It is told nothing before it is started.</summary>
public interface IAnalytics
{
    void Start();
    void Design(string name);
    void Progression(Progress status, string name);
}

sealed class NoAnalytics : IAnalytics
{
    public void Start() { }
    public void Design(string name) { }
    public void Progression(Progress status, string name) { }
}
