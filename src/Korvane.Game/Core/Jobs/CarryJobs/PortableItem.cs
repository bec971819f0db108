namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Rests on the root of something that is carried; what can be seen hangs below it.</summary>
public sealed class PortableItem : Component, IPortable
{
    public required GameObject View { get; init; }

    public void Place(Transform targetPoint)
    {
        targetPoint.Object.Add(Object);
        Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }

    public void Show() => View.Active = true;
    public void Hide() => View.Active = false;
    public void DestroyItem() => Object.Destroy();
}
