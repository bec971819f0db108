namespace Korvane.Game.Core.Player.Actions;

/// <summary>An animation that takes the whole body.</summary>
/// <param name="Ended">Called at the end of a clip that doesn't loop.</param>
/// <param name="ReturnToMotionOnEnd">Otherwise the player keeps the last pose.</param>
public readonly record struct ScriptedAnimationData(string Id, Action? Ended, bool ReturnToMotionOnEnd);
