using Korvane.Game.Core.ActiveRagdoll;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.IK;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Animation;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Player;

/// <summary>A person in the city, as the rest of the game sees them: the local player or somebody else's.</summary>
public interface IPlayer : IInputSource
{
    /// <summary>The local player is ready for everything. Others never raise it.</summary>
    event Action? Initialized;

    event Action<IPlayer>? Disconnecting;
    event Action? LocalPlayerStopped;
    event Action<IPlayer>? Destroying;

    PlayerInfo Info { get; }
    Transform Transform { get; }

    /// <summary>Follows the player for those who load the world around them.</summary>
    Transform? MapGridTracked { get; set; }

    Vector3 Position { get; }
    Vector3 Forward { get; }
    Transform CameraTarget { get; }
    NetworkObject NetworkIdentity { get; }
    ExtrapolatingNetworkTransform NetworkTransformUnreliable { get; }
    CustomAnimationComponent Animation { get; }
    CapsuleCollider Collider { get; }

    /// <summary>All zero for others.</summary>
    PlayerColliderData ColliderData { get; }

    /// <summary>What the local player is doing. Null for others, and before the local player is ready.</summary>
    PlayerActionStateMachine? ActionStateMachine { get; }

    CharacterMover Controller { get; }
    MovementBehaviour Movement { get; }
    ActiveRagdollBehaviour Ragdoll { get; }
    ImpactDetector ImpactDetector { get; }
    IKService IKService { get; }

    ISyncDataFromClient SyncClientData { get; }
    SyncDataFromServer SyncDataFromServer { get; }
    PossibilitySyncData Possibility { get; }

    /// <summary>Known to servers only, like the names.</summary>
    uint CharacterId { get; }

    string? Nickname { get; }
    string? FirstName { get; }
    string? LastName { get; }

    /// <summary>The short number by which people call each other.</summary>
    uint OrderedPlayerId { get; }

    /// <summary>Null on clients.</summary>
    ServerContainer? ServerContainer { get; set; }

    PlayerLocalSystems LocalSystems { get; }
    PlayerNetworkSystems NetworkSystems { get; }
    NetworkProviders NetworkProviders { get; }
    NetworkTeam NetworkTeam { get; }

    /// <summary>The name under which the voice chat knows the player; empty for those who never speak.</summary>
    string Voice { get; }

    bool IsLocalPlayer { get; }
    bool IsClient { get; }
    bool IsClientOnly { get; }
    HoldingService HoldingService { get; }

    /// <summary>Who sees this player. Only a server knows.</summary>
    IReadOnlyList<IPlayer> GetObserverPlayers();

    void SetLayer(int layer);

    /// <summary>Puts the player into a seat or behind somebody; null lets go. Meanwhile nothing else moves the player.</summary>
    void AttachTo(Transform? target, bool resetLocalTransform);

    void ToggleCollider(bool enable);
    void ToggleVehicleCollision(bool enable);

    /// <summary>Whether others can find the player to interact with.</summary>
    void ToggleTriggerMarker(bool isEnabled);

    void SetCharacterName(string firstName, string lastName);
    void SetCharacterId(uint characterId);
    void SetPositionAndRotation(Vector3 position, Vector3 rotation);
    void SetPositionAndRotationForAll(Vector3 position, Vector3 rotation);

    /// <param name="yOffset">Height of the camera's target above the feet, in metres.</param>
    void ChangeCameraTargetOffset(float yOffset);

    bool InDimension(EDimensionType type);
}
