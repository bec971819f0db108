using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>Gives its object a look that is always the same. For networked objects without a choice of looks.</summary>
public sealed class VisualHandler : Component
{
    private NetworkPrefabsVisualFactory? _visualFactory; // null until somebody has injected it

    public required AssetReference VisualPrefabReference { get; init; }

    /// <summary>Without one, the object itself.</summary>
    public GameObject? Parent { get; init; }

    public void Construct(NetworkPrefabsVisualFactory visualFactory) => _visualFactory = visualFactory;

    protected override void OnStarted()
    {
        if (_visualFactory is null)
            RequestInjectUtils.RequestInject(this);
        _visualFactory?.CreateVisualGameObject(VisualPrefabReference, Parent ?? Object);
    }
}
