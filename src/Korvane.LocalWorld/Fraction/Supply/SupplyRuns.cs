/*
 * Runs the supply orders of the factions listed in _runs, one at a time for each. An order waits
 * for its time in WaitAsync, GetReady puts the crates at the warehouse, LoadAsync moves them into
 * one car, and UnloadAsync turns them into material and closes the run. Members share the Run, and
 * several may carry at once, so the loops look at it again after each await. BringBack is the way
 * back whenever the car with the crates is lost or replaced, and ShowWay brings a member's markers
 * up to date.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Triggers;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Supply;

/// <summary>Members order supplies, fetch them crate by crate with one of the faction's vehicles, and unload them at the base, where they become material.</summary>
public sealed class SupplyRuns(Memberships memberships, WorldVehicles vehicles, TriggerPointsManager points, CitySurvey city, Kerbs kerbs, Stores stores, Deals deals, WorldTime time,
    WorldState state, WorldPlayers players, ConsoleWords words, FrameTasks tasks) : INetworkSupplyProviderCommands, IScopeStart
{
    /// <summary>
    /// A full run is 10 crates of 20, so 200 material. The cooldown counts from the order, not from
    /// the delivery.
    /// </summary>
    private const uint DelayMinutes = 5, CooldownMinutes = 60, Crates = 10, MaterialPerCrate = 20;
    /// <summary>
    /// Step is how far a carrier may stray from where they began. BesideDoor and BeforeDoor place
    /// the order desk to the side of the base's door and out from its wall.
    /// </summary>
    private const float CrateSeconds = 5, CarReach = 10, Step = 3, BesideDoor = 6.4f, BeforeDoor = 1.2f; // seconds; metres

    /// <summary>
    /// One entry for each faction that can order. RunOf gives null to members of others, who are
    /// then refused.
    /// </summary>
    private readonly List<Run> _runs = [new(EFraction.Medic, ESupplyType.Medic, "store_2"), new(EFraction.Army, ESupplyType.Army, "store_4")];

    public void OnScopeStart()
    {
        // Detached, as the points can only be placed once the city plan has been read.
        tasks.Detach(PlaceAsync());
        // A car that disappears gives its crates back to the warehouse, so the run can be finished
        // with another.
        vehicles.Removing += car =>
        {
            foreach (var run in _runs.Where(run => run.Car == car))
                BringBack(run);
        };
        players.Entered += ShowWay;
        memberships.Changed += ShowWay;
        words.Add("supplies", "supplies: those that your faction has ordered are ready at once, or new ones are", call =>
        {
            if (RunOf(call.Player) is { } run)
                GetReady(run);
        });
    }

    public void CmdSupplyOrder(NetworkSupplyProvider provider, ClientConnection sender)
    {
        var (player, run) = (sender.Player(), RunOf(sender.Player()));
        // The cooldown is asked last, so an attempt refused for rank or a running order never
        // reaches it. It is held by the faction, so one member's order blocks the others for the
        // hour as well.
        var refusal = run is null ? new("_notAllowed") : Check(player, run) ?? time.Again(HolderOf(run), "supplies", CooldownMinutes * 60);
        if (player.Answer(refusal) != EResult.Success)
            return;

        (run!.IsOrdered, run.Order.ReadyAt) = (true, time.Now + DelayMinutes * 60);
        // Kept with ReadyAt, so that GoOn can take up the wait after a restart.
        state.Keep(HolderOf(run));
        Tell(run, "_supplyOrdered", $"{DelayMinutes}");
        tasks.Detach(WaitAsync(run));
    }

    private static Holder HolderOf(Run run) => Holder.Faction((uint)run.Faction);

    private Run? RunOf(WorldPlayer player) => _runs.Find(run => memberships.Of(player.CharacterId)?.Config.Code == run.Faction);

    /// <summary>
    /// Rank first, then whether a run is still open. The cooldown is left to CmdSupplyOrder, so
    /// Suggest can offer an order that is then refused.
    /// </summary>
    private Refusal? Check(WorldPlayer player, Run run) => !FractionPermissions.CanOrderSupply(player.Get<IPlayer>()) ? new("_supplyRankTooLow")
        : run.IsOrdered ? new Refusal("_supplyBusy") : null;

    private async Task PlaceAsync()
    {
        var plan = await city.GetPlanAsync();
        await city.GetLanesAsync();
        foreach (var run in _runs)
        {
            var home = FactionTable.Find(run.Faction)!.Base;
            run.Warehouse = kerbs.Near(Places.Named(run.Store).Position).Pavement; // since nobody carries ten crates across a square
            run.Base = kerbs.Near(home.Position).Pavement;
            // Needs Warehouse to be set already, as it may send members there at once.
            GoOn(run);
            points.Add($"supply_order_{home.Id}", "_supplyDesk", BesideTheDoor(plan, home), player => Suggest(player, run));
            points.Add($"supply_load_{run.Store}", "_supplyLoadPoint", run.Warehouse, player => tasks.Detach(LoadAsync(player, run)));
            points.Add($"supply_unload_{home.Id}", "_supplyUnloadPoint", run.Base, player => tasks.Detach(UnloadAsync(player, run)));
        }
    }

    /// <summary>
    /// The first vector is the door's facing turned by a quarter, the second the facing itself. A
    /// door facing (0, 1) puts the desk 6.4 metres along X and 1.2 along Z from its step. Without a
    /// door the place's arrival point serves.
    /// </summary>
    private static Vector3 BesideTheDoor(CityPlan plan, Place place) => plan.FindDoor(place) is { } door
        ? door.Step + new Vector3(door.Facing.Y, 0, -door.Facing.X) * BesideDoor + new Vector3(door.Facing.X, 0, door.Facing.Y) * BeforeDoor
        : plan.ArrivalAt(place.Position);

    /// <summary>With what was ordered before the world ended. No car has kept its crates.</summary>
    private void GoOn(Run run)
    {
        // Comes first, because the run's figures are read straight from Order.
        run.Order = state.Of(HolderOf(run)).Get<SupplyOrder>();
        // Saved crates all go back to the warehouse, so 4 waiting and 6 loaded become 10 waiting.
        // With none, an open order waits for the rest of its time, or not at all if that has
        // passed.
        if (run.Waiting + run.Loaded > 0)
            BringBack(run);
        else if (run.IsOrdered)
            tasks.Detach(WaitAsync(run));
    }

    private void Suggest(WorldPlayer player, Run run)
    {
        if (player.Answer(RunOf(player) == run ? Check(player, run) : new("_notAllowed")) == EResult.Success)
            player.Get<NetworkSupplyProvider>().Server.TargetSuggestSupplyOrder(new(DelayMinutes, CooldownMinutes, run.Type));
    }

    private async Task WaitAsync(Run run)
    {
        await tasks.Until(() => time.Now >= run.Order.ReadyAt);
        // The console word may have made the supplies ready during the wait. Without this check
        // the end of the wait would fill the warehouse a second time, or reopen a run that is
        // already finished.
        if (run is { IsOrdered: true, Waiting: 0, Loaded: 0 })
            GetReady(run);
    }

    /// <summary>
    /// IsOrdered is set here too because the console word can come without an order, and
    /// UnloadAsync closes only a run that is ordered.
    /// </summary>
    private void GetReady(Run run)
    {
        (run.IsOrdered, run.Waiting) = (true, Crates);
        state.Keep(HolderOf(run));
        Tell(run, "_supplyCanBeFetched");
        Show(run, supply => supply.TargetSupplyCollectStart([run.Warehouse]));
    }

    private async Task LoadAsync(WorldPlayer player, Run run)
    {
        var refusal = RunOf(player) != run ? new("_notAllowed") : run.Waiting == 0 ? new("_supplyNothing") : CarNear(player, run) is null ? new Refusal("_supplyNeedsCar") : null;
        if (player.Answer(refusal) != EResult.Success || CarNear(player, run) is not { } car)
            return;

        // Only one car counts for a run. Starting on a second one while 6 crates lie in the first
        // sends those 6 back, and all 10 have to be loaded anew.
        if (run.Car is not null && run.Car != car)
            BringBack(run);
        run.Car = car;
        // Waiting and Car are read again after each crate, since in those five seconds a colleague
        // may have taken the last one or the car may have gone. A crate changes sides only once
        // the work is done.
        while (run.Waiting > 0 && await WorkAsync(player, car, "_supplyLoading") && run.Waiting > 0 && run.Car == car)
            (run.Waiting, run.Loaded) = (run.Waiting - 1, run.Loaded + 1);
        // Whoever stops early, or whose car no longer counts, leaves the run as it stands for
        // others to go on with.
        if (run.Waiting > 0 || run.Car != car)
            return;

        Tell(run, "_supplyLoaded");
        Show(run, supply =>
        {
            supply.TargetSupplyCollectFinish();
            supply.TargetSupplyUnloadStart([run.Base]);
        });
    }

    private async Task UnloadAsync(WorldPlayer player, Run run)
    {
        var car = CarNear(player, run);
        // The car must be the very one that was loaded; another of the faction's counts as empty.
        var refusal = RunOf(player) != run ? new("_notAllowed") : car is null ? new("_supplyNeedsCar") : run.Loaded == 0 || run.Car != car ? new Refusal("_supplyEmptyCar") : null;
        if (player.Answer(refusal) != EResult.Success)
            return;

        // Loaded is read again after the work, or two people on the last crate would take it below
        // zero, which wraps in a uint.
        while (run.Loaded > 0 && await WorkAsync(player, car!, "_supplyUnloading") && run.Loaded > 0)
        {
            run.Loaded--; // first, since a colleague may carry the next one meanwhile
            // Each crate is a deal of its own, so what has been stored stays stored if the carrier
            // stops halfway.
            if (player.Answer(await deals.CloseAsync(new(player.Holder, Verb.Stored, "supplies", With: HolderOf(run)),
                stores.Move(Holder.City, HolderOf(run), WorkshopTable.Material, MaterialPerCrate))) == EResult.Success)
                continue;

            // The deal was refused, so the crate goes back into the car and can be tried again.
            run.Loaded++;
            return;
        }

        // The run stays open while crates remain in the car or at the warehouse: after unloading 6
        // with 4 still waiting, the 4 can be fetched next. If a colleague has closed it already,
        // it isn't announced twice.
        if (run.Loaded > 0 || run.Waiting > 0 || !run.IsOrdered)
            return;

        (run.IsOrdered, run.Car) = (false, null);
        state.Keep(HolderOf(run)); // or a killed world would have the same crates ready once more
        Tell(run, "_supplyDone");
        Show(run, static supply => supply.TargetSupplyUnloadFinish());
    }

    /// <summary>For somebody who comes while the others are at it. Whoever has left has nothing to do with it any more.</summary>
    private void ShowWay(WorldPlayer player)
    {
        if (player.Object is null)
            return;

        var (run, supply) = (RunOf(player), player.Get<NetworkSupplyProvider>().Server);
        // An empty list stands for no marker, which is also what somebody without a run gets. The
        // base shows only when nothing waits any more, so as long as crates are in both places the
        // way leads to the warehouse.
        supply.TargetSupplyCollectStart(run is { Waiting: > 0 } ? [run.Warehouse] : []);
        supply.TargetSupplyUnloadStart(run is { Waiting: 0, Loaded: > 0 } ? [run.Base] : []);
    }

    /// <summary>What was in a car that is gone, or isn't used any more, waits at the warehouse again.</summary>
    private void BringBack(Run run)
    {
        (run.Waiting, run.Loaded, run.Car) = (run.Waiting + run.Loaded, 0, null);
        // The changes above also end work under way: LoadAsync sees that its car no longer counts,
        // and UnloadAsync that nothing is loaded.
        Show(run, supply =>
        {
            supply.TargetSupplyUnloadStart([]); // nowhere, for now
            supply.TargetSupplyCollectStart([run.Warehouse]);
        });
    }

    /// <summary>One crate. False when the player or the car has left meanwhile, and for whoever has their hands full already.</summary>
    private async Task<bool> WorkAsync(WorldPlayer player, WorldVehicle car, string textKey)
    {
        if (player.Visit<Hands>().AreFull)
            return false;

        // Set before the wait, so that using a point again during those five seconds doesn't start
        // a second crate for the same person.
        player.Visit<Hands>().AreFull = true;
        var isDone = await CarryAsync(player, car, textKey);
        player.Visit<Hands>().AreFull = false;
        return isDone;
    }

    private async Task<bool> CarryAsync(WorldPlayer player, WorldVehicle car, string textKey)
    {
        var (place, end) = (player.Position, time.Now + CrateSeconds);
        player.Get<NetworkSupplyProvider>().Server.TargetLoadingSupplyProgress(CrateSeconds, textKey);
        // Ends when the time is up or at the first thing that breaks off the work. A missing
        // object is tested before the position and what follows, which are then not asked.
        await tasks.Until(() => time.Now >= end || player.Object is null || Vector3.Distance(player.Position, place) > Step || !car.IsInReach(player, CarReach) || !MayCarry());
        if (player.Object is null)
            return false;
        // Time goes first: somebody who steps away in the very frame in which it runs out has
        // still carried the crate.
        if (time.Now >= end)
            return true;

        // The progress shown to the player would otherwise run on for a crate that doesn't count.
        player.Get<NetworkSupplyProvider>().Server.TargetStopLoadingSupplyProgress();
        return false;

        bool MayCarry() => player.Get<PossibilitySyncData>().HasPossibility(EPossibility.Carry);
    }

    /// <summary>The one with the crates, if it stands there among others.</summary>
    private WorldVehicle? CarNear(WorldPlayer player, Run run) =>
        vehicles.All.Where(car => car.IsInReach(player, CarReach) && car.IsOfFactionOf(player)).MaxBy(car => car == run.Car);

    private void Tell(Run run, string key, params string[] parameters)
    {
        foreach (var member in memberships.Here(run.Faction))
            member.Notify(ENotificationType.Log, key, parameters);
    }

    /// <summary>
    /// Reaches those whom memberships.Here gives at this moment; members who enter later get their
    /// markers from ShowWay.
    /// </summary>
    private void Show(Run run, Action<NetworkSupplyProvider.ServerSide> show)
    {
        foreach (var member in memberships.Here(run.Faction))
            show(member.Get<NetworkSupplyProvider>().Server);
    }

    /// <summary>
    /// Hangs on the player's visit and not on the run, so it holds at both the warehouse and the
    /// base.
    /// </summary>
    private sealed class Hands
    {
        public bool AreFull { get; set; }
    }

    /// <summary>
    /// The state that members of one faction share. What must outlast the world lies in Order,
    /// while the places are worked out again by PlaceAsync at each start.
    /// </summary>
    private sealed class Run(EFraction faction, ESupplyType type, string store)
    {
        public EFraction Faction => faction;
        public ESupplyType Type => type;
        public string Store => store;
        public Vector3 Warehouse { get; set; }
        public Vector3 Base { get; set; }
        public SupplyOrder Order { get; set; } = new();

        /// <summary>Until the last crate is unloaded.</summary>
        public bool IsOrdered { get => Order.IsOrdered; set => Order.IsOrdered = value; }

        /// <summary>Crates at the warehouse, and in the car.</summary>
        public uint Waiting { get => Order.Waiting; set => Order.Waiting = value; }

        public uint Loaded { get => Order.Loaded; set => Order.Loaded = value; }
        /// <summary>
        /// The one car whose crates count. Null before the first loading, after BringBack and once
        /// the run is done.
        /// </summary>
        public WorldVehicle? Car { get; set; }
    }

    /// <summary>What is saved of it: whoever plays alone ends the world with each evening.</summary>
    private sealed class SupplyOrder
    {
        public bool IsOrdered { get; set; }

        /// <summary>By the world's time.</summary>
        public double ReadyAt { get; set; }

        public uint Waiting { get; set; }
        public uint Loaded { get; set; }
    }
}
