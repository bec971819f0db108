/*
 * Brings a player's wanted level to the client and carries officers' requests to the server. The
 * level is a synchronised value with a hook, so it can be read at any time, while the list and the
 * data for clearing somebody arrive as events that nothing stores. Requests go out only while the
 * client is active and are otherwise dropped without notice.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Fraction.Mechanics.Wanted;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>How much the police want a player, and what officers do about others. People are named by their short numbers.</summary>
public interface INetworkWantedProvider : INetworkProvider
{
    uint WantedLevel { get; }
    event Action<uint>? WantedLevelChanged;
    void SetWantedLevel(uint level);

    /// <summary>Those who can be charged.</summary>
    event Action<uint[]?>? WantedListReceived;

    /// <summary>Name and number of somebody who may be cleared.</summary>
    event Action<string, uint>? ClearWantedReceived;

    void WantedListRequest();
    void WantedGivePlayerRequest(WantedSection section, uint orderId);
    void ClearWantedRequest(IPlayer citizen);
    /// <summary>
    /// Takes a number such as ClearWantedReceived hands out, together with the cause;
    /// ClearWantedRequest sends a number only.
    /// </summary>
    void ClearWanted(uint citizenOrderedId, string cause);
    void SetClearWantedData(string citizenNickname, uint citizenOrderedId);
}

public sealed partial class NetworkWantedProvider : NetworkComponent, INetworkWantedProvider
{
    public event Action<uint>? WantedLevelChanged;
    public event Action<uint[]?>? WantedListReceived;
    public event Action<string, uint>? ClearWantedReceived;

    [SyncVar(nameof(OnWantedLevelChanged))] public partial uint WantedLevel { get; private set; }

    public void WantedListRequest()
    {
        if (ClientActive())
            CmdWantedListRequest();
    }

    public void WantedGivePlayerRequest(WantedSection section, uint orderId)
    {
        // Only the section's id travels, so the server has to find the section by it.
        if (ClientActive())
            CmdWantedGivePlayerRequest(section.Id, orderId);
    }

    public void ClearWantedRequest(IPlayer citizen)
    {
        if (ClientActive())
            CmdClearWantedRequest(citizen.OrderedPlayerId);
    }

    public void ClearWanted(uint citizenOrderedId, string cause)
    {
        if (ClientActive())
            CmdClearWanted(citizenOrderedId, cause);
    }

    [ServerOnly] public partial void SetWantedLevel(uint level);
    [ServerOnly] public partial void SetClearWantedData(string citizenNickname, uint citizenOrderedId);

    [Command] private partial void CmdWantedListRequest();
    [Command] private partial void CmdWantedGivePlayerRequest(uint sectionId, uint orderId);
    [Command] private partial void CmdClearWantedRequest(uint citizenOrderedId);
    [Command] private partial void CmdClearWanted(uint citizenOrderedId, string cause);

    /// <summary>
    /// No interface method sends this list; a client gets it by asking with WantedListRequest.
    /// Subscribe before asking, or the answer is lost.
    /// </summary>
    [TargetRpc] private void TargetWantedList(uint[] orderIds) => WantedListReceived?.Invoke(orderIds);

    [TargetRpc]
    private void TargetSetClearWantedData(string citizenNickname, uint citizenOrderedId) => ClearWantedReceived?.Invoke(citizenNickname, citizenOrderedId);

    /// <summary>
    /// Drops the old level, so a listener that wants to tell a rise from a fall has to remember the
    /// last one: 2 to 3 and 5 to 3 both arrive as 3.
    /// </summary>
    private void OnWantedLevelChanged(uint old, uint level) => WantedLevelChanged?.Invoke(level);
}
