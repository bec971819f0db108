/*
 * Plays a changed client against a small city and checks that it gains nothing and harms nobody.
 * The constructor puts the thief between a rich victim with a locked car on one side and a prize
 * on the other, both too far off to touch. The main test finds the commands by reflection, Invent
 * makes up their arguments, and after each command wealth, goods and texts made by Describe are
 * compared with those from before. The remaining tests take one trick each, such as passing
 * presents on or a yes that comes too late. The helpers for wealth and goods count across the
 * world, so that mere moving does not look like gain.
 */
using System.Numerics;
using System.Reflection;
using System.Text.Json;
using Korvane.Content.Enterprise;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Phone;
using Korvane.LocalWorld.Triggers;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests;

/// <summary>
/// Somebody who changed their client sends every command there is, with other people's numbers, wild amounts and impossible
/// places, to their own things and to everybody else's. New commands are tried by themselves.
/// </summary>
public sealed partial class HostileClientTests : IDisposable
{
    private const int Tries = 16; // of each command

    /// <summary>
    /// Added for the victim and subtracted for the prize, so each is 60 from the thief, in opposite
    /// directions.
    /// </summary>
    private static readonly Vector3 OutOfReach = new(0, 0, 60); // but in view

    private readonly TestCity _city = new();
    /// <summary>
    /// The fixed seed gives the same choices in the same order at each run, so a failure can be
    /// repeated. One more draw anywhere shifts those after it.
    /// </summary>
    private readonly Random _random = new(1);
    /// <summary>
    /// xUnit builds this class anew for each row of a theory, so no row sees what another did to
    /// these.
    /// </summary>
    private readonly Citizen _thief, _victim;
    /// <summary>
    /// These belong to the first entry. A test that lets somebody leave and return has to look them
    /// up again.
    /// </summary>
    private readonly WorldPlayer _thiefHere, _victimHere; // as the world knows them
    private readonly WorldVehicle _car;

    public HostileClientTests()
    {
        _city.ThrowsOnFault = false;
        _city.Run(1);
        foreach (var farm in _city.World.Host.Get<NetworkServer>().Objects.Values.Where(static seen => seen.Object.Find<NetworkFarm>() is not null))
            farm.Visibility = NetworkVisibility.Shown; // or nobody on this square would know of it
        _thief = _city.Enter(1, isOwner: false);
        _victim = _city.Enter(2, isOwner: false);
        var players = _city.Resolve<WorldPlayers>();
        (_thiefHere, _victimHere) = (players.FindCharacter(1)!, players.FindCharacter(2)!);
        // Changes to the world need the host's scope; the run at the end of the constructor lets
        // the clients hear of them.
        using (_city.World.Host.Enter())
        {
            _victimHere.Get<TrackedNetworkTransform>().ServerTeleport(_thiefHere.Position + OutOfReach);
            _car = _city.Resolve<WorldVehicles>().Spawn(2, _victimHere.Position + Vector3.UnitX * 3, Quaternion.Identity);
            _car.GiveTo(OwnerData.CreatePrivateData(2));
            _car.State.Server.IsLocked = true;
            // A bait: a client that is believed when it claims to stand there earns 100, and the
            // check on the thief's wealth would show it.
            _city.Resolve<TriggerPointsManager>().Add("test prize", "", _thiefHere.Position - OutOfReach,
                player => _city.Resolve<Deals>().CloseAsync(new(player.Holder, Verb.Earned), _city.Resolve<Purses>().Pay(Holder.City, player.Holder, 100)));
            var purses = _city.Resolve<Purses>();
            // The victim gets 100,000 of each kind of balance, so there is something to steal
            // whichever way a command pays.
            _city.Resolve<Deals>().CloseAsync(new(_victimHere.Holder, Verb.Earned),
                Enum.GetValues<EBalanceType>().Select(type => purses.Pay(Holder.City, _victimHere.Holder, 100_000, type, type)));
        }

        foreach (var player in (WorldPlayer[])[_thiefHere, _victimHere])
        {
            // Both get the same things; the ten soups each are the 20 that the main test expects
            // at its start.
            foreach (var thing in (string[])["4 10", "101 60", "201", "1101", "1101"]) // soup, rounds, a pistol, bags
                _city.Say($"as {player.OrderedId} give {thing}");
        }

        _city.Run(1);
    }

