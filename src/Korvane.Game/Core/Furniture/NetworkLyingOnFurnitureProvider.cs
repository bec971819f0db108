/*
 * Carries the local player's wish to lie down or get up to the server, and the answer back to
 * LyingOnFurnitureService. A press sends the bed's id, and the server replies with lying down,
 * standing up or a refusal. When lying ends or fails, the service's InteractionBroken tells the
 * server.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Furniture;

/// <summary>Beds and benches.</summary>
public interface INetworkLyingOnFurnitureProvider : INetworkProvider;

/// <inheritdoc cref="INetworkLyingOnFurnitureProvider"/>
public sealed partial class NetworkLyingOnFurnitureProvider : NetworkComponent, INetworkLyingOnFurnitureProvider
{
    private LyingOnFurnitureService? _service; // null for others
    /// <summary>
    /// Kept from the request, since the server's reply names no bed.
    /// </summary>
    private FurnitureTriggerZone? _requested;

    public void Construct(LyingOnFurnitureService service) => _service = service;

    protected override void OnStartLocalPlayer()
    {
        _service?.InteractionPerformed += OnInteractionPerformed;
        _service?.InteractionBroken += OnInteractionBroken;
    }

    protected override void OnStopLocalPlayer()
    {
        _service?.InteractionPerformed -= OnInteractionPerformed;
        _service?.InteractionBroken -= OnInteractionBroken;
    }

    [Command] private partial void CmdRequestInteract(uint bedId);
    [Command] private partial void CmdBreakInteraction();

    [TargetRpc]
    private void TargetLieDown()
    {
        // The bed may be gone by the time the answer comes, or the player busy. BreakInteraction
        // then reports back through OnInteractionBroken.
        if (_requested is not { IsDestroyed: false } furniture || !_service!.LieDown(furniture))
            _service!.BreakInteraction();
    }

    [TargetRpc] private void TargetStandUp() => _service!.StandUp();
    /// <summary>
    /// Only forgets the marker; BreakInteraction would send the server a command in return.
    /// </summary>
    [TargetRpc] private void TargetBreakInteraction() => _service!.ResetInteraction();

    private void OnInteractionPerformed(ITriggerMarker marker)
    {
        if (marker is not FurnitureTriggerZone furniture)
            return;

        _requested = furniture;
        CmdRequestInteract(furniture.Id);
    }

    private void OnInteractionBroken() => CmdBreakInteraction();
}
