namespace Zelmar;

/// <summary>Something that has hold of a character without being its mode of travel: a ledge, a ladder, a zipline, a wall run.</summary>
public interface ICharacterHold
{
    /// <summary>Gives the character back at once, and without a push: something else needs it.</summary>
    void letGo();
}
