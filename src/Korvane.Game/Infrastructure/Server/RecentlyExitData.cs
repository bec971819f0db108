// Only a server that several worlds share asks for these.
namespace Korvane.Game.Infrastructure.Server;

/// <summary>Somebody who has just left, and how to end the wait for their return.</summary>
public sealed record RecentlyExitData(uint Id, CancellationTokenSource Cts);
