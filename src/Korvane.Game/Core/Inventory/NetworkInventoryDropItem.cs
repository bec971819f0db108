/*
 * Shows a dropped item on clients and marks it as a trigger for picking up. When the client
 * starts, the synchronized Data is looked up in the item configs and the model is loaded in the
 * background; the component owns that model and releases it when destroyed.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Assets;
using Quillon.Network;

namespace Korvane.Game.Core.Inventory;

/// <summary>Something that lies on the ground, for whoever picks it up first.</summary>
public sealed partial class NetworkInventoryDropItem : NetworkComponent, ITriggerMarker
{
    private IInventoryItemsConfigService _items = null!; // Construct fills both when the client starts
    private IFactory _factory = null!;
    private GameObject? _visual; // null until the model is there, and for unknown items

    public event Action<ITriggerMarker>? Disabled;

    [SyncVar] public partial ItemData Data { get; private set; }

    public Vector3 Position => Transform.Position;
    public bool IsOnGround => true;

    public void Construct(IInventoryItemsConfigService items, IFactory factory) => (_items, _factory) = (items, factory);

    protected override void OnStartClient()
    {
        // Must come first: it leads to Construct, without which _items is still null on the next
        // line.
        RequestInjectUtils.RequestInject(this);
        // An unknown item and an invalid asset both end in the warning, and the item then lies
        // there without a model.
        if (_items.GetInventoryItemConfig(Data.Id)?.AssetOf(Data.Metadata) is { IsValid: true } asset)
            Host.Tasks.Detach(CreateVisualAsync(asset));
        else
            Log.Warning($"Item {Data.Id} lies on the ground, but nobody knows how it looks");
    }

    protected override void OnDisabled() => Disabled?.Invoke(this);

    protected override void OnDestroyed()
    {
        if (_visual is not null)
            _factory.ReleaseInstance(_visual);
    }

    private async Task CreateVisualAsync(AssetReference asset)
    {
        var visual = await _factory.InstantiateAsync<GameObject>(asset, null);
        // The item may be picked up while its model loads. OnDestroyed has then run with _visual
        // still null, so the model must be released here or it would stay in the world.
        if (Object.IsDestroyed)
        {
            _factory.ReleaseInstance(visual);
            return;
        }

        _visual = visual;
        visual?.Transform.SetPose(Transform.Position, Transform.Rotation);
    }
}
