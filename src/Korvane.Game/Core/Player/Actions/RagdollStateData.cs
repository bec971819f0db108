namespace Korvane.Game.Core.Player.Actions;

/// <summary>How somebody falls.</summary>
/// <param name="UseAutoDisable">Stands up by itself after a rest.</param>
/// <param name="UseAutoInactiveMode">Lets go of the pose once it lies still.</param>
/// <param name="Impulse">The speed of all limbs, or a push in newton seconds.</param>
/// <param name="UseSetVelocity">It is a speed.</param>
public readonly record struct RagdollStateData(
    bool UseAutoDisable, bool UseAutoInactiveMode, EActiveRagdollAnimation Animation, Vector3 Impulse, bool UseSetVelocity);