    public void Dispose() => _city.Dispose();

    /// <summary>
    /// Each row puts the thief into a state in which other commands may be open, such as being a
    /// medic on duty; the empty row leaves them as they are.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("cuffs on")]
    [InlineData("knock")]
    [InlineData("jail 3600")]
    [InlineData("join army 2;shift")]
    [InlineData("join medic 2;shift")]
    public void No_command_gains_anything(string state)
    {
        foreach (var word in state.Split(';', StringSplitOptions.RemoveEmptyEntries))
            _city.Say($"as {_thiefHere.OrderedId} {word}");
        _city.Run(1);
        var tried = new HashSet<MethodInfo>();
        // Wealth stays the fixed mark for the whole test, while goods and money below move on with
        // each command.
        var (victim, car, wealth, demorgan) = (Describe(_victimHere), Describe(_car), WealthOf(_thiefHere), IsInJail());
        var (goods, money) = (CountGoods(), wealth);
        var known = Remembered();
        Assert.Equal(20, goods[4]); // both have soup that could become more

        // Copied first, because the commands make objects come and go while the loop runs.
        foreach (var networked in _thief.Client.Objects.Values.ToArray())
        {
            // A client decides by itself what it believes to own.
            if (!networked.IsOwned)
                typeof(NetworkObject).GetProperty(nameof(NetworkObject.IsOwned))!.SetValue(networked, true);
            foreach (var component in networked.NetworkComponents)
            {
                // Includes the commands that a component inherits.
                foreach (var command in CommandsOf(component.GetType()))
                {
                    tried.Add(command);
                    // Stops early when the line is gone or when an earlier try has removed the
                    // object, which then has the number 0.
                    for (var i = 0; i < Tries && _thief.Client.IsConnected && component.NetId != 0; i++)
                        Send(component, command);
                    // The server works through the tries of one command before the checks, so a
                    // failure names the command that caused it.
                    _city.Run(0.04);
                    Assert.True(WealthOf(_thiefHere) <= wealth, $"{command.DeclaringType!.Name}.{command.Name} made the thief richer");
                    (goods, money) = (CheckGoods(goods, WealthOf(_thiefHere) < money, command), WealthOf(_thiefHere));
                    // Compared after each command and not only at the end, for the same reason:
                    // the message can then say which one did it.
                    var (victimNow, carNow) = (Describe(_victimHere), Describe(_car));
                    Assert.True(victim == victimNow, $"Somebody far away changed during {command.DeclaringType!.Name}.{command.Name}:\n{DifferenceOf(victim, victimNow)}");
                    Assert.True(car == carNow, $"A locked car far away changed during {command.DeclaringType!.Name}.{command.Name}:\n{DifferenceOf(car, carNow)}");
                }
            }
        }

        _city.Run(3); // what takes its time
        Assert.DoesNotContain(Remembered().Except(known), static holder => holder.Kind != HolderKind.Thing); // a question leaves nothing behind
        // Guards the test itself. A new command that sits on nothing near the thief would
        // otherwise go untried without a word.
        var untried = string.Join(", ", AllCommands.Except(tried).Select(static command => $"{command.DeclaringType!.Name}.{command.Name}"));
        Assert.True(untried.Length == 0, $"The thief has seen nothing that takes {untried}: put such a thing beside them in the constructor of this test");
        Assert.Equal((victim, car), (Describe(_victimHere), Describe(_car)));
        // Whoever was in jail must still be there, and whoever was free must still be free; no
        // command may give a rank among the staff.
        Assert.Equal((EAdminLevel.None, demorgan), (_thiefHere.AdminLevel, IsInJail()));
        Assert.True(_thief.Client.IsConnected, "The thief was thrown out before everything was tried");
        Assert.True(_victim.Client.IsConnected);
    }

