/*
 * Each test starts something for Ada, such as a police call, a job, a taxi ride or a phone call,
 * and then lets another command cut in, to see that both sides are told and nothing stays half
 * open. Commands go through Say, which speaks for Ada, while requests go through the providers on
 * her client's object. Answers come back as events, so handlers are added before the request and
 * the city is run until they have fired.
 */
using System.Numerics;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Quillon;

namespace Korvane.LocalWorld.Tests;

/// <summary>Somebody is in the middle of one thing when another comes between.</summary>
public sealed class CrossingTests : IDisposable
{
    private readonly TestCity _city = new() { ThrowsOnFault = false }; // these clients have no bodies to seat
    /// <summary>
    /// The client's side of Ada, on which requests are made and events heard. The property Ada is
    /// the same character as the world knows her.
    /// </summary>
    private readonly GameObject _ada;

    public CrossingTests() => _ada = _city.Enter(1).Client.LocalPlayer!.Object;

    private WorldPlayer Ada => _city.Resolve<WorldPlayers>().FindCharacter(1)!;

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData("shift", Label = "the shift is over")]
    [InlineData("join none")]
    [InlineData("cuffs on")]
    public void An_officer_who_can_not_come_any_more_leaves_the_call_to_others(string interruption)
    {
        var (police, colleague) = (_ada.Get<NetworkPoliceFractionProvider>(), _city.Enter(2).Client.LocalPlayer!.Object.Get<NetworkPoliceFractionProvider>());
        // A copy, so that the loop does not depend on the live list while commands change the
        // players.
        foreach (var player in _city.Resolve<WorldPlayers>().All.ToArray())
        {
            _city.Say($"as {player.OrderedId} join police 2");
            // The same word ends the duty when it is said again, which is what the first of the
            // interruptions does.
            _city.Say($"as {player.OrderedId} shift");
        }

        _city.Run(0.3);
        var shown = Array.Empty<Call>();
        // An empty tablet counts as one without calls, so the waits below can read the length.
        colleague.ShowGovermentTablet += tablet => shown = tablet?.Calls ?? [];
        colleague.OpenGovermentTablet();
        police.AddFractionGovermentTabletCall();
        _city.RunUntil(() => shown.Length == 1);
        police.ConfirmGovermentTabletCall(shown[0].Id);
        _city.RunUntil(() => shown[0].AmountPerformers == "1");
        Say(interruption);
        _city.RunUntil(() => shown[0].AmountPerformers == "0");
    }

    [Fact]
    public void Whoever_begins_other_work_leaves_the_work_before()
    {
        Say("join police 2");
        // The field comes twice, to show that one can also go back to work that was left before.
        foreach (var (word, work) in ((string, string)[])[("field", "Farm"), ("job porter", "Port"), ("field", "Farm"), ("shift", "Police")])
        {
            Say(word);
            _city.RunUntil(() => NamesOfWork() == work);
        }

        Say("job porter"); // on duty one works for nobody else
        _city.Run(0.5);
        Assert.Equal("Police", NamesOfWork());

        // Police and job are kept by two providers. Both names are joined, so somebody who held
        // two at once would read as "Farm Port" and match neither.
        string NamesOfWork() => string.Join(' ', ((string[])[$"{Ada.Get<NetworkCommonProvider>().WorkType}", $"{Ada.Get<NetworkJobsSystem>().CurrentJobType}"]).Where(static name => name != "None"));
    }

    [Fact]
    public void Medics_are_paid_for_others_and_not_for_their_own_plasters()
    {
        Say("join medic 2", "shift", "hit 40", "empty", "give 53");
        // Read after the commands, so that only what the use of the item changes can make a
        // difference.
        var (purses, before) = (_city.Resolve<Purses>(), _city.Resolve<Purses>().Get(Holder.Character(1)));
        _ada.Get<NetworkUsableItemProvider>().RequestUseItem(0, EUsableItemInventoryCategory.Inventory, 0);
        _city.RunUntil(() => Ada.Get<NetworkHealth>().CurrentHealth > 60);
        // Leaves time for a payment that would come after the healing.
        _city.Run(0.5);
        Assert.Equal(before, purses.Get(Holder.Character(1)));
    }

    [Fact]
    public void A_taxi_driver_who_stops_working_is_no_longer_led_to_a_guest()
    {
        Say("agl 2", "job taxi");
        using (_city.World.Host.Enter())
        {
            var (seating, car) = (_city.Resolve<Seating>(), _city.Resolve<WorldVehicles>().Spawn(2, Ada.Position + Vector3.UnitX * 3, Quaternion.Identity));
            // Null means that nothing refused the seat. The client has no body to get in with, so
            // the test reports the finished entry itself.
            Assert.Null(seating.TryKeep(Ada, car, car.Config.Layout.DriverSeat));
            seating.Follow(Ada, Game.Core.Vehicle.Network.EVehicleSeatState.GotIn);
        }

        var (taxi, calls, taken, over) = (_ada.Get<NetworkTaxiJobProvider>(), Array.Empty<TaxiCallData>(), 0u, 0u);
        taxi.CallsReceived += open => calls = open;
        taxi.CallCompleted += call => over = call;
        taxi.RequestCalls();
        _city.RunUntil(() => calls.Length > 0);
        // Stays 0 when the call is refused, so the wait below can only end with a call that is
        // really hers.
        taxi.RequestApplyCall(calls[0].Id, (isApplied, call) => taken = isApplied ? call.Id : 0);
        _city.RunUntil(() => taken > 0);
        Say("knock");
        // The call that ends has to be the very one she took.
        _city.RunUntil(() => over == taken);
    }

    [Fact]
    public void Whoever_falls_drops_the_phone()
    {
        var ben = _city.Enter(2).Client.LocalPlayer!.Object.Get<NetworkPhoneProvider>();
        var (phone, isRinging, isOver) = (_ada.Get<NetworkPhoneProvider>(), false, false);
        // The numbers arrive after the entry, and a call needs both of them.
        _city.RunUntil(() => phone.Number > 0 && ben.Number > 0);
        Say("money 50 phone");
        ben.CallRequested += _ => isRinging = true;
        ben.CallStopped += () => isOver = true;
        phone.RequestPhoneCall(ben.Number);
        _city.RunUntil(() => isRinging);
        ben.ResponsePhoneCall(true);
        // Shows that the call holds by itself, so that it is the knock that ends it.
        _city.Run(0.5);
        Assert.False(isOver);
        Say("knock");
        _city.RunUntil(() => isOver);
    }

    /// <summary>
    /// Puts "as" and Ada's number before each line, so the command concerns her whoever else is in
    /// the city. Time runs once, after the last line.
    /// </summary>
    private void Say(params string[] lines)
    {
        foreach (var line in lines)
            _city.Say($"as {Ada.OrderedId} {line}");
        _city.Run(0.3);
    }
}
