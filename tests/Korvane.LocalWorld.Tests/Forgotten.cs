using System.Text.Json.Nodes;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Storage;

namespace Korvane.LocalWorld.Tests;

/// <summary>
/// What a world that is killed now would take back. Whoever changes something that lasts asks <see cref="WorldState.Keep"/> for it,
/// or names it here as one of the things of which up to a minute may be lost.
/// </summary>
internal static class Forgotten
{
    /// <summary>Records, or members of any record.</summary>
    private static readonly HashSet<string> MayBeLost =
    [
        // Changes all the time.
        "State", "CityClockState", "OwnTimes", "Service", "Earnings", "UnlicensedDriving", "CuffedBy", "PlayerResponseBase", "SecondsLeft", "Place", "Fuel", "Blows",
        "OwnerSeenAt", "OwnerSeconds", "LastSuppliesAt",
        // Is used up together with what it does, and comes back with it.
        "StoredThings", "LastTimes", "HospitalWait", "GuiltyUntil", "IsSeen",
        // Is found out anew.
        "StoredAccount", "AuctionNumbers", "Register", "Staff", "LearntSkills", "Rank", "FirstClothes", "PhoneLine",
        // Nobody misses it.
        "ShownLines", "SpokenTo", "Reports", "Favorites", "IsWarned", "ToldHours", "Deeds",
    ];

    /// <param name="folder">With what lies on the disk. It is read as by a start.</param>
    public static string[] Find(WorldState remembered, string folder)
    {
        var written = new WorldState(new Host(new HostOptions { DataFolder = folder }), new LocalWorldOptions());
        return
        [
            .. from holder in Enum.GetValues<HolderKind>().SelectMany(remembered.All)
            from record in ToJson(remembered, holder)
            where Differs(record.Key, record.Value, ToJson(written, holder)[record.Key])
            select $"{record.Key} of {holder}",
        ];
    }

    private static JsonObject ToJson(WorldState state, Holder holder) => JsonNode.Parse(Json.WriteBytes(state.Find(holder) ?? new()))!.AsObject();

    /// <summary>What was never written is the same as nothing.</summary>
    private static bool Differs(string name, JsonNode? now, JsonNode? before) => !MayBeLost.Contains(name) && (now ?? before) switch
    {
        null => false,
        JsonObject => Members(now).Union(Members(before)).Any(member => Differs(member, now?[member], before?[member])),
        JsonArray => Count(now) != Count(before) || Enumerable.Range(0, Count(now)).Any(i => Differs("", now![i], before![i])),
        var value => !JsonNode.DeepEquals(now, before) && !(before is null && value.ToJsonString() is "0" or "false" or "\"\""),
    };

    private static IEnumerable<string> Members(JsonNode? node) => node?.AsObject().Select(static member => member.Key) ?? [];

    private static int Count(JsonNode? node) => node?.AsArray().Count ?? 0;
}
