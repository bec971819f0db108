using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.PopUp;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Infrastructure.Notices;

internal readonly record struct Answer(bool IsConfirmed, int Number = 0, EBalanceType Balance = EBalanceType.Cash);

/// <summary>
/// What a player is being asked. Answers don't say what they answer. So after a question that went without one, the next
/// counts only what was said when its own text had been on the player's screen for long enough to be read.
/// </summary>
/// <param name="isDoubtful">An answer to an earlier question may still be on its way.</param>
internal sealed class Question(WorldPlayer player, EPopUpType kind, Action<NetworkPopUpProvider> show, bool isDoubtful)
{
    private const double ReadingSeconds = 0.7;

    private readonly TaskCompletionSource<Answer> _answer = new();

    public Task<Answer> Answer => _answer.Task;

    public void Show()
    {
        show(player.Get<NetworkPopUpProvider>());
        if (isDoubtful)
            player.Connection.Mark();
    }

    /// <summary>For an answer that is just being received. A plain yes is no choice of how to pay.</summary>
    public bool IsMeantBy(EPopUpType answered) => answered == kind
        && (!isDoubtful || player.Connection.RemoteTime >= player.Connection.MarkReachedAt + ReadingSeconds);

    public void End(Answer answer) => _answer.SetResult(answer);
}

/// <summary>What a player is being asked now, and whether they owe an answer to something before it.</summary>
internal sealed class Questions
{
    /// <summary>Null while nobody asks.</summary>
    public Question? Open { get; private set; }

    private bool _isDoubtful;

    /// <summary>Takes the place of the one before.</summary>
    public Question Begin(WorldPlayer player, EPopUpType kind, Action<NetworkPopUpProvider> show)
    {
        End(null);
        Open = new(player, kind, show, _isDoubtful);
        Open.Show();
        return Open;
    }

    /// <param name="answer">Null when there was none, which is a no.</param>
    public void End(Answer? answer)
    {
        if (Open is not { } question)
            return;

        (Open, _isDoubtful) = (null, answer is null); // before whoever asked goes on, perhaps with the next one
        question.End(answer ?? default);
    }
}
