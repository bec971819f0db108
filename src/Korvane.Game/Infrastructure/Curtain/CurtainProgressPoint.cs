namespace Korvane.Game.Infrastructure.Curtain;

/// <summary>A share that the bar reaches in so many seconds while nothing can be measured.</summary>
public readonly record struct CurtainProgressPoint(float Target, float Duration);
