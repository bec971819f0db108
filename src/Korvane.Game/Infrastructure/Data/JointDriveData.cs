namespace Korvane.Game.Infrastructure.Data;

/// <summary>How strongly a joint turns towards its goal.</summary>
public readonly record struct JointDriveData(float Spring, float Damper, float MaximumForce);