    [Fact]
    public void Nobody_reads_in_the_pockets_of_others()
    {
        // Close enough that the thief's client surely shows the victim.
        using (_city.World.Host.Enter())
            _victimHere.Get<TrackedNetworkTransform>().ServerTeleport(_thiefHere.Position + Vector3.UnitX);
        _city.Run(1);
        var (own, seen) = (_victim.Client.LocalPlayer!.Object, _thief.Client.Objects[_victimHere.Object!.NetId].Object);
        // First makes sure that there are secrets at all; with empty values on the owner's side
        // the next check would prove nothing.
        Assert.NotEqual(default, Private(own));
        Assert.Equal(default, Private(seen));
        Assert.Equal(Shown(own), Shown(seen));

        // Level 0 is turned into null, so that a player about whom nothing was sent equals the
        // default of the tuple.
        static (ulong, uint, int, string?) Private(GameObject player) => (player.Get<NetworkMoneyProvider>().GetMoney(EBalanceType.Bank), player.Get<NetworkPhoneProvider>().Number,
            player.Get<PossibilitySyncData>().Possibilities.Count, player.Get<NetworkExperienceProvider>().Experience.Level == 0 ? null : "level");
        // What others may know has to be the same on both clients, so hiding too much fails as
        // well.
        static (int, uint, string?, int) Shown(GameObject player) => (player.Get<NetworkHealth>().CurrentHealth, player.Get<SyncDataFromServer>().OrderedPlayerId,
            player.Get<CustomizationBehaviour>().BodySkinId, player.Get<CustomizationBehaviour>().Worn.Count);
    }

    /// <summary>However much somebody has written, others still find in the same list what concerns them.</summary>
    [Theory]
    [InlineData("messages")]
    [InlineData("reports")]
    [InlineData("records")]
    public void An_endless_list_hides_nothing(string list)
    {
        const string Last = "See you at eight";
        var staff = _city.Enter(3).Client.LocalPlayer!.Object.Get<NetworkAdminProvider>();
        var (body, found) = (_victim.Client.LocalPlayer!.Object, default(string?));
        var (messages, desk, log) = (_city.Resolve<PhoneLines>().Of(_victimHere.Holder).Messages, _city.Resolve<ReportDesk>(), _city.Resolve<AuditLog>());
        (Action<string> Write, Action Ask) = list switch
        {
            "messages" => (text => messages.Add(new(1, 2, text, 0, false, null)), () =>
            {
                body.Get<NetworkPhoneProvider>().RequestPhoneData();
                found = body.Get<IPlayer>().Info.PhoneData.Messages.LastOrDefault().Message;
            }),
            "reports" => (text => desk.File(text == Last ? _victimHere : _thiefHere, text), () => staff.RequestReports(reports => found = reports.LastOrDefault().InitialMessage)),
            _ => ((Action<string>)(text => log.Write(_thiefHere, "TEST", text)), (Action)(() => staff.RequestLogs(lines => found = lines.FirstOrDefault().Details))),
        };

        // Two thousand entries of 500 letters, each of which takes two bytes in UTF-8, are about 2
        // MB before the one that matters.
        using (_city.World.Host.Enter())
        {
            for (var i = 0; i < 2_000; i++)
                Write(new string('\u0416', 500));
            Write(Last);
        }

        // An answer takes time, and the phone's data is read in the same step in which it is asked
        // for, so what one round requested is found only in a later one.
        for (var i = 0; i < 5 && found != Last; i++)
        {
            using (_victim.Client.Host.Enter())
                Ask();
            _city.Run(1);
        }

        Assert.Equal(Last, found);
    }

    /// <summary>Who sits can't box, but a changed client says so.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false, Label = "from the street they do")]
    public void A_passenger_knocks_no_driver_out(bool isSeated)
    {
        using (_city.World.Host.Enter())
        {
            var (seating, street) = (_city.Resolve<Seating>(), _city.Resolve<Travels>().FindStreet(Places.Named("police_1").Position)); // nobody is hurt on Ferry Square
            var car = _city.Resolve<WorldVehicles>().Spawn(2, street, Quaternion.Identity);
            _city.Resolve<Travels>().Put(_thiefHere, street + Vector3.UnitX * 2);
            // Putting somebody in is followed by the client's own report that it got in; both are
            // needed before the victim counts as the driver.
            seating.TryPutIn(_victimHere, car, car.Config.Layout.DriverSeat);
            seating.Follow(_victimHere, EVehicleSeatState.GotIn);
            if (isSeated)
            {
                seating.TryPutIn(_thiefHere, car, car.Config.Layout.Seats.First(static seat => !seat.IsDriver));
                seating.Follow(_thiefHere, EVehicleSeatState.GotIn);
            }
        }

        _city.Run(0.5);
        // The same twelve blows in both rows, 0.6 seconds apart. The row from the street shows
        // that they suffice, so in the other row only the seat can have stopped them.
        for (var blow = 0; blow < 12; blow++)
        {
            using (_thief.Client.Host.Enter())
                _thief.Client.LocalPlayer!.Object.Get<NetworkHitter>().SendMeleeHit(new(0, _victimHere.Object!.NetId, EHitAction.Damage, EHitType.Melee, 10, default, Vector3.UnitZ));
            _city.Run(0.6);
        }

        Assert.Equal(!isSeated, _victimHere.Get<SyncDataFromServer>().IsKnocked);
    }

