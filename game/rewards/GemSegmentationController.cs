/// <summary>Sorts players by their coins.</summary>
public static class GemSegmentationController
{
    public static void SetSegmentationType() { }
}
