namespace Lumo;

/// <summary>A random id in "services/adid.json", with a switch to limit tracking. Without the file the player counts as a new device.</summary>
public sealed class LocalAdvertisingId : IAdvertisingId
{
    private static string Name => ServiceSettings.Text("adId", "services/adid.json");

    public void Get(Action<string, bool, string> answer) => ServiceSettings.Answer("adId", fails =>
    {
        if (fails)
        {
            answer("", false, "Told to fail");
            return;
        }
        var kept = Json.Object(DataFolder.Read(Name), Name);
        if (kept?.Text("limit") == "true") return;
        answer(kept?.Text("id") ?? Make(), true, "");
    });

    private static string Make()
    {
        var id = Guid.NewGuid().ToString();
        DataFolder.Write(Name, $$"""{"id":"{{id}}","limit":false}""");
        return id;
    }
}