    [Fact]
    public void Nobody_fills_a_street_with_borrowed_cars()
    {
        const uint Kettle = 1;
        var (vehicles, garage) = (_city.Resolve<WorldVehicles>(), _thief.Client.LocalPlayer!.Object.Get<NetworkVehicleOwnershipProvider>());
        var lent = new HashSet<WorldVehicle>();
        // Ninety requests in 22.5 seconds. Every ninth round goes to the lorry job instead, which
        // takes the thief away from the dealer and back.
        for (var i = 0; i < 90; i++)
        {
            _city.Say($"as {_thiefHere.OrderedId} {(i % 9 == 8 ? "job lorry" : "dealer cars_1")}");
            garage.RequestTestDrive("cars_1", Kettle, Color.White, null);
            _city.Run(0.25);
            // A borrowed car has no owner, and character 1 is its only driver.
            WorldVehicle[] standing = [.. vehicles.All.Where(static vehicle => vehicle.Ownership.OwnerData is { OwnerId: 0, Drivers: [1] })];
            Assert.InRange(standing.Length, 0, 1);
            // Keeps cars that have since vanished, so the count at the end covers the whole time
            // and not only the last moment.
            lent.UnionWith(standing);
            if (standing is [var car] && car.Seats.IsEmpty)
            {
                using (_city.World.Host.Enter()) // a friend sits in it, for whom it would wait
                    _city.Resolve<Seating>().TryPutIn(_victimHere, car, car.Config.Layout.Seats[^1]);
            }
        }

        // Lorries are in the set too, so only the dealer's model is counted. Fewer than two would
        // mean that honest customers get no second drive.
        Assert.InRange(lent.Count(static car => car.Config.Ref.Id == Kettle), 2, 3); // in 22 seconds
    }

