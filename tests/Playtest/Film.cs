namespace Playtest;

/// <summary>Pictures at regular times, numbered.</summary>
sealed class Film
{
    string folder;
    float every, next;
    int count;

    public bool IsDue => every > 0 && Time.Now >= next;

    /// <summary>Goes on with its numbers when started again.</summary>
    public void Start(string folder, float every)
    {
        this.folder = folder;
        this.every = every;
        next = Time.Now;
        if (every > 0) Directory.CreateDirectory(folder);
    }

    public string Next()
    {
        next += every;
        return Path.Combine(folder, $"{++count:000}.png");
    }
}
