/*
 * Tries commands, panel requests and cheats at each admin level and compares what is granted with
 * the lowest level that should be enough. Ben's client sends them through its network objects, and
 * the world's answer or a new line in the audit log shows whether they worked. Promote sets his
 * level on the world's side, while Ask, Fills and IsRecorded turn a request into a plain result by
 * stepping the city. The two large tests gather mismatches in a list, so one run names them all.
 */
using System.Numerics;
using Korvane.Content.Admin;
using Korvane.Content.Enterprise;
using Korvane.Content.Vehicles;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.MapData;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.Meta.Skills;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using static Korvane.Game.Core.Admin.EAdminLevel;

namespace Korvane.LocalWorld.Tests.Admin;

/// <summary>Ben asks for everything at each level, over the wire and past all that a client would check.</summary>
public sealed class StaffLevelTests : IDisposable
{
    private const uint Ada = 1, Ben = 2, Cleo = 3;

    /// <summary>
    /// Enum.GetValues sorts by value, so Ben climbs from the lowest level to the highest.
    /// </summary>
    private static readonly EAdminLevel[] Levels = Enum.GetValues<EAdminLevel>();

    /// <summary>
    /// xUnit makes a new instance for each test, so ranks and penalties don't carry over.
    /// </summary>
    private readonly TestCity _city = new();
    private readonly Citizen _ben;

    public StaffLevelTests()
    {
        _city.Enter(Ada);
        _ben = _city.Enter(Ben, isOwner: false);
        TestCity.Register(_city.World.Host, Cleo, isOwner: false); // she is away, so nothing is done to her but on paper
    }

    /// <summary>
    /// This and BenHere look things up at each use, so they don't hold on to an object that has
    /// been replaced.
    /// </summary>
    private NetworkAdminProvider Admin => On<NetworkAdminProvider>();
    private WorldPlayer BenHere => _city.Resolve<WorldPlayers>().FindCharacter(Ben)!;

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Every_command_works_from_its_level_on()
    {
        // Gives infocar a vehicle to name below.
        _city.Say("car saffron");
        _city.RunUntil(() => Regions().Any(), 60);
        // The gzone command acts on the territory one stands in, so without this it would fail at
        // a level that is high enough.
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(BenHere, Regions().First().Position);
        // One line for each command, which must succeed once the level allows it. The order
        // matters: unwarn fails when there is no warning, so warn comes before it, and the other
        // penalties likewise come before what lifts them.
        string[] lines =
        [
            "goto #3", "gethere #3", "heal #3", "infoplayer", "newname #3", "kick #3 noise", "warn #3 noise", "unwarn #3 mercy", "mute #3 5 noise", "prison #3 5 noise",
            "vehicleban #3 5 noise", "weaponban #3 5 noise", "unmute #3", "release #3", "ban #3 3 noise", "unban #3 mercy", "iban #3 noise", "gpspoint #3 1 2 3",
            $"infocar {_city.Resolve<WorldVehicles>().All.First().State.Id}", "ainvite 1 #3", "agl 1 #3", "gzone 6", "giveitem 4", $"businesssale {BusinessTable.All[^1].Id} 1",
            $"businessstock {BusinessTable.All[0].Id}", "re off", "fly", "car saffron", "money 5", "time 0.5", "help", "tp home",
        ];
        var lowest = StaffTable.Commands.Where(static command => !command.IsLocal).ToDictionary(static command => command.Id, static command => command.RequiredLevel);
        // A command added to StaffTable without a line above fails here, and so does a word that
        // is used twice.
        Assert.Equal(lowest.Keys.Order(), lines.Select(WordOf).Order());

        var wrong = new List<string>();
        foreach (var level in Levels)
        {
            Promote(level);
            foreach (var line in lines)
            {
                // Other answers than Failure count as done. A mute for somebody who is away
                // answers TargetOffline, for example, which still shows that the level was enough.
                var isDone = Ask<EAdminCommandResult>(answer => Admin.ExecuteConsoleCommand(line, answer)) != EAdminCommandResult.Failure;
                // The comparison binds tighter than the inequality, so this finds both a command
                // granted below its level and one refused at or above it.
                if (isDone != level >= lowest[WordOf(line)])
                    wrong.Add($"{level}: {line}");
            }
        }

        Assert.Empty(wrong);

        static string WordOf(string line) => line.Split(' ')[0];

        IEnumerable<GangRegion> Regions() => _ben.Client.Objects.Values.SelectMany(static seen => seen.Object.Find<NetworkMapData>()?.Regions.ToArray() ?? []);
    }

