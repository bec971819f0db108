/*
 * Turns a cuffed and wanted person into a prisoner and pays the officer. Callers ask Check first,
 * since ArrestAsync does not repeat its conditions. ArrestAsync clears the stars, then sends a
 * player to jail or starts TakeAwayAsync for a resident, whom a colleague fetches on foot. Only
 * officers who are players go on to the wage.
 */
using System.Numerics;
using Korvane.Content.Fraction.Police;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Premium;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>The way from handcuffs to a cell. Players sit their time; those who live here are taken along by a colleague.</summary>
public sealed class Arrests(Custody custody, Wanted wanted, Jail jail, WorldVehicles vehicles, Wages wages, StreetLife street, Errands errands, Perks perks,
    AuditLog log, FrameTasks tasks)
{
    private const ulong Share = 500;
    private const float StationReach = 45, CarReach = 12, RunSpeed = 3.4f, WalkSpeed = 1.5f; // metres, and metres a second

    private static readonly Vector2[] Stations = [Places.Named("police_1").Position, Places.Named("jail_1").Position];

    public static uint SecondsFor(Person who) => LawBook.SecondsFor(Wanted.LevelOf(who));

    /// <summary>
    /// The first reason that applies is told. The sentence comes first because a resident's stars
    /// are already gone while they wait for the colleague.
    /// </summary>
    public Refusal? Check(Person officer, Person citizen) => citizen.Visit<Sentence>().IsPassed ? new("_policeArrested")
        : !custody.IsCuffed(citizen) ? new("_policeCuffFirst")
        : Wanted.LevelOf(citizen) == 0 ? new("_arrestNoStars")
        : IsAtStation(officer) ? null : new("_arrestWhere");

    public async Task ArrestAsync(Person officer, Person citizen, string reason)
    {
        // Read before the stars are cleared below, as the seconds follow from the wanted level and
        // would otherwise be worked out for level 0.
        var (seconds, name) = (SecondsFor(citizen), citizen.Nickname.Replace('_', ' '));
        var isGuilty = wanted.IsGuilty(citizen); // or others would sit for the officer's own stars
        wanted.Set(citizen, 0);
        if (citizen is WorldPlayer player)
        {
            jail.Send(player, seconds * perks.Of(player.Holder).JailTime, officer.SentName, reason);
        }
        else
        {
            citizen.Visit<Sentence>().IsPassed = true; // the colleague may be long on the way, and one suspect would pay again and again
            custody.LetGo(officer);
            citizen.Get<SyncDataFromServer>().Server.ConvoyData = new(EConvoyState.Arrested, EStartType.Stop, default, default);
            // Detached, so the officer's pay does not wait for the colleague's whole walk.
            tasks.Detach(TakeAwayAsync(citizen));
        }

        if (officer is not WorldPlayer arrester)
            return;

        // Stars that do not count as guilt earn 0 instead of 500. The wage still goes through
        // payment, carrying the reason, and a player arrested that way is noted in the log.
        var wage = wages.Earn(officer, PaidWork.Arrest, isGuilty ? Share : 0, citizen.Holder);
        if (!isGuilty)
        {
            wage = wage with { Less = new("_arrestUnseen") };
            if (citizen is WorldPlayer { CharacterId: var innocent })
                log.Note(arrester, "arrest for stars of an officer", $"{name} [{innocent}]");
        }

        if (await wages.PayAsync(wage, new(officer.Holder, Verb.Arrested, With: citizen.Holder)))
            wage.Tell("_arrestDone", name);
    }

    /// <summary>
    /// Stations are measured on the ground, so height does not matter: 40 metres off counts on any
    /// floor. Police vehicles are measured in all three dimensions and must be within 12 metres.
    /// </summary>
    private bool IsAtStation(Person officer)
    {
        var place = new Vector2(officer.Position.X, officer.Position.Z);
        return Stations.Any(station => Vector2.Distance(station, place) < StationReach) || vehicles.All.Any(vehicle =>
            vehicle.Ownership.OwnerData is { IsFractional: true, OwnerId: (uint)EFraction.Police } && Vector3.Distance(vehicle.Position, officer.Position) < CarReach);
    }

    /// <summary>On foot, until nobody sees them any more.</summary>
    private async Task TakeAwayAsync(Person citizen)
    {
        // The colleague starts at the first point and stops one short of the last. On a way A, B,
        // C, D they run to C, take the citizen along, and walk back from D to A.
        var way = errands.FindWayTo(citizen.Position);
        using var colleague = errands.Call(way[0]);
        colleague.Dress(Uniform.Police);
        await colleague.GoAsync(way.SkipLast(1), RunSpeed, CancellationToken.None);
        if (citizen.Object is null)
            return;

        custody.Lead(colleague.Person, citizen);
        await colleague.GoAsync(way.Reverse(), WalkSpeed, CancellationToken.None);
        // The citizen may have gone during the walk, so the body is looked up again instead of
        // being held from the start.
        if (citizen.Object is { } body)
            street.TakeAway(body);
    }

    /// <summary>On those who live here. Players get theirs from the jail.</summary>
    private sealed class Sentence
    {
        /// <summary>
        /// Nothing sets it back, so a resident can be arrested only once.
        /// </summary>
        public bool IsPassed { get; set; }
    }
}
