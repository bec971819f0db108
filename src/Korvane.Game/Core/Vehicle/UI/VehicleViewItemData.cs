using Korvane.Game.Core.Vehicle.Model;
using Quillon;

namespace Korvane.Game.Core.Vehicle.UI;

/// <summary>One of the player's vehicles, ready to be shown.</summary>
public sealed record VehicleViewItemData(uint Id, string Name, VehicleIconData? IconData, Color IconColor);
