using System.Text;

/// <summary>Moves the mouse for a game under Wine, from where xdotool can't be started.</summary>
internal sealed class MouseServer : IDisposable
{
    private const string Variable = "LUMO_MOUSE";

    private readonly WebServer _server = new(static question =>
    {
        using var commands = new StreamReader(question.Request.InputStream);
        var answer = Mouse.RunHere(commands.ReadToEnd());
        question.Response.StatusCode = answer is null ? 500 : 200;
        question.Response.Close(Encoding.UTF8.GetBytes(answer ?? ""), willBlock: true);
    });

    /// <summary>Programs that are started from here on find it.</summary>
    public MouseServer() => Environment.SetEnvironmentVariable(Variable, _server.Address);

    /// <returns>What xdotool says; null if it fails.</returns>
    public static string? Ask(string commands)
    {
        using var client = new HttpClient();
        using var answer = client.PostAsync(Environment.GetEnvironmentVariable(Variable), new StringContent(commands)).Result;
        return answer.IsSuccessStatusCode ? answer.Content.ReadAsStringAsync().Result : null;
    }

    public void Dispose() => _server.Dispose();
}
