using Quillon;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.LocalWorld.Storage;

/// <summary>
/// What the world remembers between two runs, in one file. It belongs to the world's thread, like all keepers. A kill at
/// any moment costs at most the last minute.
/// </summary>
public sealed class WorldState : IScopeStart, IDisposable
{
    private const double SaveSeconds = 60;

    private readonly Host _host;
    private readonly string _file;
    private readonly CancellationTokenSource _end = new();
    private readonly Content _content;
    private Task _writing = Task.CompletedTask;

    public WorldState(Host host, LocalWorldOptions options)
    {
        _host = host;
        _file = Path.Combine(host.Options.DataFolder, "world.json");
        _content = (options.IsFresh ? null : SavedJson.Read<Content>(_file)) ?? new Content();
    }

    /// <summary>After each try, on the world's thread; false when the disk has refused it.</summary>
    public event Action<bool>? Saved;

    /// <summary>What is there once for the whole world.</summary>
    public Records World => _content.World;

    /// <summary>What belongs to one character, by the back end's number.</summary>
    public Records OfCharacter(uint characterId)
    {
        if (!_content.Characters.TryGetValue(characterId, out var records))
            _content.Characters[characterId] = records = new Records();
        return records;
    }

    public void OnScopeStart() => _host.Tasks.Every(SaveSeconds, () => Save(), _end.Token);

    /// <summary>The file is written on another thread, one after the other.</summary>
    public Task Save()
    {
        var content = Json.WriteBytes(_content);
        return _writing = WriteAsync(_writing, content);
    }

    public void Dispose()
    {
        _end.Cancel();
        _end.Dispose();
        Save().GetAwaiter().GetResult();
    }

    private Task WriteAsync(Task before, byte[] content) => Task.Run(async () =>
    {
        await before;
        var isWritten = true;
        try
        {
            SavedJson.Write(_file, content, ownerOnly: true);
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
        public Records World { get; init; } = new();
        public Dictionary<uint, Records> Characters { get; init; } = [];
    }
}
