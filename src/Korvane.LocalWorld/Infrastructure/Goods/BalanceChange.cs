using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>How much somebody had in one place, and has now.</summary>
public readonly record struct BalanceChange(Holder Who, EBalanceType Type, ulong Before, ulong After);