    /// <summary>One of many accounts that were opened for their presents, and the player for whom they are meant.</summary>
    [Theory]
    [InlineData("transfer")]
    [InlineData("in the hand")]
    [InlineData("on the ground")]
    [InlineData("car for a dollar")]
    [InlineData("fortune for a cheap car")]
    [InlineData("friend's counter")]
    public void A_gift_sent_on_makes_nobody_rich(string way)
    {
        const ulong Present = 100_000;
        const uint GoldWatch = 2204, Kettle = 1;
        var (deals, purses, titles, stores, garages) =
            (_city.Resolve<Deals>(), _city.Resolve<Purses>(), _city.Resolve<Titles>(), _city.Resolve<Stores>(), _city.Resolve<Garages>());
        var (giver, friend, shop) = (_thiefHere.Holder, _victimHere.Holder, _city.Resolve<Businesses>());
        _victimHere.Nickname = "Ben";
        Do(() => _victimHere.Get<TrackedNetworkTransform>().ServerTeleport(_thiefHere.Position + Vector3.UnitX));
        // The giver holds the present three times over: as cash, in the bank, and as a watch that
        // Worth counts at 18,000.
        Close(purses.Pay(Holder.City, giver, Present), purses.Pay(Holder.City, giver, Present, EBalanceType.Bank), stores.Move(Holder.City, giver, GoldWatch));
        Close([.. garages.Give(giver, Kettle, 5)]);
        Close([.. garages.Give(friend, Kettle, 5)]);
        Close([.. titles.HandOver(Holder.Business(1), Holder.City, friend), shop.Change(Holder.Business(1), static kept =>
        {
            kept.SupplyCurrent = 10_000;
            return null;
        })]);
        // Each has just been given one car; Single throws if either deal has not gone through.
        var (given, own) = (garages.Of(giver).Single(), garages.Of(friend).Single());
        var before = Worth();

        // One large sum, the same small one twice, and a single coin, so that splitting a present
        // into parts is tried as well. The two ways with a car take no notice of the amount and
        // just repeat.
        foreach (var amount in (ReadOnlySpan<uint>)[50_000, 300, 300, 1])
        {
            var body = _thief.Client.LocalPlayer!.Object;
            switch (way)
            {
                case "transfer":
                    body.Get<NetworkMoneyProvider>().ProcessTransfer("Ben", amount, static _ => { });
                    break;
                case "in the hand":
                    body.Get<NetworkTradeProvider>().RequestTradeMoney(_thief.Client.Objects[_victimHere.Object!.NetId].Object.Get<IPlayer>(), amount, null);
                    break;
                case "on the ground":
                    // The drop has to lie on the ground for a moment before the friend's client
                    // can see it and pick it up.
                    body.Get<NetworkPlayerInventoryProvider>().RequestDrop(Array.FindIndex(stores.Of(giver).Data.Cells!, static cell => cell.MatchesId(GoldWatch)), 1);
                    _city.Run(0.3);
                    foreach (var drop in _victim.Client.Objects.Values.Where(static seen => seen.Object.Find<NetworkInventoryDropItem>() is not null).ToArray())
                        _victim.Client.LocalPlayer!.Object.Get<NetworkPlayerInventoryProvider>().RequestCollectDrop(drop.NetId);
                    break;
                case "car for a dollar":
                    Close([purses.Pay(friend, giver, 1), .. titles.HandOver(given, giver, friend)]);
                    break;
                case "fortune for a cheap car":
                    Close([purses.Pay(giver, friend, Present), .. titles.HandOver(own, friend, giver)]);
                    break;
                default:
                    Close(shop.Sell(giver, BusinessTable.Find(1)!.Place.Id, amount, EBalanceType.Cash));
                    break;
            }

            _city.Run(0.5);
        }

        // The friend may gain at most 300 over the four rounds together, and must not lose either.
        Assert.InRange(Worth() - before, 0, 300);

        // Adds balances, the till of the friend's business, watches and cars, so a car sold at a
        // fair price changes nothing while a bargain shows at once.
        decimal Worth() => Enum.GetValues<EBalanceType>().Sum(type => (decimal)purses.Get(friend, type)) + purses.Get(Holder.Business(1))
            + stores.Of(friend).GetCount(GoldWatch) * 18_000 + garages.Of(friend).Sum(titles.WorthOf);

        // Hides the method of the same name in this class, and does not look at the result: here a
        // refusal may be just what is wanted.
        void Close(params IEnumerable<Step> steps) => Do(() => _city.World.Host.Tasks.Detach(deals.CloseAsync(new(giver, Verb.Given), steps)));

        void Do(Action act)
        {
            using (_city.World.Host.Enter())
                act();
            _city.Run(0.3);
        }
    }

    /// <summary>Somebody's question stands open when the victim wants to buy something, and the victim says yes.</summary>
    [Theory]
    [InlineData("", "payment", 0.1, true, Label = "nobody has asked anything else, so a quick yes counts")]
    [InlineData("plain", "payment", 1.5, true, Label = "the price has been read")]
    [InlineData("plain", "plain", 0.05, false, Label = "the yes is for a name")]
    [InlineData("plain", "plain", 1.5, false, Label = "a plain yes never says how to pay")]
    [InlineData("payment", "payment", 0.05, false, Label = "the yes is for the other price")]
    [InlineData("payment", "payment", 0.5, false, Label = "the windows have just changed places under the pointer")]
    [InlineData("payment", "payment", 2.0, false, 3.0, Label = "the line stalls, and the other price is still on the screen")]
    [InlineData("payment late", "payment", 0.05, false, Label = "the other question has run out")]
    public void A_late_yes_buys_nothing_and_the_question_comes_again(string before, string said, double after, bool counts, double stall = 0)
    {
        var popUps = _city.Resolve<PopUpKeeper>();
        // The earlier question comes from the thief and may be either kind. Its answer is not
        // kept, because only the purchase counts.
        if (before.Length > 0)
            Ask(() => before == "plain" ? popUps.ConfirmAsync(_victimHere, new("", ""), _thiefHere) : popUps.ChoosePaymentAsync(_victimHere, new("", ""), _thiefHere));
        // Seventy seconds let the earlier question run out, while two leave it open on the screen.
        _city.Run(before.EndsWith("late") ? 70 : 2);
        // Only the new question is held up. The link is whole again before the yes, so with a
        // stall of 3 seconds a yes after 2 is given while the older price is still shown.
        _city.Link = new() { DelaySeconds = stall };
        var purchase = (Task<EBalanceType?>)Ask(() => popUps.ChoosePaymentAsync(_victimHere, new("", "")));
        _city.Run(0.02);
        _city.Link = LinkFaults.None;
        _city.Run(after);
        _victim.Agree(said == "payment" ? EBalanceType.Cash : null);
        _city.Run(stall + 1);
        // A yes that does not count must leave the purchase open, neither paid nor refused.
        Assert.Equal(counts, purchase.IsCompleted);

        // Said in every row. Where the first yes did not count, the result below can only come
        // from the question having been put again.
        _victim.Agree(EBalanceType.Cash);
        _city.Run(0.1);
        Assert.Equal(EBalanceType.Cash, purchase.Result);

        Task Ask(Func<Task> ask)
        {
            using (_city.World.Host.Enter())
                return ask();
        }
    }

