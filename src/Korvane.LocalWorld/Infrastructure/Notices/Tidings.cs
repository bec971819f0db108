using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Tells people once what happened to them or to what is theirs. It also stays in the chat, and waits for whoever is away.</summary>
public sealed class Tidings(WorldPlayers players, WorldState state, Clock time) : IScopeStart, IUpdate
{
    private const int Most = 6;

    private readonly List<Told> _onTheWay = [];

    public void OnScopeStart()
    {
        players.Entered += player =>
        {
            var missed = player.State.Get<MissedNotices>().Notices;
            var notices = missed.ToArray();
            missed.Clear();
            foreach (var notice in notices)
                Tell(player.Holder, notice);
        };
        players.Leaving += player =>
        {
            foreach (var told in _onTheWay.FindAll(told => told.Player == player))
                told.Answer(false);
            _onTheWay.RemoveAll(told => told.Player == player);
        };
    }

    public void Update(float delta)
    {
        for (var i = _onTheWay.Count - 1; i >= 0; i--)
        {
            var told = _onTheWay[i];
            if (told.Player.Connection.HeardUntil < told.At)
                continue;

            _onTheWay.RemoveAt(i);
            told.Answer(true);
        }
    }

    /// <inheritdoc cref="NoticeExtensions.Notify(Person, ENotificationType, string, string[])"/>
    public void Tell(Holder character, ENotificationType type, string key, params string[] parameters) =>
        Tell(character, new(type, 0, key, true, parameters, false, NotificationData.AllParametersMask));

    public void Tell(Holder character, NotificationData notice)
    {
        if (character.Kind != HolderKind.Character)
            return;

        if (players.FindCharacter(character.Id) is { HasEntered: true } there)
        {
            Tell(there, notice, hasCome =>
            {
                if (!hasCome)
                    Keep(character, notice);
            });
        }
        else
            Keep(character, notice);
    }

    /// <summary>To somebody who is here, as it seems.</summary>
    /// <param name="answer">Gets true when it has reached them, and false when their line had broken before.</param>
    public void Tell(WorldPlayer player, NotificationData notice, Action<bool> answer)
    {
        player.NotifyForGood(notice);
        _onTheWay.Add(new(player, time.WallTime, answer));
    }

    private void Keep(Holder character, NotificationData notice)
    {
        var missed = state.Of(character).Get<MissedNotices>().Notices;
        missed.RemoveAll(earlier => earlier.Message == notice.Message); // a tax comes each hour, and the last word on it says enough
        missed.Add(notice);
        if (missed.Count > Most)
            missed.RemoveAt(0);
        state.Keep(character);
    }

    private readonly record struct Told(WorldPlayer Player, double At, Action<bool> Answer);

    private sealed class MissedNotices
    {
        public List<NotificationData> Notices { get; init; } = [];
    }
}
