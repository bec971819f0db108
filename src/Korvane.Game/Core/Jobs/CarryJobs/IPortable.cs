namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Something that is carried in both hands.</summary>
public interface IPortable
{
    void Place(Transform targetPoint);
    void Show();
    void Hide();
    void DestroyItem();
}
