/*
 * Merges two kinds of faction members into one roster: characters, whose membership and rank lie
 * with Memberships, and residents, who exist only in the faction's saved Staff. The number tells
 * them apart, since residents start at FirstResident, and FindResident is the fork at which
 * RankOf, NameOf, SetRank and Dismiss choose between the two. A staff is made up by Hire when Of
 * is first asked for it, and whoever changes it calls Keep afterwards.
 */
using System.Globalization;
using Korvane.Content.Fraction;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Fraction;

/// <summary>Whom a faction counts: players, here or away, and those who live in the city and have served it for years.</summary>
public sealed class Rosters(WorldState state, WorldPlayers players, Memberships memberships, ICharacterBook characters, Levels levels, WorldTime time)
{
    private const int PageSize = 20, Residents = 38;
    /// <summary>
    /// Character numbers have to stay below this, or RankOf would no longer look them up as
    /// players.
    /// </summary>
    private const uint FirstResident = 1_000_000; // far from the numbers of characters

    /// <summary>
    /// Hire combines these with Families, 20 times 20 making 400 names. Its factor of 21 shares no
    /// divisor with 400, which must stay so if a list changes length, or names would repeat.
    /// </summary>
    private static readonly string[] First =
    [
        "Ada", "Bruno", "Clara", "Dario", "Edith", "Filip", "Greta", "Hugo", "Iris", "Jonas",
        "Karla", "Leo", "Mira", "Nils", "Olga", "Paulo", "Rita", "Sven", "Tilda", "Viktor",
    ];

    private static readonly string[] Families =
    [
        "Alder", "Barrow", "Cole", "Dune", "Ember", "Fisher", "Gray", "Holt", "Ingram", "Keel",
        "Linden", "Miller", "Norr", "Oakes", "Pebble", "Quill", "Rudder", "Sandler", "Tiller", "West",
    ];

    /// <param name="page">Counts from 1.</param>
    public FractionMembersPageData Read(WorldPlayer reader, Faction faction, uint page, string search, EFractionInventoryState store)
    {
        var all = PlayersOf(reader, faction).Concat(ResidentsOf(faction.Config))
            .OrderByDescending(static member => member.Rank).ThenByDescending(static member => member.IsOnline).ThenBy(static member => member.PlayerName, StringComparer.Ordinal).ToArray();
        // An empty search finds everybody. The totals returned below still count the whole
        // faction, not just what was found.
        var found = all.Where(member => member.PlayerName!.Contains(search, StringComparison.OrdinalIgnoreCase)).ToArray();
        // Page 0 reads as page 1, and a page far too high is cut to the number found before the
        // multiplication, so it can't overflow and just comes out empty. With 45 found, page 3
        // skips 40, shows 5 and reports no further page.
        var from = (int)Math.Min(Math.Max(page, 1) - 1, (uint)found.Length) * PageSize;
        return new([.. found.Skip(from).Take(PageSize)], found.Length > from + PageSize, (uint)all.Count(static member => member.IsOnline), (uint)all.Length, store);
    }

    /// <summary>Null for those who don't belong to it.</summary>
    public uint? RankOf(EFraction code, uint member) => FindResident(code, member) is { } resident ? resident.Rank
        : member < FirstResident && memberships.Of(member)?.Config.Code == code ? memberships.RankOf(member) : null;

    /// <summary>
    /// Empty for a character that the book doesn't know.
    /// </summary>
    public string NameOf(EFraction code, uint member) => FindResident(code, member)?.Name ?? NameOf(characters.Find(member));

    public void SetRank(EFraction code, uint member, uint rank)
    {
        if (FindResident(code, member) is not { } resident)
        {
            memberships.SetRank(member, rank);
            return;
        }

        // Notes the rank before the first change only: somebody going from 4 to 6 to 7 keeps 4
        // here, and with it their level.
        resident.Experience ??= resident.Rank;
        resident.Rank = rank;
        Keep(code);
    }

    public void Dismiss(EFraction code, uint member)
    {
        if (FindResident(code, member) is not { } resident)
        {
            memberships.Leave(member);
            return;
        }

        // Stays gone after a restart, since Of hires only where no list exists, not where one is
        // short or empty.
        Of(code).Remove(resident);
        Keep(code);
    }

    /// <summary>Somebody who lives here has said yes.</summary>
    public void Welcome(EFraction code, string name)
    {
        var residents = Of(code);
        // One above the highest number in use, so a gap left by somebody dismissed in the middle
        // stays open. An empty staff starts from NumberOf(code, 0) + 1.
        residents.Add(new() { Id = residents.Select(static resident => resident.Id).DefaultIfEmpty(NumberOf(code, 0)).Max() + 1, Name = name, Rank = 1 });
        Keep(code);
    }

