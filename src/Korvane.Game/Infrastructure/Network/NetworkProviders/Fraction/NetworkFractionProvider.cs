using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Fraction;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Membership in a fraction.</summary>
public interface INetworkFractionProvider : INetworkProvider
{
    FractionInfo Fraction { get; }

    /// <summary>Of the local player only.</summary>
    event Action<FractionInfo>? FractionInfoChanged;

    /// <summary>False without a faction.</summary>
    bool HasFeature(EFractionFeature feature);
}

public sealed partial class NetworkFractionProvider : NetworkComponent, INetworkFractionProvider
{
    public event Action<FractionInfo>? FractionInfoChanged;

    [SyncVar(nameof(OnFractionChanged))] public partial FractionInfo Fraction { get; private set; }

    public bool HasFeature(EFractionFeature feature) => Fraction.HasFraction && Fraction.Features?.Contains(feature) == true;

    private void OnFractionChanged(FractionInfo old, FractionInfo now)
    {
        if (IsLocalPlayer)
            FractionInfoChanged?.Invoke(now);
    }
}
