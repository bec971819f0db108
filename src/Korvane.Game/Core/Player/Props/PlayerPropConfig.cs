using System.Diagnostics.CodeAnalysis;
using Quillon.Assets;

namespace Korvane.Game.Core.Player.Props;

/// <summary>What a thing in the hand looks like, and in which hand it is.</summary>
public sealed record PlayerPropBinding(EPlayerProp Prop, AssetReference Prefab, EPropSlot Slot);

public sealed record PlayerPropConfig
{
    public IReadOnlyList<PlayerPropBinding> Bindings { get; init; } = [];

    public bool TryGet(EPlayerProp prop, [NotNullWhen(true)] out PlayerPropBinding? binding) =>
        (binding = Bindings.LastOrDefault(candidate => candidate.Prop == prop && prop != EPlayerProp.None)) is not null;
}
