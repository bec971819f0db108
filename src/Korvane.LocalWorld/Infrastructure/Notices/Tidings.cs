using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Tells people once what happened to them or to what is theirs. It also stays in the chat, and waits for whoever is away.</summary>
public sealed class Tidings(WorldPlayers players, WorldState state) : IScopeStart
{
    private const int Most = 6;

    public void OnScopeStart() => players.Entered += player =>
    {
        var missed = player.State.Get<MissedNotices>().Notices;
        foreach (var notice in missed)
            player.NotifyForGood(notice);
        missed.Clear();
    };

    /// <inheritdoc cref="NoticeExtensions.Notify(Person, ENotificationType, string, string[])"/>
    public void Tell(Holder character, ENotificationType type, string key, params string[] parameters) =>
        Tell(character, new(type, 0, key, true, parameters, false, NotificationData.AllParametersMask));

    public void Tell(Holder character, NotificationData notice)
    {
        if (character.Kind != HolderKind.Character)
            return;

        if (players.FindCharacter(character.Id) is { HasEntered: true } there)
        {
            there.NotifyForGood(notice);
            return;
        }

        var missed = state.Of(character).Get<MissedNotices>().Notices;
        missed.RemoveAll(earlier => earlier.Message == notice.Message); // a tax comes each hour, and the last word on it says enough
        missed.Add(notice);
        if (missed.Count > Most)
            missed.RemoveAt(0);
        _ = state.KeepAsync(character);
    }

    private sealed class MissedNotices
    {
        public List<NotificationData> Notices { get; init; } = [];
    }
}
