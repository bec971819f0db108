/*
 * Handles what clients ask about factions: joining, leaving, inviting, dismissing, ranks, the
 * member list, the common store, clothes and the working day. Most commands find the player
 * through the connection, look for a refusal, and only then change Memberships, Rosters, Duties or
 * another service; player.Answer takes the refusal and gives the result that is tested. Joining,
 * leaving and inviting wait for an exam or a question in between, so they check again after the
 * wait. Changes made by members are logged through Record, while the staff commands pass through
 * ForStaff, which asks StaffRights first.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Game.Core.Logging;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.Vehicles.Fleets;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction;

/// <summary>Answers members of factions, and those who want to become one. Each request gets its answer, or the panel would wait for ever.</summary>
public sealed class FactionKeeper(Memberships memberships, Rosters rosters, Duties duties, FactionStores stores, Workshops workshops, FactionFleets fleets, Hosts hosts,
    WorldPlayers players, Tidings tidings, Subjects subjects, Townsfolk townsfolk, Travels travels, PopUpKeeper popUps, AuditLog log, StaffRights rights, FrameTasks tasks, Clock clock)
    : INetworkFractionProviderCommands, INetworkFractionProviderRequests, IScopeStart
{
    /// <summary>
    /// How near the invited person must stand, both when the question is sent and when it has been
    /// accepted.
    /// </summary>
    private const float Reach = 6; // metres
    private const double SecondsBetweenPages = 0.2;

    public void OnScopeStart()
    {
        // The conditions are checked on both sides of the exam, because it takes time: by its end
        // the player may have left the world, or may no longer be allowed in. The exam is read
        // with an unguarded Find, which relies on Check having refused a code that the table
        // doesn't hold.
        hosts.Answer<JoinFractionActionAsset>(async (player, offer, _) =>
        {
            if (memberships.Check(player, offer.Code) is { } refusal)
                return refusal;
            if (!await memberships.Examine(player, FactionTable.Find(offer.Code)!.Exam))
                return new("_factionNeedsExam");
            if (player.Object is null || memberships.Check(player, offer.Code) is { } late)
                return null;

            memberships.Join(player, offer.Code);
            Record(player, "join", player.CharacterId, player.Nickname, FactionTable.Find(offer.Code)!.Config, 1);
            return null;
        });
        // The offer must be that of the player's own faction. For somebody without one the left
        // side is null, which equals no code, so they get the same refusal as a member of another
        // faction.
        hosts.Answer<ToggleShiftActionAsset>((player, offer, _) =>
            Task.FromResult(memberships.Of(player.CharacterId)?.Config.Code == offer.Code ? duties.Toggle(player) : new("_factionNone")));
    }

    /// <summary>
    /// The command returns at once; LeaveAsync goes on by itself while the player decides.
    /// </summary>
    public void CmdLeaveFraction(NetworkFractionProvider provider, ClientConnection sender) => tasks.Detach(LeaveAsync(sender.Player()));

    public void CmdInvitePlayer(NetworkFractionProvider provider, uint playerNetId, ClientConnection sender)
    {
        var player = sender.Player();
        // The order matters: the person must exist and be somebody else before anything is
        // answered, and popUps.Check is asked only if CheckInvitation has no objection.
        // InviteAsync relies on this for the membership of the inviter.
        if (townsfolk.Find(playerNetId) is { } other && other != player && player.Answer(CheckInvitation(player, other) ?? popUps.Check(player, other)) == EResult.Success)
            tasks.Detach(InviteAsync(player, other));
    }

    /// <summary>
    /// Uses the same CheckRemoval as the removal itself, so the panel and the act follow one rule.
    /// Remove still checks again, since ranks can change between the two.
    /// </summary>
    public void CmdRequestCanRemovePlayer(NetworkFractionProvider provider, uint playerId, ClientConnection sender) =>
        provider.Server.TargetCanRemovePlayer(sender.Player().Answer(CheckRemoval(sender.Player(), playerId)) == EResult.Success);

    /// <summary>
    /// Takes the number of a player, not a character id, and translates it for Remove. An unknown
    /// number ends here. The empty reason shows as a dash in the notice.
    /// </summary>
    public void CmdRemovePlayer(NetworkFractionProvider provider, uint orderedId, ClientConnection sender)
    {
        if (players.FindNumber(orderedId) is { } other)
            Remove(sender.Player(), other.CharacterId, "");
    }

    public void CmdRemovePlayer(NetworkFractionProvider provider, uint playerId, string reason, ClientConnection sender)
    {
        Remove(sender.Player(), playerId, reason);
        // Sent whether or not the member was dismissed, because the panel waits for it either way.
        provider.Server.TargetFractionAction();
    }

    public void CmdChangeRank(NetworkFractionProvider provider, uint playerId, int rank, ClientConnection sender)
    {
        var (player, fraction) = (sender.Player(), provider.Fraction);
        // The rank must lie from 1 to the number of ranks: with ten of them, 0 and 11 are refused.
        // This comes before the cast to uint, which would turn a negative number into a huge one.
        // After that the player must outrank both the member's present rank and the new one, as
        // FractionPermissions sees it.
        var refusal = rosters.RankOf(fraction.Code, playerId) is not { } now || rank < 1 || rank > FactionTable.Find(fraction.Code)!.Config.Ranks.Length ? new Refusal("_notAllowed")
            : !FractionPermissions.CanChangeRank(player.Get<IPlayer>(), now) || !FractionPermissions.CanManageRank(player.Get<IPlayer>(), (uint)rank) ? new("_factionRankTooHigh")
            : null;
        if (player.Answer(refusal) == EResult.Success)
        {
            var (name, faction) = (rosters.NameOf(fraction.Code, playerId), FactionTable.Find(fraction.Code)!.Config);
            rosters.SetRank(fraction.Code, playerId, (uint)rank);
            Record(player, "rank", playerId, name, faction, rank);
            // In the arguments of a notice, true goes with a localization key and false with plain
            // text, such as a name.
            player.Notify(Notice.Of(ENotificationType.Success, "_factionRankGiven", [new(false, name), new(true, faction.GetRank((uint)rank).NameLocalizationKey!)]));
        }

        // Reached after a refusal too, so that the panel can go on.
        provider.Server.TargetFractionAction();
    }

    public void CmdRequestFractionData(NetworkFractionProvider provider, ClientConnection sender)
    {
        // A code that the table doesn't know gives null, and the client then gets a default answer
        // instead of none.
        var faction = FactionTable.Find(provider.Fraction.Code)?.Config;
        provider.Server.TargetRequestFractionData(faction is null ? default : new(faction.Id, faction.NameLocalizationKey, faction.Ranks));
    }

    public void CmdRequestFractionMembers(NetworkFractionProvider provider, uint page, string search, ClientConnection sender)
    {
        var (player, pace) = (sender.Player(), sender.Player().Visit<Pages>());
        var isTooSoon = clock.RealTime < pace.Next;
        // Moved on even when the request comes too soon, so a client that keeps asking is held off
        // until it pauses for 0.2 seconds. Requests at 10.0, 10.1 and 10.25: the first is answered
        // and sets 10.2, the second is held off and sets 10.3, and so the third is held off as
        // well.
        pace.Next = clock.RealTime + SecondsBetweenPages;
        // A throttled request gets its own answer. Otherwise the search text is cleaned and cut to
        // length before the roster is read, and somebody without a faction gets a default page.
        if (isTooSoon)
            provider.Server.TargetFractionMembersThrottled();
        else
            provider.Server.TargetRequestFractionMembers(memberships.Of(player.CharacterId) is { } faction
                ? rosters.Read(player, faction, page, PlayerTextUtils.Sanitize(search, PlayerTextUtils.ShortTextMaxLength), stores.StateFor(player)) : default);
    }

    /// <summary>
    /// Sends back the state that Change returns, not the one asked for, so a refused player's panel
    /// shows None.
    /// </summary>
    public void CmdChangeInventoryState(NetworkFractionProvider provider, bool isOpen, ClientConnection sender) =>
        provider.Server.TargetChangeInventoryState(stores.Change(sender.Player(), isOpen));

    public void CmdRespawnFractionVehicles(NetworkFractionProvider provider, ClientConnection sender)
    {
        var player = sender.Player();
        // The refusal ends the method before the fleet is touched.
        if (!FractionPermissions.CanRespawnFractionVehicles(player.Get<IPlayer>()))
        {
            player.Answer(new("_notAllowed"));
            return;
        }

        fleets.Find(provider.Fraction.Id)?.RespawnEmpty();
        player.Notify(ENotificationType.Success, "_factionCarsBack");
    }

    public void CmdWorkshopCreateRequest(NetworkFractionProvider provider, EFraction code, bool isSelf, string categoryId, uint itemId, ClientConnection sender) =>
        workshops.Create(sender.Player(), code, isSelf, categoryId, itemId);

    public void CmdSetAlternativeClothes(NetworkFractionProvider provider, int index, ClientConnection sender) => duties.Change(sender.Player(), index);

    public void CmdFinishWorkDay(NetworkFractionProvider provider, ClientConnection sender) => duties.End(sender.Player());

    // What only the staff may do.
    public void CmdChangeOwnRank(NetworkFractionProvider provider, int delta, ClientConnection sender) => ForStaff(sender, $"rank {delta:+#;-#;0}", player =>
        memberships.SetRank(player.CharacterId, (uint)Math.Max(1, Math.Clamp(delta, -100, 100) + (int)memberships.RankOf(player.CharacterId))));

    public void CmdSetFractionId(NetworkFractionProvider provider, uint id, ClientConnection sender) => ForStaff(sender, $"join {(EFraction)id}", player => memberships.Join(player, (EFraction)id));

    public void CmdAddTestFraction(NetworkFractionProvider provider, EFraction code, ClientConnection sender) => ForStaff(sender, $"join {code}", player => memberships.Join(player, code));

    public void CmdMakeLeader(NetworkFractionProvider provider, ClientConnection sender) =>
        ForStaff(sender, "lead", player => memberships.SetRank(player.CharacterId, uint.MaxValue));

    /// <summary>
    /// Somebody without a faction has no base, so they stay where they are.
    /// </summary>
    public void CmdReturnToSpawn(NetworkFractionProvider provider, ClientConnection sender) => ForStaff(sender, "to the base", player =>
    {
        if (memberships.Of(player.CharacterId) is { } faction)
            travels.SendToStreet(player, faction.Base.Position);
    });

    /// <summary>
    /// Only the beginning of a working day can be refused, so only its result is answered.
    /// </summary>
    public void CmdToggleWorkDay(NetworkFractionProvider provider, ClientConnection sender) => ForStaff(sender, "duty", player =>
    {
        if (duties.Is(player))
            duties.End(player);
        else
            player.Answer(duties.Begin(player));
    });

    public void WorkshopOpen(NetworkFractionProvider provider, EFraction code) => provider.Server.TargetWorkshopOpen(code);

    /// <summary>
    /// Without a known faction the result is the zero vector.
    /// </summary>
    public Vector3 GetNearestSpawn(NetworkFractionProvider provider) =>
        FactionTable.Find(provider.Fraction.Code) is { } faction ? travels.FindStreet(faction.Base.Position) : default;

    public void RequestEndWork(NetworkFractionProvider provider, Action<bool, IPlayer>? acceptEndWorkCallback, AlternativeClothesData[] clothes,
        Action<IPlayer, int>? clothsSelectedCallback) => provider.Server.TargetRequestEndWork(clothes);

    private async Task LeaveAsync(WorldPlayer player)
    {
        // Membership is looked up before the question, so that nobody is asked who has nothing to
        // leave, and again after it, since they may have been dismissed meanwhile. The second look
        // also takes hold of the faction for the log, before Leave ends the membership.
        if (memberships.Of(player.CharacterId) is null || !await popUps.ConfirmBySliderAsync(player, new("_factionLeaveTitle", "_factionLeaveAsk"))
            || memberships.Of(player.CharacterId) is not { Config: var faction })
            return;

        memberships.Leave(player.CharacterId);
        Record(player, "leave", player.CharacterId, player.Nickname, faction, 0);
    }

    /// <summary>
    /// Runs the act only if StaffRights allows it. The text names the act for that check: a delta
    /// of 2 in CmdChangeOwnRank arrives as "rank +2".
    /// </summary>
    private void ForStaff(ClientConnection sender, string what, Action<WorldPlayer> act)
    {
        if (rights.TryUse(sender, "faction", what))
            act(sender.Player());
        else
            sender.Player().Answer(new("_notAllowed"));
    }

    /// <summary>
    /// Null means that the invitation may go ahead. The inviter's own rights come first, then the
    /// other's faction and the distance. Only players go through memberships.Check; townsfolk need
    /// no more than to be near and without a faction.
    /// </summary>
    private Refusal? CheckInvitation(WorldPlayer player, Person other) =>
        !FractionPermissions.CanManageMembers(player.Get<IPlayer>()) || memberships.Of(player.CharacterId) is not { Config: var faction } ? new("_notAllowed")
        : other.Get<NetworkFractionProvider>().Fraction.HasFraction ? new("_factionTaken")
        : player.CheckReach(other, Reach) ?? (other is WorldPlayer guest ? memberships.Check(guest, faction.Code) : null);

    private async Task InviteAsync(WorldPlayer player, Person other)
    {
        var faction = memberships.Of(player.CharacterId)!.Config;
        var question = new NetworkPopUpData("_factionInviteTitle", "_factionInvite", [], [NicknameUtils.ToMention(player.OrderedId), faction.NameLocalizationKey], true, 1 << 1);
        if (!await popUps.ConfirmAsync(other, question, player))
        {
            player.Notify(ENotificationType.Log, "_factionInviteRefused");
            return;
        }

        // While the question was open, either of them may have left the world or walked away, and
        // the inviter may have lost the right to invite, so the whole check runs once more.
        if (player.Object is null || other.Object is null || player.Answer(CheckInvitation(player, other)) != EResult.Success)
            return;

        // Players become members through Memberships, while townsfolk are only entered in the
        // roster, by name.
        if (other is WorldPlayer guest)
            memberships.Join(guest, faction.Code);
        else
            rosters.Welcome(faction.Code, other.Nickname);
        // Townsfolk are no WorldPlayer and so have no character id here; their target is logged as
        // 0.
        Record(player, "invite", (other as WorldPlayer)?.CharacterId ?? 0, other.Nickname, faction, 1);
        player.Notify(ENotificationType.Success, "_factionInviteAccepted", other.Nickname.Replace('_', ' '));
    }

    /// <summary>
    /// The rank is the one that the target has afterwards: 1 for joining or an invitation, the new
    /// one for a change of rank, 0 for leaving or a dismissal.
    /// </summary>
    private void Record(WorldPlayer player, string what, uint target, string name, FractionConfig faction, int rank) =>
        log.Write(new FractionLogEntry(player.CharacterId, player.Nickname, what, target, name, faction.Id, $"{faction.Code}", rank));

    /// <summary>
    /// Nobody can dismiss themselves; that goes through LeaveAsync. The rank comes from the roster
    /// of the player's own faction, so a member of another one counts as a stranger. The last test
    /// needs both the right to manage members and enough rank over this one.
    /// </summary>
    private Refusal? CheckRemoval(WorldPlayer player, uint member)
    {
        var body = player.Get<IPlayer>();
        return member == player.CharacterId ? new("_notAllowed")
            : rosters.RankOf(FractionPermissions.GetFraction(body).Code, member) is not { } rank ? new("_factionStranger")
            : !FractionPermissions.CanManageMembers(body) || !FractionPermissions.CanManageRank(body, rank) ? new("_factionRankTooHigh")
            : null;
    }

    private void Remove(WorldPlayer player, uint member, string reason)
    {
        if (player.Answer(CheckRemoval(player, member)) != EResult.Success)
            return;

        var faction = memberships.Of(player.CharacterId)!.Config;
        rosters.Dismiss(faction.Code, member);
        Record(player, "dismiss", member, subjects.NameOf(member), faction, 0);
        var why = PlayerTextUtils.Sanitize(reason, PlayerTextUtils.ShortTextMaxLength);
        // Addressed to the character by id, so no WorldPlayer is needed. A reason of which nothing
        // remains after cleaning is shown as a dash.
        tidings.Tell(Holder.Character(member), Notice.Of(ENotificationType.Warning, "_factionDismissed", [new(true, faction.NameLocalizationKey), new(false, why.Length > 0 ? why : "–")]));
    }

    /// <summary>
    /// Kept for each player through Visit. Next begins at 0, so the first request isn't held off.
    /// </summary>
    private sealed class Pages
    {
        public double Next { get; set; }
    }
}
