using Quillon.Physics.Joints;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>How strong the muscles of a falling body are.</summary>
public sealed record ActiveRagdollConfig
{
    /// <summary>Of a body that only lies there.</summary>
    public JointMuscle DefaultDriveData { get; init; } = new(6, 2.5f, 60);

    /// <summary>Of one that tries to hold a pose.</summary>
    public JointMuscle ActiveDriveData { get; init; } = new(60, 6, 200);
}
