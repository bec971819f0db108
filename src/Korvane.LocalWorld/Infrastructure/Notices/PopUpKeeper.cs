using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.PopUp;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>
/// Asks players and waits for what they say. Silence is a no; whoever lives here nods after a moment. What a player does
/// themselves replaces an open question, what another player wants does not: see <see cref="Check"/>.
/// After a yes the player's screen waits until the returned task's continuation has run.
/// </summary>
public sealed class PopUpKeeper(NetworkServer server, WorldPlayers players, Courtesy courtesy, FrameTasks tasks, Clock time) : INetworkPopUpProviderCommands, IScopeStart
{
    private const string Kind = "question";
    private const double PatienceSeconds = 60, NodSeconds = 2;

    /// <summary>What was said in the last moment comes later on a line that stalls.</summary>
    private const double LateSeconds = 4;

    public void OnScopeStart()
    {
        server.Answer(this);
        players.Leaving += static player => player.Visit<Questions>().End(null);
    }

    /// <summary>Null when a player may ask another one something now; else they read that it has to wait.</summary>
    public Refusal? Check(WorldPlayer asker, Person other) => other is not WorldPlayer player
        || (CanRead(player) && player.Visit<Questions>().Open is null && courtesy.SecondsLeft(asker, player, Kind) == 0) ? null : new("_popUpBusy");

    /// <param name="asker">Another player who wants to know.</param>
    /// <param name="isPointless">Once it's true, the answer matters to nobody, and the question goes.</param>
    public async Task<bool> ConfirmAsync(Person player, NetworkPopUpData question, WorldPlayer? asker = null, Func<bool>? isPointless = null) =>
        (await AskAsync(player, asker, EPopUpType.Confirm, popUps => popUps.Server.TargetShowConfirmPopUp(question, true), isPointless)).IsConfirmed;

    /// <summary>For what can't be undone.</summary>
    public async Task<bool> ConfirmBySliderAsync(Person player, NetworkPopUpData question) =>
        (await AskAsync(player, null, EPopUpType.Confirm, popUps => popUps.Server.TargetShowSliderConfirmPopUp(question, true))).IsConfirmed;

    /// <summary>Null for a no.</summary>
    /// <param name="asker">Another player who wants the money.</param>
    public async Task<EBalanceType?> ChoosePaymentAsync(Person player, NetworkPopUpData question, WorldPlayer? asker = null)
    {
        var answer = await AskAsync(player, asker, EPopUpType.ConfirmPayment, popUps => popUps.Server.TargetShowPaymentConfirmPopUp(question));
        return answer.IsConfirmed && answer.Balance is EBalanceType.Cash or EBalanceType.Bank ? answer.Balance : null;
    }

    /// <summary>Null for a no.</summary>
    public async Task<int?> AskNumberAsync(WorldPlayer player, NetworkPopUpData question)
    {
        var answer = await AskAsync(player, null, EPopUpType.NumberInput, popUps => popUps.Server.TargetShowNumberInputPopUp(question));
        return answer.IsConfirmed ? answer.Number : null;
    }

    void INetworkPopUpProviderCommands.CmdResponseConfirmed(NetworkPopUpProvider popUps, bool isConfirmed, ClientConnection sender) =>
        Take(sender.Player(), EPopUpType.Confirm, new(isConfirmed));

    void INetworkPopUpProviderCommands.CmdResponseConfirmedPayment(
        NetworkPopUpProvider popUps, bool isConfirmed, EBalanceType balanceType, ClientConnection sender) =>
        Take(sender.Player(), EPopUpType.ConfirmPayment, new(isConfirmed, Balance: balanceType));

    void INetworkPopUpProviderCommands.CmdResponseNumberInput(
        NetworkPopUpProvider popUps, bool isConfirmed, int number, ClientConnection sender) =>
        Take(sender.Player(), EPopUpType.NumberInput, new(isConfirmed, number));

    /// <summary>What was meant for an earlier question counts for none, and the open one is asked again.</summary>
    private static void Take(WorldPlayer player, EPopUpType kind, Answer answer)
    {
        var questions = player.Visit<Questions>();
        if (questions.Open is { } open && open.IsMeantBy(kind))
        {
            questions.End(answer);
            return;
        }

        HideLoader(player);
        questions.Open?.Show();
    }

    private async Task<Answer> AskAsync(Person person, WorldPlayer? asker, EPopUpType kind, Action<NetworkPopUpProvider> show, Func<bool>? isPointless = null)
    {
        if (person is not WorldPlayer player)
        {
            await tasks.Delay(NodSeconds);
            return new Answer(person.Object is not null && !IsUpset(person));
        }

        if (!CanRead(player) || (asker is not null && Check(asker, player) is not null))
            return default;

        var question = player.Visit<Questions>().Begin(player, kind, show);
        await WaitAsync(player, question, isPointless ?? (static () => false));
        var given = await question.Answer;
        if (given.IsConfirmed)
            tasks.Detach(HideLoaderAsync(player));
        else if (asker is not null)
            courtesy.BeginPause(asker, player, Kind);
        return given;
    }

    private async Task WaitAsync(WorldPlayer player, Question question, Func<bool> isPointless)
    {
        var end = time.RealTime + PatienceSeconds;
        await tasks.Until(() => question.Answer.IsCompleted || time.RealTime > end || !CanRead(player) || isPointless());
        if (question.Answer.IsCompleted)
            return;

        player.Get<NetworkPopUpProvider>().Server.TargetCancelRequest();
        if (!isPointless() && await question.Answer.Within(LateSeconds))
            return;

        if (CanRead(player) && !isPointless())
            player.Notify(ENotificationType.Log, "_popUpTimeIsUp");
        player.Visit<Questions>().End(null);
    }

    /// <summary>No screen shows a question to those who lie on the ground or still load the city.</summary>
    private static bool CanRead(WorldPlayer player) => player is { Object: not null, HasEntered: true } && !player.Get<SyncDataFromServer>().IsKnocked
        && player.Get<SyncDataFromClient>().AnimationState is not (EAnimationState.Ragdoll or EAnimationState.StandUp);

    /// <summary>Nobody says yes to whoever has just struck them, or while they lie there.</summary>
    private static bool IsUpset(Person person) => person.Get<SyncDataFromClient>() is
        { AnimationState: EAnimationState.Flinch or EAnimationState.Ragdoll or EAnimationState.StandUp } or { ScriptedAnimationId: "scold" or "surrender" };

    /// <summary>In the next frame: whoever asked has then sent what follows from the answer.</summary>
    private async Task HideLoaderAsync(WorldPlayer player)
    {
        await tasks.NextFrame();
        HideLoader(player);
    }

    private static void HideLoader(WorldPlayer player)
    {
        if (player.Object is not null)
            player.Get<NetworkPopUpProvider>().Server.TargetHideLoader();
    }
}
