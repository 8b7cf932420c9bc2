/// <summary>How opaque the parts of the board, the preview and the letter wheel are.</summary>
public static class AlphaValueController
{
    public const float emptyCellBg = 0.8f;
    public const float emptyCellText = 1;
    public const float selectedCellBg = 1;
    public const float selectedCellText = 1;
    public const float previewBgAlpha = 1;
    public const float previewTextAlpha = 1;
    public const float wheelBgAlpha = 0.85f;
    public const float wheelDefaultTextAlpha = 1;
    public const float wheelSelectedTextAlpha = 1;
    public const float wheelSelectedBgAlpha = 1;
}
