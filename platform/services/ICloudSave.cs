namespace Lumo;

/// <summary>One opened saved game.</summary>
public interface ICloudSave
{
    string Description { get; }

    /// <summary>Answers with the data as it was committed; empty when there is none yet.</summary>
    void Read(Action<ICloudSaves.Status, byte[]> answer);

    void Commit(byte[] data, Action<ICloudSaves.Status> answer);
}
