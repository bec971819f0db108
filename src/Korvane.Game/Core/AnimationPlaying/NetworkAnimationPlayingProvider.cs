/*
 * Carries gestures and favourites between the local player's service and the server. The service
 * calls the interface, whose methods pass the arguments on unchanged as commands, and the server's
 * list of favourites comes back through a targeted call.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.AnimationPlaying;

/// <summary>Gestures, and those that a player likes best.</summary>
public interface INetworkAnimationPlayingProvider : INetworkProvider
{
    /// <param name="forDelete">Those that the player has removed.</param>
    void SaveFavorites(string[] favorites, string[] forDelete);

    void ReportAnimation(string clipId);
}

/// <inheritdoc cref="INetworkAnimationPlayingProvider"/>
public sealed partial class NetworkAnimationPlayingProvider : NetworkComponent, INetworkAnimationPlayingProvider
{
    private AnimationPlayingService? _service; // null for others

    public void Construct(AnimationPlayingService service) => _service = service;

    public void SaveFavorites(string[] favorites, string[] forDelete) => CmdSaveFavorites(favorites, forDelete);
    public void ReportAnimation(string clipId) => CmdReportAnimation(clipId);

    [Command] private partial void CmdSaveFavorites(string[] favorites, string[] forDelete);
    [Command] private partial void CmdReportAnimation(string clipId);

    /// <summary>
    /// The list replaces the one that the service holds. Construct has to run first: while no
    /// service is set, the call does nothing.
    /// </summary>
    [TargetRpc] private void TargetSetFavorites(string[] favorites) => _service?.SetFavorites(favorites);
}
