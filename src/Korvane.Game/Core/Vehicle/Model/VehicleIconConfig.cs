using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.Model;

/// <param name="PaintMask">The painted surfaces in white, drawn over the icon in the vehicle's colour.</param>
public sealed record VehicleIconData(Picture? Icon, Picture? PaintMask);

/// <param name="AsSold">In the paint of the works, for whatever belongs to nobody yet.</param>
public sealed record VehicleIconConfig(VehicleIconData IconData, Picture AsSold);

/// <summary>A model to look at, without physics. All that is made from it share the paint.</summary>
public sealed record VehicleVisualModelConfig(Template ModelPrefab, Material PaintMaterial);
