using Microsoft.Data.Sqlite;

namespace Lumo;

/// <summary>
/// The preferences on disk: one SQLite file with a write-ahead log, one transaction for each frame that changed
/// something. A transaction is with the operating system when the frame ends, so a killed process loses nothing of it.
/// </summary>
internal sealed class PreferenceFile
{
    private const string Name = "preferences.db";
    private const string Copy = "preferences.copy.db";

    /// <summary>Transactions after which the log is worked into the file, on a background thread.</summary>
    private const int TidyAfter = 500;

    /// <summary>Seconds until a file that couldn't be written is tried again.</summary>
    private const double RetryDelay = 5;

    private readonly string _path = DataFolder.File(Name)!;
    private readonly string _copy = DataFolder.File(Copy)!;
    private SqliteConnection? _connection;
    private SqliteCommand? _set;
    private SqliteCommand? _delete;
    private SqliteCommand? _begin;
    private SqliteCommand? _commit;
    private Task _tidying = Task.CompletedTask;
    private int _transactions;
    private double _nextTry;

    /// <summary>What is stored is known: only then may anything be written over it.</summary>
    private bool _read;

    /// <summary>The file is lost, and its copy couldn't be moved into its place yet.</summary>
    private bool _replacementDue;

    /// <summary>Why nothing can be stored now, in the words of the system; none while all is well.</summary>
    public string? Trouble { get; private set; }

    /// <summary>Reads all values. A file that is damaged, emptied or missing is set aside, and its copy takes its place.</summary>
    public IEnumerable<(string Key, object Value)> Open()
    {
        // The file, then its copy, then a new one.
        for (var attempt = 0; attempt < 3; attempt++)
        {
            if (Read() is { } values) return values;
            Close();
            _read = false;
            Journal.Error($"The stored preferences are damaged or missing. What is left is kept as {Path.GetFileName(AsidePath())}; "
                + "the game goes on with their copy, if there is one.");
            try
            {
                ReplaceWithCopy();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Fail(error);
                _replacementDue = true;
                return ReadWithoutLog(_copy) ?? [];
            }
        }
        return [];
    }

    /// <summary>Writes the named keys in one transaction; false if that is not possible now, and they have to come again.</summary>
    /// <param name="last">There will be no later try.</param>
    public bool Write(IReadOnlyCollection<string> keys, bool last)
    {
        if (Trouble is not null && Clock.Real < _nextTry && !last) return false;
        try
        {
            if (_replacementDue) ReplaceWithCopy();
            if (_connection is null) Connect();
            if (!_read) CheckEmpty();
            _begin!.ExecuteNonQuery();
            foreach (var key in keys)
            {
                var value = Preferences.Raw(key);
                var command = value is null ? _delete! : _set!;
                command.Parameters[0].Value = key;
                if (value is not null) command.Parameters[1].Value = value;
                command.ExecuteNonQuery();
            }
            _commit!.ExecuteNonQuery();
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Close();
            Fail(error);
            return false;
        }
        if (Trouble is not null) Journal.Info("The progress is stored again");
        Trouble = null;
        if (++_transactions >= TidyAfter && _tidying.IsCompleted) _tidying = Task.Run(Tidy);
        return true;
    }

    /// <summary>Waits until all that was written is on the disk, and renews the copy behind the game; false if that is not possible now.</summary>
    public bool Flush()
    {
        _tidying.Wait();
        if (Trouble is not null || !Checkpoint()) return false;
        _tidying = Task.Run(KeepCopy);
        return true;
    }

    /// <summary>Works the log into the file and lets go of it.</summary>
    public void Close()
    {
        _tidying.Wait();
        _set = _delete = _begin = _commit = null;
        _connection?.Dispose();
        _connection = null;
    }

    /// <summary>Null if the file is lost. One that just can't be read now gives no values.</summary>
    private List<(string, object)>? Read()
    {
        var hasCopy = File.Exists(_copy);
        // Opening it would begin a new one, and throw away the log of the old.
        if (hasCopy && (!Path.Exists(_path) || new FileInfo(_path) is { Exists: true, Length: 0 })) return null;
        try
        {
            Connect();
            var values = ReadAll();
            if (values.Count == 0) return hasCopy ? null : values;
            _tidying = Task.Run(KeepCopy);
            return values;
        }
        catch (SqliteException error)
        {
            Close();
            if (IsDamage(error)) return null;
            Fail(error);
            return error.SqliteErrorCode is 5 or 6 ? [] : ReadWithoutLog(_path); // another program is writing
        }
    }

    private static bool IsDamage(SqliteException error) => error.SqliteErrorCode is 11 or 26; // damaged, or no database at all

    /// <summary>
    /// On a full disk the log can't be opened, and without it the file usually neither. What the last run has closed
    /// properly is whole without a log: the player goes on from there, and it is stored as soon as there is room.
    /// </summary>
    /// <returns>Null if the file is damaged.</returns>
    private List<(string, object)>? ReadWithoutLog(string path)
    {
        if (!File.Exists(path) || new FileInfo(path + "-wal") is { Exists: true, Length: > 0 }) return [];
        try
        {
            _connection = Connect(new Uri(path).AbsoluteUri + "?immutable=1", SqliteOpenMode.ReadOnly);
            _connection.Open();
            return ReadAll();
        }
        catch (SqliteException error)
        {
            Journal.Warning($"The progress can't be read either: {error.Message}");
            return IsDamage(error) ? null : [];
        }
        finally
        {
            Close();
        }
    }