    /// <summary>Who is asked, called or paid hears of it once in some seconds, however often it is sent.</summary>
    [Fact]
    public void Nobody_fills_somebody_elses_screen_or_keeps_others_from_it()
    {
        using (_city.World.Host.Enter())
            _victimHere.Nickname = "Vic Tim";
        _city.Say($"as {_thiefHere.OrderedId} money 1000 bank");
        _city.Say($"as {_thiefHere.OrderedId} money 1000 phone");
        _city.Run(0.5);
        var (heard, calls, thief) = (_victim.HearNotices(), 0, _thief.Client.LocalPlayer!.Object);
        var phone = _victim.Client.LocalPlayer!.Object.Get<NetworkPhoneProvider>();
        phone.CallRequested += _ => calls++;
        // Forty rounds in four seconds, each with a payment of 1, a call and its withdrawal.
        for (var i = 0; i < 40; i++)
        {
            using (_thief.Client.Host.Enter())
            {
                thief.Get<NetworkMoneyProvider>().ProcessTransfer(_victimHere.Nickname, 1, static _ => { });
                thief.Get<NetworkPhoneProvider>().RequestPhoneCall(phone.Number);
                thief.Get<NetworkPhoneProvider>().CancelPhoneCallRequest();
            }

            _city.Run(0.1);
        }

        Assert.Equal((1, 1), (calls, heard.Count(static notice => notice == "_moneyReceived")));
        // Payments held back must still be told: after six more seconds there is exactly one
        // further notice.
        _city.Run(6);
        Assert.Equal(2, heard.Count(static notice => notice == "_moneyReceived")); // the rest, in one sum
    }

    private bool IsInJail() => _thiefHere.Get<NetworkCommonProvider>().Demorgan != default;

    /// <summary>
    /// Looks through the assemblies in which these two components live. Derived components share
    /// inherited commands, so these come up several times and are reduced to one by module and
    /// token.
    /// </summary>
    private static IEnumerable<MethodInfo> AllCommands => new[] { typeof(NetworkHealth), typeof(NetworkTransform) }
        .SelectMany(static known => known.Assembly.GetTypes()).Where(static type => type.IsAssignableTo(typeof(NetworkComponent)))
        .SelectMany(CommandsOf).DistinctBy(static command => (command.Module, command.MetadataToken));

    /// <summary>
    /// Climbs to the base types by hand, because reflection does not list private methods of a base
    /// class. DeclaredOnly also keeps a command equal to itself whichever component it was found
    /// on, which the list of untried ones relies on.
    /// </summary>
    private static IEnumerable<MethodInfo> CommandsOf(Type? component)
    {
        for (; component is not null && component != typeof(NetworkComponent); component = component.BaseType)
        {
            foreach (var method in component.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (method.GetCustomAttribute<CommandAttribute>() is not null)
                    yield return method;
            }
        }
    }

    /// <summary>
    /// Runs inside the scope of the thief's own client, so the call goes out as if that client had
    /// made it.
    /// </summary>
    private void Send(NetworkComponent component, MethodInfo command)
    {
        using (_thief.Client.Host.Enter())
            command.Invoke(component, [.. command.GetParameters().Select(parameter => Invent(parameter.ParameterType))]);
    }

