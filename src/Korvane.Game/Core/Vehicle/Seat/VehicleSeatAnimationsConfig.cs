using Korvane.Game.Core.Player.States.VehicleState;
using Korvane.Game.Core.Vehicle.VehicleSystem;

namespace Korvane.Game.Core.Vehicle.Seat;

/// <summary>The steps of one kind of seat. What isn't there is skipped on the way in or out.</summary>
public sealed record VehicleSeatAnimationsConfig(IReadOnlyDictionary<EVehicleAnimationState, VehicleAnimation> Animations);
