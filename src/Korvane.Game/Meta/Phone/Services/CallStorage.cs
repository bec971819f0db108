/*
 * Holds the call history in memory and writes all of it to the preferences after each new call.
 * Initialize has to come first, or the next save would replace the stored history with an almost
 * empty one.
 */
using Quillon.Storage;

namespace Korvane.Game.Meta.Phone.Services;

public interface ICallStorage
{
    void Add(uint characterId, CallData data);

    /// <summary>The oldest first.</summary>
    IReadOnlyCollection<CallData> GetHistory(uint characterId);
}

/// <summary>The last calls of each character on this device.</summary>
public sealed class CallStorage(Preferences preferences, string? world = null) : ICallStorage, IDisposable
{
    private const int MaxSize = 20;

    private readonly string _key = preferences.KeyIn(world, "CallHistory");

    private Dictionary<uint, Queue<CallData>> _callsHistories = [];

    public void Initialize() => _callsHistories = preferences.ReadOrPutAside<Dictionary<uint, Queue<CallData>>>(_key) ?? [];

    public void Add(uint characterId, CallData data)
    {
        if (!_callsHistories.TryGetValue(characterId, out var history))
            _callsHistories[characterId] = history = new();
        // With 20 calls the oldest goes and the new one makes 20 again. The loop also shortens a
        // longer history that was loaded.
        while (history.Count >= MaxSize)
            history.Dequeue();
        history.Enqueue(data);
        Save();
    }

    /// <summary>
    /// Hands out the queue itself, so a later Add shows in it and breaks an enumeration still under
    /// way.
    /// </summary>
    public IReadOnlyCollection<CallData> GetHistory(uint characterId) =>
        _callsHistories.TryGetValue(characterId, out var history) ? history : [];

    public void Dispose() => Save();

    private void Save()
    {
        preferences.Set(_key, Json.Write(_callsHistories));
        preferences.Save();
    }
}
