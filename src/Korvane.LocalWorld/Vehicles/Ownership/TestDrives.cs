/*
 * Lends a dealer's vehicle to a player for a short drive and brings them back afterwards. Try
 * checks the request, lends the vehicle and notes a Drive; Update watches each one and calls
 * ComeBack when it is over, as does a player's leaving. ComeBack removes the vehicle, sends its
 * people to the dealer's door and opens the showroom again for the driver. The list of drives is
 * the only state, and EndDrives takes the entry and its vehicle away together.
 */
using System.Numerics;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.ColorPicker;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.Plan;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Lets people try a dealer's vehicles in the streets for a minute, and takes them back into the showroom.</summary>
public sealed class TestDrives(
    Dealers dealers, Situations situations, Travels travels, Roadside roadside, WorldVehicles vehicles, Loans loans, Seating seating,
    WorldPlayers players, CitySurvey city, Clock time) : IScopeStart, IUpdate
{
    /// <summary>
    /// The second limit is for a player who has not yet come to sit in the vehicle.
    /// </summary>
    private const double DriveSeconds = 60, SeatSeconds = 20;

    /// <summary>
    /// At most one for each player, since Try ends an earlier drive before it adds another.
    /// </summary>
    private readonly List<Drive> _drives = [];

    public void OnScopeStart() => players.Leaving += player =>
    {
        if (_drives.Find(drive => drive.Player == player) is { } left)
            ComeBack(left);
    };

    public void Try(WorldPlayer player, string shopId, uint modelId, Color color)
    {
        // Read before Leave, which ends the visit that it tells of.
        var place = Dealers.PlaceOf(player);
        dealers.Leave(player);
        // Shop and model come from the client: the shop must be where the player was, and the
        // model must be in its stock.
        if (place?.Id != shopId || !CarTable.StockOf(place).Any(offer => offer.ModelId == modelId))
            return;

        if (player.Answer(situations.Check(player, EPossibility.VehicleGetIn, EPossibility.VehicleDriver) ?? loans.Check(player)) != EResult.Success)
        {
            dealers.Open(player, place); // its screen has closed for the drive
            return;
        }

        // An earlier vehicle is removed without the way back, as the player is about to sit in the
        // next.
        EndDrives(drive => drive.Player == player);
        var vehicle = loans.Lend(player, modelId, roadside.FindKerb(place.Position, modelId), ColorLimits.Default.Clamp(color));
        _drives.Add(new(player, place, vehicle, time.RealTime));
        player.TookOff = StepOf(place); // should the line break on the way, their friends wait there
        seating.TryPutIn(player, vehicle, vehicle.Config.Layout.DriverSeat);
        vehicle.TurnEngine(true);
        player.Notify(ENotificationType.Log, "_carTestDrive");
    }

    public void Update(float delta)
    {
        // Backwards, because ComeBack removes the entry from this list.
        for (var i = _drives.Count - 1; i >= 0; i--)
        {
            var drive = _drives[i];
            var (seconds, isSeated) = (time.RealTime - drive.Since, seating.DrivenBy(drive.Player) == drive.Vehicle);
            drive.HasBegun |= isSeated && seating.IsSeated(drive.Player);
            // Someone seated at 3 seconds who gets out at 30 is brought back at once; someone who
            // never sat down, after 20; and someone still driving, after 60.
            if (seconds > DriveSeconds || (!isSeated && (drive.HasBegun || seconds > SeatSeconds)))
                ComeBack(drive);
        }
    }

    /// <summary>With the friends who sit in it, or they would stand somewhere in the city.</summary>
    private void ComeBack(Drive drive)
    {
        var friends = seating.AllIn(drive.Vehicle).Where(friend => friend != drive.Player);
        EndDrives(other => other == drive);
        var isHere = players.All.Contains(drive.Player);
        // They are back under the usual rules, so the dealer's step no longer stands in for their
        // place.
        if (isHere)
            drive.Player.TookOff = null;
        // A player who may not travel now stays where they are. The vehicle is gone already, and
        // the friends are not sent either.
        if (isHere && travels.Check(drive.Player) is not null)
        {
            drive.Player.Notify(ENotificationType.Log, "_carTestDriveOver");
            return; // whoever crashed it badly has other worries, and a friend beside them
        }

        var step = StepOf(drive.Place);
        foreach (var friend in friends)
            travels.Go(friend, who => travels.Send(who, step));
        // The showroom opens only on arrival, and only for the driver; anyone else sent along gets
        // no callback.
        if (isHere)
            travels.Go(drive.Player, who => travels.Send(who, step, arrived: who == drive.Player ? () => dealers.Open(who, drive.Place) : null));
    }

    /// <summary>Before the dealer's door.</summary>
    private Vector3 StepOf(Place dealer) => city.Plan.StepOf(dealer) + Vector3.UnitY * Travels.AboveKerb;

    private void EndDrives(Predicate<Drive> isOver)
    {
        // FindAll makes a list of its own, so entries can be removed from _drives in the loop.
        foreach (var drive in _drives.FindAll(isOver))
        {
            _drives.Remove(drive);
            vehicles.Remove(drive.Vehicle);
        }
    }

    private sealed class Drive(WorldPlayer player, Place place, WorldVehicle vehicle, double since)
    {
        public WorldPlayer Player => player;
        public Place Place => place;
        public WorldVehicle Vehicle => vehicle;
        public double Since => since;
        /// <summary>
        /// Set once the player has really sat at the wheel. From then on, leaving the seat ends the
        /// drive instead of counting as not yet seated.
        /// </summary>
        public bool HasBegun { get; set; }
    }
}
