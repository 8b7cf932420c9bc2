using Lumo;

namespace v2Gameplay;

/// <summary>Keeps the word that is being spelled, and submits it when the finger is lifted.</summary>
public sealed class Writer : SceneSingleton<Writer>
{
    public Action<Letter>? onLetterAdd;

    /// <summary>Called with the letter that was taken away.</summary>
    public Action<Letter>? onLetterRemoved;

    /// <summary>The word has been given up or submitted.</summary>
    public Action? onReset;

    /// <summary>In the order in which they were taken.</summary>
    public List<Letter> letters = [];

    /// <summary>The word being spelled.</summary>
    public string word => string.Concat(letters.Select(static letter => letter.l));

    protected override void OnCreate() => instance = this;

    protected override void OnStart() => TouchController.instance!.onUnTouch += unTouch;

    public Letter? GetLastLetter() => letters.LastOrDefault();

    public void addLetter(Letter letter)
    {
        if (letters.Count == 0) PreviewController.instance!.SetToInitialState();
        letters.Add(letter);
        letter.selected(true);
        SoundManager.instance.SelectLetter(letter.Position.X / 1.2f);
        onLetterAdd?.Invoke(letter);
    }

    public void removeLetter(Letter letter)
    {
        letters.Remove(letter);
        letter.selected(false);
        SoundManager.instance.DeselectLetter(letter.Position.X / 1.2f);
        onLetterRemoved?.Invoke(letter);
    }

    private void unTouch()
    {
        if (letters.Count == 0) return;
        WordController.instance!.checkWord(word, isMe: true, fromPreview: true);
        removeAllLetters();
        SoundManager.instance.ResetSelectIndex();
    }

    public void removeAllLetters()
    {
        foreach (var letter in letters) letter.selected(false);
        letters = [];
        onReset?.Invoke();
    }
}
