using System.Net.NetworkInformation;

namespace Engine;

public interface IDownloads
{
    bool IsNetworkReachable { get; }

    /// <summary>
    /// Fetches while the game goes on. The answer comes with a later frame, on the main thread: the content, or none when
    /// it failed or was too large.
    /// </summary>
    void Fetch(string address, int mostBytes, Action<byte[]> done);
}

/// <summary>Fetches by https only; plain http is for servers on this machine.</summary>
public class HttpDownloads : IDownloads
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    public virtual bool IsNetworkReachable => NetworkInterface.GetIsNetworkAvailable();

    public void Fetch(string address, int mostBytes, Action<byte[]> done)
    {
        var onMainThread = Services.MainThread;
        Task.Run(async () =>
        {
            var content = await Get(address, mostBytes);
            onMainThread(() => done(content));
        });
    }

    static async Task<byte[]> Get(string address, int mostBytes)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri)) return null;
        if (uri.Scheme != Uri.UriSchemeHttps && !(uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback)) return null;
        // from https a redirection never leads to http; from this machine it could
        var handler = new SocketsHttpHandler { AllowAutoRedirect = uri.Scheme == Uri.UriSchemeHttps, UseProxy = !uri.IsLoopback };
        using var client = new HttpClient(handler) { Timeout = patience, MaxResponseContentBufferSize = mostBytes };
        try
        {
            return await client.GetByteArrayAsync(uri);
        }
        catch (Exception fault) when (fault is HttpRequestException or TaskCanceledException or IOException)
        {
            return null;
        }
    }
}
