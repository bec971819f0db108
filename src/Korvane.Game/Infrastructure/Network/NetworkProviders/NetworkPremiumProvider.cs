using Korvane.Game.Meta.Premium;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>The premium time of a player, and what a long row of its days brings.</summary>
public interface INetworkPremiumProvider : INetworkProvider
{
    /// <summary>After the callback of whoever has asked.</summary>
    event Action<PremiumCatalogData>? CatalogChanged;

    /// <summary>A second request takes the place of the first, whose caller never hears.</summary>
    void RequestCatalog(Action<PremiumCatalogData>? callback);

    /// <summary>Whatever is new comes by <see cref="CatalogChanged"/>.</summary>
    void RequestRefresh();

    /// <summary>An older claim that is still open fails.</summary>
    void RequestClaimReward(uint rewardId, Action<PremiumRewardResultData>? callback);
}

public sealed partial class NetworkPremiumProvider : NetworkComponent, INetworkPremiumProvider
{
    private readonly PendingCallback<PremiumCatalogData> _catalog = new();
    private readonly PendingCallback<PremiumRewardResultData> _reward = new();
    private uint _claimed; // the reward that the open claim is about

    public event Action<PremiumCatalogData>? CatalogChanged;

    public void RequestCatalog(Action<PremiumCatalogData>? callback)
    {
        if (!ClientActive())
            return;

        _catalog.Replace(callback);
        CmdRequestCatalog();
    }

    public void RequestRefresh()
    {
        if (ClientActive())
            CmdRequestRefresh();
    }

    public void RequestClaimReward(uint rewardId, Action<PremiumRewardResultData>? callback)
    {
        if (!ClientActive())
            return;

        _reward.FailAndReplace(callback, new(EPremiumRewardResult.Failure, rewardId));
        _claimed = rewardId;
        CmdRequestClaimReward(rewardId);
    }

    protected override void OnStopClient()
    {
        _catalog.Forget();
        _reward.Forget();
    }

    [Command] private partial void CmdRequestCatalog();
    [Command] private partial void CmdRequestRefresh();
    [Command] private partial void CmdRequestClaimReward(uint rewardId);

    [TargetRpc] private void TargetSendCatalog(PremiumCatalogData catalog)
    {
        _catalog.Complete(catalog);
        CatalogChanged?.Invoke(catalog);
    }

    [TargetRpc] private void TargetRewardResult(PremiumRewardResultData result)
    {
        if (result.RewardId == 0 || result.RewardId == _claimed) // else it is late, and says nothing about this claim
            _reward.Complete(result);
    }
}
