using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>Lets money, things and whatever else has a holder change hands: all of it or nothing, and never without a trace.</summary>
public sealed class Deals(WorldState state, Chronicle chronicle, GiftLimits limits, FrameTasks tasks)
{
    /// <summary>The key of the refusal by a full disk: the same deal may go through a moment later.</summary>
    public const string NotSaved = "_noticeNotSaved";

    private const double SecondsBetweenTries = 10;

    /// <summary>It lies on the disk and can't be taken back any more.</summary>
    public event Action<Fact, IReadOnlyList<Step>>? Closed;

    /// <summary>What the steps do is there as soon as this returns; the task waits for the disk.</summary>
    /// <param name="fact">What somebody has done by it. It is told when all has changed hands.</param>
    /// <returns>Null when it lies on the disk; else why nothing has changed.</returns>
    public Task<Refusal?> CloseAsync(Fact fact, params IEnumerable<Step> steps)
    {
        Step[] all = [.. steps];
        all = [.. all, .. limits.Count(all)];
        var before = new Action[all.Length];
        for (var i = 0; i < all.Length; i++)
            before[i] = all[i].Remember();

        try
        {
            // All is taken before anything is given, so that two full bags can swap.
            var refusal = FirstRefusal(all, static step => step.Take()) ?? FirstRefusal(all, static step => step.Put());
            if (refusal is not null)
            {
                TakeBack(before);
                return Task.FromResult<Refusal?>(refusal);
            }

            foreach (var step in all)
                step.Finish();
        }
        catch
        {
            TakeBack(before);
            throw;
        }

        var holders = all.SelectMany(static step => (Holder[])[step.From, step.To]).Append(fact.Who);
        var kept = state.KeepAsync(holders.Where(static holder => holder != Holder.City), () =>
        {
            chronicle.TakeBack(fact);
            TakeBack(before);
        });
        chronicle.Tell(fact); // before the write, so that a quest's step is saved with the purchase
        return AnswerAsync();

        async Task<Refusal?> AnswerAsync()
        {
            if (!await kept)
                return new(NotSaved);

            Closed?.Invoke(fact, all);
            return null;
        }
    }

    /// <summary>The same for what falls due by itself, such as an hour's income: nobody could ask for it again, so it waits until the disk has room.</summary>
    /// <param name="create">Called for each try, since a step tells what it has done.</param>
    /// <returns>Null, or why it will never be.</returns>
    public async Task<Refusal?> InsistAsync(Fact fact, Func<IEnumerable<Step>> create)
    {
        var refusal = await CloseAsync(fact, create());
        while (refusal is { Key: NotSaved })
        {
            await tasks.Delay(SecondsBetweenTries);
            refusal = await CloseAsync(fact, create());
        }

        return refusal;
    }

    private static Refusal? FirstRefusal(Step[] steps, Func<Step, Refusal?> act)
    {
        foreach (var step in steps)
        {
            if (act(step) is { } refusal)
                return refusal;
        }

        return null;
    }

    private static void TakeBack(Action[] before)
    {
        for (var i = before.Length - 1; i >= 0; i--)
            before[i]();
    }
}
