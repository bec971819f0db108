/*
 * Builds one button per seat by copying the configured example and, where the sitter's name can be
 * found, putting that name on it.
 */
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.Vehicle.Network;

namespace Korvane.Game.Core.Vehicle.RadialMenu;

/// <param name="PassengerExample">An empty seat.</param>
public sealed record VehiclePassengerButtonCreationHandlerConfig(ButtonViewData PassengerExample)
    : BaseRadialMenuButtonCreationHandlerConfig(typeof(VehiclePassengerButtonCreationHandler));

/// <summary>A button for each seat, with the name of who sits there.</summary>
public sealed class VehiclePassengerButtonCreationHandler(VehiclePassengerButtonCreationHandlerConfig config)
    : IRadialMenuButtonCreationHandler<IVehicle>
{
    private NicknamesService _nicknames = null!; // comes by injection

    public void Construct(NicknamesService nicknames) => _nicknames = nicknames;

    /// <summary>
    /// The checks run from left to right, so a player is looked up only for a seat that is in use.
    /// If the player is unknown or the name is null or empty, the button looks like that of an
    /// empty seat. Id is the seat's index.
    /// </summary>
    public ButtonViewData[] Create(IVehicle payload) => [.. payload.NetworkSeats.GetSeatsData().Select((seat, place) =>
        seat.State != EVehicleSeatState.None && payload.NetworkSeats.TryGetPlayer(seat.PlayerNetId, out var player)
        && _nicknames.GetNicknameByOrderedId(player.OrderedPlayerId, forChat: false) is { Length: > 0 } name
            ? config.PassengerExample with { Id = place, LocalizationKey = name, UseLocalization = false }
            : config.PassengerExample with { Id = place })];
}