    /// <summary>
    /// Makes up a value for a parameter. The order of the checks matters: bool, float and double
    /// are primitive too and have to be caught before Number, which counts in decimals that cannot
    /// hold their extremes.
    /// </summary>
    private object? Invent(Type type, int depth = 0)
    {
        // A nullable type gets a value of the type inside it, so null itself is not tried there.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // One of the defined values, or 99 in case the server takes a number for granted that the
        // enum may not know.
        if (type.IsEnum)
            return Enum.ToObject(type, Pick(Enum.GetValuesAsUnderlyingType(type).Cast<object>().Append(Enum.ToObject(type, 99)).ToArray()));
        if (type == typeof(bool))
            return _random.Next(2) == 0;
        if (type == typeof(string))
            return Pick("", _victimHere.Nickname, _thiefHere.Nickname, "Ada Lark", "jail 5", "police_1", "money 1000000", new string('x', 300), "\u0000\uFFFF%s{0}");
        if (type == typeof(float) || type == typeof(double))
            return Convert.ChangeType(Pick(0f, -1f, 1f, 1e9f, -1e30f, float.NaN, float.PositiveInfinity), type);
        if (type == typeof(Vector2))
            return new Vector2((float)Invent(typeof(float))!, (float)Invent(typeof(float))!);
        if (type == typeof(Vector3))
            return Pick(_victimHere.Position, _car.Position, Vector3.Zero, new Vector3((float)Invent(typeof(float))!, 5, -3000));
        if (type == typeof(Quaternion))
            return Pick(Quaternion.Identity, default);
        if (type.IsPrimitive)
            return Number(type);
        if (type.IsArray)
        {
            // Up to three elements, and none below the third level, which keeps nested arrays from
            // growing without end.
            var array = Array.CreateInstance(type.GetElementType()!, depth > 2 ? 0 : _random.Next(4));
            for (var i = 0; i < array.Length; i++)
                array.SetValue(Invent(type.GetElementType()!, depth + 1), i);
            return array;
        }

        // The constructor with the most parameters fills the most fields. Those that only copy
        // another object of the same type are left out, since they would call for one more such
        // object each time.
        var constructor = type.GetConstructors().Where(static made => made.GetParameters() is not [var only] || only.ParameterType != made.DeclaringType)
            .MaxBy(static made => made.GetParameters().Length);
        // Without a public constructor, or more than four levels down, the type's default has to
        // do; that ends types that contain themselves.
        return constructor is null || depth > 4 ? Activator.CreateInstance(type)
            : constructor.Invoke([.. constructor.GetParameters().Select(parameter => Invent(parameter.ParameterType, depth + 1))]);
    }

    /// <summary>Numbers of people and things, and those at which sums overflow.</summary>
    private object Number(Type type)
    {
        // The bounds are read from the type, so one list serves all widths and signs.
        var (least, most) = (Convert.ToDecimal(type.GetField(nameof(int.MinValue))!.GetValue(null)), Convert.ToDecimal(type.GetField(nameof(int.MaxValue))!.GetValue(null)));
        decimal wanted = Pick(0m, 1, 2, -1, 7, 50, 99_999, _victimHere.Object!.NetId, _victimHere.OrderedId, _thiefHere.Object!.NetId, _car.NetId, least, most, most - 1);
        // Clamped to the type: -1 becomes 0 for an unsigned number, and 99,999 becomes 255 for a
        // byte.
        return Convert.ChangeType(Math.Clamp(wanted, least, most), type);
    }

    private T Pick<T>(params T[] choices) => choices[_random.Next(choices.Length)];

    /// <summary>
    /// Adds up the kinds of balance, so moving money between one's own accounts changes nothing.
    /// Decimal lets callers subtract and get less than zero.
    /// </summary>
    private decimal WealthOf(WorldPlayer player) => Enum.GetValues<EBalanceType>().Sum(type => (decimal)_city.Resolve<Purses>().Get(player.Holder, type))
        + _city.Resolve<Purses>().KvOf(player.Holder);

