/*
 * Holds the wanted stars of players and townsfolk: the network provider carries the level in
 * force, while Stars adds what the level alone can't tell, such as the highest rank behind it and
 * whether the city has proof. Blows, hits and shots lead to Catch or Prove, and officers act
 * through the Cmd methods. Both Catch and an officer's charge go through Charge, which turns an
 * article into stars, and Set then applies the new level. For players Set also saves it, and the
 * spawn handler puts it back on the provider.
 */
using System.Numerics;
using Korvane.Content.Fraction.Police;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Premium;
using Korvane.LocalWorld.Weapons;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>How much the police want somebody, from none to five stars. One fades after each ten minutes without a new one.</summary>
public sealed class Wanted(WorldPlayers players, Townsfolk townsfolk, WorldState state, WorldTime time, PapersKeeper papers, HitKeeper blows, Bodies bodies, Shots shots, Perks perks)
    : INetworkWantedProviderCommands, INetworkWantedProviderRequests, IScopeStart
{
    /// <summary>
    /// Sight limits whom an officer can list or clear, and is doubled to 80 for giving stars.
    /// Within RangeSize of the shooting range shots are no offence.
    /// </summary>
    private const float Sight = 40, RangeSize = 80; // metres
    private const int MostListed = 12;
    /// <summary>
    /// The first is the pause before Catch charges the same person under the same article again,
    /// the second how long Prove keeps somebody guilty.
    /// </summary>
    private const double SecondsBetweenCharges = 120, GuiltySeconds = 600;
    /// <summary>
    /// Names the timer for both time.Every and time.Restart. The two must agree, or a new star
    /// would no longer put off the fading.
    /// </summary>
    private const string Fading = "stars";

    private static readonly Vector2 Range = Places.Named(Places.ShopWithRange).Position;

    public void OnScopeStart()
    {
        // LevelOf reads only the provider, so saved stars count for nothing until they are copied
        // onto it here.
        players.Spawning += player => ProviderOf(player).Server.WantedLevel = player.State.Get<Stars>().Level;
        papers.IsWanted = who => LevelOf(who) > 0;
        time.Every(Fading, 600, player =>
        {
            if (LevelOf(player) == 0)
                return;

            // The perk decides how many stars go at once. No more than the level is taken off
            // because it is unsigned: with one star left and two to fade, 1 - 1 gives 0, where 1 -
            // 2 would wrap to a huge number.
            Set(player, LevelOf(player) - Math.Min(perks.Of(player.Holder).FadingStars, LevelOf(player)));
            player.Notify(ENotificationType.Log, "_wantedFaded");
        });
        blows.Struck += attacker =>
        {
            if (!IsInGangFight(attacker))
                Catch(attacker, LawBook.Brawling);
        };
        bodies.Struck += (victim, hit) =>
        {
            // A hit proves guilt but gives no star by itself. Instigators that can't be found, and
            // people who hit themselves, are passed over.
            if (players.FindObject(hit.Instigator) is { } attacker && attacker != victim && !IsInGangFight(attacker))
                Prove(attacker);
        };
        shots.Fired += (player, _, _) =>
        {
            if (Vector2.Distance(player.Place, Range) > RangeSize && !IsInGangFight(player))
                Catch(player, LawBook.Shooting);
        };
    }

    /// <summary>The city itself knows of something that they have done. What officers write down is no proof.</summary>
    public bool IsGuilty(Person who) => IsSeen(who) || time.Now < StarsOf(who).GuiltyUntil;

    /// <summary>
    /// Zero also for somebody without an object, whatever level is saved for them.
    /// </summary>
    public static uint LevelOf(Person who) => who.Object?.Object.Find<NetworkWantedProvider>()?.WantedLevel ?? 0;

    /// <summary>For what earns no stars by itself, such as something forbidden in a pocket. Those that an officer gives for it stand as if the city had seen it.</summary>
    public void Prove(Person who) => (StarsOf(who).GuiltyUntil, StarsOf(who).IsSeen) = (time.Now + GuiltySeconds, LevelOf(who) > 0);

    /// <summary>By the article's stars. For what the city itself has seen.</summary>
    public void Catch(WorldPlayer who, uint article)
    {
        // Duty is asked first, so officers and soldiers at work never get as far as time.Again.
        // Its null means that the pause for this person and article is over.
        if (!Memberships.IsOnDuty(who, EFractionFeature.Police) && !Memberships.IsOnDuty(who, EFractionFeature.Army)
            && time.Again(who.Holder, $"article {article}", SecondsBetweenCharges) is null)
            Charge(who, article, byRank: 0);
    }

    /// <param name="byRank">Of the officer; those below can't clear it.</param>
    public void Charge(Person who, uint article, uint byRank)
    {
        // An unknown article changes nothing and sends no notice.
        if (LawBook.Find(article) is not { } section)
            return;

        // Capped, so four stars and an article worth two make five.
        Set(who, Math.Min(LevelOf(who) + section.IncreaseWantedLevel, LawBook.MostStars), byRank);
        who.Notify(Notice.Of(ENotificationType.Warning, "_notificationsWanted", [new(true, section.NameKey)]));
    }

    /// <summary>
    /// Applies a level and keeps the proof, the rank and the fading timer in step with it. Nothing
    /// happens to somebody without an object.
    /// </summary>
    public void Set(Person who, uint level, uint byRank = 0)
    {
        if (who.Object is null)
            return;

        // Has to come before the provider changes, since LevelOf and IsSeen below still need the
        // old level.
        var (isMore, stars) = (level > LevelOf(who), StarsOf(who));
        // A new charge at the cap leaves the level as it was, yet must count as a deed, so
        // reaching the cap is enough.
        var isDeed = isMore || level == LawBook.MostStars; // nobody gets a sixth one
        // Stars once seen stay seen until the level is 0. Otherwise a new deed is needed, and one
        // from an officer counts only if the city knows of something: rank 3 charging somebody
        // with no proof against them leaves this false, while byRank 0 makes it true.
        stars.IsSeen = level > 0 && (IsSeen(who) || isDeed && (byRank == 0 || IsGuilty(who)));
        // Clearing wipes the proof too, or an officer's next stars would count as seen because of
        // an old deed.
        if (level == 0)
            stars.GuiltyUntil = 0;
        ProviderOf(who).SetWantedLevel(level);
        // Townsfolk have no saved level, rank or fading timer, so for them the work ends here.
        if (who is not WorldPlayer player)
            return;

        // Only a rise starts the ten minutes anew; a star that fades leaves the timer to its own
        // rhythm.
        if (isMore)
            time.Restart(Fading, player);

        (stars.Level, stars.ByRank) = (level, level == 0 ? 0 : Math.Max(stars.ByRank, byRank));
        // Comes last, so that the level and rank set just above are in what is kept.
        state.Keep(player.Holder);
    }

    public void CmdWantedListRequest(NetworkWantedProvider provider, ClientConnection sender)
    {
        // Answer tells the officer about a refusal and gives Success when there is none, so a null
        // from the checks means go on.
        var officer = sender.Player();
        if (officer.Answer(CheckIssuer(officer)) != Game.Core.Money.EResult.Success)
            return;

        provider.Server.TargetWantedList([.. townsfolk.Near(officer, Sight).Take(MostListed).Select(static person => person.OrderedId)]);
    }

    public void CmdWantedGivePlayerRequest(NetworkWantedProvider provider, uint sectionId, uint orderId, ClientConnection sender)
    {
        var (officer, citizen) = (sender.Player(), townsfolk.FindNumber(orderId));
        // The first reason that applies wins: the officer's own right, then an unknown citizen,
        // themselves or an unknown article, then reach, arrest and the cap. Reach is 80 metres
        // where the list stops at 40, so somebody listed can still be charged after walking on a
        // little.
        var refusal = CheckIssuer(officer) ?? (citizen is null || citizen == officer || LawBook.Find(sectionId) is null ? new("_notAllowed")
            : officer.CheckReach(citizen, Sight * 2) ?? (citizen.Get<IPlayer>().SyncDataFromServer.IsArrested ? new("_policeArrested")
            : LevelOf(citizen) >= LawBook.MostStars ? new("_wantedMost") : null));
        if (officer.Answer(refusal) != Game.Core.Money.EResult.Success)
            return;

        // The citizen can't be null here, as that was refused above. The officer's rank goes along
        // and later decides who may clear the stars.
        Charge(citizen!, sectionId, FractionPermissions.GetFraction(officer.Get<IPlayer>()).Rank);
        officer.Notify(ENotificationType.Success, "_wantedGiven", Game.Core.Nickname.NicknameUtils.ToMention(citizen!.OrderedId));
    }

    /// <summary>
    /// Only checks and sends back the name and number to confirm; the stars go in CmdClearWanted.
    /// </summary>
    public void CmdClearWantedRequest(NetworkWantedProvider provider, uint citizenOrderedId, ClientConnection sender)
    {
        var (officer, citizen) = (sender.Player(), townsfolk.FindNumber(citizenOrderedId));
        if (officer.Answer(CheckClearing(officer, citizen)) == Game.Core.Money.EResult.Success)
            provider.SetClearWantedData(citizen!.Nickname.Replace('_', ' '), citizenOrderedId);
    }

    public void CmdClearWanted(NetworkWantedProvider provider, uint citizenOrderedId, string cause, ClientConnection sender)
    {
        var (officer, citizen) = (sender.Player(), townsfolk.FindNumber(citizenOrderedId));
        // Checked again, because the citizen may have walked off or gained stars from a higher
        // rank since the request.
        if (officer.Answer(CheckClearing(officer, citizen)) != Game.Core.Money.EResult.Success)
            return;

        Set(citizen!, 0);
        citizen!.Notify(ENotificationType.Success, "_wantedCleared", PlayerTextUtils.Sanitize(cause, PlayerTextUtils.ShortTextMaxLength));
        officer.Notify(ENotificationType.Success, "_wantedTakenOff", Game.Core.Nickname.NicknameUtils.ToMention(citizen!.OrderedId));
    }

    /// <summary>
    /// Touches the provider alone. Set is the way to change a level together with its proof, rank
    /// and saved copy.
    /// </summary>
    public void SetWantedLevel(NetworkWantedProvider provider, uint level) => provider.Server.WantedLevel = level;

    public void SetClearWantedData(NetworkWantedProvider provider, string citizenNickname, uint citizenOrderedId) =>
        provider.Server.TargetSetClearWantedData(citizenNickname, citizenOrderedId);

    /// <summary>As long as two gangs fight for a territory, the police look the other way.</summary>
    private static bool IsInGangFight(Person who) => who.Get<NetworkGangFractionProvider>().InCapture;

    /// <summary>
    /// A player's are part of the saved state; those of townsfolk hang on their visit.
    /// </summary>
    private static Stars StarsOf(Person who) => who is WorldPlayer player ? player.State.Get<Stars>() : who.Visit<Stars>();

    /// <summary>
    /// Where IsSeen is null the rank decides: stars with ByRank 0 came from the city and count as
    /// seen, those from rank 3 don't.
    /// </summary>
    private static bool IsSeen(Person who) => LevelOf(who) > 0 && StarsOf(who) is var stars && (stars.IsSeen ?? stars.ByRank == 0);

    private static NetworkWantedProvider ProviderOf(Person who) => who.Get<NetworkWantedProvider>();

    private static Refusal? CheckIssuer(WorldPlayer officer) => !Memberships.IsOnDuty(officer, EFractionFeature.Police) ? new("_factionOffDuty")
        : FractionPermissions.CanIssueWanted(officer.Get<IPlayer>()) ? null : new("_factionRankTooHigh");

    /// <summary>
    /// The rank is compared for players only, since Set notes none for townsfolk. Stars from rank 5
    /// are refused to an officer of rank 3 without the special permission, while an equal rank may
    /// clear them.
    /// </summary>
    private static Refusal? CheckClearing(WorldPlayer officer, Person? citizen) => !Memberships.IsOnDuty(officer, EFractionFeature.Police) ? new("_factionOffDuty")
        : citizen is null || citizen == officer ? new("_notAllowed")
        : officer.CheckReach(citizen, Sight) ?? (LevelOf(citizen) == 0 ? new("_wantedClean")
        : citizen is WorldPlayer player && player.State.Get<Stars>().ByRank > FractionPermissions.GetFraction(officer.Get<IPlayer>()).Rank
            && !FractionPermissions.CanClearWantedFromHighRank(officer.Get<IPlayer>()) ? new("_factionRankTooHigh")
        : null);

    private sealed class Stars
    {
        /// <summary>
        /// The copy that outlasts the provider; while somebody is in the city, LevelOf is what
        /// counts.
        /// </summary>
        public uint Level { get; set; }

        /// <summary>The highest of those who gave them.</summary>
        public uint ByRank { get; set; }

        /// <summary>The city has seen what at least one of them is for. Null where nobody has written it down: then it has, unless an officer gave them.</summary>
        public bool? IsSeen { get; set; }

        /// <summary>Also without stars, by the world's time.</summary>
        public double GuiltyUntil { get; set; }
    }
}
