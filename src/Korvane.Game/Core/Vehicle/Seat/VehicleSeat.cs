/*
 * Holds one seat's configuration and answers what boarding needs to know: side, standing point,
 * door, animation. The animators are gathered once on creation and then switched on and off
 * together for a player.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States.VehicleState;
using Korvane.Game.Core.Vehicle.Door;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;

namespace Korvane.Game.Core.Vehicle.Seat;

public sealed class VehicleSeat : Component, IVehicleSeat
{
    private List<IVehiclePlayerAnimator> _animators = []; // set when the seat is created

    public required int Index { get; init; }
    public required bool IsDriver { get; init; }
    public required VehicleSeatAnimationsConfig AnimationsConfig { get; init; }

    /// <summary>The first one of a side is taken.</summary>
    public required IReadOnlyList<BoardingKeyPoint> KeyPoints { get; init; }

    /// <summary>Of the door beside it; null for none.</summary>
    public int? DoorIndex { get; init; }

    public int? SeatBefore { get; init; }
    public ESitSide SitSide { get; init; }
    public bool IsUsed { get; private set; }
    /// <summary>
    /// Looked up again at each read. It is null without a DoorIndex, and also when no doors
    /// controller is found above the seat.
    /// </summary>
    public IVehicleDoor? Door =>
        DoorIndex is { } index ? Object.FindInParent<NetworkDoorsController>()?.Find(index) : null;

    public void ChangeUsedState(bool isUsed) => IsUsed = isUsed;

    public bool TryGetAnimation(EVehicleAnimationState animationType, [NotNullWhen(true)] out VehicleAnimation? animation) =>
        AnimationsConfig.Animations.TryGetValue(animationType, out animation);

    /// <summary>
    /// A fixed side wins whatever the position. With Both, the seat's local X decides: −0.4 gives
    /// Left, 0.4 gives Right, and exactly 0 counts as Right.
    /// </summary>
    public ESitSide GetSitSide(Vector3 playerPosition) => SitSide != ESitSide.Both ? SitSide
        : Transform.ToLocalPoint(playerPosition).X >= 0 ? ESitSide.Right : ESitSide.Left;

    /// <summary>
    /// The side must match exactly, so pass what GetSitSide returns; Both finds only a point that
    /// is itself marked Both.
    /// </summary>
    public bool TryGetKeyPoint(ESitSide sitSide, [NotNullWhen(true)] out BoardingKeyPoint? point) =>
        (point = KeyPoints.FirstOrDefault(key => key.SitSide == sitSide)) is not null;

    /// <summary>
    /// Points are tried in the order of KeyPoints, whichever side they are on, so that order sets
    /// the preference.
    /// </summary>
    public bool TryGetEmptyPoint(PlayerColliderData colliderData, GameObject player,
        [NotNullWhen(true)] out BoardingKeyPoint? point) =>
        (point = KeyPoints.FirstOrDefault(key => key.IsSpaceEmpty(Transform, colliderData, Object, player))) is not null;

    /// <summary>
    /// A subclass of T is not found, nor is anything when T is an interface, because the runtime
    /// type must equal T.
    /// </summary>
    public bool TryGetAnimator<T>([NotNullWhen(true)] out T? animator) where T : class, IVehiclePlayerAnimator =>
        (animator = (T?)_animators.Find(static known => known.GetType() == typeof(T))) is not null;

    public void EnableAnimator(IPlayer player)
    {
        foreach (var animator in _animators)
            animator.Enable(player);
    }

    public void DisableAnimator(IPlayer player)
    {
        foreach (var animator in _animators)
            animator.Disable(player);
    }

    protected override void OnCreated() => _animators = Object.FindAll<IVehiclePlayerAnimator>();
}
