namespace Lumo;

/// <summary>Asks the web address set as "country/url", or answers with the country and region of the settings. Without either the lookup fails, and the system's region decides.</summary>
public sealed class LocalCountryLookup : ICountryLookup
{
    public void Lookup(float timeoutSeconds, Action<ICountryLookup.Reply> answer) => ServiceSettings.Answer("country", fails =>
    {
        var failed = new ICountryLookup.Reply("fail");
        if (fails) answer(failed);
        else if (ServiceSettings.Text("country/url") is { Length: > 0 } url)
            Web.Get(url, timeoutSeconds).Then(reply => answer(reply.Succeeded ? Read(reply.Text) ?? failed : failed));
        else if (ServiceSettings.Text("country/code") is { Length: > 0 } code)
            answer(new("success", code, ServiceSettings.Text("country/region"), Clock.UtcNow.ToBinary().ToString(), (int)Clock.Zone.GetUtcOffset(Clock.UtcNow).TotalSeconds));
        else answer(failed);
    });

    private static ICountryLookup.Reply? Read(string text) => Json.Object(text, "The country's answer") is { } reply
        ? new(reply.Text("status") ?? "", reply.Text("countryCode") ?? "", reply.Text("region") ?? "", reply.Text("currentTime") ?? "",
            int.TryParse(reply.Text("offset"), out var offset) ? offset : 0)
        : null;
}
