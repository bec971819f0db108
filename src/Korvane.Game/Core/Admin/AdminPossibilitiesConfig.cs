using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.Admin;

/// <summary>What each level of the staff may do besides all that citizens may.</summary>
public sealed record AdminPossibilitiesConfig
{
    public IReadOnlyDictionary<EAdminLevel, EPossibility[]> Possibilities { get; init; } = new Dictionary<EAdminLevel, EPossibility[]>();

    public EPossibility[] Get(EAdminLevel level) => Possibilities.GetValueOrDefault(level) ?? [];
}
