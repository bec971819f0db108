using System.Text.Json.Serialization;
using Quillon;
using Quillon.Scopes;
using Quillon.Storage;

#pragma warning disable RS0030 // The disk is busy on other threads, and whoever ends the world waits for it.

namespace Korvane.LocalWorld.Infrastructure.Storage;

/// <summary>
/// What the world remembers between two runs: one file with everything, written each minute, and beside it the changes
/// since then that somebody was promised. It belongs to the world's thread, like all keepers.
/// </summary>
public sealed class WorldState : IScopeStart, IUpdate, IDisposable
{
    /// <summary>See <see cref="SavedForm"/>.</summary>
    internal const int Form = 1;

    private const double SaveSeconds = 60;
    private const int LongestPause = 10; // seconds
    private const int MostToRead = 16 << 20; // bytes of changes after a save: then the next one doesn't wait for its minute

    private readonly Host _host;
    private readonly string _file;
    private readonly ChangeFiles _changes;
    private readonly CancellationTokenSource _end = new();
    private readonly Func<TimeSpan, bool> _waitForRoom;
    private readonly Content _content;
    private HashSet<Holder> _changed = [];
    private Promise? _promise; // null while nothing waits to be written
    private bool _isAppending;
    private Task _writing = Task.CompletedTask;
    private GradualCopy? _copy; // null unless a save is being prepared
    private int _bytes = 64 << 10; // that the next save will have at most
    private int _saved; // the number of the last save that lies on the disk; only who writes touches it

    public WorldState(Host host, LocalWorldOptions options)
    {
        (_host, _waitForRoom) = (host, options.WaitForRoom);
        _file = Path.Combine(host.Options.DataFolder, "world.json");
        _changes = new ChangeFiles(_file, Form);
        if (options.IsFresh)
        {
            _changes.Delete(); // first, since without a save they would look like what is left of a lost one
            SavedJson.Delete(_file); // or a kill before the next save would bring it back, without what was promised since
        }

        _content = Load() ?? new Content();
        _saved = _content.Number;
        _content.TakeOver();
        foreach (var (number, changed) in _changes.ReadFrom(_content.Number, _content.After))
        {
            _content.Number = number;
            foreach (var (holder, records) in changed)
                _content.Put(holder, records);
        }

        _content.Number++;
        if (IsLost)
            Keep(Holder.City);
    }

    /// <summary>Before everything is saved, also at the end: for what changes too often to be written down each time.</summary>
    public event Action? Saving;

    /// <summary>After each try, on the world's thread; false when the disk has refused it.</summary>
    public event Action<bool>? Saved;

    /// <summary>It is still there, with all that it has: its titles go to the city, its faction forgets it.</summary>
    public event Action<Holder>? Removing;

    /// <summary>What was saved can't be read, and nobody has begun anew since.</summary>
    public bool IsLost => World.Find<LostSave>() is not null && !All(HolderKind.Account).Any();

    /// <summary>Counts what was to be kept since the start. It tells whether a piece of code has changed something that lasts.</summary>
    public int Promises { get; private set; }

    /// <summary>What is there once for the whole world.</summary>
    public Records World => Of(Holder.City);

    /// <summary>What belongs to one character, by the back end's number.</summary>
    public Records OfCharacter(uint characterId) => Of(Holder.Character(characterId));

    public Records Of(Holder holder)
    {
        if (!_content.Holders.TryGetValue(holder, out var records))
            _content.Holders[holder] = records = new Records();
        return records;
    }

    /// <summary>For whoever only asks, such as about a number that a client has sent: null when the world remembers nothing of it.</summary>
    public Records? Find(Holder holder) => _content.Holders.GetValueOrDefault(holder);

    public IEnumerable<Holder> All(HolderKind kind) => _content.Holders.Keys.Where(holder => holder.Kind == kind).ToArray();

    /// <summary>For what nobody waits for: it is written with all else that changes in this frame.</summary>
    public void Keep(params IEnumerable<Holder> changed)
    {
        Change(changed);
        _promise ??= new();
        Promises++;
    }

    /// <summary>True as soon as all that the world remembers of these lies on the disk, all or nothing.</summary>
    public Task<bool> KeepAsync(params IEnumerable<Holder> changed)
    {
        Keep(changed);
        return _promise!.Kept.Task;
    }

    /// <param name="takeBack">Run when the disk refuses it, before anybody hears of that, and after all that was changed later.</param>
    internal Task<bool> KeepAsync(IEnumerable<Holder> changed, Action takeBack)
    {
        var kept = KeepAsync(changed);
        _promise!.Changes.Push(takeBack);
        return kept;
    }

    /// <summary>Forgets a deleted character, a scrapped vehicle, a thing that somebody has picked up.</summary>
    public void Remove(Holder holder)
    {
        Removing?.Invoke(holder);
        _content.Holders.Remove(holder);
        Keep(holder);
    }

    /// <summary>As if it had never been there, so nobody hears of it: what a refused deal had begun with.</summary>
    public void Erase(Holder holder) => _content.Holders.Remove(holder);

    public void OnScopeStart()
    {
        _host.Tasks.Every(SaveSeconds, SaveInSteps, _end.Token);
        _host.App.Quitting += () => Saving?.Invoke(); // whoever had no time to leave is still there
    }

    /// <summary>What was promised during one frame, or one write, is written together.</summary>
    public void Update(float delta)
    {
        if (_copy?.GoOn() == true)
            _host.Tasks.Detach(Write(_copy));
        if (_promise is not null && !_isAppending)
            Append(_promise);
    }

