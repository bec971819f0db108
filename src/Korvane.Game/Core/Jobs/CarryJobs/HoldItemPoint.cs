namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Where in the hands a carried thing sits.</summary>
public sealed class HoldItemPoint : Component
{
    private IPortable? _item;

    public void PlaceItem(IPortable item)
    {
        _item = item;
        item.Place(Transform);
    }

    /// <summary>It stays where it is, unseen, until somebody destroys it.</summary>
    public void ReleaseItem() => _item?.Hide();
}
