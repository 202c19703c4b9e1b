namespace Zelmar;

/// <summary>Who takes the lens from whom: a fixed view from a seat, and a flight, a device or photo mode from both.</summary>
public enum lensUse { seat, view, visit }

/// <summary>The player's lens in somebody else's hands. It ends once, given back or recalled; what is asked of it later does
/// nothing.</summary>
public sealed class lensLoan
{
    readonly playerCamera owner;

    public readonly lensUse use;
    /// <summary>The lens hangs below this place, unless somebody with a better claim has it meanwhile.</summary>
    public Transform place { get; private set; }
    internal readonly Action recalled;

    internal lensLoan(playerCamera owner, lensUse use, Transform place, Action recalled) =>
        (this.owner, this.use, this.place, this.recalled) = (owner, use, place, recalled);

    public bool isRunning => owner && owner.isLent(this);
    public bool hasLens => owner && owner.isInHandsOf(this);

    /// <summary>To another place of the same borrower. The picture stays where it is.</summary>
    public void moveTo(Transform newPlace)
    {
        place = newPlace;
        if (isRunning) owner.hangLens();
    }

    /// <summary>
    /// The lens hangs where the rig wants it now, which need not be where it was taken. The picture stays where it is, until
    /// <see cref="playerCamera.settleLens"/> or a way of the borrower's own brings it home.
    /// </summary>
    public void giveBack()
    {
        if (owner) owner.endLoan(this);
    }
}