    /// <summary>Null when the world is new. Changes without the save on which they stand are put aside, like a save that can't be read.</summary>
    private Content? Load()
    {
        var isSaved = SavedJson.Exists(_file);
        if (SavedJson.Read<Content>(_file, Form) is { } saved)
            return saved;
        if (_changes.Oldest is { } oldest ? oldest == 1 : !isSaved)
            return null; // from the first one on, they hold all that was ever promised

        _changes.KeepBroken();
        var empty = new Content { Holders = { [Holder.City] = new() } };
        empty.Holders[Holder.City].Set(new LostSave());
        return empty;
    }

    private void Append(Promise promise)
    {
        var changed = _changed;
        (_promise, _isAppending, _changed) = (null, true, []);
        var line = Json.WriteBytes(changed.ToDictionary(static holder => holder, _content.Holders.GetValueOrDefault));
        var (before, number) = (_writing, _content.Number);
        var append = Task.Run(async () =>
        {
            await before;
            return TryAppend(number, line);
        });
        _writing = append; // only what the disk does: whoever ends the world waits for it
        _host.Tasks.Detach(AnswerAsync(append, changed, promise));
    }

    /// <summary>Everything as it is now; false when the disk refuses it. The world stands still while it is turned into text.</summary>
    public Task<bool> Save()
    {
        _copy = null; // what it holds may have changed since
        return Write(new(_content.Holders, _bytes));
    }

    /// <summary>Everything as it will be some frames later, of which none takes long.</summary>
    public void SaveInSteps()
    {
        if (_copy is not null)
            return;

        Saving?.Invoke();
        _copy = new(_content.Holders, _bytes);
    }

    /// <summary>The file is written on another thread, one after the other.</summary>
    private Task<bool> Write(GradualCopy copy)
    {
        _copy = null;
        copy.Finish();
        _bytes = copy.Length + copy.Length / 8;
        var writing = WriteAsync(_writing, copy, ++_content.Number);
        _writing = writing;
        _host.Tasks.KeepStepWith(writing);
        return writing;
    }

    private void Change(IEnumerable<Holder> changed)
    {
        _changed.UnionWith(changed);
        _copy?.Change(_changed);
    }

    public void Dispose()
    {
        _end.Cancel();
        _end.Dispose();
        var pause = 1;
        while (!Save().GetAwaiter().GetResult() && _waitForRoom(TimeSpan.FromSeconds(pause)))
            pause = Math.Min(2 * pause, LongestPause);
        Save().GetAwaiter().GetResult(); // now both files hold everything: changes left beside them would join a copy that is put back
    }

    private bool TryAppend(int number, byte[] line)
    {
        try
        {
            _changes.Append(number, line);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _host.Log.Warning($"What was promised could not be saved: {e.Message}");
            return false;
        }
    }

    private async Task AnswerAsync(Task<bool> append, HashSet<Holder> changed, Promise promise)
    {
        var isWritten = await _host.Tasks.InStep(append);
        _isAppending = false;
        if (isWritten)
        {
            promise.Kept.SetResult(true);
            if (_changes.Length > MostToRead)
                SaveInSteps();
            return;
        }

        // What is refused now may stand in a save that began meanwhile, so the next line tells how it really is.
        Change(changed);
        var later = _promise; // it stands on what was refused
        _promise = null;
        later?.TakeBack();
        promise.TakeBack();
        promise.Kept.SetResult(false);
        later?.Kept.SetResult(false);
    }

    private Task<bool> WriteAsync(Task before, GradualCopy copy, int number) => Task.Run(async () =>
    {
        await before;
        var isWritten = true;
        try
        {
            SavedJson.Write(_file, copy.Close(number, _changes.Last).Span, ownerOnly: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _host.Log.Warning($"The world could not be saved to {_file}: {e.Message}"); // no stack: between those, nobody finds what to do
            isWritten = false;
        }

        if (isWritten)
        {
            _changes.TryDeleteBefore(_saved); // those since then belong to the copy that takes over from a damaged file
            _saved = number;
        }

        _host.Tasks.Detach(_host.Call(() => Saved?.Invoke(isWritten)));
        return isWritten;
    });

    private sealed class LostSave;

    private sealed class Promise
    {
        public TaskCompletionSource<bool> Kept { get; } = new();
        public Stack<Action> Changes { get; } = [];

        public void TakeBack()
        {
            while (Changes.TryPop(out var takeBack))
                takeBack();
        }
    }

    private sealed class Content
    {
        /// <summary>Counts the saves, so that changes are never put on top of a newer one. <see cref="GradualCopy"/> writes all three.</summary>
        public int Number { get; set; }

        /// <summary>The last changes that are in it.</summary>
        public Guid? After { get; init; }

        public Dictionary<Holder, Records> Holders { get; init; } = [];

        /// <summary>Older saves have these two instead.</summary>
        [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public Records? World { get; set; }

        [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public Dictionary<uint, Records>? Characters { get; set; }

        public void TakeOver()
        {
            foreach (var (gone, _) in Holders.Where(static known => known.Value is null).ToArray())
                Holders.Remove(gone);
            if (World is { } world)
                Holders.TryAdd(Holder.City, world);
            foreach (var (id, records) in Characters ?? [])
                Holders.TryAdd(Holder.Character(id), records);
            (World, Characters) = (null, null);
        }

        /// <param name="records">Null for whoever is gone.</param>
        public void Put(Holder holder, Records? records)
        {
            if (records is null)
                Holders.Remove(holder);
            else
                Holders[holder] = records;
        }
    }
}
