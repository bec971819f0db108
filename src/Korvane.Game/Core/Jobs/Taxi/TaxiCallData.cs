namespace Korvane.Game.Core.Jobs.Taxi;

/// <summary>The destination is where the caller waits.</summary>
public readonly record struct TaxiCallData(uint Id, Vector3 Destination);
