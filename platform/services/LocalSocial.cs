/*
 * Plays a social login from one file and records event names in another. Login and Query read the
 * file anew when their delayed answers run, so an edit counts at the next call.
 */
namespace Lumo;

/// <summary>Logs in whoever "services/social.json" describes ({"id", "name", "picture"}); without the file, logging in is refused.</summary>
public sealed class LocalSocial : ISocialService
{
    private static string Name => ServiceSettings.Text("social", "services/social.json");

    private readonly LineFile _events = new("services/social.jsonl");

    public bool IsInitialized { get; private set; }

    public bool IsLoggedIn { get; private set; }

    public void Init(Action done, Action<bool> hidden) => ServiceSettings.Answer("social", fails =>
    {
        // done is called after a failure as well, so the caller has to look at IsInitialized.
        IsInitialized = !fails;
        done();
    });

    public void Activate() => Log("activate");

    public void Log(string name) => _events.Add(Json.Write(json =>
    {
        json.WriteStartObject();
        json.WriteString("event", name);
        json.WriteEndObject();
    }));

    public void Login(IReadOnlyList<string> permissions, Action<bool, string> answer) => ServiceSettings.Answer("social", fails =>
    {
        // A failure, a missing id and an empty id all end as "". That also ends an earlier login,
        // since IsLoggedIn is set from this result.
        var id = fails ? "" : Json.Object(DataFolder.Read(Name), Name)?.Text("id") ?? "";
        IsLoggedIn = id.Length > 0;
        answer(IsLoggedIn, id);
    });

    public void Logout() => IsLoggedIn = false;

    /// <summary>
    /// Whatever the query asks, the answer is the file's whole text. The login is checked when the
    /// answer runs, so a Logout in between gives null.
    /// </summary>
    public void Query(string query, Action<string?> answer) =>
        ServiceSettings.Answer("social", fails => answer(fails || !IsLoggedIn ? null : DataFolder.Read(Name)));
}
