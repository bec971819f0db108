namespace Korvane.Game.Core.Player.Actions;

/// <summary>The step with which the next motion begins.</summary>
/// <param name="IsLeft">The left foot is up.</param>
/// <param name="Normalized">Share of the clip that is left out.</param>
public readonly record struct StepData(bool IsLeft, float Normalized);
