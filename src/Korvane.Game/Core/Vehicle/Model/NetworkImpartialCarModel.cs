namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>A car that comes in one piece.</summary>
public sealed class NetworkImpartialCarModel : NetworkCarModel;
