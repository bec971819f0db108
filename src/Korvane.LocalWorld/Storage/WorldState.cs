using Quillon;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.LocalWorld.Storage;

/// <summary>
/// What the world remembers between two runs: one file with everything, written each minute, and beside it the changes
/// since then that somebody was promised. It belongs to the world's thread, like all keepers.
/// </summary>
public sealed class WorldState : IScopeStart, IUpdate, IDisposable
{
    private const double SaveSeconds = 60;

    private readonly Host _host;
    private readonly string _file;
    private readonly CancellationTokenSource _end = new();
    private readonly Content _content;
    private readonly HashSet<Holder> _changed = [];
    private TaskCompletionSource<bool>? _promise; // null while nothing waits to be written
    private bool _isAppending;
    private Task _writing = Task.CompletedTask;

    public WorldState(Host host, LocalWorldOptions options)
    {
        _host = host;
        _file = Path.Combine(host.Options.DataFolder, "world.json");
        _content = (options.IsFresh ? null : SavedJson.Read<Content>(_file)) ?? new Content();
        if (!options.IsFresh)
            ReadChanges();
        _content.Number++;
    }

    /// <summary>After each try, on the world's thread; false when the disk has refused it.</summary>
    public event Action<bool>? Saved;

    /// <summary>What is there once for the whole world.</summary>
    public Records World => Of(Holder.City);

    /// <summary>What belongs to one character, by the back end's number.</summary>
    public Records OfCharacter(uint characterId) => Of(Holder.Character(characterId));

    public Records Of(Holder holder)
    {
        if (!_content.Holders.TryGetValue(holder.ToString(), out var records))
            _content.Holders[holder.ToString()] = records = new Records();
        return records;
    }

    public IEnumerable<Holder> All(HolderKind kind) => _content.Holders.Keys.Select(Holder.Parse).Where(holder => holder.Kind == kind);

    /// <summary>True as soon as all that the world remembers of these lies on the disk, all or nothing.</summary>
    public Task<bool> KeepAsync(params IEnumerable<Holder> changed)
    {
        _changed.UnionWith(changed);
        return (_promise ??= new()).Task;
    }

    public void OnScopeStart() => _host.Tasks.Every(SaveSeconds, () => Save(), _end.Token);

    /// <summary>What was promised during one frame, or one write, is written together.</summary>
    public void Update(float delta)
    {
        if (_promise is not { } promise || _isAppending)
            return;

        (_promise, _isAppending) = (null, true);
        var line = Json.WriteBytes(_changed.ToDictionary(static holder => holder.ToString(), Of));
        _changed.Clear();
        var file = ChangesOf(_content.Number);
        _ = _writing = AppendAsync(_writing, file, line, promise);
    }

    /// <summary>The file is written on another thread, one after the other.</summary>
    public Task Save()
    {
        _content.Number++;
        var content = Json.WriteBytes(_content);
        return _writing = WriteAsync(_writing, content, _content.Number - 1);
    }

    public void Dispose()
    {
        _end.Cancel();
        _end.Dispose();
        Save().GetAwaiter().GetResult();
    }

    private string ChangesOf(int number) => $"{_file}.{number}";

    private IEnumerable<(int Number, string File)> AllChanges() => Directory.Exists(_host.Options.DataFolder)
        ? Directory.EnumerateFiles(_host.Options.DataFolder, "world.json.*")
            .Select(static file => (int.TryParse(Path.GetExtension(file)[1..], out var number) ? number : -1, file)).Where(static changes => changes.Item1 >= 0)
        : [];

    /// <summary>Each line holds all records of some holders; the last one may be cut off.</summary>
    private void ReadChanges()
    {
        foreach (var (number, file) in AllChanges().Where(changes => changes.Number >= _content.Number).OrderBy(static changes => changes.Number))
        {
            _content.Number = number;
            foreach (var line in File.ReadLines(file))
            {
                try
                {
                    foreach (var (holder, records) in Json.Read<Dictionary<string, Records>>(line)!)
                        _content.Holders[holder] = records;
                }
                catch (System.Text.Json.JsonException)
                {
                    break;
                }
            }
        }
    }

    private async Task AppendAsync(Task before, string file, byte[] line, TaskCompletionSource<bool> promise)
    {
        var isWritten = await _host.Tasks.Run(() =>
        {
            before.Wait();
            return TryAppend(file, line);
        });
        _isAppending = false;
        if (!isWritten && _promise is { } later)
        {
            _promise = null;
            later.SetResult(false); // it stands on what was refused
        }

        promise.SetResult(isWritten);
    }

    private bool TryAppend(string file, byte[] line)
    {
        try
        {
            using var changes = new FileStream(file, FileMode.Append);
            changes.Write([.. line, (byte)'\n']);
            changes.Flush(flushToDisk: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _host.Log.Warning($"What was promised could not be saved to {file}", e);
            return false;
        }
    }

    private Task WriteAsync(Task before, byte[] content, int oldest) => Task.Run(async () =>
    {
        await before;
        var isWritten = true;
        try
        {
            SavedJson.Write(_file, content, ownerOnly: true);
            foreach (var (_, old) in AllChanges().Where(changes => changes.Number < oldest).ToArray())
                File.Delete(old); // the one before belongs to the copy that takes over from a damaged file
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _host.Log.Warning($"The world could not be saved to {_file}", e);
            isWritten = false;
        }

        _ = _host.Call(() => Saved?.Invoke(isWritten));
    });

    private sealed class Content
    {
        /// <summary>Counts the saves, so that changes are never put on top of a newer one.</summary>
        public int Number { get; set; }

        public Dictionary<string, Records> Holders { get; init; } = [];
    }
}
