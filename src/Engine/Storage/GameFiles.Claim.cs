namespace Engine;

/// <summary>
/// Two running games on one data folder would undo what the other stores. The first one claims the folder; a later one plays on
/// without storing anything, and says so.
/// </summary>
public static partial class GameFiles
{
    const string ClaimName = "in use";

    static FileStream claim;
    static bool? isOurs;

    /// <summary>False while another running game has the data folder.</summary>
    public static bool IsOurs => isOurs ??= Claim();

    static bool Claim()
    {
        try
        {
            Directory.CreateDirectory(Folder);
            // the system lets it go however the game ends
            claim = new(Path.Combine(Folder, ClaimName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException fault) when (IsTaken(fault))
        {
            Notices.Tell("The game is already running. What you do in this window will not be saved.");
            return false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return true; // a folder that can't be written to says so when something is to be stored
        }
    }

    static bool IsTaken(IOException fault)
    {
        const int sharingViolation = unchecked((int)0x80070020), wouldBlock = 11, wouldBlockOnMac = 35;
        return fault.HResult is sharingViolation or wouldBlock or wouldBlockOnMac;
    }

    static void GiveUpClaim()
    {
        claim?.Dispose();
        claim = null;
        isOurs = null;
    }
}
