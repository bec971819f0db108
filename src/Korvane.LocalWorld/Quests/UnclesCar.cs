using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Quests;

/// <summary>The Kettle that great-uncle Anselm has left: with a letter in its boot, and lent until the supper.</summary>
public sealed class UnclesCar(
    QuestKeeper quests, Garages garages, Roadside roadside, Stores stores, Deals deals, Purses purses, Chronicle chronicle, Seating seating, WorldPlayers players,
    WorldState state, NetworkServer server, FrameTasks tasks) : IScopeStart
{
    private const uint Model = 1;
    private const float FirstFuel = 12, Drop = 0.5f, Beside = 4, BehindMiddle = 2.1f, Moved = 0.5f, AtPump = 20; // units, then metres
    private const int Treat = 10; // units
    private const ulong TreatPrice = 200;
    private const string Station = "gas_station_1";

    public void OnScopeStart()
    {
        quests.CarOpened += Open;
        players.Leaving += HideBoot;
    }

    /// <summary>Null until it is there.</summary>
    public Vector3? Find(WorldPlayer player) => CarOf(player) is { } car ? garages.PositionOf(car) : null;

    /// <summary>Null for whoever drives, or stands right beside it.</summary>
    public Vector3? FindLeft(WorldPlayer player) =>
        seating.DrivenBy(player) is null && Find(player) is { } place && Vector3.Distance(place, player.Position) > Beside ? place : null;

    /// <summary>Brings car, letter and boot to whoever lacks one of them.</summary>
    public void Keep(WorldPlayer player)
    {
        if (CarOf(player) is not { } car)
        {
            if (!player.Visit<Boot>().IsComing)
                tasks.Detach(BringAsync(player));
            return;
        }

        FetchTowed(player, car);
        if (stores.Of(car).GetCount(FirstDay.Letter) == 0 && stores.Of(player.Holder).GetCount(FirstDay.Letter) == 0)
            tasks.Detach(deals.CloseAsync(new(Holder.City, Verb.Stored, "letter"), stores.Move(Holder.City, car, FirstDay.Letter)));
        ShowBoot(player, car);
    }

    /// <summary>Until it has been to a petrol station nobody is left without it: not after it was towed, nor with an empty tank.</summary>
    public void KeepRunning(WorldPlayer player)
    {
        if (CarOf(player) is not { } car)
            return;

        FetchTowed(player, car);
        if (garages.FindStanding(car) is { Fuel: < Drop } standing)
        {
            standing.Fuel = 4 * Drop;
            player.Notify(ENotificationType.Log, "_questFuelLent");
        }
    }

    private void FetchTowed(WorldPlayer player, Holder car)
    {
        if (garages.StateOf(car).IsImpounded)
            tasks.Detach(FetchAsync(player, car));
    }

    private async Task FetchAsync(WorldPlayer player, Holder car)
    {
        if (await deals.CloseAsync(new(Holder.City, Verb.Given, $"vehicle {Model}"), garages.Bring(car, () => roadside.FindKerb(player.Place, Model))) is null)
            player.NotifyForGood(ENotificationType.Log, "_questCarBack"); // or they would look for it at the impound lot
    }

    /// <summary>Pays for those who have spent everything before they came to the pump. It ends the step, so nobody lives on treats.</summary>
    public void TreatPoor(WorldPlayer player)
    {
        if (seating.DrivenBy(player) is not { } driven || Vector2.Distance(player.Place, Places.Named(Station).Position) > AtPump
            || player.State.Get<QuestLog>().Deeds.GetValueOrDefault("fuel") >= Treat || purses.Get(player.Holder) >= TreatPrice
            || purses.Get(player.Holder, EBalanceType.Bank) >= TreatPrice)
            return;

        driven.Fuel = Math.Min(driven.Fuel + Treat, driven.Tank);
        player.Notify(ENotificationType.Log, "_questFuelTreat");
        chronicle.Tell(new(player.Holder, Verb.Refuelled, $"vehicle {Model}", Treat, At: Station));
    }

    /// <summary>From the supper on it may be sold.</summary>
    public void GiveForGood(WorldPlayer player)
    {
        if (CarOf(player) is not { } car)
            return;

        garages.StateOf(car).IsLent = false;
        state.Keep(car); // or after a killed world nobody could ever sell it
        if (garages.FindStanding(car) is { } standing)
            standing.Fuel = Math.Max(standing.Fuel, 20);
        else
            garages.StateOf(car).Fuel = Math.Max(garages.StateOf(car).Fuel, 20);
    }

    private Holder? CarOf(WorldPlayer player) => player.State.Get<Inheritance>().Vehicle is var id and > 0 && garages.StateOf(Holder.Vehicle(id)).ModelId > 0 ? Holder.Vehicle(id) : null;

    private async Task BringAsync(WorldPlayer player)
    {
        player.Visit<Boot>().IsComing = true;
        await deals.CloseAsync(new(player.Holder, Verb.Given, $"vehicle {Model}"), [.. garages.Give(player.Holder, Model, FirstFuel), Inherit(player)]);
        player.Visit<Boot>().IsComing = false;
    }

    /// <summary>Within the deal that brings it, or a killed world would bring another one.</summary>
    private Step Inherit(WorldPlayer player)
    {
        var before = garages.Of(player.Holder).ToArray();
        return new(Holder.City, player.Holder, () => () => player.State.Get<Inheritance>().Vehicle = 0, static () => null, () =>
        {
            var car = garages.Of(player.Holder).Except(before).Single();
            (player.State.Get<Inheritance>().Vehicle, garages.StateOf(car).IsLent) = (car.Id, true);
            return null;
        });
    }

    private void Open(WorldPlayer player)
    {
        if (CarOf(player) is not { } car || garages.FindStanding(car) is not { } standing)
            player.Answer(new("_bootOfNobody"));
        else if (player.Answer(standing.IsInReach(player) ? null : new("_tooFarAway")) == Game.Core.Money.EResult.Success)
            stores.Open(player, car, () => standing.Networked.Object is { IsDestroyed: false } && standing.IsInReach(player));
    }

    /// <summary>Only its owner sees it, and only as long as there is something to find.</summary>
    private void ShowBoot(WorldPlayer player, Holder car)
    {
        var boot = player.Visit<Boot>();
        if (garages.FindStanding(car) is not { Seats.IsEmpty: true } standing)
        {
            HideBoot(player);
            return;
        }

        standing.State.Server.IsInventoryLocked = false; // whoever looks into it as into any other finds the letter too
        var body = standing.Networked.Object.Transform;
        var place = body.Position - body.Forward * BehindMiddle;
        if (boot.Shown is { } shown && Vector3.Distance(shown.Object.Transform.Position, place) < Moved)
            return;

        HideBoot(player);
        boot.Shown = server.Spawn((uint)NetworkedKind.NumberOf<NetworkStartQuestCar>(), built =>
        {
            (built.Object.Transform.Position, built.Visibility) = (place, NetworkVisibility.Hidden); // from other newcomers
        }, player.Connection);
    }

    /// <summary>The letter is out.</summary>
    public void Shut(WorldPlayer player)
    {
        HideBoot(player);
        if (CarOf(player) is { } car && garages.FindStanding(car) is { } standing)
            standing.State.Server.IsInventoryLocked = true;
    }

    private void HideBoot(WorldPlayer player)
    {
        player.Visit<Boot>().Shown?.Object.Destroy();
        player.Visit<Boot>().Shown = null;
    }

    private sealed class Boot
    {
        public NetworkObject? Shown { get; set; }
        public bool IsComing { get; set; }
    }

    private sealed class Inheritance
    {
        public uint Vehicle { get; set; }
    }
}
