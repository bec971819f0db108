using Quillon.Storage;

namespace Korvane.Game.Meta.Phone.Services;

public interface ICallStorage
{
    void Add(uint characterId, CallData data);

    /// <summary>The oldest first.</summary>
    IReadOnlyCollection<CallData> GetHistory(uint characterId);
}

/// <summary>The last calls of each character on this device.</summary>
public sealed class CallStorage(Preferences preferences) : ICallStorage, IDisposable
{
    private const int MaxSize = 20;
    private const string SaveKey = "CallHistory";

    private Dictionary<uint, Queue<CallData>> _callsHistories = [];

    public void Initialize() => _callsHistories = preferences.ReadOrPutAside<Dictionary<uint, Queue<CallData>>>(SaveKey) ?? [];

    public void Add(uint characterId, CallData data)
    {
        if (!_callsHistories.TryGetValue(characterId, out var history))
            _callsHistories[characterId] = history = new();
        while (history.Count >= MaxSize)
            history.Dequeue();
        history.Enqueue(data);
        Save();
    }

    public IReadOnlyCollection<CallData> GetHistory(uint characterId) =>
        _callsHistories.TryGetValue(characterId, out var history) ? history : [];

    public void Dispose() => Save();

    private void Save()
    {
        preferences.Set(SaveKey, Json.Write(_callsHistories));
        preferences.Save();
    }
}
