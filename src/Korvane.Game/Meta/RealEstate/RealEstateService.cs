namespace Korvane.Game.Meta.RealEstate;

public abstract class RealEstateService
{
    /// <summary>The player is in a house, and its rooms stand.</summary>
    public abstract bool IsInside { get; }

    public abstract void ShowInsideInfo();
}
