/*
 * Plays through the work of the staff in a running test city: ranks, watching and flying, fetching
 * people, reports, penalties and bans, vehicles, auctions, territories and the records they leave.
 * Ada and Ben have entered before each test begins. Say gives a line to the terminal, while Ask
 * and Get send requests through a client's NetworkAdminProvider, and RunUntil steps the city until
 * an effect shows. Where a test changes the world directly through its services, it enters the
 * host first. Assertions look at both sides, the world's services and what a client has received.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Korvane.Content.Admin;
using Korvane.Content.Enterprise;
using Korvane.Content.Map;
using Korvane.Content.Vehicles;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.AdminNametags;
using Korvane.Game.Core.MapData;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.ExitMarker;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Enterprise;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Admin;

public sealed class StaffTests : IDisposable
{
    private const uint Ada = 1, Ben = 2, Cleo = 3;

    private static readonly uint Model = (uint)Fleet.All[0].Id;

    private readonly TestCity _city = new();
    private readonly Citizen _ada, _ben;

    /// <summary>
    /// Ada enters before Ben. Lines such as "as 1 re 2" rely on their numbers being 1 and 2.
    /// </summary>
    public StaffTests() => (_ada, _ben) = (_city.Enter(Ada), _city.Enter(Ben, isOwner: false));

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Nobody_shuts_themselves_out_of_their_own_world()
    {
        _city.Say("as 1 iban 1 curiosity");
        // She must be gone first, or entering again would prove nothing about the ban.
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(Ada) is null);
        _city.Enter(Ada);
        Assert.NotNull(_city.Resolve<WorldPlayers>().FindCharacter(Ada));
    }

    /// <summary>One table for both sides: what the panel offers is what the world lets them do.</summary>
    [Fact]
    public void Each_level_can_use_its_own_words_and_no_others()
    {
        var lowest = _city.Resolve<ConsoleWords>().All.ToDictionary(static word => word.Word, static word => word.Lowest);
        // The indexer throws for a command that the world has no word for, so a missing word fails
        // too. The id stands on both sides only to be named when the levels differ.
        foreach (var command in StaffTable.Commands.Where(static command => !command.IsLocal))
            Assert.Equal((command.Id, command.RequiredLevel), (command.Id, lowest[command.Id]));

        using var entered = _city.World.Host.Enter();
        var ben = Player(Ben);
        foreach (var level in Enum.GetValues<EAdminLevel>())
        {
            // Set on the player directly, so TryRun can be asked at once without running frames.
            ben.AdminLevel = level;
            // Only words above the level are run, so none of them takes effect and Ben stays as he
            // is for the next level.
            foreach (var (word, needed) in lowest.Where(word => word.Value > level))
            {
                Assert.Equal(EAdminCommandResult.Failure, _city.Resolve<ConsoleWords>().TryRun(word, ben, out var reply));
                // For a word that needs 5, somebody at level 3 reads "That takes level 5, and
                // yours is 3".
                Assert.Equal(level == EAdminLevel.None ? "That is for the staff" : $"That takes level {(int)needed}, and yours is {(int)level}", reply);
            }
        }
    }

    /// <summary>Not even a name in the air says so.</summary>
    [Fact]
    public void Nobody_knows_who_watches_them()
    {
        var watcher = Player(Ben);
        _city.Say("as 1 tp shop_1");
        _city.Run(1);
        _city.Say("as 2 tp shop_1");
        // Ada must see him before he begins to watch, or his absence afterwards would mean
        // nothing.
        _city.RunUntil(() => Sees());
        _city.Say("alevel 2 5");
        _city.Say("as 2 re 1");
        _city.RunUntil(() => !Sees());

        _city.Say("as 2 re off");
        _city.RunUntil(() => Sees());

        // Asks whether Ada's client holds the object at all, not whether it is drawn. What the
        // client doesn't have can't give a name away.
        bool Sees() => _ada.Client.Objects.ContainsKey(watcher.Object!.NetId);
    }

    [Fact]
    public void Two_of_the_staff_never_watch_each_other()
    {
        _city.Say("alevel 2 5");
        _city.Say("as 2 re 1");
        // The refusal is due only to Ben's watching: the same line succeeds at the end, once he
        // has stopped.
        Assert.Contains("is watching somebody", _city.Say("as 1 re 2"), StringComparison.Ordinal);
        // Ben is the only other player, so with him left out nobody remains to be watched.
        Assert.StartsWith("Nobody", _city.Say("as 1 re near"), StringComparison.Ordinal);
        _city.Say("as 2 re off");
        Assert.Equal("Done", _city.Say("as 1 re 2"));
    }

    [Fact]
    public void The_terminal_reads_whom_a_word_was_about_that_named_nobody()
    {
        // The line names nobody, so the terminal picks Ada and says so in front of the answer.
        // With "as 2" the person is given, and the name is left out.
        Assert.Equal($"{Player(Ada)}: Done", _city.Say("money 5"));
        Assert.Equal("Done", _city.Say("as 2 money 5"));
        Assert.Equal($"{Player(Ada)}: Done", _city.Say("goto 2")); // it names only where to
        // Splitting at her name gives one piece more than it occurs, so two pieces mean one
        // mention.
        Assert.Equal(2, _city.Say("infoplayer").Split($"{Player(Ada)}").Length); // once
        Assert.Equal("It stands in the auction now", _city.Say("businesssale 1 1"));
    }

    [Theory]
    [InlineData("re 1")]
    [InlineData("fly")]
    public void Nobody_of_the_staff_flies_out_of_a_cell(string word)
    {
        _city.Say("alevel 2 5");
        _city.Say($"as 2 {word}");
        _city.Say("as 2 jail 60");
        // The cell must end the flight: no place of take-off may be left to return to.
        Assert.Null(Player(Ben).TookOff);
        Assert.StartsWith("You may not", _city.Say($"as 2 {word}"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(1.8f, 0, Label = "she stands beside a car")]
    [InlineData(0, 0.4f, Label = "she sits in it")]
    public void Whoever_is_fetched_stands_beside_the_others_and_not_in_them_nor_in_a_car(float aside, float turn)
    {
        WorldVehicle car;
        // With 1.8 the car stands 1.8 metres from Ada along X. With 0 it is on her own place,
        // turned by 0.4 radians, about 23 degrees, so its sides don't run along the axes.
        using (_city.World.Host.Enter())
            car = _city.Resolve<WorldVehicles>().Spawn(Model, Player(Ada).Position + Vector3.UnitX * aside, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn));
        // The array is built before the loop begins, so Cleo is already in the city when Ben is
        // fetched.
        foreach (var guest in (Citizen[])[_ben, _city.Enter(Cleo, isOwner: false)])
        {
            var body = guest.Client.LocalPlayer!;
            // The test carries out the teleport for the client by moving the body to the goal. The
            // handler has to be there before gethere is said.
            body.Object.Get<NetworkCommonProvider>().TeleportStarted += (goal, _) => body.Transform.Position = goal.Position;
            _city.Say($"gethere {Player(guest == _ben ? Ben : Cleo).OrderedId}");
        }

        _city.Run(1);
        var (ada, ben, cleo) = (Player(Ada).Position, Player(Ben).Position, Player(Cleo).Position);
        // At least 0.9 metres keeps them from standing in each other, and at most 4 keeps them
        // together.
        Assert.All((float[])[Vector3.Distance(ada, ben), Vector3.Distance(ben, cleo), Vector3.Distance(cleo, ada)], static apart => Assert.InRange(apart, 0.9f, 4));
        Assert.All((Vector3[])[ben, cleo], place => Assert.True(car.MetresTo(place) > 0.3f));
    }

    [Theory]
    [InlineData("cafe_1")]
    [InlineData("house_1")]
    public void Whoever_is_fetched_into_a_room_gets_out_again(string place)
    {
        var (body, ways, isHome) = (_ben.Client.LocalPlayer!.Object, new List<string>(), place == "house_1");
        // Gathers the signs of a way out: ids of trigger points that Ben's client learns of, and
        // "home" for a teleport. The cafe is left by the first kind, the house by the second.
        body.Get<NetworkTriggerPointDetector>().TriggerAdded += trigger => ways.Add(trigger.Id);
        body.Get<NetworkCommonProvider>().TeleportStarted += (_, _) => ways.Add("home");
        if (isHome)
        {
            _city.Say("as 1 house 1");
            // Ada enters the house by her own client's request, where the cafe takes a word at the
            // terminal.
            _ada.Client.LocalPlayer!.Object.Get<NetworkRealEstateProvider>().LookHouseRequest(1);
        }
        else
        {
            _city.Say($"as 1 enter {place}");
        }

        _city.Run(0.5);
        _city.Say("as 1 gethere 2");
        _city.Run(0.5);
        // Ben asks to leave a room that he entered by being fetched, not through its door.
        body.Get<NetworkRealEstateProvider>().ExitInteriorRequest();
        _city.RunUntil(() => ways.Contains(isHome ? "home" : Doorways.WayOut));
    }

    [Theory]
    [InlineData("re 1")]
    [InlineData("fly")]
    public void Whose_line_breaks_up_in_the_air_comes_back_to_where_they_took_off(string word)
    {
        var start = Player(Ben).Position;
        _city.Say("alevel 2 5");
        _city.Say($"as 2 {word}");
        _city.Run(0.5);
        // The offset is about 63 metres long, the root of 60² + 20².
        _ben.Client.LocalPlayer!.Transform.Position = start + new Vector3(60, 20, 0);
        _city.Run(0.5);
        // Shows that the world has accepted the flight. Otherwise finding him at the start later
        // would prove nothing.
        Assert.InRange(Vector3.Distance(Player(Ben).Position, start), 50, 70);

        _ben.Client.Disconnect();
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(Ben) is null, 60);
        // The world leaves an exit marker where somebody disconnects, and Single demands that
        // there is just one. It must stand at the place of take-off, not in the air.
        var sign = _city.Resolve<NetworkServer>().Objects.Values.Single(static thing => thing.Object.Find<NetworkExitMarker>() is not null);
        Assert.InRange(Vector3.Distance(sign.Transform.Position, start), 0, 1); // nobody up there learns of it
        // LastExit asks for the place where he left, which must be the ground as well.
        _city.Enter(Ben, isOwner: false, place: EPlayerSpawnPositionType.LastExit);
        Assert.InRange(Vector3.Distance(Player(Ben).Position, start), 0, 1);
    }

    [Theory]
    [InlineData("money 5", EAdminCommandResult.Success)]
    [InlineData("goto 77", EAdminCommandResult.TargetOffline, Label = "nobody has that number")]
    [InlineData("goto Ben", EAdminCommandResult.Failure, Label = "no number at all")]
    [InlineData("mute 2 5", EAdminCommandResult.Failure, Label = "no reason")]
    [InlineData("mute 2 0 noise", EAdminCommandResult.Failure, Label = "no time")]
    [InlineData("ban 2 32 noise", EAdminCommandResult.Failure, Label = "too long")]
    [InlineData("unwarn 2 mercy", EAdminCommandResult.Failure, Label = "there was no warning")]
    [InlineData("mute 2 5 noise", EAdminCommandResult.Success)]
    [InlineData("alevel 2 8", EAdminCommandResult.Failure, Label = "levels come from the terminal")]
    public void A_line_gets_a_clear_answer(string line, EAdminCommandResult expected)
    {
        // Null means that no answer has come yet, which the enum's default value couldn't tell.
        EAdminCommandResult? result = null;
        Ask(_ada, admin => admin.ExecuteConsoleCommand(line, answer => result = answer));
        _city.RunUntil(() => result is not null);
        Assert.Equal(expected, result);
    }

    [Fact]
    public void A_level_is_kept_and_nobody_touches_somebody_above_them()
    {
        _city.Say($"alevel {Player(Ben).OrderedId} 4");
        // Level 4 has to reach Ben's own client, not only the world.
        _city.RunUntil(() => AdminOf(_ben).Level == EAdminLevel.SeniorModerator);
        EAdminCommandResult? result = null;
        Ask(_ben, admin => admin.ExecuteCommand("ban", Ada, ["3", "mutiny"], answer => result = answer));
        _city.RunUntil(() => result is not null);
        Assert.Equal(EAdminCommandResult.Failure, result);
        Assert.False(AdminOf(_ada, seenBy: _ben).IsAdmin); // only the own client learns the level

        _ben.Client.Disconnect();
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(Ben) is null, 60);
        // A new connection must bring the level back, so it can't live in the session alone.
        Assert.Equal(EAdminLevel.SeniorModerator, AdminOf(_city.Enter(Ben, isOwner: false)).Level);
    }

    /// <summary>Cleo reports Ben to Ada, who looks him up, locks him up and lets him go.</summary>
    [Fact]
    public void A_report_leads_to_a_penalty_and_to_release()
    {
        var cleo = _city.Enter(Cleo, isOwner: false);
        // Listening starts before the report is sent, so the notice can't be missed.
        var (heard, submitted) = (_ada.HearNotices(), default(EReportSubmitResult?));
        using (cleo.Client.Host.Enter())
            cleo.Client.LocalPlayer!.Object.Get<NetworkCommonProvider>().SubmitReport("He drives through my kitchen", result => submitted = result);
        // Two clients are waited for: Cleo's for the result, Ada's for the notice.
        _city.RunUntil(() => submitted == EReportSubmitResult.Success && heard.Contains("_staffNewReport"));

        var reports = Get<AdminReportDto[]>(static (admin, answer) => admin.RequestReports(answer));
        Assert.Equal((Cleo, EReportStatus.New, true), (reports[0].PlayerId, reports[0].Status, reports[0].PlayerOnline));
        Assert.True(Get<bool>((admin, answer) => admin.AssignReport(reports[0].Id, answer)));
        Assert.True(Get<bool>((admin, answer) => admin.ReplyReport(reports[0].Id, "I will talk to him", answer)));
        var report = Get<AdminReportDto>((admin, answer) => admin.RequestReport(reports[0].Id, (_, report) => answer(report)));
        Assert.Equal((true, EReportStatus.Open, "I will talk to him"), (report.AssignedToMe, report.Status, report.Messages![0].Text));

        // The slice takes off the sign, so "#2" becomes "2" and the search is by the bare number.
        var found = Get<AdminPlayerInfoData>(static (admin, answer) => admin.RequestPlayerInfo($"#{Ben}"[1..], (_, data, _) => answer(data)));
        Assert.Equal(Ben, found.CharacterId);
        Assert.Equal(EAdminCommandResult.Success, Get<EAdminCommandResult>(static (admin, answer) => admin.ExecuteCommand("prison", Ben, ["30", "A kitchen is no road"], answer)));
        var ben = Player(Ben).Get<NetworkCommonProvider>();
        Assert.Equal((true, "A kitchen is no road"), (ben.Demorgan.IsActive, ben.Demorgan.Reason));
        Assert.Equal(EAdminCommandResult.Success, Get<EAdminCommandResult>(static (admin, answer) => admin.ExecuteCommand("release", Ben, [], answer)));
        Assert.False(ben.Demorgan.IsActive);

        var history = Get<AdminPunishmentEntry[]>(static (admin, answer) => admin.RequestPunishmentHistory(Ben, answer));
        // The command counts in minutes and the history in seconds: 30 × 60 = 1800.
        Assert.Equal(("PRISON", 1800, "A kitchen is no road"), (history[0].Type, history[0].DurationSeconds, history[0].Reason));
        var log = Get<Game.Core.Logging.ServerLogEntryDto[]>(static (admin, answer) => admin.RequestLogs(answer));
        // Newest first. The exact list also shows that looking up reports, players and histories
        // has left no entry here.
        Assert.Equal(["RELEASE", "PRISON", "REPORT REPLY", "REPORT TAKE"], log.Select(static entry => entry.ActionTag));
        // Entry 1 is the prison. Its details are the arguments joined by a space, without the
        // target.
        Assert.Equal("30 A kitchen is no road", log[1].Details);
    }

    [Fact]
    public void Those_who_are_away_are_known_as_well()
    {
        _city.Say($"as {Player(Ben).OrderedId} join medic 2");
        _city.Say($"prison {Player(Ben).OrderedId} 30 He sings at night");
        // Read while he is still here, to be compared with the same request after he has left.
        var here = Read();
        _ben.Client.Disconnect();
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(Ben) is null, 60);

        Assert.Equal((true, 2u, 30u, true), (here.HasFraction, here.Rank, here.ArrestMinutes, here.Phone > 0));
        // The rest must be equal whether he is here or away. His number in the city must be 0 once
        // he is gone; name and last login are left out of the comparison on both sides.
        Assert.Equal(here with { OrderedPlayerId = 0, CharacterName = null, LastLogin = null }, Read() with { CharacterName = null, LastLogin = null });

        AdminPlayerInfoData Read() => Get<AdminPlayerInfoData>(static (admin, answer) => admin.RequestPlayerInfo($"#{Ben}", (_, data, _) => answer(data)));
    }

    [Fact]
    public void A_ban_holds_while_they_are_away_until_it_is_lifted()
    {
        Get<EAdminCommandResult>(static (admin, answer) => admin.ExecuteCommand("ban", Ben, ["3", "Soup in the fountain"], answer));
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(Ben) is null, 60);
        // Connect and not Enter, because this attempt is meant to end in a disconnect.
        var back = _city.Connect(Ben, isOwner: false);
        DisconnectDetails why = default;
        _city.RunUntil(() => back.Reason.TryConsume(out _, out why));
        Assert.Equal(("_disconnectBannedUntil", "Soup in the fountain"), (why.Value, why.Arguments?[1]));
        // The first argument is the end of the ban. It is turned into UTC to match the world's
        // clock, and 0.1 days leave 2.4 hours for rounding and for the time that has passed.
        Assert.Equal(3, (DateTime.Parse(why.Arguments![0], CultureInfo.InvariantCulture).ToUniversalTime() - _city.World.Host.Time.UtcNow).TotalDays, 0.1);

        // Muting needs somebody who is here, while a ban can be lifted for somebody away.
        Assert.Equal(EAdminCommandResult.TargetOffline, Get<EAdminCommandResult>(static (admin, answer) => admin.ExecuteCommand("mute", Ben, ["5", "late"], answer)));
        Assert.Equal(EAdminCommandResult.Success, Get<EAdminCommandResult>(static (admin, answer) => admin.ExecuteCommand("unban", Ben, ["He cleaned it"], answer)));
        _city.Enter(Ben, isOwner: false);
    }

    [Fact]
    public void Vehicles_of_the_staff_are_listed_painted_and_removed()
    {
        // Spawning and removing both answer with the list as it is afterwards: one vehicle here,
        // none after the removal.
        var made = Get<AdminVehicleInfo[]>(static (admin, answer) => admin.SpawnVehicle(Model, Color.White, NetworkAdminProvider.AllPlayersFractionId, answer));
        Assert.Equal(Model, Assert.Single(made).ModelId);
        Assert.Empty(Get<AdminVehicleInfo[]>((admin, answer) => admin.DespawnVehicle(made[0].NetId, answer)));
        // A model that the fleet doesn't have. The list was emptied before, so an empty answer
        // means that nothing was made.
        Assert.Empty(Get<AdminVehicleInfo[]>(static (admin, answer) => admin.SpawnVehicle(9_999, Color.White, 0, answer)));
    }

    [Fact]
    public void A_vehicle_is_sold_for_its_owner_wherever_it_stands()
    {
        // Gives Ben a vehicle without a price, so only the sale can change his bank balance below.
        using (_city.World.Host.Enter())
            _ = _city.Resolve<Deals>().CloseAsync(new(Holder.Character(Ben), default), _city.Resolve<Garages>().Give(Holder.Character(Ben), Model, fuel: 1));
        var owned = Assert.Single(Get<AdminPlayerVehicleInfo[]>(static (admin, answer) => admin.RequestPlayerInfo($"{Ben}", (_, _, vehicles) => answer(vehicles))));

        // Nobody has the number after his, so nothing is sold and the list still holds his
        // vehicle.
        Assert.Single(Get<AdminPlayerVehicleInfo[]>((admin, answer) => admin.SellPlayerVehicle(Ben, owned.Gid + 1, answer))); // nobody's
        var before = BankOfBen();
        Assert.Empty(Get<AdminPlayerVehicleInfo[]>((admin, answer) => admin.SellPlayerVehicle(Ben, owned.Gid, answer)));
        // The price isn't fixed here, only that the money goes to his bank.
        Assert.True(BankOfBen() > before);

        ulong BankOfBen() => _city.Resolve<Purses>().Get(Holder.Character(Ben), EBalanceType.Bank);
    }

    [Fact]
    public void A_business_comes_to_the_auction_and_is_taken_back()
    {
        var auctions = _city.Resolve<Auctions>();
        // Some businesses may be up for auction already, and those couldn't show that the command
        // put them there.
        var business = BusinessTable.All.First(business => !auctions.Lots.Contains(business));
        // The target is 0 because the command is about a business and not a person. The last
        // argument is 1 to offer it and 0 to take it back.
        Assert.Equal(EAdminCommandResult.Success, Get<EAdminCommandResult>((admin, answer) => admin.ExecuteCommand("businesssale", 0, [$"{business.Id}", "1"], answer)));
        Assert.True(auctions.Describe(business, Holder.City).IsTradingActive);
        Get<EAdminCommandResult>((admin, answer) => admin.ExecuteCommand("businesssale", 0, [$"{business.Id}", "0"], answer));
        _city.RunUntil(() => !auctions.Lots.Contains(business));
    }

    [Fact]
    public void A_territory_is_given_to_a_gang_by_whoever_stands_in_it()
    {
        var territory = Territories.All[0];
        // The regions reach Ada's client over the network, and their positions are needed below.
        _city.RunUntil(() => Seen().Any(), 60);
        Assert.Equal(EAdminCommandResult.Failure, Give(EFraction.Gang3)); // not there yet
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(Player(Ada), Seen().Single(region => region.Id == territory.Id).Position);
        _city.Run(0.2);
        // She stands in the right place now, so this is refused because the police are no gang.
        Assert.Equal(EAdminCommandResult.Failure, Give(EFraction.Police));
        Assert.Equal(EAdminCommandResult.Success, Give(EFraction.Gang3));
        // The new owner must also arrive at the client.
        _city.RunUntil(() => Seen().Any(region => region.Id == territory.Id && region.Code == EFraction.Gang3));

        IEnumerable<GangRegion> Seen() => _ada.Client.Objects.Values.SelectMany(static seen => seen.Object.Find<NetworkMapData>()?.Regions.ToArray() ?? []);

        EAdminCommandResult Give(EFraction gang) => Get<EAdminCommandResult>((admin, answer) => admin.ExecuteCommand("gzone", 0, [$"{(int)gang}"], answer));
    }

    [Fact]
    public void The_record_tells_who_was_knocked_out_and_where_things_went()
    {
        const uint Soup = 4;
        using (_city.World.Host.Enter())
        {
            var (deals, stores) = (_city.Resolve<Deals>(), _city.Resolve<Stores>());
            var (ada, ben) = (Holder.Character(Ada), Holder.Character(Ben));
            // The four deals are closed in order and their results dropped. Ada gets two soups,
            // gives one to Ben and stores one in house 7, which leaves 2 - 1 - 1 = 0 for the last.
            _ = deals.CloseAsync(new(ada, Verb.Bought), stores.Move(Holder.City, ada, Soup, 2));
            _ = deals.CloseAsync(new(ada, Verb.Given), stores.Move(ada, ben, Soup));
            _ = deals.CloseAsync(new(ada, Verb.Stored), stores.Move(ada, Holder.House(7), Soup));
            _ = deals.CloseAsync(new(ada, Verb.Stored), stores.Move(ada, Holder.House(7), Soup, 50)); // she has none left
            // A blow of 1000 from Ada knocks Ben out, which gives the KILL entry.
            _city.Resolve<Bodies>().Hurt(Player(Ben), new(Player(Ada).Object!.NetId, Player(Ben).Object!.NetId, EHitAction.Damage, EHitType.Melee, 1000, Player(Ben).Position, Vector3.UnitZ));
            _city.Resolve<AuditLog>().Suspect(Player(Ben), "leap", "to be elsewhere");
            // The same suspicion right after the first must add no second entry: one ANTICHEAT is
            // expected below.
            _city.Resolve<AuditLog>().Suspect(Player(Ben), "leap", "to be elsewhere again");
        }

        _city.Run(0.5);
        var shown = Get<Game.Core.Logging.ServerLogEntryDto[]>(static (admin, answer) => admin.RequestLogs(answer));
        Assert.Equal(["ANTICHEAT", "KILL"], shown.Select(static entry => entry.Category).Order());
        _city.RunUntil(() => Kinds().Length >= 3);
        // One line for each deal that closed, in order: bought, given, stored. The failed move of
        // 50 leaves none.
        Assert.Equal(["player_inventory", "trade", "house_inventory"], Kinds());

        // The piece after the last line break is empty or unfinished and is dropped before
        // parsing. Lines without an item_id tell of other things.
        string[] Kinds() =>
        [
            .. _city.Record().Split('\n')[..^1].Select(static line => JsonDocument.Parse(line).RootElement).Where(static line => line.TryGetProperty("item_id", out _))
                .Select(static line => line.GetProperty("type").GetString()!),
        ];
    }

    [Fact]
    public void What_is_bought_for_the_second_money_is_on_record()
    {
        _city.Say("kv 1000");
        _city.Say("cases 1 0");
        _city.Say("premium 10");
        var answers = 0;
        using (_ada.Client.Host.Enter())
        {
            var shop = _ada.Client.LocalPlayer!.Object.Get<NetworkDonationProvider>();
            // Both callbacks only count. Whether the purchases went through is read from the
            // records below.
            shop.RequestBuyCurrencyPack(1, _ => answers++);
            shop.RequestOpenCase(1, true, 1, _ => answers++);
        }

        _city.RunUntil(() => answers == 2);
        var lines = _city.Resolve<AuditLog>().Read().Where(static line => line.Category == "DONATE").Select(static line => line.Message!).ToArray();
        Assert.Contains(lines, static line => line.EndsWith(": pack 1 (50 KV)", StringComparison.Ordinal));
        Assert.Contains(lines, static line => line.Contains(": case 1 ", StringComparison.Ordinal));
        // The file may lag behind the log, so the city runs until the case, the later of the two
        // purchases, is written.
        _city.RunUntilWritten("\"type\":\"case\"");
        var written = _city.Record();
        Assert.Contains("\"days\":30", written, StringComparison.Ordinal);
        Assert.Contains("\"diff\":5000,\"text\":\"Bought pack 1\"", written, StringComparison.Ordinal); // and why
    }

    [Fact]
    public void Others_get_empty_answers_and_never_see_the_tags()
    {
        _city.Run(1.5);
        // Only staff get this object. Ada's copy lists two players, herself and Ben.
        Assert.Contains(_ada.Client.Objects.Values, static seen => seen.Object.Find<NetworkAdminNametags>()?.Players.Count == 2);
        Assert.DoesNotContain(_ben.Client.Objects.Values, static seen => seen.Object.Find<NetworkAdminNametags>() is not null);

        // Each empty answer counts 1 and each other one 100, so six proper refusals make 6. One
        // wrong answer makes at least 100, which ends the wait and fails the exact check.
        var answers = 0;
        Ask(_ben, admin =>
        {
            admin.RequestFractions(false, list => answers += list.Length == 0 ? 1 : 100);
            admin.RequestReports(list => answers += list.Length == 0 ? 1 : 100);
            admin.RequestLogs(list => answers += list.Length == 0 ? 1 : 100);
            admin.SpawnVehicle(Model, Color.White, 0, list => answers += list.Length == 0 ? 1 : 100);
            admin.RequestPlayerInfo("1", (isFound, _, _) => answers += isFound ? 100 : 1);
            admin.RequestServerInfo(info => answers += string.IsNullOrEmpty(info.Version) ? 1 : 100);
        });
        _city.RunUntil(() => answers >= 6);
        Assert.Equal(6, answers);
    }

    [Theory]
    [InlineData(EAdminLevel.None, 8, false, Label = "a sprinter")]
    [InlineData(EAdminLevel.None, 100, true, Label = "faster than anybody")]
    [InlineData(EAdminLevel.Moderator, 100, false, Label = "staff may fly")]
    public void Whoever_outruns_cars_is_put_back(EAdminLevel level, float speed, bool isPutBack)
    {
        using (_city.World.Host.Enter())
            _city.Resolve<Ranks>().SetLevel(Player(Ada), level);
        var body = _ada.Client.LocalPlayer!.Transform;
        var start = body.Position;
        for (var i = 0; i < 30; i++)
        {
            // Thirty steps of 0.1 seconds make three seconds: 24 metres at speed 8, and 300 at
            // speed 100.
            body.Position += Vector3.UnitX * (speed / 10);
            _city.Run(0.1);
        }

        // Left alone, the body covers three times the speed. Less than twice the speed, 200 metres
        // at 100, means that it was put back on the way.
        Assert.Equal(isPutBack, body.Position.X - start.X < speed * 2);
    }

    /// <summary>
    /// Without seenBy this is the citizen's own copy. With it, the same player is read as another
    /// client holds it, and must be in that client's sight.
    /// </summary>
    private static NetworkAdminProvider AdminOf(Citizen citizen, Citizen? seenBy = null) =>
        (seenBy ?? citizen).Client.Objects[citizen.Client.LocalPlayer!.NetId].Object.Get<NetworkAdminProvider>();

    private static void Ask(Citizen citizen, Action<NetworkAdminProvider> ask)
    {
        using (citizen.Client.Host.Enter())
            ask(AdminOf(citizen));
    }

    /// <summary>What Ada is told.</summary>
    private T Get<T>(Action<NetworkAdminProvider, Action<T>> ask)
    {
        (bool IsThere, T? Answer) got = default;
        // The flag marks the arrival, so an answer of false or null also ends the wait.
        Ask(_ada, admin => ask(admin, answer => got = (true, answer)));
        _city.RunUntil(() => got.IsThere);
        return got.Answer!;
    }

    /// <summary>
    /// The world's side of a character who is here. For somebody who may have left, ask
    /// FindCharacter and compare with null, as the tests do.
    /// </summary>
    private WorldPlayer Player(uint character) => _city.Resolve<WorldPlayers>().FindCharacter(character)!;
}
