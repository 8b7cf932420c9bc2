using System.Security.Cryptography;
using System.Text;

namespace Lumo;

/// <summary>Bundles from the content server, kept in the data folder by their address and version. A new version is another bundle.</summary>
public static class Bundles
{
    private const string Folder = "bundles";

    /// <summary>This version is on disk.</summary>
    public static bool Has(string address, string version) => DataFolder.File(Place(address, version)) is { } file && File.Exists(file);

    /// <summary>Gives a bundle from disk, else from its server.</summary>
    public static BundleRequest Fetch(string address, string version, float timeoutSeconds = 0)
    {
        var request = new BundleRequest();
        _ = Task.Run(async () =>
        {
            var (bundle, error) = await Get(address, version, timeoutSeconds, progress => request.Progress = progress);
            Stage.Post(() => request.End(bundle, error));
        });
        return request;
    }

    /// <summary>The same, but the caller waits, at most for so long; a late bundle is there the next time.</summary>
    public static Bundle? FetchNow(string address, string version, float patienceSeconds = 7)
    {
        var fetching = Task.Run(() => Get(address, version, 0, null));
        return fetching.Wait(TimeSpan.FromSeconds(patienceSeconds)) ? fetching.Result.Bundle : null;
    }

    /// <summary>Forgets a version; false if it can't be deleted now.</summary>
    public static bool Delete(string address, string version)
    {
        if (DataFolder.File(Place(address, version)) is { } file) DataFolder.Attempt("A bundle can't be deleted", () => File.Delete(file));
        return !Has(address, version);
    }

    public static void Clear()
    {
        if (DataFolder.File(Folder) is { } folder && Directory.Exists(folder))
            DataFolder.Attempt("The bundles can't be deleted", () => Directory.Delete(folder, recursive: true));
    }

    private static async Task<(Bundle? Bundle, string Error)> Get(string address, string version, float timeoutSeconds, Action<float>? progress)
    {
        var place = Place(address, version);
        if (Has(address, version) && DataFolder.ReadBytes(place) is { } kept)
        {
            if (Open(kept) is { } old) return (old, "");
            Journal.Warning("A kept bundle is damaged and is fetched again");
        }
        var (data, error) = await Web.Fetch(address, timeoutSeconds, progress).ConfigureAwait(false);
        if (data is null) return (null, error);
        if (Open(data) is not { } bundle) return (null, "The bundle is damaged");
        DataFolder.Write(place, data);
        return (bundle, "");
    }

    private static Bundle? Open(byte[] data)
    {
        try
        {
            return new Bundle(data);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    private static string Place(string address, string version) =>
        $"{Folder}/{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{address}\n{version}")))}";
}
