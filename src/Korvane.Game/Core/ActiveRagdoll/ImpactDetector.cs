using Quillon;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>Feels what runs into a player.</summary>
public sealed class ImpactDetector : Component;
