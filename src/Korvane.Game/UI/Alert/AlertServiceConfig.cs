using Korvane.Game.Infrastructure.References;

namespace Korvane.Game.UI.Alert;

public sealed record AlertServiceConfig
{
    /// <summary>All announcements that a server can ask for. The first one of an id counts.</summary>
    public IReadOnlyList<AlertElementReference> Prefabs { get; init; } = [];
}

/// <param name="Prefab">An <see cref="AlertElement"/>.</param>
public sealed record AlertElementReference(AlertReference Reference, Template Prefab);
