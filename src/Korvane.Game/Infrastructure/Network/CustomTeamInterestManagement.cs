/*
 * Decides which connections observe an object. Objects marked as admin-only skip the grid's rules:
 * admins see them at any distance, and so do forced observers. The others follow the base class,
 * for which IsHiddenFrom supplies the rule about invisible objects. The setters record the change
 * and mark the object dirty, while OnDestroyed and ResetState forget the records.
 */
using Korvane.Game.Core.Admin;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>Besides who is near, it knows admins: some walk about unseen, and some things only they may see.</summary>
public sealed class CustomTeamInterestManagement(Func<ClientConnection, EAdminLevel> adminLevelOf) : GridInterestManagement
{
    /// <summary>
    /// The value is the lowest admin level that still sees the object.
    /// </summary>
    private readonly Dictionary<NetworkObject, EAdminLevel> _invisible = [];
    private readonly HashSet<NetworkObject> _adminOnly = [];

    /// <param name="seeLevel">Admins from this level on still see the object; with None nobody but its owner does.</param>
    public void SetInvisible(NetworkObject identity, bool value, EAdminLevel seeLevel)
    {
        if (value)
            _invisible[identity] = seeLevel;
        else
            _invisible.Remove(identity);
        MarkDirty(identity);
    }

    public bool IsInvisible(NetworkObject? identity) => identity is not null && _invisible.ContainsKey(identity);

    /// <summary>Every admin sees the object, wherever they are, and nobody else does.</summary>
    public void SetAdminGlobal(NetworkObject identity, bool value)
    {
        if (value)
            _adminOnly.Add(identity);
        else
            _adminOnly.Remove(identity);
        MarkDirty(identity);
    }

    /// <summary>
    /// Answers for one connection what OnRebuildObservers answers for the whole set, so a change to
    /// the admin-only rule belongs in both. A connection without a player is never asked about as a
    /// forced observer.
    /// </summary>
    public override bool OnCheckObserver(NetworkObject identity, ClientConnection newObserver) =>
        _adminOnly.Contains(identity)
            ? IsAdmin(newObserver) || newObserver.Player is not null && IsForcedObserver(identity, newObserver)
            : base.OnCheckObserver(identity, newObserver);

    public override void OnRebuildObservers(NetworkObject identity, HashSet<ClientConnection> newObservers)
    {
        if (!_adminOnly.Contains(identity))
        {
            base.OnRebuildObservers(identity, newObservers);
            return;
        }

        // The base isn't called here, so neither distance nor the invisible list is looked at in
        // this loop.
        for (var i = 0; i < Server.Connections.Count; i++)
        {
            if (IsAdmin(Server.Connections[i]))
                newObservers.Add(Server.Connections[i]);
        }

        ApplyForcedObservers(identity, newObservers);
    }

    /// <summary>
    /// Without the removals the two collections would keep references to destroyed objects.
    /// </summary>
    public override void OnDestroyed(NetworkObject identity)
    {
        base.OnDestroyed(identity);
        _invisible.Remove(identity);
        _adminOnly.Remove(identity);
    }

    public override void ResetState()
    {
        base.ResetState();
        _invisible.Clear();
        _adminOnly.Clear();
    }

    /// <summary>
    /// The owner is never hidden from. None needs a test of its own: an observer of level None
    /// isn't below None, so the comparison alone would let them see the object.
    /// </summary>
    protected override bool IsHiddenFrom(NetworkObject identity, ClientConnection observer) =>
        _invisible.TryGetValue(identity, out var seeLevel) && identity.Owner != observer
        && (seeLevel == EAdminLevel.None || LevelOf(observer) < seeLevel);

    private bool IsAdmin(ClientConnection observer) => LevelOf(observer) != EAdminLevel.None;

    /// <summary>
    /// Someone not authenticated, or still without a player, counts as None, and adminLevelOf isn't
    /// asked about them.
    /// </summary>
    private EAdminLevel LevelOf(ClientConnection observer) =>
        observer is { IsAuthenticated: true, Player: not null } ? adminLevelOf(observer) : EAdminLevel.None;
}
