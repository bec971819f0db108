using Quillon.Network;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>
/// A networked part of every player, the same on both sides. They find it by its place, so that stays for good: a new part takes
/// the next free one.
/// </summary>
public sealed record PlayerPart(int Place, Action<GameObject> AddTo)
{
    /// <param name="isPrivate">Its state concerns nobody but the player, so no other client is sent it.</param>
    public static PlayerPart Of<T>(int place, bool isPrivate = false) where T : NetworkComponent, new() => new(place, player =>
    {
        var part = player.Add<T>();
        if (isPrivate)
            part.SyncMode = SyncMode.Owner;
    });
}
