using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>What the server lets a player do at this moment. Ask right before offering or starting something.</summary>
public sealed partial class PossibilitySyncData : NetworkComponent
{
    /// <summary>Filled by the server.</summary>
    public readonly SyncSet<EPossibility> Possibilities = new();

    public bool HasPossibility(EPossibility possibility) => Possibilities.Contains(possibility);

    public bool HasPossibilities(params ReadOnlySpan<EPossibility> possibilities)
    {
        foreach (var possibility in possibilities)
        {
            if (!HasPossibility(possibility))
                return false;
        }

        return true;
    }

    // For developers. The server listens to head administrators only.
    [Command] public partial void CmdCheatAddProvider(EPossibility possibility, bool isAdmin);
    [Command] public partial void CmdCheatRemoveProvider(EPossibility possibility, bool isAdmin);
    [Command] public partial void CmdCheatAddBlocker(EPossibility possibility, bool isAdmin);
    [Command] public partial void CmdCheatRemoveBlocker(EPossibility possibility, bool isAdmin);
}
