/*
 * Turns files in a folder into messages. Start hands over the token and hooks Poll to the end of
 * each frame; if it is told to fail, the token is null and no polling begins. Poll looks at the
 * folder at most once a second, and Read makes a message of each file, which reaches the receiver
 * through Stage.Post.
 */
using System.Text.Json;

namespace Lumo;

/// <summary>
/// Takes each JSON file in the folder that "push" names as one message, {"from": "…", "opened": true, "data": {"intent": "daily"}},
/// and deletes it. Topics are appended to "topics.txt" there.
/// </summary>
public sealed class LocalPushMessages : IPushMessages
{
    private const double PollSeconds = 1;

    private LineFile? _topics;
    private double _nextPoll;

    private static string Folder => ServiceSettings.Text("push");

    public bool IsAvailable => Folder.Length > 0 && DataFolder.Path is not null;

    public void Start(Action<string?> tokenReceived, Action<IPushMessages.Message?> messageReceived) => ServiceSettings.Answer("push", fails =>
    {
        tokenReceived(fails ? null : Services.Device.UniqueId);
        if (!fails) Stage.FrameEnded += () => Poll(messageReceived);
    });

    /// <summary>
    /// The path is fixed at the first subscription, whereas Poll asks for the folder anew each
    /// time.
    /// </summary>
    public void Subscribe(string topic) => (_topics ??= new(Path.Combine(Folder, "topics.txt"))).Add(topic);

    private void Poll(Action<IPushMessages.Message?> received)
    {
        if (Clock.Real < _nextPoll) return;
        _nextPoll = Clock.Real + PollSeconds;
        if (!IsAvailable || !Directory.Exists(DataFolder.File(Folder))) return;
        DataFolder.Attempt("Push messages can't be taken", () =>
        {
            // Ordinal order of the file names decides the order of delivery: "10.json" comes
            // before "9.json".
            foreach (var file in Directory.GetFiles(DataFolder.File(Folder)!, "*.json").Order(StringComparer.Ordinal))
            {
                var message = Read(File.ReadAllText(file), Path.GetFileName(file));
                // Deleting comes before posting, so a file that can't be deleted isn't delivered
                // again at every poll. A file without a JSON object is deleted too, and the
                // receiver gets null.
                File.Delete(file);
                Stage.Post(() => received(message));
            }
        });
    }

    private static IPushMessages.Message? Read(string text, string name)
    {
        if (Json.Object(text, name) is not { } message) return null;
        Dictionary<string, string> data = [];
        if (message.TryGetProperty("data", out var values) && values.ValueKind == JsonValueKind.Object)
            foreach (var value in values.EnumerateObject()) data[value.Name] = value.Value.Text() ?? "";
        return new(message.Text("from") ?? "", message.Text("opened") == "true", data);
    }
}
