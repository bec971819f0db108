using Korvane.Game.Infrastructure.References;

namespace Korvane.Game.UI.Alert;

public sealed record AlertServiceConfig
{
    /// <summary>All announcements that a server can ask for. The first one of an id counts.</summary>
    public IReadOnlyList<AlertElementReference> Prefabs { get; init; } = [];
}

/// <param name="Build">Makes the panel.</param>
public sealed record AlertElementReference(AlertReference Reference, Func<AlertElement> Build);
