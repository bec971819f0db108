/*
 * Answers a request for one page of faction members; Members may be null.
 */
using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

public readonly record struct FractionMembersPageData(
    FractionMemberData[]? Members, bool HasNextPage, uint OnlineCount, uint TotalCount,
    EFractionInventoryState InventoryState);
