using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>
/// Asks players and waits for what they say. Who says nothing in time, for example because another question came between,
/// has said no; whoever lives here nods after a moment. After a yes the player's screen waits until the returned task's continuation has run.
/// </summary>
public sealed class PopUpKeeper(NetworkServer server, WorldPlayers players, FrameTasks tasks) : INetworkPopUpProviderCommands, IScopeStart
{
    private const double PatienceSeconds = 60, NodSeconds = 2;

    public void OnScopeStart()
    {
        server.Answer(this);
        players.Leaving += player => Complete(player, default);
    }

    public async Task<bool> ConfirmAsync(Person player, NetworkPopUpData question) =>
        (await AskAsync(player, popUps => popUps.Server.TargetShowConfirmPopUp(question, true))).IsConfirmed;

    /// <summary>For what can't be undone.</summary>
    public async Task<bool> ConfirmBySliderAsync(Person player, NetworkPopUpData question) =>
        (await AskAsync(player, popUps => popUps.Server.TargetShowSliderConfirmPopUp(question, true))).IsConfirmed;

    /// <summary>Null for a no.</summary>
    public async Task<EBalanceType?> ChoosePaymentAsync(Person player, NetworkPopUpData question)
    {
        var answer = await AskAsync(player, popUps => popUps.Server.TargetShowPaymentConfirmPopUp(question));
        return answer.IsConfirmed && answer.Balance is EBalanceType.Cash or EBalanceType.Bank ? answer.Balance : null;
    }

    /// <summary>Null for a no.</summary>
    public async Task<int?> AskNumberAsync(WorldPlayer player, NetworkPopUpData question)
    {
        var answer = await AskAsync(player, popUps => popUps.Server.TargetShowNumberInputPopUp(question));
        return answer.IsConfirmed ? answer.Number : null;
    }

    void INetworkPopUpProviderCommands.CmdResponseConfirmed(NetworkPopUpProvider popUps, bool isConfirmed, ClientConnection sender) =>
        Complete(sender.Player(), new Answer(isConfirmed));

    void INetworkPopUpProviderCommands.CmdResponseConfirmedPayment(
        NetworkPopUpProvider popUps, bool isConfirmed, EBalanceType balanceType, ClientConnection sender) =>
        Complete(sender.Player(), new Answer(isConfirmed, Balance: balanceType));

    void INetworkPopUpProviderCommands.CmdResponseNumberInput(
        NetworkPopUpProvider popUps, bool isConfirmed, int number, ClientConnection sender) =>
        Complete(sender.Player(), new Answer(isConfirmed, number));

    private async Task<Answer> AskAsync(Person person, Action<NetworkPopUpProvider> ask)
    {
        if (person is not WorldPlayer player)
        {
            await tasks.Delay(NodSeconds);
            return new Answer(person.Object is not null && !IsUpset(person));
        }

        if (player.Object is null)
            return default;

        Complete(player, default); // the new question takes the place of the old one
        var answer = new TaskCompletionSource<Answer>();
        player.Visit<Question>().Answer = answer;
        ask(player.Get<NetworkPopUpProvider>());
        if (!await answer.Task.Within(PatienceSeconds))
        {
            player.Get<NetworkPopUpProvider>().Server.TargetCancelRequest(); // or its answer would count for the next one
            player.Notify(ENotificationType.Log, "_popUpTimeIsUp");
            Complete(player, default);
        }

        var given = await answer.Task;
        if (given.IsConfirmed)
            tasks.Detach(HideLoaderAsync(player));
        return given;
    }

    /// <summary>Nobody says yes to whoever has just struck them, or while they lie there.</summary>
    private static bool IsUpset(Person person) => person.Get<SyncDataFromClient>() is
        { AnimationState: EAnimationState.Flinch or EAnimationState.Ragdoll or EAnimationState.StandUp } or { ScriptedAnimationId: "scold" or "surrender" };

    /// <summary>In the next frame: whoever asked has then sent what follows from the answer.</summary>
    private async Task HideLoaderAsync(WorldPlayer player)
    {
        await tasks.NextFrame();
        if (player.Object is not null)
            player.Get<NetworkPopUpProvider>().Server.TargetHideLoader();
    }

    private static void Complete(WorldPlayer player, Answer answer)
    {
        var question = player.Visit<Question>();
        var waiting = question.Answer;
        question.Answer = null; // before whoever asked goes on, perhaps with the next one
        waiting?.SetResult(answer);
    }

    private sealed class Question
    {
        public TaskCompletionSource<Answer>? Answer { get; set; } // null while nobody asks
    }

    private readonly record struct Answer(bool IsConfirmed, int Number = 0, EBalanceType Balance = EBalanceType.Cash);
}