    /// <summary>
    /// Goes through the saved characters, so those who are away count too. Being online means
    /// having an object in the city at the moment.
    /// </summary>
    private IEnumerable<FractionMemberData> PlayersOf(WorldPlayer reader, Faction faction)
    {
        foreach (var holder in state.All(HolderKind.Character))
        {
            if (memberships.Of(holder.Id) != faction || characters.Find(holder.Id) is not { } character)
                continue;

            var rank = memberships.RankOf(holder.Id);
            yield return new(holder.Id, NameOf(character), players.FindCharacter(holder.Id) is { Object: not null }, (int)rank,
                faction.Config.GetRank(rank).NameLocalizationKey, levels.Of(holder), holder == reader.Holder, Write(character.LastSeen));
        }
    }

    /// <summary>They work in turns.</summary>
    private IEnumerable<FractionMemberData> ResidentsOf(FractionConfig faction) => Of(faction.Code).Select(resident =>
    {
        const uint Shift = 3, Round = 9; // hours
        // Up to 59 minutes, in seconds, taken from the number.
        var late = resident.Id % 60 * 60; // not all come at once
        // Hours on the resident's own clock, which runs ahead by that offset.
        var hour = (uint)((time.Now + late) / 3600);
        // Place in the nine-hour round; 0 to 2 is at work. The factor 7 spreads neighbouring
        // numbers over the round.
        var sinceCame = (hour + resident.Id * 7) % Round;
        // When the current or last shift ends. Number 1001000 has an offset of 1200 seconds; at
        // 36000 its hour is 10 and sinceCame 6, so it left at (10 - 6 + 3) * 3600 - 1200 = 24000.
        // Reckoned in double because in the first hours sinceCame can exceed hour, which would
        // wrap as uint.
        var left = ((double)hour - sinceCame + Shift) * 3600 - late;
        // The level is three per rank plus 0 to 3 from the number, and uses Experience so that a
        // promotion doesn't lift it. For those at work the shift ends in the future, so the moment
        // last seen is cut to now.
        return new FractionMemberData(resident.Id, resident.Name, sinceCame < Shift, (int)resident.Rank, faction.GetRank(resident.Rank).NameLocalizationKey,
            (int)((resident.Experience ?? resident.Rank) * 3 + resident.Id % 4), false, Write(time.ToUtc(Math.Min(left, time.Now))));
    });

    private List<Resident> Of(EFraction code)
    {
        var staff = state.Of(Holder.Faction((uint)code)).Get<Staff>();
        // Hire gives the same people for the same code, so a staff that nobody has changed comes
        // out alike even if it was never kept.
        return staff.Residents ??= [.. Enumerable.Range(0, Residents).Select(i => Hire(code, i))];
    }

    /// <summary>One leads, and the lower a rank, the more share it. No name comes twice in the city.</summary>
    private static Resident Hire(EFraction code, int index)
    {
        // Steps of 21 through 400 names give each value of code * 38 + index below 400 its own,
        // which covers codes 0 to 9. Code 1 starts at 38 * 21 % 400 = 398, Tilda West, followed by
        // 19, Viktor Alder. For the rank, ten ranks give index 0 rank 10, index 1 rank 9, 2 to 4
        // rank 8 and 5 to 9 rank 7, never below 1.
        var (name, ranks) = (((int)code * Residents + index) * 21 % (First.Length * Families.Length), FactionTable.Find(code)!.Config.Ranks.Length);
        return new()
        {
            Id = NumberOf(code, index), Name = $"{First[name % First.Length]} {Families[name / First.Length]}",
            Rank = (uint)Math.Max(1, ranks - (int)MathF.Ceiling(MathF.Sqrt(index))),
        };
    }

    /// <summary>Null also for whoever asks without a faction.</summary>
    private Resident? FindResident(EFraction code, uint member) => code == EFraction.None || member < FirstResident ? null : Of(code).Find(resident => resident.Id == member);

    private void Keep(EFraction code) => state.Keep(Holder.Faction((uint)code));

    /// <summary>
    /// A block of a thousand numbers for each faction: code 2 starts at 1002000.
    /// </summary>
    private static uint NumberOf(EFraction code, int index) => FirstResident + (uint)code * 1000 + (uint)index;

    private static string NameOf(PlayerResponseBase? character) => $"{character?.FirstName} {character?.LastName}".Trim();

    private static string Write(DateTime? moment) => moment?.ToString("s", CultureInfo.InvariantCulture) ?? "";

    private sealed class Staff
    {
        /// <summary>
        /// Null until somebody first asks; an empty list means that all have been dismissed.
        /// </summary>
        public List<Resident>? Residents { get; set; }
    }

    private sealed class Resident
    {
        public uint Id { get; init; }
        public string Name { get; init; } = "";
        public uint Rank { get; set; }

        /// <summary>The rank that goes with their level, which no promotion changes. Null as long as it is the one they have.</summary>
        public uint? Experience { get; set; }
    }
}
