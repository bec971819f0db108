using Korvane.Game.Core.Data;
using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Network;

namespace Korvane.Game.Core.Farm;

/// <summary>A farm whose fields are let: what grows on which, how far each plant is, and the question what to plant.</summary>
public sealed partial class NetworkFarm : NetworkComponent, IRentablePointsProvider
{
    /// <summary>The server changes fields where they are, and never adds or removes one later.</summary>
    public readonly SyncList<RentablePointData> RentablePoints = new();

    /// <summary>One for each field.</summary>
    public readonly SyncList<ECropType> CropTypes = new();

    /// <summary>By the id of the trigger that stands there for whoever works it.</summary>
    public readonly SyncDictionary<string, FarmPointVisualData> PointVisuals = new();

    private FarmService? _service; // null where nobody looks

    [SyncVar] public partial string Id { get; private set; } = "";

    public event Action<string, int, RentablePointData>? RentableChanged;
    public event Action<NetworkFarm, string, FarmPointVisualData>? PlantVisualAdded;
    public event Action<NetworkFarm, string, FarmPointVisualData>? PlantVisualChanged;
    public event Action<string>? PlantRemoved;

    /// <summary>The server wants to know what this player plants.</summary>
    public event Action<NetworkCropData[], FarmingSkillData>? OpenCropSelectionViewRequested;

    public IReadOnlyList<RentablePointData> Points => RentablePoints;

    public void Construct(FarmService? service = null) => _service = service;

    /// <param name="cropType">None when the player has closed the window.</param>
    public void SendSelectedCrop(ECropType cropType)
    {
        if (ClientActive())
            CmdCropSelected(cropType);
    }

    /// <summary>None for a field that there isn't.</summary>
    public ECropType GetCropType(int fieldIndex) => fieldIndex >= 0 && fieldIndex < CropTypes.Count ? CropTypes[fieldIndex] : ECropType.None;

    protected override void OnStartClient()
    {
        RequestInjectUtils.RequestInject(this);
        PointVisuals.Changed += OnPlantChanged;
        _service?.AddNetworkFarm(this);
        RentablePoints.Changed += OnFieldChanged;
    }

    protected override void OnStopClient()
    {
        _service?.RemoveNetworkFarm(this);
        RentablePoints.Changed -= OnFieldChanged;
        PointVisuals.Changed -= OnPlantChanged;
    }

    [Command(RequiresOwner = false)] private partial void CmdCropSelected(ECropType cropType);

    [TargetRpc]
    private void TargetShowCropSelectionView(ClientConnection? target, NetworkCropData[] networkCropData, FarmingSkillData skillData) =>
        OpenCropSelectionViewRequested?.Invoke(networkCropData ?? [], skillData);

    [TargetRpc]
    private void TargetFieldRented(ClientConnection? target, int index) => _service?.SetOwnField(this, index);

    private void OnFieldChanged(SyncListOperation operation, int index, RentablePointData before, RentablePointData after)
    {
        if (index >= 0 && index < RentablePoints.Count)
            RentableChanged?.Invoke(Id, index, RentablePoints[index]);
    }

    private void OnPlantChanged(SyncDictionaryOperation operation, string? key, FarmPointVisualData before, FarmPointVisualData after)
    {
        if (operation == SyncDictionaryOperation.OP_ADD)
            PlantVisualAdded?.Invoke(this, key!, after);
        else if (operation == SyncDictionaryOperation.OP_SET)
            PlantVisualChanged?.Invoke(this, key!, after);
        else if (operation == SyncDictionaryOperation.OP_REMOVE)
            PlantRemoved?.Invoke(key!);
    }
}
