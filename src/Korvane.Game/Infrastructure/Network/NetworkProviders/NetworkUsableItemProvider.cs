using Korvane.Game.Core.Triggers.TriggerDetection;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Things that are used up.</summary>
public interface INetworkUsableItemProvider : INetworkProvider
{
    /// <param name="index">Of the cell, or of the slot of a weapon.</param>
    /// <param name="targetNetId">0 is whatever the player is facing.</param>
    void RequestUseItem(int index, EUsableItemInventoryCategory category, uint targetNetId);
}

public sealed partial class NetworkUsableItemProvider : NetworkComponent, INetworkUsableItemProvider
{
    private TriggerInteractionService? _triggerInteractionService; // null for others, who use nothing here

    public void Construct(TriggerInteractionService triggerInteractionService) => _triggerInteractionService = triggerInteractionService;

    public void RequestUseItem(int index, EUsableItemInventoryCategory category, uint targetNetId)
    {
        if (ClientActive())
            CmdRequestUseItem(index, category, targetNetId != 0 ? targetNetId : FindSelected());
    }

    [Command] private partial void CmdRequestUseItem(int index, EUsableItemInventoryCategory category, uint targetNetId);

    private uint FindSelected() => _triggerInteractionService is { } interaction
        && interaction.TryGetInteractionButtonController(EInteractionController.Special, out var controller)
        && controller.Selected is { } marker
            ? marker.Transform.Object.FindInParent<NetworkObject>()?.NetId ?? 0
            : 0;
}
