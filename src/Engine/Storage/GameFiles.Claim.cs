using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// Two running games on one data folder would undo what the other stores. The first one claims the folder; a later one plays on
/// without storing anything until that has ended, and says so.
/// </summary>
public static partial class GameFiles
{
    static IDisposable claim;
    static bool? isOurs;

    /// <summary>Milliseconds until a later game asks again.</summary>
    const int Between = 1000;
    static long nextClaim;

    /// <summary>False while another running game has the data folder.</summary>
    public static bool IsOurs
    {
        get
        {
            // the folder may appear late, or be deleted and made anew: then the claim has to be made again
            if (isOurs == true && (claim is null || !Directory.Exists(Folder))) GiveUpClaim();
            return isOurs ??= Claim();
        }
    }

    /// <summary>
    /// Only between two frames. In the middle of a save the slots would have been read while the other game could still write them.
    /// </summary>
    static void ClaimAgain()
    {
        if (isOurs != false || Environment.TickCount64 < nextClaim || !Claim()) return;
        isOurs = true;
        Settings.CatchUp();
        Notices.Tell("The other game has ended. What you do in this window is saved from now on.");
    }

    static bool Claim()
    {
        try
        {
            Directory.CreateDirectory(Folder);
            claim = OperatingSystem.IsWindows() ? LockFile() : LockFolder();
            return true;
        }
        catch (IOException fault) when (IsTaken(fault))
        {
            nextClaim = Environment.TickCount64 + Between;
            if (isOurs is null) Notices.Tell("The game is already running. What you do in this window will not be saved.");
            return false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return true; // a folder that can't be written to says so when something is to be stored
        }
    }

    // both kinds of lock end with the game, however it ends

    static FileStream LockFile() => new(Path.Combine(Folder, "in use"), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);

    /// <summary>
    /// Systems other than Windows let anybody delete a locked file, and the next game would make a new one. So there the folder itself is
    /// locked.
    /// </summary>
    static SafeFileHandle LockFolder()
    {
        const int exclusive = 2, withoutWaiting = 4;
        // the browser that the game opens may outlive it, and must not keep the lock
        var notForChildren = OperatingSystem.IsMacOS() ? 0x1000000 : 0x80000;
        var handle = new SafeFileHandle(open(Folder, notForChildren), ownsHandle: true);
        if (!handle.IsInvalid && flock(handle, exclusive | withoutWaiting) == 0) return handle;
        var fault = Marshal.GetLastPInvokeError();
        handle.Dispose();
        throw new IOException("The folder cannot be locked", fault);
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

    [DllImport("libc", SetLastError = true)]
    static extern int flock(SafeFileHandle handle, int operation);
}
