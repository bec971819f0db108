/*
 * Keeps the faction and rank of characters in the world state and carries changes to whoever is
 * concerned. Join, Leave and SetRank alter the stored Membership and then call Report, which keeps
 * the state and, for a player in the city, renews rights and the faction data on their client and
 * raises Changed. Introduce and Part keep the colleagues' lists of names in step, on both sides.
 * The same helpers run when players spawn, enter and leave, so a stored membership takes effect
 * again without another Join.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.WrittenExam;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Nickname;
using Korvane.LocalWorld.PlayerSpawn;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction;

/// <summary>Who belongs to which faction, with which rank. At most one each, whether they are in the city or not.</summary>
public sealed class Memberships(WorldPlayers players, Tidings tidings, WorldState state, Permissions permissions, Levels levels, SpawnPlaces places, Travels travels,
    Registry registry) : IScopeStart
{
    private const string Source = "faction";

    /// <summary>Joined, left or got another rank; their client knows it already.</summary>
    public event Action<WorldPlayer>? Changed;

    /// <summary>Set by whoever holds exams: true once the player has passed this one. Until then nobody is asked anything.</summary>
    public Func<WorldPlayer, ELicenseExamType, Task<bool>> Examine { get; set; } = static (_, _) => Task.FromResult(true);

    public void OnScopeStart()
    {
        players.Spawning += Show;
        players.Entered += Introduce;
        players.Leaving += Part;
        registry.Renamed += Rename;
        // Without a faction the place is null, so the base is no choice for that player.
        places.Add(EPlayerSpawnPositionType.Fraction, player => Of(player.CharacterId) is { } faction
            ? new PointData(travels.FindStreet(faction.Base.Position), Quaternion.Identity) : null, static _ => "_spawnBase");
    }

    /// <summary>Null for those who belong to none.</summary>
    public Faction? Of(uint characterId) => FactionTable.Find(Find(characterId)?.Code ?? default);

    /// <summary>0 without a faction.</summary>
    public uint RankOf(uint characterId) => Find(characterId)?.Rank ?? 0;

    /// <summary>Those who are in the city.</summary>
    public IEnumerable<WorldPlayer> Here(EFraction code) =>
        players.All.Where(player => player.Object is not null && player.State.Get<Membership>().Code == code);

    /// <summary>On duty for a faction that can do this; also of those who live here.</summary>
    public static bool IsOnDuty(Person who, EFractionFeature feature) => who.Object is not null && FractionPermissions.IsWorking(who.Get<IPlayer>(), feature);

    /// <summary>Null when they may join; the exam is asked for by <see cref="Examine"/>.</summary>
    public Refusal? Check(WorldPlayer player, EFraction code) => FactionTable.Find(code) is not { Config: var faction } ? new("_notAllowed")
        : Of(player.CharacterId) is not null ? new("_factionAlready")
        : levels.Of(player.Holder) < faction.MinEnterLevel ? new("_factionLevelTooLow", Parameters: [$"{faction.MinEnterLevel}"])
        : faction.LicenseRequired != ELicense.None && !player.Get<IPlayer>().Info.Licenses.Contains(faction.LicenseRequired) ? new("_factionNeedsLicence")
        : null;

    /// <summary>Whoever calls it has checked what is needed.</summary>
    public void Join(WorldPlayer player, EFraction code, uint rank = 1)
    {
        // Leaving first keeps it to one faction at a time and tells the old colleagues. It happens
        // before the new code is looked up, so an unknown code leaves the player with no faction.
        Leave(player.CharacterId);
        if (FactionTable.Find(code) is not { Config: var faction })
            return;

        // Fetched only after Leave, which has put a new Membership in the state. The rank is held
        // within the faction's list: with five ranks, 0 becomes 1 and 9 becomes 5.
        var membership = player.State.Get<Membership>();
        (membership.Code, membership.Rank) = (code, Math.Clamp(rank, 1, (uint)faction.Ranks.Length));
        Report(player.CharacterId);
        Introduce(player);
        player.Notify(Notice.Of(ENotificationType.Success, "_factionWelcome", [new(true, faction.NameLocalizationKey)]));
    }

    /// <summary>Also those who are away.</summary>
    public void Leave(uint characterId)
    {
        if (Of(characterId) is not { Config: var faction })
            return;

        if (players.FindCharacter(characterId) is { } player)
        {
            // Must come before the membership is replaced below, since Part looks up the faction
            // to find the colleagues whose lists need changing.
            Part(player);
            player.Notify(Notice.Of(ENotificationType.Log, "_factionLeft", [new(true, faction.NameLocalizationKey)]));
        }

        state.OfCharacter(characterId).Set(new Membership());
        Report(characterId);
    }

    public void SetRank(uint characterId, uint rank)
    {
        if (Of(characterId) is not { Config: var faction })
            return;

        // The clamped value is also written back to the parameter, so the notice below names the
        // rank that was really stored, not the one asked for.
        state.OfCharacter(characterId).Get<Membership>().Rank = rank = Math.Clamp(rank, 1, (uint)faction.Ranks.Length);
        Report(characterId);
        tidings.Tell(Holder.Character(characterId), Notice.Of(ENotificationType.Success, "_factionNewRank", [new(true, faction.GetRank(rank).NameLocalizationKey!)]));
    }

    private Membership? Find(uint characterId) => state.Find(Holder.Character(characterId))?.Find<Membership>();

    /// <summary>
    /// Call it after the membership has changed, because Show reads the stored values. The state is
    /// kept for absent characters too, but rights, client data and Changed are only for those in
    /// the city.
    /// </summary>
    private void Report(uint characterId)
    {
        state.Keep(Holder.Character(characterId));
        if (players.FindCharacter(characterId) is not { Object: not null } player)
            return;

        Show(player);
        Changed?.Invoke(player);
    }

    private void Show(WorldPlayer player)
    {
        var (faction, rank) = (Of(player.CharacterId)?.Config, RankOf(player.CharacterId));
        // Takes back exactly what was granted last time, then grants the new list and remembers it
        // in the same statement. For a change from A and B to A and C, all of the old list goes
        // first, so B does not linger. Without a faction the new list is empty, and only the
        // taking back remains.
        permissions.Withdraw(player, Source, player.Visit<Rights>().Granted);
        permissions.Grant(player, Source, player.Visit<Rights>().Granted = faction?.GetRankPossibilities(rank) ?? []);
        player.Get<NetworkFractionProvider>().Server.Fraction =
            faction is null ? default : new(true, faction.Id, faction.Code, faction.NameLocalizationKey, rank, faction.Features, faction.WorkType);
    }

    /// <summary>Colleagues know each other's names.</summary>
    private void Introduce(WorldPlayer player)
    {
        if (Of(player.CharacterId) is not { } faction || player.Object is null)
            return;

        // Both sides have to learn the names. With three colleagues here, the newcomer gets one
        // message with three entries, and the three get one message each with a single entry.
        var colleagues = Here(faction.Config.Code).Where(other => other != player).ToArray();
        player.Get<NetworkFriendshipProvider>().Server.TargetAddFractionFriends([.. colleagues.Select(static other => new FriendNetworkData(other.Object!.NetId, other.Nickname))]);
        foreach (var other in colleagues)
            other.Get<NetworkFriendshipProvider>().Server.TargetAddFractionFriends([new(player.Object.NetId, player.Nickname)]);
    }

    private void Part(WorldPlayer player)
    {
        // Needs the membership and the body still in place: the first leads to the colleagues, the
        // second gives the network id that they drop from their lists.
        if (Of(player.CharacterId) is not { } faction || player.Object is null)
            return;

        var colleagues = Here(faction.Config.Code).Where(other => other != player).ToArray();
        player.Get<NetworkFriendshipProvider>().Server.TargetRemoveFractionFriends([.. colleagues.Select(static other => other.Object!.NetId)]);
        foreach (var other in colleagues)
            other.Get<NetworkFriendshipProvider>().Server.TargetRemoveFractionFriends([player.Object.NetId]);
    }

    private void Rename(WorldPlayer player)
    {
        // Two players without a faction do not count as colleagues, because the pattern demands
        // one before comparing. The renamed player must have a body as soon as one colleague is
        // found.
        foreach (var other in players.All.Where(other => other != player && other.Object is not null && Of(other.CharacterId) is { } faction && faction == Of(player.CharacterId)))
            other.Get<NetworkFriendshipProvider>().Server.TargetRenameFractionFriend(player.Object!.NetId, player.Nickname);
    }

    /// <summary>
    /// Stored with the character. A fresh one, with the default code and rank 0, stands for
    /// belonging to no faction.
    /// </summary>
    private sealed class Membership
    {
        public EFraction Code { get; set; }
        public uint Rank { get; set; }
    }

    /// <summary>
    /// Remembers the last grant, as the rank's list alone could not tell what to withdraw once the
    /// rank or faction has changed.
    /// </summary>
    private sealed class Rights
    {
        public Korvane.Game.Core.Player.Network.EPossibility[] Granted { get; set; } = [];
    }
}