    private List<(string, object)> ReadAll()
    {
        var values = new List<(string, object)>();
        using (var check = Command("PRAGMA quick_check(1)"))
            if (check.ExecuteScalar() as string != "ok") throw new SqliteException("The file is damaged", 11);
        using (var select = Command("SELECT key, value FROM preferences"))
        using (var rows = select.ExecuteReader())
            while (rows.Read())
                values.Add((rows.GetString(0), rows.GetValue(1) switch
                {
                    long number => (int)number,
                    double number => (float)number,
                    var other => other,
                }));
        _read = true;
        return values;
    }

    private void CheckEmpty()
    {
        using var any = Command("SELECT 1 FROM preferences");
        if (any.ExecuteScalar() is not null) throw new SqliteException("It couldn't be read at the start and stays as it is until the next one", 0);
        _read = true;
    }

    private void Connect()
    {
        // SQLite gives the files of its log the rights that the database had; read-only ones would outlast that.
        if (new FileInfo(_path) is { Exists: true, IsReadOnly: false })
            foreach (var part in (string[])["-wal", "-shm"])
                if (new FileInfo(_path + part) is { Exists: true, IsReadOnly: true } log)
                    DataFolder.Attempt($"{log.Name} stays read-only", () => log.IsReadOnly = false);
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = _path, Pooling = false, DefaultTimeout = 1 }.ToString());
        _connection.Open();
        Run("PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL; PRAGMA wal_autocheckpoint=0; "
            + "CREATE TABLE IF NOT EXISTS preferences(key TEXT PRIMARY KEY, value) WITHOUT ROWID");
        _begin = Command("BEGIN IMMEDIATE");
        _commit = Command("COMMIT");
        _set = Command("INSERT INTO preferences VALUES($key, $value) ON CONFLICT(key) DO UPDATE SET value = excluded.value");
        _delete = Command("DELETE FROM preferences WHERE key = $key");
        _set.Parameters.Add(new("$key", null));
        _set.Parameters.Add(new("$value", null));
        _delete.Parameters.Add(new("$key", null));
    }

    private SqliteCommand Command(string text)
    {
        var command = _connection!.CreateCommand();
        command.CommandText = text;
        return command;
    }

    private void Run(string text)
    {
        using var command = Command(text);
        command.ExecuteNonQuery();
    }

    // Waits for the disk, so never on the game's thread. The log starts anew only if nothing was written meanwhile; else
    // the next transaction tries again.
    private void Tidy()
    {
        if (Checkpoint()) _transactions = 0;
    }

    private bool Checkpoint() => ExecuteOnOwnConnection("PRAGMA wal_checkpoint(PASSIVE)");

    private void KeepCopy()
    {
        DataFolder.Attempt("The old copy of the preferences can't be replaced", () => File.Delete(_copy + ".new"));
        if (ExecuteOnOwnConnection($"VACUUM INTO '{(_copy + ".new").Replace("'", "''")}'"))
            DataFolder.Attempt("The copy of the preferences can't be kept", () => DataFolder.Move(_copy + ".new", _copy));
    }

    private static SqliteConnection Connect(string source, SqliteOpenMode mode) =>
        new(new SqliteConnectionStringBuilder { DataSource = source, Mode = mode, Pooling = false }.ToString());

    /// <summary>False if it failed, or if a checkpoint has found no log or moved only some of its pages.</summary>
    private bool ExecuteOnOwnConnection(string text)
    {
        try
        {
            using var connection = Connect(_path, SqliteOpenMode.ReadWrite);
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = text;
            using var pages = command.ExecuteReader();
            return !pages.Read() || (pages.GetInt32(1) >= 0 && pages.GetInt32(1) == pages.GetInt32(2));
        }
        catch (SqliteException error)
        {
            Journal.Warning($"The preferences can't be tidied up: {error.Message}");
            return false;
        }
    }

    // Moving needs no room on the disk.
    private void ReplaceWithCopy()
    {
        var aside = AsidePath();
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(_path + part)) DataFolder.Move(_path + part, aside + part);
        if (File.Exists(_copy)) DataFolder.Move(_copy, _path);
        _replacementDue = false;
    }

    private static string AsidePath()
    {
        var path = DataFolder.File($"preferences.damaged-{Clock.UtcNow:yyyyMMdd-HHmmss}")!;
        return File.Exists(path + ".db") ? path + "-copy.db" : path + ".db";
    }

    private void Fail(Exception error)
    {
        if (Trouble is null) Journal.Error($"The progress can't be stored now; the game keeps it and tries again: {error.Message}");
        Trouble = error.Message;
        _nextTry = Clock.Real + RetryDelay;
    }
}
