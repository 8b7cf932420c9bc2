using System.Text;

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
            var data = fails ? null : ReadOrRecover();
            answer(data is null ? ICloudSaves.Status.InternalError : ICloudSaves.Status.Success, data ?? []);
        });

        public void Commit(byte[] data, Action<ICloudSaves.Status> answer) => ServiceSettings.Answer("cloud", fails =>
        {
            var written = !fails && Write(data);
            answer(written ? ICloudSaves.Status.Success : ICloudSaves.Status.InternalError);
        });

        /// <summary>The save, or its backup if the save is damaged. Null if a file is there and can't be read now.</summary>
        private byte[]? ReadOrRecover()
        {
            if (ReadFile(path) is not { } data) return null;
            if (IsWhole(data)) return data;
            if (ReadFile(Backup) is not { } backup) return null;
            if (!IsWhole(backup)) return data;
            // Somebody may still want to rescue it.
            if (data.Length > 0) DataFolder.Write(path + ".damaged", data);
            return backup;
        }

        private bool Write(byte[] data)
        {
            if (ReadFile(path) is not { } old) return false;
            var needsBackup = IsWhole(old) && !old.AsSpan().SequenceEqual(data);
            return (!needsBackup || DataFolder.Write(Backup, old)) && DataFolder.Write(path, data);
        }

        /// <summary>Empty if there is no such file, null if it can't be read.</summary>
        private static byte[]? ReadFile(string name)
        {
            try
            {
                return File.ReadAllBytes(DataFolder.File(name)!);
            }
            catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
            {
                return [];
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Journal.Warning($"The cloud save can't be read now: {error.Message}");
                return null;
            }
        }

        private bool IsWhole(byte[] data)
        {
            // The game writes true and false as True and False.
            var text = Encoding.UTF8.GetString(data).Replace(":True", ":true").Replace(":False", ":false");
            return text.Length > 0 && Json.Object(text, Description) is not null;
        }
    }
}
