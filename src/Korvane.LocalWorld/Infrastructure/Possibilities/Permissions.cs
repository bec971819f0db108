/*
 * Keeps, for each person and possibility, the sources that grant it and the sources that forbid
 * it, and publishes the outcome in the player's PossibilitySyncData. Granting, withdrawing,
 * forbidding and allowing all run through Change, which edits one of the two collections and then
 * brings the shared one into line. Spawning players get the common possibilities first and those
 * of their staff level next. Cheat commands take the same path once StaffRights has agreed.
 * Situations forbids and allows here, listens to Lost, and calls Forget when somebody leaves.
 */
using Korvane.Content.Admin;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Possibilities;

/// <summary>
/// What each player may do. Any feature can grant something or forbid it, each under a name of its own; a player may do
/// what is granted more often than forbidden.
/// </summary>
public sealed class Permissions(WorldPlayers players, StaffRights rights) : IScopeStart, IPossibilitySyncDataCommands
{
    /// <summary>
    /// The comparison goes by the enum's numeric values, so a member added or moved to
    /// VehiclePassenger's value or below it is granted to everybody.
    /// </summary>
    private static readonly EPossibility[] OfEverybody =
    [
        .. Enum.GetValues<EPossibility>().Where(static possibility => possibility <= EPossibility.VehiclePassenger),
        EPossibility.Shop, EPossibility.EnterToInterior, EPossibility.PlayActionAnimation, EPossibility.ChatWrite,
        EPossibility.Farming, EPossibility.UseInventory, EPossibility.NpcInteraction,
    ];

    /// <summary>
    /// ShowRank withdraws only what stands in this list.
    /// </summary>
    private static readonly EPossibility[] OfAdministrators = StaffTable.Possibilities.Get(EAdminLevel.HeadAdmin);

    /// <summary>
    /// Holds the reasons, while the sync data holds only the outcome. A book begins with the first
    /// change for a person and lasts until Forget.
    /// </summary>
    private readonly Dictionary<Person, Dictionary<EPossibility, Possibility>> _books = [];

    /// <summary>Somebody may no longer do something.</summary>
    public event Action<Person, EPossibility>? Lost;

    public void OnScopeStart()
    {
        players.Spawning += player =>
        {
            Grant(player, "citizen", OfEverybody);
            ShowRank(player);
        };
    }

    /// <summary>Gives what belongs to the player's level among the staff, and takes what doesn't.</summary>
    public void ShowRank(WorldPlayer player)
    {
        var own = StaffTable.Possibilities.Get(player.AdminLevel);
        Grant(player, "administrator", own);
        // For a head admin the difference is empty, so nothing is withdrawn. What "citizen" grants
        // stays, being another source.
        Withdraw(player, "administrator", OfAdministrators.Except(own));
    }

    /// <summary>Called when they have dropped out of all that forbade something.</summary>
    internal void Forget(Person who) => _books.Remove(who);

    public void Grant(Person player, string source, params IEnumerable<EPossibility> possibilities) =>
        Change(player, possibilities, known => known.Providers.Add(source));

    public void Withdraw(Person player, string source, params IEnumerable<EPossibility> possibilities) =>
        Change(player, possibilities, known => known.Providers.Remove(source));

    /// <summary>
    /// Leaves the providers alone, so Allow with the same source brings back what was granted
    /// before or meanwhile.
    /// </summary>
    public void Forbid(Person player, string source, params IEnumerable<EPossibility> possibilities) =>
        Change(player, possibilities, known => known.Blockers.Add(source));

    public void Allow(Person player, string source, params IEnumerable<EPossibility> possibilities) =>
        Change(player, possibilities, known => known.Blockers.Remove(source));

    public void CmdCheatAddProvider(PossibilitySyncData data, EPossibility possibility, bool isAdmin, ClientConnection sender) =>
        Cheat(sender, "grant", isAdmin, possibility, Grant);

    public void CmdCheatRemoveProvider(PossibilitySyncData data, EPossibility possibility, bool isAdmin, ClientConnection sender) =>
        Cheat(sender, "withdraw", isAdmin, possibility, Withdraw);

    public void CmdCheatAddBlocker(PossibilitySyncData data, EPossibility possibility, bool isAdmin, ClientConnection sender) =>
        Cheat(sender, "forbid", isAdmin, possibility, Forbid);

    public void CmdCheatRemoveBlocker(PossibilitySyncData data, EPossibility possibility, bool isAdmin, ClientConnection sender) =>
        Cheat(sender, "allow", isAdmin, possibility, Allow);

    private void Cheat(
        ClientConnection sender, string what, bool isAdmin, EPossibility possibility, Action<Person, string, IEnumerable<EPossibility>> change)
    {
        // The order matters: TryUse reports the use as done, so an undefined value has to drop out
        // first. The change falls on the sender, whichever data the command came with.
        if (Enum.IsDefined(possibility) && rights.TryUse(sender, what, $"{possibility}"))
            change(sender.Player(), isAdmin ? "cheat of an administrator" : "cheat", [possibility]);
    }

    private void Change(Person player, IEnumerable<EPossibility> possibilities, Action<Possibility> change)
    {
        if (!_books.TryGetValue(player, out var book))
            _books.Add(player, book = []);
        var shared = player.Get<PossibilitySyncData>().Possibilities;
        // A handler of Lost may come back here for the same player, as Situations does when it
        // ends one. The loop doesn't enumerate the book, so entries added meanwhile don't break
        // it.
        foreach (var possibility in possibilities)
        {
            if (!book.TryGetValue(possibility, out var known))
                book.Add(possibility, known = new());
            change(known);
            // Remove is true only if the possibility was there, so forbidding it a second time
            // doesn't raise Lost again.
            if (known.IsAvailable)
                shared.Add(possibility);
            else if (shared.Remove(possibility))
                Lost?.Invoke(player, possibility);
        }
    }
}
