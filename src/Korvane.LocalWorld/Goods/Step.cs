using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Storage;

namespace Korvane.LocalWorld.Goods;

/// <summary>One thing of a deal that goes from one holder to another. Made by the class that keeps such things.</summary>
/// <param name="Remember">Returns what puts both sides back to how they are now.</param>
public sealed record Step(Holder From, Holder To, Func<Action> Remember, Func<Refusal?> Take, Func<Refusal?> Put);
