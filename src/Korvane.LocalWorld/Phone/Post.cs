using Korvane.Content.Phone;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Meta.Phone;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Phone;

/// <summary>Carries messages. Whoever is away, or in flight mode, finds them later.</summary>
public sealed class Post(
    PhoneLines lines, WorldPlayers players, Purses purses, Deals deals, WorldState state, Situations situations, Clock clock, FrameTasks tasks) : IScopeStart
{
    private const int MostLetters = 200, MostMessages = 2_000, MostAnnounced = 20;
    private const ulong Price = 1;
    private const double ThinkingSeconds = 2;

    private readonly Dictionary<(Holder Listener, uint Number), int> _said = []; // how much each of the city's people has told somebody

    public void OnScopeStart() => players.Entered += player =>
    {
        var line = lines.Of(player.Holder);
        if (!line.IsGreeted)
        {
            line.IsGreeted = true;
            Store(player.Holder, FromBank(line.Number, "_phoneBankGreeting")); // without a notice: whoever has just arrived reads enough
        }

        Catch(player);
    };

    /// <summary>All that the phone shows, the player's own included.</summary>
    public void SendAll(WorldPlayer player)
    {
        if (player.Object is null || !player.Visit<PhoneSettings>().Reading.TryKeep(clock.RealTime))
            return;

        var line = lines.Of(player.Holder);
        Show(player, line.Messages.SkipLast(line.Unheard)); // in flight mode the last ones still wait
    }

    /// <summary>All anew, and what came meanwhile one by one, so that it is announced.</summary>
    public void Catch(WorldPlayer player)
    {
        if (player.Object is null)
            return;

        var line = lines.Of(player.Holder);
        var unheard = line.Messages.TakeLast(Math.Min(line.Unheard, MostAnnounced)).ToArray();
        Show(player, line.Messages.SkipLast(unheard.Length));
        foreach (var message in unheard)
            player.Get<NetworkPhoneProvider>().Server.TargetReceiveMessage(message);
        line.Unheard = 0;
    }

    public async Task WriteAsync(WorldPlayer player, uint target, string text)
    {
        if (!PlayerTextUtils.TrySanitize(text, MostLetters, out var clean))
            return;

        var refusal = !player.Visit<TalkPace>().TryKeep(clock.RealTime) ? new("_chatTooFast")
            : player.Visit<PhoneSettings>().IsInAirMode ? new Refusal("_phoneOwnFlightMode")
            : situations.Check(player, EPossibility.ChatWrite)
            ?? await deals.CloseAsync(new(player.Holder, Verb.Paid, "message"), purses.Pay(player.Holder, Holder.City, Price, EBalanceType.Phone));
        if (refusal is not null)
        {
            player.Answer(refusal);
            SendAll(player); // or the phone would show what was never sent
            return;
        }

        var message = new MessageData(lines.Of(player.Holder).Number, target, clean, Now, false, null);
        Store(player.Holder, message);
        if (lines.OwnerOf(target) is not { } owner)
        {
            tasks.Detach(AnswerAsync(player, target));
            return;
        }

        if (owner != player.Holder)
            Deliver(owner, message);
    }

    /// <summary>A message of the city's own, with a notice of its own.</summary>
    public void Send(WorldPlayer player, SystemMessageData data)
    {
        Store(player.Holder, data.MessageData);
        if (player.Object is not null)
            player.Get<NetworkPhoneProvider>().Server.TargetReceiveSystemMessage(data);
    }

    /// <summary>Somebody of the city writes by themselves.</summary>
    /// <param name="sender">A number of the <see cref="PhoneBook"/>.</param>
    public void Write(WorldPlayer player, uint sender, string key) => Deliver(player.Holder, new(sender, lines.Of(player.Holder).Number, key, Now, true, []));

    /// <summary>A text key of what somebody of the city says next to whoever listens.</summary>
    public string NextLineOf(uint number, Holder listener)
    {
        if (PhoneBook.Find(number) is not { } somebody)
            return PhoneBook.WrongNumberKey;

        var said = _said.GetValueOrDefault((listener, number));
        _said[(listener, number)] = said + 1;
        return somebody.LineKey(said);
    }

    private long Now => new DateTimeOffset(clock.UtcNow).ToUnixTimeSeconds();

    private MessageData FromBank(uint target, string key) => new(PhoneBook.Bank.Number, target, key, Now, true, []);

    /// <summary>The last ones that fit.</summary>
    private static void Show(WorldPlayer player, IEnumerable<MessageData> messages) => player.Get<NetworkPhoneProvider>().Server.TargetSendPhoneData(
        [.. Enumerable.Reverse(Portion.Of(messages.Reverse(), static message => [message.Message, .. message.MessageParams?.Select(static parameter => parameter.Value) ?? []]))]);

    private async Task AnswerAsync(WorldPlayer player, uint number)
    {
        await tasks.Delay(ThinkingSeconds);
        Deliver(player.Holder, new(number, lines.Of(player.Holder).Number, NextLineOf(number, player.Holder), Now, true, []));
    }

    private void Deliver(Holder owner, MessageData message)
    {
        var player = players.FindCharacter(owner.Id) is { Object: not null, HasEntered: true } there ? there : null;
        if (player?.Visit<PhoneSettings>().Blocked.ContainsValue(message.Sender) == true)
            return; // the sender learns nothing of it

        Store(owner, message);
        if (player?.Visit<PhoneSettings>().IsInAirMode == false)
            player.Get<NetworkPhoneProvider>().Server.TargetReceiveMessage(message);
        else
            lines.Of(owner).Unheard++;
    }

    private void Store(Holder owner, MessageData message)
    {
        var messages = lines.Of(owner).Messages;
        messages.Add(message);
        if (messages.Count > MostMessages)
            messages.RemoveRange(0, messages.Count - MostMessages);
        state.Keep(owner);
    }
}
