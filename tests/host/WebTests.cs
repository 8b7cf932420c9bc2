/*
 * Drives the game's web requests and bundle downloads against a local WebServer, where Answer
 * chooses the reply by the path asked for. Each test hands the server's address to a static method
 * through FreshRun.Of, and the bundle test adds a temporary folder, so that what one run has
 * stored is there for the next. Requests are counted in _asked, which shows whether a bundle came
 * from the server or from disk. Dispose stops the server and deletes the folder.
 */
using System.Collections;
using System.IO.Compression;
using System.Net;
using System.Text;
using Lumo;
using Xunit;
using WebRequest = Lumo.WebRequest;

/// <summary>What comes from the internet arrives on the main thread, or says why it doesn't.</summary>
public sealed class WebTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("lumo-test-").FullName;
    private readonly WebServer _server;
    /// <summary>
    /// Raised on the server's side while a test runs, hence the Interlocked call in Answer.
    /// </summary>
    private int _asked;

    public WebTests() => _server = new WebServer(Answer);

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void Answer(HttpListenerContext request)
    {
        // Counted before the path is looked at, so that a request left without a reply counts too.
        Interlocked.Increment(ref _asked);
        var path = request.Request.Url!.AbsolutePath;
        // The response is neither written nor closed, so the caller hears nothing until its own
        // timeout ends the wait.
        if (path == "/silent") return;
        using var reply = request.Response;
        // The status has to be set before the body, since the first write sends the headers.
        reply.StatusCode = path == "/missing" ? 404 : 200;
        reply.OutputStream.Write(path == "/bundle" ? Packed() : Encoding.UTF8.GetBytes("سلام"));
    }

    private static byte[] Packed()
    {
        using var data = new MemoryStream();
        // The archive must be disposed before ToArray, because a zip's directory is written only
        // then. MemoryStream.ToArray still works after the archive has closed the stream.
        using (var archive = new ZipArchive(data, ZipArchiveMode.Create))
        using (var asset = archive.CreateEntry("levels/section_1.json").Open())
            asset.Write("[1]"u8);
        return data.ToArray();
    }

    [Theory]
    [InlineData("text", "سلام", "")]
    [InlineData("missing", "", "HTTP status 404")]
    [InlineData("silent", "", "Request timed out")]
    [InlineData("file:///etc/hostname", "", "Not a web address")]
    public void A_routine_can_wait_for_a_reply(string path, string text, string error) =>
        FreshRun.Of(WaitForReply, path.Contains(':') ? path : _server.Address + path, text, error);

    private sealed class Asker : Component;

    private static void WaitForReply(string url, string text, string error)
    {
        var asker = new Asker();
        Finger.Open(new Node { asker });
        WebRequest? request = null;
        var routine = asker.StartRoutine(Ask());
        // StartRoutine has to run Ask up to its first yield at once, otherwise request would still
        // be null here.
        Assert.False(request!.Done);
        RealTime.Until(() => routine.Done);
        Assert.Equal((text, error), (request.Text, request.Error));
        Assert.Equal(error.Length == 0, request.Succeeded);

        IEnumerator Ask()
        {
            request = Web.Get(url, timeoutSeconds: url.EndsWith("silent") ? 0.5f : 30);
            yield return request;
            Assert.True(request.Done);
        }
    }

    [Fact]
    public void A_bundle_is_fetched_once_a_version_and_the_caller_may_wait_for_it()
    {
        FreshRun.Of(FetchBundles, _folder, _server.Address);
        // Version 1, version 2, the text and the silent path make four; the second FetchNow of
        // version 1 is served from disk.
        Assert.Equal(4, _asked);
        // A damaged copy on disk is fetched again.
        foreach (var file in Directory.GetFiles(Path.Combine(_folder, "bundles"))) File.WriteAllText(file, "no archive");
        FreshRun.Of(FetchAgain, _folder, _server.Address);
        Assert.Equal(5, _asked);
    }

    private static void FetchBundles(string folder, string server)
    {
        DataFolder.Use(folder);
        Assert.False(Bundles.Has(server + "bundle", "1"));
        // No frame runs meanwhile.
        Assert.Equal("[1]", Bundles.FetchNow(server + "bundle", "1")?.Text("SECTION_1"));
        Assert.True(Bundles.Has(server + "bundle", "1"));
        Assert.NotNull(Bundles.FetchNow(server + "bundle", "1"));
        Assert.False(Bundles.Has(server + "bundle", "2"));

        var request = Bundles.Fetch(server + "bundle", "2");
        RealTime.Until(() => request.Done);
        Assert.Equal(1, request.Progress);
        // The archive holds section_1 alone, and a name it lacks gives null.
        Assert.Null(request.Bundle!.Text("section_2"));

        // The reply arrives with status 200 but is no archive, so it gives no bundle and isn't
        // kept.
        Assert.Null(Bundles.FetchNow(server + "text", "1"));
        Assert.False(Bundles.Has(server + "text", "1"));
        Assert.Null(Bundles.FetchNow(server + "silent", "1", patienceSeconds: 0.2f));
        Assert.True(Bundles.Delete(server + "bundle", "2"));
        Assert.False(Bundles.Has(server + "bundle", "2"));
    }

    private static void FetchAgain(string folder, string server)
    {
        DataFolder.Use(folder);
        Assert.NotNull(Bundles.FetchNow(server + "bundle", "1"));
    }
}
