/*
 * Gives one slot of a farm's networked lists the shape of a field: whether it is rented, its crop
 * and the look of its plants. The constructor appends the entries for this slot, and the members
 * then read and write them through Index, so the network object holds that state and no copy is
 * kept here. Sow and Clear reset the whole field, Show changes a single plant.
 */
using System.Numerics;
using Korvane.Content.Farm;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Farm;
using Korvane.Plan;

namespace Korvane.LocalWorld.Farm;

/// <summary>One field to let, and its plants as everybody sees them.</summary>
internal sealed class FarmField
{
    private readonly NetworkFarm _farm;
    private readonly string[] _ids;

    public FarmField(NetworkFarm farm, Place place, int index, Func<Vector2, Vector3> onGround)
    {
        (_farm, Farm, Index, Sign) = (farm, place, index, onGround(FarmTable.SignOf(place, index)));
        Plants = [.. FarmTable.PlantsOf(place, index).Select(onGround)];
        _ids = [.. Plants.Select((_, i) => $"plant_{place.Id}_{index}_{i}")];
        // Index must be the position at which these two entries land, so the fields of one farm
        // have to be built in rising order from 0, one per index.
        farm.RentablePoints.Add(new RentablePointData(false, Sign));
        farm.CropTypes.Add(ECropType.None);
    }

    public Place Farm { get; }
    public int Index { get; }
    public Vector3 Sign { get; }
    public IReadOnlyList<Vector3> Plants { get; }
    public NetworkFarm Network => _farm;

    /// <summary>As people count.</summary>
    public string Number => $"{Index + 1}";

    public ECropType Crop => _farm.GetCropType(Index);

    public bool IsTaken
    {
        get => _farm.RentablePoints[Index].IsRented;
        set => _farm.RentablePoints[Index] = new RentablePointData(value, Sign);
    }

    public string IdOf(int plant) => _ids[plant];

    /// <summary>
    /// After Clear a plant has no entry, which reads as Empty.
    /// </summary>
    public EFarmPointState StateOf(int plant) => _farm.PointVisuals.TryGetValue(_ids[plant], out var data) ? data.State : EFarmPointState.Empty;

    /// <summary>What stood there before is gone.</summary>
    public void Sow(ECropType crop)
    {
        // Clear also sets the crop to None, so it has to run before the new crop is written.
        Clear();
        _farm.CropTypes[Index] = crop;
        for (var i = 0; i < Plants.Count; i++)
            Show(i, EFarmPointState.Empty);
    }

    public void Show(int plant, EFarmPointState state)
    {
        if (state == EFarmPointState.Empty)
            _farm.PointVisuals.Remove(_ids[plant]); // plants never grow back, so there is a new one
        _farm.PointVisuals[_ids[plant]] = new(Plants[plant], Index, state);
    }

    public void Clear()
    {
        foreach (var id in _ids)
            _farm.PointVisuals.Remove(id);
        _farm.CropTypes[Index] = ECropType.None;
    }
}
