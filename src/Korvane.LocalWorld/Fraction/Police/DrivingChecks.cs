using Korvane.Content.Documents;
using Korvane.Content.Fraction.Police;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.WrittenExam;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>Whoever takes a wheel without the licence for it is told so. After a minute's drive the city notes it; patrols and officers do the rest.</summary>
public sealed class DrivingChecks(WorldPlayers players, Seating seating, Licences licences, Exams exams, Garages garages, Duties duties, Wanted wanted, WorldTime time,
    FrameTasks tasks) : IScopeStart, IDisposable
{
    private const int MercySeconds = 60, ForgottenSeconds = 300;
    private const float RollingKmh = 5;

    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart() => tasks.Every(1, Look, _end.Token);

    public void Dispose() => _end.Cancel();

    private void Look()
    {
        foreach (var player in players.All)
        {
            var vehicle = seating.IsSeated(player) ? seating.DrivenBy(player) : null;
            Follow(player, player.Visit<Drive>(), vehicle is null || MayDrive(player, vehicle) ? null : vehicle);
        }
    }

    /// <param name="vehicle">Null while everything is as it should be.</param>
    private void Follow(WorldPlayer player, Drive drive, WorldVehicle? vehicle)
    {
        var isNew = drive.Vehicle != vehicle;
        drive.Vehicle = vehicle;
        if (vehicle is null)
            return;

        var driven = player.State.Get<UnlicensedDriving>();
        if (isNew)
        {
            if (driven.Seconds >= MercySeconds) // the city has noted that one
                driven.Seconds = 0;
            player.Notify(Notice.Of(ENotificationType.Warning, "_driveWithoutLicence", [new(true, LicenceTable.PhraseOf(vehicle.Config.License))]));
        }

        if (vehicle.SpeedKmh <= RollingKmh)
            return;

        if (time.Now > driven.Last + ForgottenSeconds)
            driven.Seconds = 0;
        driven.Last = time.Now;
        if (++driven.Seconds == MercySeconds)
            wanted.Catch(player, LawBook.DrivingWithoutLicence);
    }

    private bool MayDrive(WorldPlayer player, WorldVehicle vehicle) => !vehicle.AsksForLicence || vehicle.Config.License == ELicense.None
        || licences.Has(player, vehicle.Config.License) || (vehicle.IsOfFactionOf(player) && duties.Is(player)) || IsFirstCarOf(player, vehicle);

    /// <summary>Whoever has inherited a car drives it to the examiner.</summary>
    private bool IsFirstCarOf(WorldPlayer player, WorldVehicle vehicle) =>
        vehicle.Holder.Kind == HolderKind.Vehicle && garages.StateOf(vehicle.Holder).IsLent && !exams.HasPassed(player, ELicenseExamType.Drive);

    private sealed class Drive
    {
        /// <summary>That its driver has no licence for.</summary>
        public WorldVehicle? Vehicle { get; set; }
    }

    /// <summary>Leaving the city doesn't begin it anew.</summary>
    private sealed class UnlicensedDriving
    {
        /// <summary>Rolling, also in the vehicles before.</summary>
        public int Seconds { get; set; }

        /// <summary>When they last rolled like that.</summary>
        public double Last { get; set; }
    }
}
