namespace Lumo;

/// <summary>
/// Keeps saved games in a folder, one subfolder a user. The folder may be a shared or synced one, so that the game
/// follows the player to another computer; even on one it brings the progress back when the preferences are lost.
/// </summary>
public sealed class LocalCloudSaves : ICloudSaves
{
    private static string User => Path.GetFileName(ServiceSettings.Text("cloud/user", "me"));

    public bool IsSupported => DataFolder.Path is not null;

    public bool IsSignedIn { get; private set; }

    public void SignIn(Action<bool> answer) => ServiceSettings.Answer("cloud", fails =>
    {
        IsSignedIn = !fails && IsSupported && User.Length > 0;
        answer(IsSignedIn);
    });

    public void Open(string name, Action<ICloudSaves.Status, ICloudSave?> answer) => ServiceSettings.Answer("cloud", fails =>
    {
        if (fails) answer(ICloudSaves.Status.InternalError, null);
        else if (!IsSignedIn) answer(ICloudSaves.Status.AuthenticationError, null);
        else answer(ICloudSaves.Status.Success, new Save(Path.Combine(ServiceSettings.Text("cloud/folder", "services/cloud"), User, name)));
    });

    private sealed class Save(string path) : ICloudSave
    {
        private string Backup => path + ".old";

        public string Description => Path.GetFileName(path);

        public void Read(Action<ICloudSaves.Status, byte[]> answer) => ServiceSettings.Answer("cloud", fails =>
        {
            if (fails) answer(ICloudSaves.Status.InternalError, []);
            // An empty file is one that a crash of the machine cut off.
            else if (DataFolder.ReadBytes(path) is { Length: > 0 } data) answer(ICloudSaves.Status.Success, data);
            else answer(ICloudSaves.Status.Success, DataFolder.ReadBytes(Backup) ?? []);
        });

        public void Commit(byte[] data, Action<ICloudSaves.Status> answer) => ServiceSettings.Answer("cloud", fails =>
        {
            var written = !fails && Write(data);
            answer(written ? ICloudSaves.Status.Success : ICloudSaves.Status.InternalError);
        });

        private bool Write(byte[] data)
        {
            if (DataFolder.ReadBytes(path) is { Length: > 0 } old && !old.AsSpan().SequenceEqual(data)) DataFolder.Write(Backup, old);
            return DataFolder.Write(path, data);
        }
    }
}
