using System.Globalization;
using Korvane.Game.Core.Data;

namespace Korvane.Game.Core.Labels;

/// <summary>Several places of which each can be taken.</summary>
public interface IRentablePointsProvider
{
    /// <summary>With the provider's id and the number of the place.</summary>
    event Action<string, int, RentablePointData>? RentableChanged;

    string Id { get; }
    IReadOnlyList<RentablePointData> Points { get; }
}

/// <param name="VerticalOffset">Metres above the place.</param>
/// <param name="OccupiedKey">A text with the number of the place, like the next two.</param>
public sealed record RentablePointsLabelData(float VerticalOffset, string OccupiedKey, string VacantKey, string OwnKey = "");

/// <summary>Floats above each place whether it is free. Each service that asks for one gets its own.</summary>
public sealed class RentablePointsLabelPresenter(LabelsPresenter labels)
{
    private static int _lastId; // below zero, so that it is never that of an object

    private readonly Dictionary<IRentablePointsProvider, int[]> _ids = [];
    private RentablePointsLabelData? _data; // null before the configuration

    /// <summary>Tells by the provider's id and the index of a place whether this player has rented it.</summary>
    public Func<string, int, bool> IsOwn { get; set; } = static (_, _) => false;

    public void SetData(RentablePointsLabelData data)
    {
        _data = data;
        ShowAll();
    }

    public void ShowAll()
    {
        foreach (var provider in _ids.Keys)
            ShowAll(provider);
    }

    public void AddPointsProvider(IRentablePointsProvider provider)
    {
        _ids[provider] = [.. provider.Points.Select(static _ => --_lastId)];
        provider.RentableChanged += Refresh;
        ShowAll(provider);
    }

    public void RemovePointsProvider(IRentablePointsProvider provider)
    {
        provider.RentableChanged -= Refresh;
        if (!_ids.Remove(provider, out var ids))
            return;

        foreach (var id in ids)
            labels.Deregister(id);
    }

    private void ShowAll(IRentablePointsProvider provider)
    {
        for (var i = 0; i < _ids[provider].Length; i++)
            Show(provider, i, provider.Points[i]);
    }

    private void Refresh(string group, int index, RentablePointData point)
    {
        if (_ids.Keys.FirstOrDefault(provider => provider.Id == group) is { } provider && index < _ids[provider].Length)
            Show(provider, index, point);
    }

    private void Show(IRentablePointsProvider provider, int index, RentablePointData point)
    {
        if (_data is not { } data)
            return;

        var id = _ids[provider][index];
        labels.Deregister(id);
        var key = !point.IsRented ? data.VacantKey : IsOwn(provider.Id, index) ? data.OwnKey : data.OccupiedKey;
        labels.Register(id, key, [(index + 1).ToString(CultureInfo.InvariantCulture)],
            isParamsLocalized: false, point.Position + Vector3.UnitY * data.VerticalOffset);
    }
}
