/*
 * Once a second Update looks at the players and decides who needs an officer; Send then starts
 * ComeAsync as a detached task. That task is one whole visit: the officer chases in CatchAsync,
 * offers a ticket in FineAsync or cuffs and takes away in ArrestAsync and TakeAwayAsync, then
 * walks off and is disposed of. The two halves meet in the Trouble kept for the player, whose Next
 * is infinite while a visit is under way and a plain time again once it has ended. Players move on
 * during the awaits, so the steps check anew where they are and who holds them.
 */
using System.Numerics;
using Korvane.Content.Fraction.Police;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Extras;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>Officers who live here and come for those whom the police want, as long as no player does it.</summary>
public sealed class Patrols(
    WorldPlayers players, Wanted wanted, Tickets tickets, Searches searches, Custody custody, Arrests arrests, Errands errands, Bodies bodies, LocalWorldOptions options,
    ConsoleWords words, FrameTasks tasks, Clock time) : IScopeStart, IUpdate
{
    private const double SecondsBetween = 90, PatienceSeconds = 40, LookSeconds = 1, CalmSeconds = 5;
    /// <summary>
    /// Metres, and metres a second for the two speeds. Escaped is measured in a straight line, not
    /// along the streets.
    /// </summary>
    private const float Caught = 1.7f, Aside = 3, Escaped = 75, RunSpeed = 4.4f, WalkSpeed = 1.5f, EscortMetres = 14, StationMetres = 150;
    /// <summary>
    /// Two stars cost 600. From three on no ticket is offered and the officer goes straight to the
    /// handcuffs.
    /// </summary>
    private const uint TicketPerStar = 300, MostForTicket = 2;

    private double _nextLook;

    public void OnScopeStart()
    {
        // A blow puts off the catch by five seconds, through IsBusy, and a further one starts them
        // afresh.
        bodies.Struck += (player, _) => player.Visit<Trouble>().CalmFrom = time.RealTime + CalmSeconds;
        words.Add("stars", "stars 2: the city itself wants you for so many, and no officer comes at once", call =>
            wanted.Set(call.Player, (uint)Math.Clamp(call.Whole(0), 0, (int)LawBook.MostStars)));
        words.Add("patrol", "patrol, patrol 4: an officer comes for you, who are wanted with so many stars", call =>
        {
            // Without an argument somebody already wanted keeps their stars. Somebody who isn't
            // gets one, or the chase would end before its first step.
            if (Wanted.LevelOf(call.Player) == 0 || call.Arguments.Length > 0)
                wanted.Set(call.Player, (uint)Math.Clamp(call.Arguments.Length > 0 ? call.Whole(0) : 1, 1, (int)LawBook.MostStars));
            Send(call.Player);
        });
    }

    public void Update(float delta)
    {
        if (!options.IsInhabited || time.RealTime < _nextLook)
            return;

        _nextLook = time.RealTime + LookSeconds;
        foreach (var player in players.All)
        {
            // Asks neither for stars nor whether Next has passed: whoever custody calls unguarded
            // is fetched at the next look. Only an infinite Next holds it back, since an officer
            // is then already coming.
            if (player.HasEntered && custody.IsUnguarded(player) && IsOutside(player) && !double.IsPositiveInfinity(player.Visit<Trouble>().Next))
                Send(player);
            else if (!player.HasEntered || Wanted.LevelOf(player) == 0 || !IsInReach(player))
                player.Visit<Trouble>().Next = Math.Max(player.Visit<Trouble>().Next, time.RealTime + SecondsBetween / 3);
            else if (time.RealTime > player.Visit<Trouble>().Next && !players.All.Any(other => other != player && Memberships.IsOnDuty(other, EFractionFeature.Police)
                && Vector3.Distance(other.Position, player.Position) < StationMetres))
                Send(player);
        }
    }

    private void Send(WorldPlayer player)
    {
        // Must be set before the task starts, or a later look could send a second officer after
        // the same player.
        player.Visit<Trouble>().Next = double.PositiveInfinity;
        tasks.Detach(ComeAsync(player));
    }

    /// <summary>Nobody is fetched out of a car, a room, a bed or somebody else's hands.</summary>
    private bool IsInReach(WorldPlayer player) => IsAbout(player) && !IsDriven(player);

    /// <summary>
    /// Drivers still count here, so a chase goes on beside their car, while IsInReach leaves them
    /// out and so calls off a ticket or an arrest.
    /// </summary>
    private bool IsAbout(WorldPlayer player) => IsFree(player) && IsOutside(player) && custody.CheckPlace(player) is null;

    private bool IsFree(WorldPlayer player) => player.Object is not null && !custody.IsCuffed(player)
        && player.Get<SyncDataFromServer>() is { IsKnocked: false, IsArrested: false };

    private static bool IsOutside(WorldPlayer player) => string.IsNullOrEmpty(player.Get<NetworkCommonProvider>().CurrentInterior.SceneName);

    private static bool IsDriven(WorldPlayer player) => player.Object is not null && player.Get<SyncDataFromServer>().VehicleNetId != 0;

    private bool IsBusy(WorldPlayer player) => IsDriven(player) || time.RealTime < player.Visit<Trouble>().CalmFrom;

    private async Task ComeAsync(WorldPlayer player)
    {
        // Used twice: the officer appears at its first point, and FetchAsync follows it to the
        // player.
        var way = errands.FindWayTo(player.Position);
        using (var officer = errands.Call(way[0]))
        {
            officer.Dress(Uniform.Police);
            player.Notify(ENotificationType.Warning, "_policeComing");
            if (custody.IsUnguarded(player))
                await FetchAsync(officer, way, player);
            else if (!await OutsideCarsAsync(officer, CatchAsync(officer, player)))
            {
                // Whoever was cuffed, knocked down or lost their stars during the chase hasn't
                // escaped, and gets no word of it.
                if (IsFree(player) && Wanted.LevelOf(player) > 0)
                    player.Notify(ENotificationType.Log, "_policeLost");
            }
            else if (Wanted.LevelOf(player) > MostForTicket || !await OutsideCarsAsync(officer, FineAsync(officer, player)))
                await ArrestAsync(officer, player);
            // The officer has moved since, so a way is sought from where they stand now and walked
            // backwards.
            await officer.GoAsync(errands.FindWayTo(officer.Body.Position).Reverse(), WalkSpeed, CancellationToken.None);
        }

        // Counted from the end of the visit, so a long chase doesn't eat up the 90 seconds before
        // the next.
        player.Visit<Trouble>().Next = time.RealTime + SecondsBetween;
    }

    /// <summary>Looks anew every moment where they have run to. The officer waits beside whoever sits in a car, or is being beaten.</summary>
    private async Task<bool> CatchAsync(Extra officer, WorldPlayer player)
    {
        const double Moment = 0.4; // seconds
        var hasAsked = false;
        // The end moves: waiting beside somebody busy starts the 40 seconds anew, while the time
        // of a beaten officer runs on.
        for (var end = time.RealTime + PatienceSeconds; time.RealTime < end && IsAbout(player) && Wanted.LevelOf(player) > 0;)
        {
            if (officer.IsBeaten)
            {
                await tasks.Delay(Moment);
                continue;
            }

            var distance = Vector3.Distance(officer.Body.Position, player.Position);
            if (distance < Caught && !IsBusy(player))
                return true;
            if (distance > Escaped)
                return false;
            if (distance < Aside && IsBusy(player))
            {
                if (!hasAsked && IsDriven(player))
                {
                    player.Notify(ENotificationType.Warning, "_policeWaits");
                    hasAsked = true;
                }

                officer.Body.ShowStanding();
                await tasks.Delay(Moment);
                end = time.RealTime + PatienceSeconds;
                continue;
            }

            using var step = new CancellationTokenSource();
            // Under 8 metres the officer runs straight at them and looks again after 0.4 seconds;
            // farther off they follow a way through the streets for up to a second.
            var going = officer.GoAsync(distance < 8 ? [player.Position] : errands.FindWay(officer.Body.Position, player.Position), RunSpeed, step.Token).Quietly();
            var nextLook = time.RealTime + (distance < 8 ? Moment : 1);
            await tasks.Until(() => going.IsCompleted || time.RealTime > nextLook || Vector3.Distance(officer.Body.Position, player.Position) < (IsBusy(player) ? Aside : Caught));
            // The old walk has to be over before the next round starts another, or two of them
            // would move the same body.
            step.Cancel();
            await going;
        }

        return false;
    }

    /// <summary>Cars push them along, and they never cut through one, as long as they do something.</summary>
    private async Task<bool> OutsideCarsAsync(Extra officer, Task<bool> doing)
    {
        for (; !doing.IsCompleted; await tasks.NextFrame())
        {
            // Asked every frame while the task runs, with the ground a runner covers in it: about
            // 0.07 metres at 60 frames a second.
            var place = errands.BesideCars(officer.Body.Position, RunSpeed * time.Delta);
            if (place != officer.Body.Position)
                officer.Body.MoveTo(place, officer.Body.Heading);
        }

        return await doing;
    }

    private async Task<bool> FineAsync(Extra officer, WorldPlayer player)
    {
        officer.Body.ShowDoing("write");
        var payment = PayAsync();
        await tasks.Until(() => payment.IsCompleted || !IsBeside(officer, player)); // whoever was taken elsewhere has the ticket until the officer is gone
        // An open payment isn't awaited, or the officer would stand there until it is answered.
        // Walking away counts as not paid.
        return payment.IsCompleted && await payment;

        async Task<bool> PayAsync()
        {
            // Only the stars that set the price are taken off. With two, a ticket of 600 and a
            // third star earned before paying, one remains. Had they dropped to one meanwhile, Min
            // takes off one instead of two, and the level can't fall below zero.
            var level = Wanted.LevelOf(player);
            if (!await tickets.IssueAsync(officer.Person, player, "_ticketPatrol", TicketPerStar * level))
                return false;

            wanted.Set(player, Wanted.LevelOf(player) - Math.Min(level, Wanted.LevelOf(player))); // not what they have done since
            return true;
        }
    }

    /// <summary>
    /// Within 5.1 metres, wider than the catch itself, so a step aside doesn't void a ticket.
    /// </summary>
    private bool IsBeside(Extra officer, WorldPlayer player) => IsInReach(player) && Vector3.Distance(officer.Body.Position, player.Position) <= Caught * 3;

    private async Task ArrestAsync(Extra officer, WorldPlayer player)
    {
        // Cuff answers null when it has worked. It stands last because it acts, while the checks
        // before it only look.
        if (!IsBeside(officer, player) || Wanted.LevelOf(player) == 0 || custody.Cuff(player, officer.Person) is not null)
            return;

        await tasks.Delay(1.5);
        await TakeAwayAsync(officer, player);
    }

    private async Task FetchAsync(Extra officer, Vector3[] way, WorldPlayer player)
    {
        // The last point is left out, so the officer stops short of the player.
        await officer.GoAsync(way.SkipLast(1), RunSpeed, CancellationToken.None);
        await TakeAwayAsync(officer, player);
    }

    /// <summary>Unless they have left the city, as some do at the sight of handcuffs: then somebody fetches them when they are back.</summary>
    private async Task TakeAwayAsync(Extra officer, WorldPlayer player)
    {
        if (!Holds(officer, player))
            return;

        searches.Seize(officer.Person, player);
        // If they can't be led, only the walk is dropped and the arrest follows on the spot. Holds
        // is asked again afterwards because another officer may have taken over on the way.
        if (custody.Lead(officer.Person, player) is null)
            await officer.GoAsync(errands.FindWayAlong(officer.Body.Position, EscortMetres), WalkSpeed, CancellationToken.None);
        if (Holds(officer, player))
            await arrests.ArrestAsync(officer.Person, player, "_arrestPatrol");
    }

    /// <summary>False once an officer who plays has taken them over: then the arrest is theirs.</summary>
    private bool Holds(Extra officer, WorldPlayer player) => player.Object is not null && custody.IsCuffed(player)
        && (custody.OfficerOf(player) ?? officer.Person) == officer.Person;

    private sealed class Trouble
    {
        /// <summary>When the next officer comes.</summary>
        public double Next { get; set; }

        /// <summary>When nobody will have struck them for a while.</summary>
        public double CalmFrom { get; set; }
    }
}
