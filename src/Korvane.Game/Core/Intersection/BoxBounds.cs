namespace Korvane.Game.Core.Intersection;

public interface IBoxBounded
{
    BoxBoundsData LocalBoxBoundsData { get; }
    BoxBoundsData GetWordBoundsData();
}

/// <summary>The room that an object takes.</summary>
public sealed class BoxBounds : Component, IBoxBounded
{
    public BoxBoundsData LocalBoxBoundsData { get; private set; }

    public void SetBounds(BoxBoundsData bounds) => LocalBoxBoundsData = bounds;

    public BoxBoundsData GetWordBoundsData() =>
        LocalBoxBoundsData.GetWorldSpaceBoundsData(Transform.Position, Transform.Rotation);
}
