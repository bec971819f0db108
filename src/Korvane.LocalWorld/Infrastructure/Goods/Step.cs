using Korvane.Game.Core.Inventory;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>One thing of a deal that goes from one holder to another. Made by the class that keeps such things.</summary>
/// <param name="Remember">Returns what puts both sides back to how they are now.</param>
public sealed record Step(Holder From, Holder To, Func<Action> Remember, Func<Refusal?> Take, Func<Refusal?> Put)
{
    /// <summary>For the record: what went this way, once it has gone.</summary>
    public IReadOnlyList<ItemData> Items { get; init; } = [];

    /// <summary>What came back in exchange.</summary>
    public IReadOnlyList<ItemData> Returned { get; init; } = [];

    /// <summary>The balances that it has changed, once it has.</summary>
    public IReadOnlyList<BalanceChange> Balances { get; init; } = [];

    /// <summary>For the record, where the name of the whole deal says something else.</summary>
    public string? Name { get; init; }

    /// <summary>Beside the things, in dollars, once it has gone.</summary>
    public Func<decimal> Worth { get; init; } = static () => 0;

    /// <summary>Run when no step refuses any more: for what takes long to find, such as room for a vehicle.</summary>
    public Action Finish { get; init; } = static () => { };

    /// <summary>For work, and no present of the city.</summary>
    public bool IsEarned { get; init; }
}
