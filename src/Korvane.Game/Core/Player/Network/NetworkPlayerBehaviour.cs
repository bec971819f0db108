using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Animation;
using Korvane.Game.Infrastructure.RequestInject;
using Korvane.Game.Infrastructure.Update;
using Quillon.Messaging;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>
/// The root of every player. On their own machine it starts what they can do; on the others it shows what they do.
/// </summary>
public sealed partial class NetworkPlayerBehaviour : NetworkComponent, IPlayer, IUpdatable, IUpdate
{
    private UpdateService? _updates; // the three are null for others
    private PlayerActionsFactory? _actions;
    private IPublisher<LocalPlayerSpawnedMessage>? _spawned;
    private StateReplay? _replay; // null for the local player
    private int? _layerBefore; // while vehicles pass through the player

    public event Action? Initialized;

    /// <summary>Raised on servers only.</summary>
    public event Action<IPlayer>? Disconnecting;

    public event Action? LocalPlayerStopped;
    public event Action<IPlayer>? Destroying;

    /// <summary>A client that shows nothing, as in tests of a server, gives players none.</summary>
    internal bool HasBody { get; private set; }

    public void Construct(
        UpdateService updates, PlayerActionsFactory actions, IPublisher<LocalPlayerSpawnedMessage> spawned) =>
        (_updates, _actions, _spawned) = (updates, actions, spawned);

    /// <summary>For the local player only, before everything else that the game updates.</summary>
    public void BatchedUpdate()
    {
        if (Controller.HasMoved || !Controller.Enabled) // or every life would begin with a fall
        {
            // Whoever is led walks on the officer's ground, and whoever waits behind the curtain stands where others see them.
            SyncClientData.IsGrounded = Controller.IsGrounded || SyncDataFromServer.IsConvoyed || !Movement.Enabled;
        }

        ActionStateMachine?.BatchedUpdate();
        LocalSystems.BatchedUpdate();
    }

    void IUpdate.Update(float delta)
    {
        if (!HasBody)
            return;

        _replay?.Update();
        Animation.UpdateVisual();
        IKService.IKTargets.UpdateFollowers();
        Rest(Animation.PoseInterval);
    }

    public void AttachTo(Transform? target, bool resetLocalTransform)
    {
        Object.SetParent(target?.Object);
        if (resetLocalTransform)
            Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);

        var isFree = target is null;
        Controller.Enabled = isFree;
        if (NetworkTransformUnreliable.Enabled == isFree)
            return;

        NetworkTransformUnreliable.ResetState();
        NetworkTransformUnreliable.Enabled = isFree;
    }

    public void SetLayer(int layer) => Object.Layer = layer;

    public void ToggleCollider(bool enable) => Collider.Enabled = enable;

    public void ToggleVehicleCollision(bool enable)
    {
        if (enable && _layerBefore is { } layer)
        {
            SetLayer(layer);
            _layerBefore = null;
        }
        else if (!enable && _layerBefore is null)
        {
            _layerBefore = Object.Layer;
            SetLayer(Layers.PlayerNoCollide);
        }
    }

    public void ToggleTriggerMarker(bool isEnabled) => TriggerMarker.SetActive(isEnabled);

    public void ChangeCameraTargetOffset(float yOffset) =>
        CameraTarget.LocalPosition = CameraTarget.LocalPosition with { Y = yOffset };

    /// <summary>They left the city knocked out. Their own machine lays them down only when it has loaded the ground.</summary>
    private bool IsBackOnTheGround => SyncDataFromServer.IsKnocked && SyncClientData.AnimationState == EAnimationState.Idle;

    protected override void OnCreated() => HasBody = Object.Find<CustomAnimationComponent>() is not null;

    protected override void OnStartClient()
    {
        if (IsLocalPlayer || !HasBody)
            return;

        _replay = new StateReplay(NetworkObject.Client!, Animation);
        SyncClientData.AnimationStateChanged += ShowState;
        SyncClientData.AdditiveAnimationChanged += ShowAdditive;
        SyncDataFromServer.PlayerKnocked += OnKnocked;
        Animation.ForceSetState(IsBackOnTheGround ? EAnimationState.Ragdoll : SyncClientData.AnimationState);
        ShowAdditive(SyncClientData.AdditiveAnimationId);
    }

    protected override void OnStopClient()
    {
        SyncClientData.AnimationStateChanged -= ShowState;
        SyncClientData.AdditiveAnimationChanged -= ShowAdditive;
        SyncDataFromServer.PlayerKnocked -= OnKnocked;
    }

    protected override void OnStartLocalPlayer()
    {
        if (!HasBody)
            return;

        RequestInjectUtils.RequestInject(Object);
        _updates!.AddUpdatable(this);
        ColliderData = new PlayerColliderData(Controller.Radius, Controller.Height, Controller.SkinWidth);
        ActionStateMachine = _actions!.CreateActionStateMachine(this);
        Tracked.Teleporting += LetGo;
        Tracked.Teleported += LieDownAgain;
        ActionStateMachine.TryEnterMotionStates();
        foreach (var system in Object.FindAllInChildren<IInitializablePlayerSystem>(includeInactive: true))
            system.Initialize();
        Object.Name = "Local Player";
        Initialized?.Invoke();
        _spawned!.Publish(new LocalPlayerSpawnedMessage(this));
    }

    protected override void OnStopLocalPlayer()
    {
        Tracked.Teleporting -= LetGo;
        Tracked.Teleported -= LieDownAgain;
        _updates?.RemoveUpdatable(this);
        LocalPlayerStopped?.Invoke();
    }

    protected override void OnStopServer() => Disconnecting?.Invoke(this);

    protected override void OnDestroyed() => Destroying?.Invoke(this);

    [TargetRpc] private void TargetSetPositionAndRotation(Vector3 position, Vector3 rotation) => Tracked.Teleport(position, rotation);
    [ClientRpc] private void RpcSetPositionAndRotation(Vector3 position, Vector3 rotation) => Tracked.Teleport(position, rotation);

    private void ShowState(EAnimationState old, EAnimationState state)
    {
        if (state != EAnimationState.Ragdoll || Animation.CurrentState?.Type != state)
            _replay!.Receive(old, state);
        ToggleVehicleCollision(state != EAnimationState.Vehicle); // on the way to a door on the far side they would push the car over them
    }

    /// <summary>Who is helped up before their own machine has laid them down has no state to leave.</summary>
    private void OnKnocked(bool isKnocked)
    {
        if (!isKnocked && SyncClientData.AnimationState == EAnimationState.Idle && Animation.CurrentState?.Type == EAnimationState.Ragdoll)
            Animation.ForceSetState(EAnimationState.Idle);
    }

    private void ShowAdditive(string id)
    {
        if (id.Length == 0)
            Animation.StopAdditiveAnimation();
        else
            Animation.PlayAdditiveAnimation(id);
    }

    private void LetGo() => Relocation.LetGo(this);
    private void LieDownAgain() => Relocation.LieDownAgain(this);
}