    [Fact]
    public void Every_request_of_the_panel_and_every_cheat_works_from_its_level_on_and_is_written_down()
    {
        // Number of the report filed for the current level. The lambdas below capture the variable
        // and not its value, so they follow each increase; this relies on the desk counting from
        // 1.
        uint report = 0;
        var model = (uint)Fleet.All[0].Id;
        _city.Say("car saffron");
        // Gives the history an entry, since Fills takes an empty list for a refusal.
        _city.Say("warn #3 noise");
        // A target for paint and removal while Ben has made no vehicle, so that a refusal is due
        // to his level and not to a missing target. The requests below build on each other and
        // must stay in order: a report is taken, answered, closed and given back before it is
        // deleted, and a vehicle is made before it is painted and removed.
        var car = _city.Resolve<WorldVehicles>().All.First().NetId;
        (string What, EAdminLevel Lowest, Func<bool> IsGranted)[] requests =
        [
            ("search", JuniorModerator, () => Ask<bool>(answer => Admin.RequestPlayerInfo("#3", (isFound, _, _) => answer(isFound)))),
            ("history", JuniorModerator, () => Fills<AdminPunishmentEntry>(answer => Admin.RequestPunishmentHistory(Cleo, answer))),
            ("factions", Helper, () => Fills<AdminFractionInfo>(answer => Admin.RequestFractions(false, answer))),
            ("businesses", HeadAdmin, () => Fills<AdminBusinessInfo>(answer => Admin.RequestBusinesses(false, answer))),
            ("places", Helper, () => Fills<AdminTeleportCategoryInfo>(Admin.RequestTeleportCategories)),
            ("points", Helper, () => Fills<AdminTeleportPoint>(answer => Admin.RequestTeleportPoints(EAdminTeleportCategory.Jobs, answer))),
            ("records", Helper, () => Fills<Game.Core.Logging.ServerLogEntryDto>(Admin.RequestLogs)),
            ("server", HeadAdmin, () => !string.IsNullOrEmpty(Ask<AdminServerInfoData>(Admin.RequestServerInfo).Version)),
            ("reports", Helper, () => Fills<AdminReportDto>(Admin.RequestReports)),
            ("report", Helper, () => Ask<bool>(answer => Admin.RequestReport(report, (isFound, _) => answer(isFound)))),
            ("take a report", Helper, () => Ask<bool>(answer => Admin.AssignReport(report, answer))),
            ("answer it", Helper, () => Ask<bool>(answer => Admin.ReplyReport(report, "Soon", answer))),
            ("close it", Helper, () => Ask<bool>(answer => Admin.UpdateReportStatus(report, EReportStatus.Close, answer))),
            ("give it back", Helper, () => Ask<bool>(answer => Admin.UnassignReport(report, answer))),
            ("delete it", Moderator, () => Ask<bool>(answer => Admin.DeleteReport(report, answer))),
            ("make a vehicle", SeniorModerator, () => Fills<AdminVehicleInfo>(answer => Admin.SpawnVehicle(model, Color.White, 0, answer))),
            ("list vehicles", SeniorModerator, () => Fills<AdminVehicleInfo>(Admin.RequestVehicles)),
            ("paint a vehicle", SeniorModerator, () => IsRecorded(() => Admin.ChangeVehicleColor(_city.Resolve<StaffVehicles>().Read() is [var made, ..] ? made.NetId : car, Color.Black))),
            ("remove a vehicle", SeniorModerator, () => IsRecorded(() => Admin.DespawnVehicle(_city.Resolve<StaffVehicles>().Read() is [var made, ..] ? made.NetId : car, null))),
            ("fetch a vehicle", Moderator, () => IsRecorded(() => Admin.TpVehicle(car))),
            ("talk to the staff", Helper, () =>
            {
                // Sent before the list is asked for, so whoever may talk finds at least one
                // message.
                Admin.SendAdminChat("Tea?");
                return Fills<AdminChatMessage>(Admin.RequestAdminChat);
            }),

            ("faction", HeadAdmin, () => IsRecorded(() => On<NetworkFractionProvider>().AddTestFraction(EFraction.Medic))),
            ("rank", HeadAdmin, () => IsRecorded(() => On<NetworkFractionProvider>().ChangeOwnRank(1))),
            ("permission", HeadAdmin, () => IsRecorded(() => On<PossibilitySyncData>().CmdCheatAddProvider(EPossibility.Carry, isAdmin: false))),
            ("mask", HeadAdmin, () => IsRecorded(() => On<NetworkNicknameProvider>().ToggleMaskCheat())),
            ("hit", HeadAdmin, () => IsRecorded(() => On<NetworkHealth>().SelfHit(1, EHitType.Melee))),
            ("item", HeadAdmin, () => IsRecorded(() => On<NetworkPlayerInventoryProvider>().RequestForceAddItem(new ItemData(4, 1, default, null)))),
            ("licence", HeadAdmin, () => IsRecorded(() => On<VehicleSpawnRequestProvider>().CmdAddLicense(ELicense.Gun))),
            ("quests", HeadAdmin, () => IsRecorded(() => On<NetworkQuestProvider>().ResetAllQuests())),
            ("clock", HeadAdmin, () => IsRecorded(() => _ben.Client.Objects.Values.Select(static seen => seen.Object.Find<SkySystem>()).First(static sky => sky is not null)!.CmdSetTime(0.5f))),
            ("skill", EAdminLevel.Admin, () => IsRecorded(() => On<NetworkCommonProvider>().SetPlayerSkillLevel(Ben, ESkillType.Fishing, 2))),
            ("go to a vehicle", Helper, () => IsRecorded(() => Admin.GotoVehicle(car))),
            ("go to a place", Helper, () => IsRecorded(() => On<NetworkCommonProvider>().RequestTeleportToPoint(Vector3.Zero, default))),
        ];

        var wrong = new List<string>();
        foreach (var level in Levels)
        {
            Promote(level);
            // Each level needs a new report, because a level that may delete has removed its own.
            using (_city.World.Host.Enter())
                _city.Resolve<ReportDesk>().File(BenHere, "The lamp is out");
            report++;
            // IsGranted performs the request. AddRange goes through the query once, so each
            // request runs once per level, in the order of the table.
            wrong.AddRange(requests.Where(request => request.IsGranted() != level >= request.Lowest).Select(request => $"{level}: {request.What}"));
        }

        Assert.Empty(wrong);
    }

