using Korvane.Game.Core.Player.States.VehicleState;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.Animation;
using Quillon.Maths;
using static Korvane.Game.Core.Vehicle.VehicleSystem.EVehicleAnimationState;
using Steps = System.Collections.Generic.Dictionary<
    Korvane.Game.Core.Vehicle.VehicleSystem.EVehicleAnimationState,
    Korvane.Game.Core.Player.States.VehicleState.VehicleAnimation>;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>
/// How people use each kind of seat. The ids name movements of the people's clip book; those of doors end in "_left" or
/// "_right".
/// </summary>
public static class SeatAnimations
{
    /// <summary>The body ducks at the door first, and slides over in the middle of the clip.</summary>
    private static readonly AnimationEasingCurves Slide = new(
        Curve.EaseInOut(0.1f, 0, 0.85f, 1), Curve.EaseInOut(0.2f, 0, 1, 1));

    public static VehicleSeatAnimationsConfig Driver { get; } = Car(new("drive"));
    public static VehicleSeatAnimationsConfig Passenger { get; } = Car(new("sit_passenger"));
    public static VehicleSeatAnimationsConfig Rider { get; } = Saddle(new("ride"));
    public static VehicleSeatAnimationsConfig Pillion { get; } = Saddle(new("ride_passenger"));

    private static VehicleSeatAnimationsConfig Car(VehicleAnimation seated) => new(new Steps
    {
        [OpenDoor] = new("open_door"),
        [GetIn] = new("get_in") { EasingCurves = Slide },
        [CloseDoorInside] = new("close_door_inside"),
        [Drive] = seated,
        [Sit] = seated,
        [GetOut] = new("get_out") { EasingCurves = Slide },
        [CloseDoor] = new("close_door"),
        [FallOut] = new("fall_out"),
    });

    /// <summary>One swings a leg over. Whoever falls off needs no animation for it.</summary>
    private static VehicleSeatAnimationsConfig Saddle(VehicleAnimation seated) => new(new Steps
    {
        [GetIn] = new("mount") { EasingCurves = Slide },
        [Drive] = seated,
        [Sit] = seated,
        [GetOut] = new("dismount") { EasingCurves = Slide },
    });
}
