using Quillon.Assets;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>How the visible model of a vehicle comes to be.</summary>
public abstract record VehicleModelConfig;

/// <summary>One template holds the whole vehicle.</summary>
public sealed record ImpartialModelConfig(AssetReference PrefabReference) : VehicleModelConfig;
