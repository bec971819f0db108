using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>What the police do, and what is done to the arrested.</summary>
public interface INetworkPoliceFractionProvider : INetworkProvider
{
    /// <summary>From now on the player follows the steps of this object's player.</summary>
    event Action<uint>? InputSourceSet;

    event Action? InputSourceRemoved;
}

public sealed partial class NetworkPoliceFractionProvider : NetworkComponent, INetworkPoliceFractionProvider
{
    public event Action<uint>? InputSourceSet;
    public event Action? InputSourceRemoved;

    [TargetRpc] private void TargetSetInputSource(uint id) => InputSourceSet?.Invoke(id);
    [TargetRpc] private void TargetRemoveInputSource() => InputSourceRemoved?.Invoke();
}
