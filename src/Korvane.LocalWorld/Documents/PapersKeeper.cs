/*
 * Puts together a person's papers and brings them before a reader's eyes. A player's request to
 * show them is checked first, then OfferAsync asks the reader, and only a yes opens the profile or
 * the officer card. A reader who is a player sees the owner's papers; an inhabitant who agrees has
 * no screen, so the owner is shown theirs instead. Show and ShowOfficerCard open papers without a
 * question and also let the reader remember the owner's name. Each player's Showing marks an offer
 * that still waits for its answer.
 */
using System.Globalization;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Documents;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Nickname;
using Quillon.Network;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Documents;

/// <summary>What stands in everybody's papers, and who gets to read it. Nobody sees them unasked.</summary>
public sealed class PapersKeeper(
    Licences licences, WorldPlayers players, Townsfolk townsfolk, FriendshipKeeper friends, PopUpKeeper popUps, Situations situations, FrameTasks tasks)
    : INetworkDocumentsProviderCommands, INetworkDocumentsProviderRequests
{
    private const float Reach = 6; // metres

    /// <summary>Set by whoever keeps the list of wanted people.</summary>
    public Func<Person, bool> IsWanted { get; set; } = static _ => false;

    public NetworkProfileData Read(Person who)
    {
        var state = who.Get<SyncDataFromServer>();
        // Players are numbered by their character, inhabitants by their ordered id. The licences
        // come from a set, so they are sorted to stand in the same order each time.
        return new(
            who is WorldPlayer player ? player.CharacterId : who.OrderedId, who.SentName, state.Gender, BirthdayOf(who), JobOf(who),
            EFamilyStatus.Unmarried, ECitizenship.USA, IsWanted(who), [.. licences.Of(who).Order()]);
    }

    /// <summary>Opens them before somebody's eyes, who then also knows the name.</summary>
    public void Show(WorldPlayer reader, Person owner)
    {
        // Either of them may have left the world by now; then nothing is shown and no name is
        // remembered.
        if (reader.Object is null || owner.Object is null)
            return;

        reader.Get<NetworkDocumentsProvider>().Server.TargetShowStrangersDocuments(Read(owner));
        friends.Remember(reader, owner, ETemporaryFriendSource.Documents);
    }

    /// <summary>False for those who have none.</summary>
    public bool ShowOfficerCard(WorldPlayer reader, Person officer)
    {
        // No card means that the person belongs to no fraction, or is not in the world.
        if (reader.Object is null || CardOf(officer) is not { } card)
            return false;

        reader.Get<NetworkDocumentsProvider>().Server.TargetShowOfficerCard((int)card.Code, officer.SentName, $"_rank{card.Id}_{card.Rank}");
        friends.Remember(reader, officer, ETemporaryFriendSource.Documents);
        return true;
    }

    public void CmdGetProfileInfo(NetworkDocumentsProvider provider, ClientConnection sender) =>
        provider.Server.TargetRpcSendProfileInfo(Read(sender.Player()));

    public void CmdRequestShowDocs(NetworkDocumentsProvider provider, uint selectedPlayer, EDocsType docsType, ClientConnection sender)
    {
        var player = sender.Player();
        // Dropped without a word: a target that cannot be found, the player themselves, or a
        // number that is no kind of document.
        if (townsfolk.Find(selectedPlayer) is not { } reader || reader == player || !Enum.IsDefined(docsType))
            return;

        // The first refusal wins and the later checks are not made, so their order decides which
        // message the player sees. Null at the end means that all have passed.
        var refusal = player.CheckReach(reader, Reach) ?? situations.Check(player, EPossibility.UseInventory)
            ?? (player.Visit<Showing>().IsBusy ? new Refusal("_docsBusy") : null)
            ?? (docsType == EDocsType.OfficerCard && CardOf(player) is null ? new Refusal("_docsNoCard") : null);
        if (player.Answer(refusal) == EResult.Success)
            tasks.Detach(OfferAsync(player, reader, docsType));
    }

    public void ShowRequest(NetworkDocumentsProvider provider, uint requestingPlayer, EDocsType docsType, NetworkPopUpData question, float timeLimit)
    {
        // The provider belongs to the reader, while the requesting player is the owner whose
        // papers are offered.
        if (players.FindObject(requestingPlayer) is { } owner && players.FindObject(provider.NetId) is { } reader)
            tasks.Detach(OfferAsync(owner, reader, docsType));
    }

    public void ShowStrangersDocuments(NetworkDocumentsProvider provider, IPlayer documentsOwner, NetworkProfileData data) =>
        provider.Server.TargetShowStrangersDocuments(data);

    public void ShowOfficerCardDocument(NetworkDocumentsProvider provider, int fractionCode, IPlayer officer, string officerName, string rankNameKey) =>
        provider.Server.TargetShowOfficerCard(fractionCode, officerName, rankNameKey);

    private async Task OfferAsync(WorldPlayer owner, Person reader, EDocsType docsType)
    {
        // Comes before the busy mark, so a refusal here leaves nothing to undo.
        if (owner.Answer(popUps.Check(owner, reader)) != EResult.Success)
            return;

        var isCard = docsType == EDocsType.OfficerCard;
        var showing = owner.Visit<Showing>();
        showing.IsBusy = true;
        var isAccepted = await popUps.ConfirmAsync(reader, new("_docsOfferTitle", isCard ? "_docsOfferCard" : "_docsOffer", [], [NicknameUtils.ToMention(owner.OrderedId)], false, 0), owner);
        // Cleared as soon as the answer is in, whatever it was, so that the owner can make another
        // offer.
        showing.IsBusy = false;
        // Both are looked at again, since either may have left while the question was open; a yes
        // then counts for nothing.
        if (!isAccepted || owner.Object is null || reader.Object is null)
        {
            owner.Notify(ENotificationType.Log, "_docsRefused");
            return;
        }

        if (reader is WorldPlayer other)
        {
            if (isCard)
                ShowOfficerCard(other, owner);
            else
                Show(other, owner);
            owner.Notify(ENotificationType.Success, "_docsShown");
        }
        else
        {
            owner.Notify(ENotificationType.Success, "_docsShownBack");
            Show(owner, reader); // people here are polite, and show theirs
        }
    }

    /// <summary>
    /// Looks through the person's object, so somebody outside the world has no card, and neither
    /// has one whose fraction is empty.
    /// </summary>
    private static Game.Core.Player.FractionInfo? CardOf(Person who) =>
        who.Object?.Object.Find<NetworkFractionProvider>()?.Fraction is { HasFraction: true } card ? card : null;

    private static EJobType JobOf(Person who) => who.Object?.Object.Find<NetworkJobsSystem>()?.CurrentJobType ?? EJobType.None;

    /// <summary>Nobody was ever asked for it, so each has one that stays.</summary>
    private static string BirthdayOf(Person who)
    {
        var seed = who is WorldPlayer player ? player.CharacterId : who.OrderedId;
        // Worked out from the number alone, so it is the same at each reading without being
        // stored. Number 1 gives 5761 days after the first of January 1975, which is 10.10.1990;
        // the remainder stays below 10000, so the latest birthday is 18.05.2002.
        return new DateOnly(1975, 1, 1).AddDays((int)(seed * 2_654_435_761u % 10_000)).ToString("dd.MM.yyyy", CultureInfo.InvariantCulture);
    }

    private sealed class Showing
    {
        /// <summary>
        /// True from the question until its answer; CmdRequestShowDocs refuses another offer
        /// meanwhile.
        /// </summary>
        public bool IsBusy { get; set; }
    }
}
