using System.Collections;
using Lumo;

/// <summary>For those who write Arabic texts: shows the lines of a text resource one after the other on its object.</summary>
public sealed class ArabicConverter : Component
{
    /// <summary>Frames that each line is seen.</summary>
    private const int Frames = 3;

    public string resource = "";

    public string[] input = [];

    protected override void OnStart() => StartRoutine(ShowLines());

    private IEnumerator ShowLines()
    {
        yield return Pause();
        input = Resource.Text(resource)?.Split('\n') ?? [];
        foreach (var line in input)
        {
            yield return Pause();
            Node.GetOrAdd<ArabicTextPlain>().Text = line;
        }
    }

    private static IEnumerator Pause()
    {
        for (var frame = 0; frame < Frames; frame++) yield return null;
    }
}
