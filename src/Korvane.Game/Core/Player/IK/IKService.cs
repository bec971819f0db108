using Quillon;

namespace Korvane.Game.Core.Player.IK;

/// <summary>Moves limbs and head of a body to targets, over its animation.</summary>
public sealed class IKService : Component
{
    public IKTargets IKTargets { get; } = new();
}
