// Only a server that several worlds share asks for these.
namespace Korvane.Game.Meta.ExitMarker;

/// <summary>On a server: a marker that stands, and how to take it away before its time.</summary>
public sealed record RecentlyExitMarkerData(NetworkExitMarker ExitMarker, CancellationTokenSource Cts);
