using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.Teleport;

/// <summary>
/// Keeps the local player where they are while there may be no ground below: nothing moves them until all who asked for
/// it have let go.
/// </summary>
public sealed class PlayerStandstill(ILocalPlayerProvider players)
{
    private readonly HashSet<object> _owners = [];

    public void Hold(object owner)
    {
        _owners.Add(owner);
        Apply();
    }

    public void Release(object owner)
    {
        if (_owners.Remove(owner))
            Apply();
    }

    private void Apply()
    {
        if (players.Player is not { Transform.Object.IsDestroyed: false } player)
            return;

        var isFree = _owners.Count == 0;
        player.Movement.Enabled = isFree;
        player.Controller.Enabled = isFree && player.Transform.Parent is null; // who sits is carried
    }
}
