/*
 * Sends GET and POST requests and hands back their replies as text or bytes, with failures turned
 * into an error string instead of an exception. Get and Post go through Send, which works on a
 * pool thread and passes the outcome to Stage.Post, where the returned WebRequest is ended. GetNow
 * blocks its caller on Fetch, which reads the body piece by piece and can report progress. Both
 * paths share one client and take their time limit from a token of their own.
 */
using System.Net.Http.Headers;
using System.Text;

namespace Lumo;

/// <summary>Requests to the internet.</summary>
public static class Web
{
    /// <summary>More than any server of the game sends as a text.</summary>
    private const int LongestText = 8 << 20;

    /// <summary>
    /// Pooled connections are replaced after five minutes, so that this long-lived client notices
    /// changed DNS entries.
    /// </summary>
    private static readonly Lazy<HttpClient> Client = new(() => new HttpClient(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        // Without this the client's default limit would also end requests whose own time-out is 0.
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LongestText,
    });

    /// <summary>Asks for a text. A time-out of 0 waits for as long as the server lets us.</summary>
    public static WebRequest Get(string url, float timeoutSeconds = 0) => Send(HttpMethod.Get, url, null, timeoutSeconds);

    /// <summary>Asks for a text while the caller waits, at most for so long; none and the reason when it fails.</summary>
    public static (string? Text, string Error) GetNow(string url, float patienceSeconds)
    {
        // Task.Run keeps the continuations off the caller's context, which is blocked here and
        // could not run them.
        var (data, error) = Task.Run(() => Fetch(url, patienceSeconds, null)).Result;
        return (data is null ? null : Encoding.UTF8.GetString(data), error);
    }

    /// <summary>Sends a JSON text.</summary>
    public static WebRequest Post(string url, string json, float timeoutSeconds = 0) => Send(HttpMethod.Post, url, json, timeoutSeconds);

    private static WebRequest Send(HttpMethod method, string url, string? json, float timeoutSeconds)
    {
        var request = new WebRequest();
        _ = Task.Run(async () =>
        {
            var (text, error) = ("", "");
            try
            {
                using var timeout = CancelAfter(timeoutSeconds);
                // Checked throws inside the try, so a bad address ends the request with an error;
                // outside, the discarded task would swallow it and the request would never be
                // done.
                using var message = new HttpRequestMessage(method, Checked(url));
                if (json is not null) message.Content = new StringContent(json, new MediaTypeHeaderValue("application/json"));
                // This overload buffers the whole body, so a reply longer than LongestText fails
                // here.
                using var reply = await Client.Value.SendAsync(message, timeout.Token);
                if (reply.IsSuccessStatusCode) text = await reply.Content.ReadAsStringAsync(timeout.Token);
                else error = $"HTTP status {(int)reply.StatusCode}";
            }
            catch (Exception failure)
            {
                error = Complaint(failure);
            }
            Stage.Post(() => request.End(text, error));
        });
        return request;
    }

    /// <summary>Fetches a file's content, waiting for it on the calling thread; none when that fails or takes too long.</summary>
    internal static async Task<(byte[]? Data, string Error)> Fetch(string url, float timeoutSeconds, Action<float>? progress)
    {
        try
        {
            using var timeout = CancelAfter(timeoutSeconds);
            // Returns once the headers are in, so the loop below can report progress and
            // LongestText does not limit the body.
            using var reply = await Client.Value.GetAsync(Checked(url), HttpCompletionOption.ResponseHeadersRead, timeout.Token).ConfigureAwait(false);
            if (!reply.IsSuccessStatusCode) return (null, $"HTTP status {(int)reply.StatusCode}");
            var length = reply.Content.Headers.ContentLength;
            await using var stream = await reply.Content.ReadAsStreamAsync(timeout.Token).ConfigureAwait(false);
            using var data = new MemoryStream();
            var buffer = new byte[1 << 16];
            int read;
            while ((read = await stream.ReadAsync(buffer, timeout.Token).ConfigureAwait(false)) > 0)
            {
                data.Write(buffer, 0, read);
                // A missing or zero length reports nothing; 65536 of 262144 bytes give 0.25.
                if (length > 0) progress?.Invoke(Math.Min(1, data.Length / (float)length));
            }
            // Without an announced length a short reply can't be told from a whole one and is
            // accepted.
            return length is null || length == data.Length ? (data.ToArray(), "") : (null, "The reply is cut off");
        }
        catch (Exception failure)
        {
            return (null, Complaint(failure));
        }
    }

    /// <summary>
    /// Zero or less gives a token that never expires.
    /// </summary>
    private static CancellationTokenSource CancelAfter(float seconds) =>
        seconds > 0 ? new CancellationTokenSource(TimeSpan.FromSeconds(seconds)) : new CancellationTokenSource();

    private static Uri Checked(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? address
            : throw new ArgumentException("Not a web address");

    /// <summary>
    /// Only the time-out cancels these tokens, so a cancellation means just that.
    /// </summary>
    private static string Complaint(Exception failure) => failure switch
    {
        OperationCanceledException => "Request timed out",
        HttpRequestException { InnerException: { } inner } => inner.Message,
        _ => failure.Message,
    };
}
