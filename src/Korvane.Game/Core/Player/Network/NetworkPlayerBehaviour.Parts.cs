/*
 * Gives other code one object from which to reach a player's components, child objects and shared
 * data. Component properties search on the first read and keep what they find, so the component
 * must be on the object by then and must not be swapped later. Values such as Position and
 * MovementDirection are read afresh each time. ColliderData and ActionStateMachine are filled by
 * OnStartLocalPlayer, so they mean something only for the local player with a body.
 */
using Korvane.Game.Core.ActiveRagdoll;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.IK;
using Korvane.Game.Infrastructure.Animation;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.VoiceChat;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Network;

/// <summary>The way to everything that belongs to a player.</summary>
public sealed partial class NetworkPlayerBehaviour
{
    public PlayerInfo Info { get; } = new();
    public Transform? MapGridTracked { get; set; }
    public Vector3 Position => Transform.Position;
    public Vector3 Forward => Transform.Forward;
    public Vector3 MovementDirection => SyncClientData.MovementDirection;
    /// <summary>
    /// Searched by name once. A body without this child throws here, and ChangeCameraTargetOffset
    /// moves this same transform.
    /// </summary>
    public Transform CameraTarget => field ??= Object.FindChild(PlayerBody.CameraTarget)!.Transform;

    public NetworkObject NetworkIdentity => NetworkObject;
    public ExtrapolatingNetworkTransform NetworkTransformUnreliable => Tracked;
    /// <summary>
    /// Exists only where HasBody is true, which is why Update and both client starts return early
    /// without a body.
    /// </summary>
    public CustomAnimationComponent Animation => field ??= Object.Get<CustomAnimationComponent>();
    public CapsuleCollider Collider => field ??= Object.Get<CapsuleCollider>();
    public PlayerColliderData ColliderData { get; private set; }
    /// <summary>
    /// Stays null for other players, hence the null-conditional call in BatchedUpdate.
    /// </summary>
    public PlayerActionStateMachine? ActionStateMachine { get; private set; }
    public CharacterMover Controller => field ??= Object.Get<CharacterMover>();
    public MovementBehaviour Movement => field ??= Object.Get<MovementBehaviour>();
    public ActiveRagdollBehaviour Ragdoll => field ??= Object.Get<ActiveRagdollBehaviour>();
    /// <summary>
    /// Inactive children count too. A failed search is not kept, so the next read searches again.
    /// </summary>
    public ImpactDetector ImpactDetector => field ??= Object.FindInChildren<ImpactDetector>(includeInactive: true)!;
    public IKService IKService => field ??= Object.Get<IKService>();

    public ISyncDataFromClient SyncClientData => field ??= Object.Get<SyncDataFromClient>();
    public SyncDataFromServer SyncDataFromServer => field ??= Object.Get<SyncDataFromServer>();
    public PossibilitySyncData Possibility => field ??= Object.Get<PossibilitySyncData>();

    public uint CharacterId => 0;
    public string? Nickname => null;
    public string? FirstName => null;
    public string? LastName => null;
    public uint OrderedPlayerId => SyncDataFromServer.OrderedPlayerId;
    public ServerContainer? ServerContainer { get; set; }

    public PlayerLocalSystems LocalSystems => field ??= Object.Get<PlayerLocalSystems>();
    public PlayerNetworkSystems NetworkSystems => field ??= Object.Get<PlayerNetworkSystems>();
    public NetworkProviders NetworkProviders => field ??= Object.Get<NetworkProviders>();
    public NetworkTeam NetworkTeam => field ??= Object.Get<NetworkTeam>();
    /// <summary>
    /// Looked up on each read, unlike its neighbours, so a voice component that is missing now and
    /// added later is still found.
    /// </summary>
    public string Voice => Object.Find<NetworkVoicePlayer>()?.PlayerId ?? "";
    public bool IsClientOnly => IsClient;
    public HoldingService HoldingService { get; } = new();

    /// <summary>
    /// The same component as NetworkTransformUnreliable, in its own type, because teleporting and
    /// its two events are needed here.
    /// </summary>
    private TrackedNetworkTransform Tracked => field ??= Object.Get<TrackedNetworkTransform>();
    /// <summary>
    /// ToggleTriggerMarker may have to switch on a marker that is inactive, so the search must
    /// include those.
    /// </summary>
    private PlayerTriggerMarker TriggerMarker => field ??= Object.FindInChildren<PlayerTriggerMarker>(includeInactive: true)!;

    public IReadOnlyList<IPlayer> GetObserverPlayers() => [];

    [ServerOnly] public partial void SetCharacterName(string firstName, string lastName);
    [ServerOnly] public partial void SetCharacterId(uint characterId);
    [ServerOnly] public partial void SetPositionAndRotation(Vector3 position, Vector3 rotation);
    [ServerOnly] public partial void SetPositionAndRotationForAll(Vector3 position, Vector3 rotation);
    [ServerOnly] public partial bool InDimension(EDimensionType type);
}
