using Korvane.Game.UI.Map.MapMarkerTarget;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>The kinds of sign on the map, and which sign of which kind is looked at.</summary>
public sealed class MarkerGroups
{
    private List<MarkerGroup> _groups = [];

    /// <summary>By name, but for the player, who comes first.</summary>
    public IReadOnlyList<MarkerGroup> All => _groups;

    public IMapTarget? Chosen { get; private set; }

    public MarkerGroup? ChosenGroup => Chosen is { } chosen ? _groups.Find(group => group.Id == chosen.GroupId) : null;

    /// <summary>What was chosen stays so, if it is still there.</summary>
    public void Fill(IEnumerable<IMapTarget> targets, IMapTarget? player)
    {
        _groups = [.. targets.Where(static target => target is { IsStatic: true, UseDescription: true, IsDisplayed: true })
            .GroupBy(static target => target.GroupId)
            .Select(static group => new MarkerGroup(group.Key, [.. group]))
            .OrderBy(static group => group.Markers[0].Description, StringComparer.CurrentCulture)];
        if (player is not null)
            _groups.Insert(0, new(player.GroupId, [player]));
        if (ChosenGroup?.Markers.Contains(Chosen!) != true)
            Chosen = null;
    }

    public void Choose(IMapTarget? target) => Chosen = target;

    /// <summary>The next one of the kind that is looked at, around and around.</summary>
    public void Step(int by)
    {
        if (ChosenGroup is { } group)
            Chosen = group.Markers[(group.Markers.IndexOf(Chosen!) + by + group.Markers.Count) % group.Markers.Count];
    }

    /// <summary>"Café (2/5)"; a kind with a single sign has no number.</summary>
    public string Describe(MarkerGroup group)
    {
        var name = group.Markers[0].Description;
        var index = Math.Max(Chosen is null ? 0 : group.Markers.IndexOf(Chosen), 0);
        return group.Markers.Count > 1 ? $"{name} ({index + 1}/{group.Markers.Count})" : name;
    }
}

public sealed record MarkerGroup(string Id, List<IMapTarget> Markers);
