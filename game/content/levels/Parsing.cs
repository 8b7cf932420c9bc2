using Brio.Tavik.Tools;

/// <summary>A content text that is being parsed on a thread of its own.</summary>
internal sealed class Parsing
{
    private readonly Thread _thread;
    private JsonObject _tree;
    private Exception? _error;

    public Parsing(string? text)
    {
        _thread = new Thread(() =>
        {
            try
            {
                _tree = TavikJson.Deserialize(text);
            }
            catch (Exception error)
            {
                // On this thread it would end the program.
                _error = error;
            }
        });
        _thread.Start();
    }

    /// <summary>Waits for the tree; a text that can't be read throws here.</summary>
    public JsonObject Join()
    {
        _thread.Join();
        return _error is null ? _tree : throw new FormatException(_error.Message, _error);
    }
}