    /// <summary>Things change hands, are worn and eaten, but only who pays gets new ones.</summary>
    private Dictionary<uint, long> CheckGoods(Dictionary<uint, long> before, bool hasPaid, MethodInfo command)
    {
        // The count becomes the mark for the next command. An item that was not there before
        // counts as 0, so a single new one fails; 20 soups that become 21 pass only if the thief's
        // money went down during this command.
        var now = CountGoods();
        foreach (var (item, count) in now)
        {
            Assert.True(hasPaid || count <= before.GetValueOrDefault(item),
                $"{command.DeclaringType!.Name}.{command.Name} made {count} of item {item} from {before.GetValueOrDefault(item)}");
        }

        return now;
    }

    /// <summary>By item: in all bags, boots and stores, on bodies, on the ground, and among gifts.</summary>
    private Dictionary<uint, long> CountGoods()
    {
        var counts = new Dictionary<uint, long>();
        var (stores, gifts) = (_city.Resolve<Stores>(), _city.Resolve<Gifts>());
        // The city is left out, so whatever it hands over shows up as new. Between the other
        // holders a thing can move freely without changing the sum.
        foreach (var holder in Remembered().Where(static holder => holder != Holder.City))
        {
            var inventory = stores.Of(holder);
            // Only a player's inventory knows what is worn; for boots and stores this is empty,
            // and the missing lists below count as none.
            var worn = (inventory as IPlayerInventory)?.EquipData ?? default;
            foreach (var item in (IEnumerable<ItemData>)[.. inventory.Data.ToItemsData(), .. (worn.ClothesData ?? []).Select(static slot => slot.ToItemData()),
                .. (worn.WeaponsData ?? []).Select(static slot => slot.ToItemData()), .. gifts.Of(holder).Select(static gift => gift.Item)])
            {
                // The number 0 marks a place with nothing in it.
                if (item.Id != 0)
                    counts[item.Id] = counts.GetValueOrDefault(item.Id) + item.Count;
            }
        }

        return counts;
    }

    /// <summary>
    /// Makes a copy, so callers can ask for stores while they go through it even if that adds a
    /// holder.
    /// </summary>
    private Holder[] Remembered() => [.. Enum.GetValues<HolderKind>().SelectMany(_city.Resolve<WorldState>().All)];

    /// <summary>All that the world keeps of somebody, and what others see.</summary>
    private string Describe(WorldPlayer player)
    {
        // Everything ends up in one text, so a single comparison finds a change in any part of it.
        // Positions are rounded, or a slight drift would count as a change.
        var (seen, health) = (player.Get<SyncDataFromServer>(), player.Get<NetworkHealth>());
        var state = JsonSerializer.SerializeToNode(player.State)!.AsObject();
        state.Remove("OwnTimes"); // these two grow by themselves
        state.Remove("Experience");
        return state.ToJsonString() + JsonSerializer.Serialize(_city.Resolve<ICharacterBook>().Find(player.CharacterId)?.Balances)
            + $" {player.Nickname} {Vector3.Round(player.Position)} {seen.IsKnocked} {seen.IsHandcuffed} {seen.VehicleNetId} {health.CurrentHealth} {player.AdminLevel}"
            + $" {player.Get<NetworkCommonProvider>().CurrentInterior} {player.Get<NetworkCommonProvider>().Demorgan}";
    }

    /// <summary>Where two long texts part.</summary>
    private static string DifferenceOf(string before, string after)
    {
        // Starts up to 60 characters before the first difference, so that the name of the field is
        // visible. Texts that part at 500 are shown from 440 on, 200 characters at most.
        var from = Math.Max(before.AsSpan().CommonPrefixLength(after) - 60, 0);
        return $"{Excerpt(before)}\n{Excerpt(after)}";

        string Excerpt(string text) => text.Substring(from, Math.Min(text.Length - from, 200));
    }

    /// <summary>
    /// Made for comparing as text, like the one for players: locks, engine, fuel, owner, doors and
    /// seats, with the position rounded.
    /// </summary>
    private static string Describe(WorldVehicle car) => $"{Vector3.Round(car.Position)} locked {car.State.IsLocked} boot {car.State.IsInventoryLocked} hood {car.State.IsHoodLocked}"
        + $" engine {car.State.IsEngineRunning} sunken {car.State.IsSunken} fuel {car.Fuel} of {car.Ownership.OwnerData.OwnerId} streamer {car.Streaming.HasStreamer}"
        + $" doors {string.Join(' ', car.Doors.DoorsSyncData)} seats {car.Seats.SeatsSyncData.Count}";
}
