using Korvane.Game.Core.Vehicle.Model;

namespace Korvane.Game.Core.Vehicle.UI;

/// <summary>An owned vehicle as lists show it.</summary>
/// <param name="Name">A text key.</param>
/// <param name="IconData">Null without a picture.</param>
public sealed record VehicleViewItemData(uint Id, string Name, VehicleIconData? IconData, Color IconColor);
