/// <summary>Gives each test a player's data folder of its own.</summary>
public abstract class SdkTest : IDisposable
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("lumo-sdk-").FullName;

    public void Dispose()
    {
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
