using System.Collections;
using Lumo;

/// <summary>Lets three dots appear one after the other behind the loading text, which stays where it is meanwhile.</summary>
public sealed class LoaderDotAnimation(BrioText loadingText) : Component
{
    /// <summary>Game seconds between two dots.</summary>
    public float delay = 0.5f;

    /// <summary>Takes the text as it stands; joined scripts keep theirs without dots that move.</summary>
    public void Animate()
    {
        if (BrioUtils.IsItWeirdLanguage()) return;
        var text = loadingText.text.Replace(".", "").Trim();
        StartRoutine(Loop([.. new[] { 3, 0, 1, 2 }.Select(dots => $"{text}{new string('.', dots)}<color=#ffffff00>{new string('.', 3 - dots)}</color>")]));
    }

    private IEnumerator Loop(string[] texts)
    {
        for (var i = 0; ; i = (i + 1) % texts.Length)
        {
            loadingText.SetText(texts[i]);
            yield return Wait.Seconds(delay);
        }
    }
}
