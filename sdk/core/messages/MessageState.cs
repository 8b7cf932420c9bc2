namespace Brio.Tavik.Tools;

/// <summary>Which button of a dialog was pressed.</summary>
public enum MessageState
{
    Accepted = 0,
    Declined = 1,
    Remind = 2,
}
