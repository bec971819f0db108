using Korvane.Content.Phone;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.Services;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.VoiceChat;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Phone;

/// <summary>
/// Connects two phones: rings, opens a room for both voices, counts the minutes, and tells each end how it went. Words cross on
/// their way, so whoever has dialled or talked hears exactly once that it's over, also when they have hung up themselves: until
/// then, what their phone hears is about that call and not about the next one.
/// </summary>
public sealed class Exchange(
    PhoneLines lines, Post post, WorldPlayers players, VoiceRoomAccess rooms, Purses purses, Deals deals, WorldTime time, Chronicle chronicle,
    Situations situations, Permissions permissions, Courtesy courtesy, FrameTasks tasks)
    : IScopeStart, IUpdate
{
    private const double RingSeconds = 30, MinuteSeconds = 60, AnswerSeconds = 3, LineSeconds = 7;
    private const ulong MinutePrice = 3;

    private readonly List<PhoneCall> _calls = [];

    /// <summary>A number of the city has been called, and somebody there has answered.</summary>
    public event Action<WorldPlayer, uint>? Answered;

    public void OnScopeStart()
    {
        players.Leaving += Drop;
        permissions.Lost += (who, possibility) =>
        {
            if (possibility == EPossibility.PhoneCall && who is WorldPlayer player)
                Drop(player);
        };
    }

    public void Update(float delta)
    {
        for (var i = _calls.Count - 1; i >= 0; i--)
        {
            var call = _calls[i];
            if (time.Now < call.Next)
                continue;

            call.Next = time.Now + MinuteSeconds;
            if (call.IsActive)
                tasks.Detach(ChargeAsync(call));
            else
                End(call, "_phoneNoAnswer");
        }
    }

    public void Dial(WorldPlayer caller, uint number)
    {
        var settings = caller.Visit<PhoneSettings>();
        if (settings.Call is { IsActive: false } ringing && ringing.Callee == caller && lines.Of(ringing.Caller.Holder).Number == number)
        {
            Answer(caller, isAccepted: true); // two who call each other want to talk
            if (ringing.IsOver) // they can't now
                caller.Get<NetworkPhoneProvider>().Server.TargetStopCall();
            return;
        }

        if (settings.Call is { } before)
            Leave(caller, before);
        var callee = lines.Find(number);
        var refusal = situations.Check(caller, EPossibility.PhoneCall) ?? (settings.IsInAirMode ? new("_phoneOwnFlightMode")
            : !IsFree(number) && purses.Get(caller.Holder, EBalanceType.Phone) < MinutePrice ? new("_notificationsNotEnoughPhoneMoney")
            : callee == caller || callee?.Visit<PhoneSettings>().Call is not null ? new("_phoneBusy")
            : callee is null ? lines.OwnerOf(number) is null ? null : new("_phoneUnreachable")
            : callee.Visit<PhoneSettings>() is var other && (other.IsInAirMode || other.Blocked.ContainsValue(lines.Of(caller.Holder).Number))
                ? new("_phoneUnreachable")
            : courtesy.SecondsLeft(caller, callee, "call") > 0 ? new("_phoneBusy") : null);
        if (refusal is not null)
        {
            caller.Answer(refusal);
            caller.Get<NetworkPhoneProvider>().Server.TargetStopCall();
            return;
        }

        var call = new PhoneCall(caller, callee, number, $"call {Guid.NewGuid():N}") { Next = time.Now + RingSeconds };
        _calls.Add(call);
        settings.Call = call;
        if (callee is null)
        {
            tasks.Detach(PickUpAsync(call));
            return;
        }

        courtesy.BeginPause(caller, callee, "call");
        callee.Visit<PhoneSettings>().Call = call;
        callee.Get<NetworkPhoneProvider>().Server.TargetRequestCall(lines.Of(caller.Holder).Number);
    }

    public void Answer(WorldPlayer callee, bool isAccepted)
    {
        if (callee.Visit<PhoneSettings>().Call is not { } call)
            callee.Get<NetworkPhoneProvider>().Server.TargetCancelRequest(); // it has ended meanwhile
        else if (!isAccepted)
            Leave(callee, call);
        else if (call.IsActive || call.Callee != callee)
            return; // people press twice
        else if (callee.Answer(situations.Check(callee, EPossibility.PhoneCall)) == EResult.Success)
            Connect(call);
        else
            End(call, "_phoneDeclined", callee);
    }

    /// <summary>Also for a call of their own that still rings. One that rings at their phone has come since, and isn't meant.</summary>
    public void HangUp(WorldPlayer player)
    {
        if (player.Visit<PhoneSettings>().Call is { } call && (call.IsActive || call.Caller == player))
            Leave(player, call);
    }

    /// <summary>Whoever leaves the city, falls, gets handcuffs or switches to flight mode can't talk any more.</summary>
    public void Drop(WorldPlayer player)
    {
        if (player.Visit<PhoneSettings>().Call is { } call)
            End(call, "_phoneLost", player);
    }

    private void Leave(WorldPlayer player, PhoneCall call) => End(call, call.IsActive || player == call.Caller ? null : "_phoneDeclined", player);

    private static bool IsFree(uint number) => PhoneBook.Find(number) is { Type: not EContactType.Default };

    private void Connect(PhoneCall call)
    {
        (call.IsActive, call.Next) = (true, time.Now); // the first minute is paid for at once
        rooms.Restrict(call.Room, call.Callee is { } callee ? [call.Caller, callee] : [call.Caller]);
        call.Caller.Get<NetworkPhoneProvider>().Server.TargetStartCall(call.Room, call.Number);
        call.Callee?.Get<NetworkPhoneProvider>().Server.TargetStartCall(call.Room, lines.Of(call.Caller.Holder).Number);
        chronicle.Tell(new(call.Caller.Holder, Verb.Called, $"number {call.Number}"));
        if (call.Callee is { } called)
            chronicle.Tell(new(called.Holder, Verb.Called, $"number {lines.Of(call.Caller.Holder).Number}"));
    }

    /// <summary>The city's people say one thing and hang up.</summary>
    private async Task PickUpAsync(PhoneCall call)
    {
        await tasks.Delay(AnswerSeconds);
        if (call.IsOver)
            return;

        Connect(call);
        var somebody = PhoneBook.Find(call.Number);
        call.Caller.Notify(new NotificationData(ENotificationType.Log, (float)LineSeconds, "_phoneSaid", true,
            [somebody?.NameKey ?? $"{call.Number}", post.NextLineOf(call.Number, call.Caller.Holder)], true, somebody is null ? 2 : 3));
        Answered?.Invoke(call.Caller, call.Number); // whoever sends somebody says so after the greeting
        await tasks.Delay(LineSeconds);
        End(call, null);
    }

    private async Task ChargeAsync(PhoneCall call)
    {
        if (!IsFree(call.Number) && await deals.CloseAsync(new(call.Caller.Holder, Verb.Paid, "call", Money: (long)MinutePrice),
            purses.Pay(call.Caller.Holder, Holder.City, MinutePrice, EBalanceType.Phone)) is { } refusal && !call.IsOver)
        {
            call.Caller.Answer(refusal.Key == Deals.NotSaved ? refusal : new("_notificationsNotEnoughPhoneMoney"));
            End(call, "_phoneLost", call.Caller);
        }
    }

    /// <param name="reason">What the others read; null where nothing needs to be said.</param>
    /// <param name="by">Whoever ended it knows why.</param>
    private void End(PhoneCall call, string? reason, WorldPlayer? by = null)
    {
        if (call.IsOver)
            return;

        call.IsOver = true;
        _calls.Remove(call);
        rooms.Release(call.Room);
        foreach (var player in (ReadOnlySpan<WorldPlayer?>)[call.Caller, call.Callee])
        {
            if (player is null)
                continue;

            player.Visit<PhoneSettings>().Call = null;
            if (player.Object is null)
                continue;

            var phone = player.Get<NetworkPhoneProvider>().Server;
            if (!call.IsActive && player == call.Callee)
                phone.TargetCancelRequest(); // it has rung in vain
            else
                phone.TargetStopCall();
            if (reason is not null && player != by && (call.IsActive || player == call.Caller))
                player.Notify(ENotificationType.Log, reason);
        }
    }
}
