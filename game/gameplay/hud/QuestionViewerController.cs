using Lumo;

/// <summary>Opens the list of the clues that have been solved.</summary>
public sealed class QuestionViewerController : Component
{
    public Node? questionViewerButton;

    public void InitQuestionViewer() { }
}
