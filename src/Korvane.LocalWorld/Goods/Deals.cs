using Korvane.LocalWorld.Chronicles;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Storage;

namespace Korvane.LocalWorld.Goods;

/// <summary>Lets money, things and whatever else has a holder change hands: all of it or nothing, and never without a trace.</summary>
public sealed class Deals(WorldState state, Chronicle chronicle)
{
    private readonly List<Action[]> _unsaved = []; // for each deal that is not on the disk yet, what takes it back

    public Task<Refusal?> CloseAsync(Fact fact, params IEnumerable<Step> steps) => CloseAsync(fact, steps.ToArray(), true);

    /// <returns>Null when everything has changed hands and lies on the disk; else why nothing has.</returns>
    private async Task<Refusal?> CloseAsync(Fact fact, Step[] steps, bool _)
    {
        Action[] before = [.. steps.Select(static step => step.Remember())];
        // All is taken before anything is given, so that two full bags can swap.
        if ((FirstRefusal(static step => step.Take()) ?? FirstRefusal(static step => step.Put())) is { } refusal)
        {
            TakeBack(before);
            return refusal;
        }

        _unsaved.Add(before);
        chronicle.Tell(fact); // before the write, so that a quest's step is saved with the purchase
        var isKept = await state.KeepAsync([fact.Who, .. steps.Select(static step => step.From), .. steps.Select(static step => step.To)]);
        if (isKept)
        {
            _unsaved.Remove(before);
            return null;
        }

        for (var i = _unsaved.Count - 1; i >= 0; i--) // later deals stood on this one, and fail with it
            TakeBack(_unsaved[i]);
        _unsaved.Clear();
        return new Refusal("_noticeNotSaved");

        Refusal? FirstRefusal(Func<Step, Refusal?> act) => steps.Select(act).FirstOrDefault(static answer => answer is not null);
    }

    private static void TakeBack(Action[] before)
    {
        for (var i = before.Length - 1; i >= 0; i--)
            before[i]();
    }
}