    [Fact]
    public void Nobody_watches_or_fetches_somebody_above_them_and_who_leaves_the_staff_stops_flying()
    {
        var ada = _city.Resolve<WorldPlayers>().FindCharacter(Ada)!;
        Promote(Moderator);
        // Ada came in as the owner, so she stands above a Moderator.
        Assert.Equal(EAdminCommandResult.Failure, Ask<EAdminCommandResult>(answer => Admin.ExecuteConsoleCommand($"re {ada.OrderedId}", answer)));

        _city.Say("car saffron");
        var vehicle = _city.Resolve<WorldVehicles>().All.First();
        // A Moderator may fetch a vehicle, as the table above says. With Ada in a passenger seat,
        // the refusal below must come from who sits in it.
        using (_city.World.Host.Enter())
            Assert.True(_city.Resolve<Seating>().TryPutIn(ada, vehicle, _city.Resolve<Seating>().FindPassengerSeat(vehicle, ada)!.Value));
        _city.Run(0.5);
        Assert.False(IsRecorded(() => Admin.TpVehicle(vehicle.NetId)));

        Ask<EAdminCommandResult>(answer => Admin.ExecuteConsoleCommand("fly", answer));
        // Losing the level must end the flight by itself. If it lasted, the next fly would be
        // taken as the end of it.
        Promote(None);
        Promote(Helper);
        Ask<EAdminCommandResult>(answer => Admin.ExecuteConsoleCommand("fly", answer)); // begins, and doesn't end what is long over
        // The newest entry comes first, so this is the second fly.
        Assert.Equal("FLY", _city.Resolve<AuditLog>().Read()[0].ActionTag);
    }

