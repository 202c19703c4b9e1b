using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

public interface IAddressOpener
{
    void Open(Uri webAddress);
}

public static class Addresses
{
    /// <summary>Shows a web page to the player. Anything that is not an http or https address is refused.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")) return false;
        Services.Opener.Open(uri);
        return true;
    }

    /// <param name="storePage">The store's address up to the identifier.</param>
    /// <param name="identifier">Letters, digits, dots and underscores.</param>
    public static bool OpenStore(string storePage, string identifier) => !string.IsNullOrEmpty(identifier) &&
        identifier.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '_') && Open(storePage + identifier);
}

/// <summary>Hands the address to the system's browser as one argument: no shell ever reads it.</summary>
sealed class Browser : IAddressOpener
{
    public void Open(Uri webAddress)
    {
        var address = webAddress.AbsoluteUri;
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo("rundll32.exe", ["url.dll,FileProtocolHandler", address])
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address]);
        try
        {
            Process.Start(start)?.Dispose();
        }
        catch (Win32Exception fault)
        {
            Log.Warning($"No browser could be started: {fault.Message}");
        }
    }
}
