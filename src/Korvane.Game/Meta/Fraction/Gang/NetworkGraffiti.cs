/*
 * Shows the owner's drawing on a wall and lets only gang members trigger it. The owner is
 * synchronised from the server, and each change swaps the drawings. On a client with a visual,
 * OnStartClient asks for injection; Construct then waits for the local player, whose fraction
 * decides whether the collider is on.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>A wall that gangs draw on. Nobody else can touch it.</summary>
public sealed partial class NetworkGraffiti : NetworkTriggerPoint
{
    /// <summary>While it runs, somebody draws on one.</summary>
    public const string DrawingAnimation = "graffiti";

    private INetworkFractionProvider? _fraction; // of the local player; null where nobody looks on

    [SyncVar(nameof(OnChangeOwnerCode))] public partial EFraction OwnerCode { get; private set; }
    [SyncVar] public partial uint GraffitiId { get; private set; }

    /// <summary>
    /// Searched for once and kept; while nothing is found, each use searches again.
    /// </summary>
    private Graffiti? Visual => field ??= Object.FindInChildren<Graffiti>();

    public void Construct(ILocalPlayerProvider players) => players.GetPlayerOnSpawned(InitializeOnPlayerSpawned);

    protected override void OnStartClient()
    {
        base.OnStartClient();
        if (Visual is null)
            return;

        // Sets the drawing for the present owner, as later changes only swap the old one for the
        // new.
        Visual.Initialize(OwnerCode);
        RequestInjectUtils.RequestInject(this);
    }

    protected override void OnStopClient()
    {
        // The provider belongs to the player and can outlive this wall, so the handler has to go.
        _fraction?.FractionInfoChanged -= OnFractionChanged;
        base.OnStopClient();
    }

    private void InitializeOnPlayerSpawned(IPlayer player)
    {
        // The spawn may come after the wall is gone, and its collider must not be touched then.
        if (Object.IsDestroyed)
            return;

        _fraction = player.NetworkProviders.Get<INetworkFractionProvider>();
        _fraction?.FractionInfoChanged += OnFractionChanged;
        // Sets the collider for the fraction the player already has. The argument isn't read, so
        // an empty one will do.
        OnFractionChanged(default);
    }

    /// <summary>Whoever joins a gang can draw at once.</summary>
    private void OnFractionChanged(FractionInfo fraction) => Object.Get<SphereCollider>().Enabled = _fraction?.HasFeature(EFractionFeature.Gang) == true;

    /// <summary>
    /// Does nothing where the object has no drawings.
    /// </summary>
    private void OnChangeOwnerCode(EFraction old, EFraction owner) => Visual?.ChangeOwnerVisual(old, owner);
}