    [Fact]
    public void The_staff_talk_among_themselves()
    {
        var heard = new List<string?>();
        var ada = _city.Resolve<WorldPlayers>().FindCharacter(Ada)!;
        Promote(Helper);
        Admin.AdminChatReceived += message => heard.Add(message.Text);
        // Puts Ada on the staff at level 1 from the terminal, beside Ben, who is a Helper.
        _city.Say($"alevel {ada.OrderedId} 1");
        using (_ben.Client.Host.Enter())
            Admin.SendAdminChat("Who has the keys?");
        _city.RunUntil(() => heard.Count > 0);
        // From here on Ben's lines must reach neither the stored chat nor his own handler.
        Promote(None);
        using (_ben.Client.Host.Enter())
            Admin.SendAdminChat("And now?");
        // There is nothing to wait for when a line is dropped, so the city runs for a fixed time
        // in which a wrong delivery would show.
        _city.Run(0.2);
        Assert.Equal(["Who has the keys?"], _city.Resolve<StaffChat>().Read().Select(static message => message.Text));
        Assert.Single(heard);
    }

    /// <summary>
    /// Reads the component from Ben's own player as his client holds it, so he must have entered
    /// first.
    /// </summary>
    private T On<T>() where T : Component => _ben.Client.LocalPlayer!.Object.Get<T>();

    /// <summary>
    /// Changes the rank in the world without running a frame, so the next request may leave before
    /// Ben's client knows of it.
    /// </summary>
    private void Promote(EAdminLevel level)
    {
        using (_city.World.Host.Enter())
            _city.Resolve<Ranks>().SetLevel(BenHere, level);
    }

    /// <summary>
    /// Turns a callback into a return value. IsThere is kept apart from the answer, because false
    /// or null is a valid answer too; the world must therefore reply even when it refuses.
    /// </summary>
    private T Ask<T>(Action<Action<T>> ask)
    {
        (bool IsThere, T? Answer) got = default;
        using (_ben.Client.Host.Enter())
            ask(answer => got = (true, answer));
        _city.RunUntil(() => got.IsThere);
        return got.Answer!;
    }

    /// <summary>
    /// A refusal comes as an empty array, so a request tested this way needs something to list when
    /// it is granted.
    /// </summary>
    private bool Fills<T>(Action<Action<T[]>> ask) => Ask(ask).Length > 0;

    /// <summary>
    /// For calls that bring no answer: granted if the audit log grows within 0.1 seconds of the
    /// city's time. It doesn't look at which entry came, so nothing else may write one meanwhile.
    /// </summary>
    private bool IsRecorded(Action ask)
    {
        var before = _city.Resolve<AuditLog>().Read().Length;
        using (_ben.Client.Host.Enter())
            ask();
        _city.Run(0.1);
        return _city.Resolve<AuditLog>().Read().Length > before;
    }
}
