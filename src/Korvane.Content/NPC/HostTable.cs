/*
 * Turns one table of hosts into the server's configs, their dialogs and the names of their skins.
 * A host's id is its position in Hosts plus one, and text keys, dialog ids and skin names are all
 * formed from that number. Create joins each host with a point in the city, the talks that
 * features add and the dialogs from DialogsOf. Dialogs lists those same dialogs without their
 * conditions, and adds a clerk's version for each one of a host. An answer is tied to its action
 * by AnswerId, the key in the host's Actions.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Documents;
using Korvane.Content.Fraction;
using Korvane.Content.Jobs;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.GameplayQuests.Conditions;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.NPC;
using Korvane.Game.Meta.NPC.Action;
using Korvane.Game.Meta.Work;
using Korvane.Plan;
using Quillon.Maths;
using static Korvane.Game.Meta.WrittenExam.ELicenseExamType;

namespace Korvane.Content.NPC;

/// <summary>
/// Who stands beside which door, what they say, and what an answer does. A feature that needs one of them adds answers here,
/// with their actions; the world's owner of hosts hands those over to the feature.
/// </summary>
public static class HostTable
{
    private const float BesideDoor = 1.7f, OffTheMat = 3.6f; // metres; from the second nobody on the mat can talk to them
    private const int CarParts = 330;
    /// <summary>
    /// Each stands both in an Answer and as a key of Actions. The constants keep the two sides
    /// spelled alike.
    /// </summary>
    private const string Join = "join", Shift = "shift", Process = "process", ShowHomes = "homes", FetchCar = "car", Work = "work", EndWork = "end work", ChangeFace = "face",
        Licence = "licence";

    /// <summary>In the order of their ids, which stand in saves.</summary>
    private static readonly Host[] Hosts =
    [
        new("cafe_1") { FromDoor = OffTheMat }, Employer("port_1", EJobType.Port), Employer("taxi_1", EJobType.Taxi), Employer("truck_1", EJobType.Truck), LicenceOffice, Angler, Farmer, ImpoundLot,
        Recruiter(EFraction.Medic), Recruiter(EFraction.Police), Recruiter(EFraction.Media), PartsYard, Realtor, Recruiter(EFraction.Army),
        Recruiter(EFraction.Gang1), Recruiter(EFraction.Gang2), Recruiter(EFraction.Gang3), Recruiter(EFraction.Gang4), Recruiter(EFraction.Gang5), Barber,
        new("jail_1") { IsOnlyInRoom = true },
    ];

    private static Host PartsYard
    {
        get
        {
            // What the parts become, and the count, come from the item's own Parts effect, so the
            // catalogue alone decides the exchange. An item without that effect would fail here,
            // while Hosts is being built.
            var parts = ItemCatalogue.Get(CarParts);
            var made = (Parts)parts.Effect!;
            return new("parts_1")
            {
                Answers = [new("_npc12Process") { AnswerId = Process, IsHead = true, ButtonSize = 0.6f }],
                Actions = new() { [Process] = new ProcessStealPartsActionAsset(parts.ToConfig(), ItemCatalogue.Get(made.Into).ToConfig(), (uint)made.Count) },
            };
        }
    }

    private static Host Realtor => new("realtor_1")
    {
        Answers = [new("_realtorShow") { AnswerId = ShowHomes, IsHead = true, ButtonSize = 0.6f }],
        Actions = new() { [ShowHomes] = new RealtorActionAsset() },
    };

    private static Host Barber => new("barber_1")
    {
        Answers = [new("_looksFaceAsk") { AnswerId = ChangeFace, IsHead = true, ButtonSize = 0.6f }],
        Actions = new() { [ChangeFace] = new AppearanceActionAsset() },
    };

    /// <summary>
    /// The second answer has no AnswerId, since it only opens a further dialog. The answers in
    /// there do have ids, and their actions stand in this same dictionary beside that of the
    /// licence.
    /// </summary>
    private static Host Angler => new("tackle_1")
    {
        Answers =
        [
            new("_fishingLicence") { AnswerId = Licence, IsHead = true, ButtonSize = 0.6f },
            new("_fishingAsk")
            {
                ButtonSize = 0.4f,
                ChildDialog = new("_fishingTold",
                    new Answer("_fishingWay") { AnswerId = "water", IsHead = true, ButtonSize = 0.5f }, new Answer("_fishingMarket") { AnswerId = "market", ButtonSize = 0.5f }),
            },
        ],
        Actions = new()
        {
            [Licence] = new BuyLicenceActionAsset(ELicense.Fishing),
            ["water"] = new ShowWayActionAsset(Places.Named("fish_1").Position), ["market"] = new ShowWayActionAsset(Places.Named("fishmarket_1").Position),
        },
    };

    private static Host Farmer
    {
        get
        {
            // One answer is used twice: at the start, and again below the explanation, so that
            // whoever has asked can begin without going back.
            var begin = new Answer("_jobBegin") { AnswerId = Work, IsHead = true, ButtonSize = 0.45f };
            return new("farm_1")
            {
                Duty = EWorkType.Farm,
                Answers = [begin, new("_jobAsk") { ButtonSize = 0.35f, ChildDialog = new("_farmTold", begin) }],
                Actions = new() { [Work] = new RentFieldActionAsset(), [EndWork] = new LeaveFieldActionAsset() },
            };
        }
    }

    private static Host ImpoundLot => new("impound_1")
    {
        Answers = [new("_carFetch") { AnswerId = FetchCar, IsHead = true, ButtonSize = 0.6f }],
        Actions = new() { [FetchCar] = new ImpoundLotActionAsset() },
    };

    /// <summary>
    /// An offer's TextKey is at once its text, its AnswerId and the key of its action, while the
    /// exams use the names of their enum values. The keys must all differ, or ToDictionary throws.
    /// </summary>
    private static Host LicenceOffice => new("licence_1")
    {
        Answers =
        [
            new("_examAskDrive") { AnswerId = $"{Drive}", IsHead = true, ButtonSize = 0.5f },
            new("_examAskGun") { AnswerId = $"{Gun}", ButtonSize = 0.5f },
            new("_licenceAsk")
            {
                ButtonSize = 0.5f,
                ChildDialog = new("_licenceOffers", [.. LicenceTable.Offers.Select(static offer => new Answer(offer.TextKey) { AnswerId = offer.TextKey, ButtonSize = 0.5f })]),
            },
        ],
        Actions = LicenceTable.Offers.ToDictionary(static offer => offer.TextKey, static BaseNpcActionAsset (offer) => new BuyLicenceActionAsset(offer.Licence))
            .Append(new($"{Drive}", new StartExamActionAsset(Drive))).Append(new($"{Gun}", new StartExamActionAsset(Gun))).ToDictionary(),
    };

    /// <summary>
    /// Has to name whatever Create hands to the hosts, so both go through Talks and DialogsOf. Host
    /// 2, an employer, gives \"host 2 at work\" and \"host 2 at work clerk\" among others.
    /// </summary>
    public static IEnumerable<NpcDialogConfig> Dialogs =>
    [
        .. Talks.Select(static talk => talk.Config),
        .. Hosts.SelectMany((host, i) => DialogsOf(host, i + 1)).SelectMany(static dialog => (NpcDialogConfig[])[dialog.Dialog, AtCounter(dialog.Dialog)]),
    ];

    /// <summary>What a clerk says behind the counter, who does the same business and knows none of the stories.</summary>
    public static NpcDialogConfig AtCounter(NpcDialogConfig host) =>
        new(new($"{host.IdRef.Id} clerk"), new("_clerkHello", [.. host.Dialog.Answers.Where(static answer => answer.AnswerId.Length > 0)]));

    private static IEnumerable<HostTalk> Talks => FeatureContents.All.SelectMany(static feature => feature.Talks);

    /// <summary>For the server, who knows where the doors are.</summary>
    public static Table Create(CityPlan plan)
    {
        // A lookup gives an empty sequence for a person without talks, so no host needs a check
        // for that.
        var talks = Talks.ToLookup(static talk => talk.Person);
        // The first host, at index 0, gets id 1, the name key \"_npc1\" and the skin \"host 1\".
        // Talks from features are placed before the host's own dialogs.
        return new([.. Hosts.Select((host, i) => new NpcConfig(
            new((uint)i + 1), $"_npc{i + 1}", PointOf(plan, Places.Named(host.Place), host.FromDoor), SkinOf(i + 1),
            [.. talks[(uint)i + 1].Select(static talk => new DialogCondition(talk.Config)), .. DialogsOf(host, i + 1)])
        {
            // Keys must be unique across the host and the talks of its features: a talk that
            // brought \"work\" to an employer would make ToDictionary throw.
            IsRemoted = host.IsOnlyInRoom, Actions = host.Actions.Concat(talks[(uint)i + 1].SelectMany(static talk => talk.Actions)).ToDictionary(),
        })]);
    }

    /// <summary>The talks with which they greet people whom they know and who are no longer new here. The world says who is.</summary>
    public static IEnumerable<(uint Person, string Talk)> LaterTalks => Enumerable.Range(1, Hosts.Length).Where(SmallTalk.HasLater).Select(static id => ((uint)id, LaterOf(id)));

    /// <summary>The number of whoever stands beside the door of a place.</summary>
    public static uint? FindAt(string place) =>
        Array.FindIndex(Hosts, host => host.Place == place && !host.IsOnlyInRoom) is >= 0 and var found ? (uint)found + 1 : null;

    public static string SkinOf(int id) => $"host {id}";

    /// <summary>Whoever serves inside while that host stands at the door.</summary>
    public static string ClerkSkinOf(int id) => $"host {id} clerk";

    /// <summary>
    /// Used by LaterTalks as well as DialogsOf, so the name told to the world is the one that the
    /// dialog carries.
    /// </summary>
    private static string LaterOf(int id) => $"host {id} later";

    /// <summary>The same on a chair.</summary>
    public static string SeatedSkinOf(int id) => $"host {id} seated";

    /// <summary>Those who give work speak differently to their own people.</summary>
    private static IEnumerable<DialogCondition> DialogsOf(Host host, int id)
    {
        // Job is looked at before Duty. A host with neither gets null here, and so no dialog for
        // those at work.
        BaseConditionAsset? atWork = host.Job is { } job ? new HasJobConditionAsset(job) : host.Duty is { } duty ? new WorksForConditionAsset(duty) : null;
        if (atWork is not null)
        {
            // The only answer is to stop, so every host with a Job or Duty needs an action under
            // EndWork.
            yield return new(new(new($"host {id} at work"), new($"_npc{id}AtWork", new Answer("_jobEnd") { AnswerId = EndWork, IsHead = true, ButtonSize = 0.6f })),
                atWork);
        }

        // This dialog takes the same id as the one for workers above, so a host should have a
        // Faction or a Job or Duty, not both kinds.
        if (host.Faction is { } faction)
        {
            // Only factions with a working day offer the shift. Find is taken to succeed, so a
            // code that is missing from FactionTable would throw.
            Answer[] shift = FactionTable.Find(faction)!.Config.Features.Contains(EFractionFeature.WorkDay)
                ? [new("_factionShift") { AnswerId = Shift, IsHead = true, ButtonSize = 0.6f }] : [];
            // Members hear the usual greeting, but the host's own answers, such as the one to
            // join, are left out.
            yield return new(new(new($"host {id} at work"), new($"_npc{id}Hello", [.. shift, .. SmallTalk.AnswersOf(id)])),
                new FractionConditionAsset(FactionTable.Find(faction)!.Config));
        }

        Answer[] answers = [.. host.Answers, .. SmallTalk.AnswersOf(id)];
        // Carries no condition of its own. LaterTalks gives out its id so that the world can
        // decide who hears it. The answers are those of the plain greeting, and only the text
        // differs.
        if (SmallTalk.HasLater(id))
            yield return new(new(new(LaterOf(id)), new($"_npc{id}Later", answers)));
        // Comes without any test, so each host has at least this dialog.
        yield return new(new(new($"host {id}"), new($"_npc{id}Hello", answers)));
    }

    /// <summary>Tells what there is to do before anybody begins.</summary>
    private static Host Employer(string place, EJobType job)
    {
        var begin = new Answer("_jobBegin") { AnswerId = Work, IsHead = true, ButtonSize = 0.45f };
        // The name of the job becomes part of the text key: EJobType.Port asks for
        // \"_jobPortTold\". A new job therefore needs a text under its own name.
        return new(place)
        {
            Job = job,
            Answers = [begin, new("_jobAsk") { ButtonSize = 0.35f, ChildDialog = new($"_job{job}Told", begin) }],
            Actions = new()
            {
                [Work] = new StartJobActionAsset(job, new() { LocalizationKey = "_notificationsLevelTooLow" }, JobTable.LevelFor(job)),
                [EndWork] = new EndJobActionAsset(),
            },
        };
    }

    /// <summary>Takes people on, and knows who is at work.</summary>
    private static Host Recruiter(EFraction code) => new(FactionTable.Find(code)!.Base.Id)
    {
        Faction = code,
        Answers = [new("_factionJoin") { AnswerId = Join, IsHead = true, ButtonSize = 0.6f }],
        Actions = new() { [Join] = new JoinFractionActionAsset(code), [Shift] = new ToggleShiftActionAsset(code) },
    };

    private static PointData PointOf(CityPlan plan, Place place, float fromDoor)
    {
        // Without a door the host stands at the place itself, at the height of the land and
        // unturned, and fromDoor has no effect. The plan is flat, so its Y becomes the world's Z.
        if (plan.FindDoor(place) is not { } door)
            return new(new(place.Position.X, plan.Terrain.LandAt(place.Position), place.Position.Y), Quaternion.Identity);

        // A quarter turn of the facing gives the direction along the wall. For a door that faces
        // (0, 1), a distance of 1.7 moves the host by (1.7, 0, 0) from the step.
        var (facing, aside) = (door.Facing, new Vector3(door.Facing.Y, 0, -door.Facing.X) * fromDoor);
        // X comes first in Atan2 because the angle is counted from the Z axis: facing (0, 1) gives
        // 0 degrees and (1, 0) gives 90, so the host looks the same way as the door.
        return new(door.Step + aside, Rotations.FromEuler(0, float.RadiansToDegrees(MathF.Atan2(facing.X, facing.Y)), 0));
    }

    /// <summary>
    /// One row of the table. Place is a name for Places.Named, and what a row leaves out falls back
    /// to the defaults below.
    /// </summary>
    private sealed record Host(string Place)
    {
        /// <summary>Nobody stands beside the door: a feature seats them somewhere inside.</summary>
        public bool IsOnlyInRoom { get; init; }

        public float FromDoor { get; init; } = BesideDoor;

        /// <summary>What they have to offer; null for all else.</summary>
        public EJobType? Job { get; init; }

        /// <summary>The same for those who pay by the piece.</summary>
        public EWorkType? Duty { get; init; }

        /// <summary>Whom they take people on for; null for all else.</summary>
        public EFraction? Faction { get; init; }

        /// <summary>
        /// Empty instead of null, so a row such as cafe_1 can leave both this and Actions out, and
        /// the code that joins them needs no check.
        /// </summary>
        public Answer[] Answers { get; init; } = [];
        public Dictionary<string, BaseNpcActionAsset> Actions { get; init; } = [];
    }
}
