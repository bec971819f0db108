using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Nickname;

/// <summary>Writes people down under new names.</summary>
public sealed class Registry(ICharacterBook characters, WorldState state)
{
    /// <summary>Somebody in the city, whose new name others may have to learn.</summary>
    public event Action<WorldPlayer>? Renamed;

    /// <summary>With a capital, as in the lobby, however somebody in a hurry types it.</summary>
    public static string Spell(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    public void Rename(WorldPlayer player, string firstName, string lastName)
    {
        Write(player, firstName, lastName);
        state.Keep(player.Holder);
    }

    /// <summary>For deals.</summary>
    public Step Change(WorldPlayer player, string firstName, string lastName) => new(player.Holder, Holder.City, () =>
    {
        var (first, last) = characters.Find(player.CharacterId) is { } before ? (before.FirstName ?? "", before.LastName ?? "") : ("", "");
        return () => Write(player, first, last);
    }, static () => null, () =>
    {
        Write(player, firstName, lastName);
        return null;
    });

    private void Write(WorldPlayer player, string firstName, string lastName)
    {
        player.Nickname = string.Format(Game.Constants.PlayerNicknameFormat, firstName, lastName);
        if (characters.Find(player.CharacterId) is { } character)
            (character.FirstName, character.LastName) = (firstName, lastName);
        if (player.Object is null)
            return;

        player.Get<NetworkCommonProvider>().Server.TargetUpdateOwnNickname(player.Nickname);
        Renamed?.Invoke(player);
    }
}
