using System.Numerics;
using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon;
using Quillon.Assets;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>A place where the server lets something begin.</summary>
public interface ITriggerPoint : ILabeled
{
    string Id { get; }
    Transform Transform { get; }

    /// <summary>Tells the server that the local player means this place. What follows is its business.</summary>
    void CmdTriggered();
}

/// <inheritdoc cref="ITriggerPoint"/>
public sealed partial class NetworkTriggerPoint : NetworkComponent, ITriggerPoint
{
    /// <summary>Metres beyond the edge from which the server still believes that somebody is there.</summary>
    public const float DistanceCheckOffset = 2;

    public readonly SyncList<string> LabelParams = new();

    private NetworkPrefabsVisualFactory? _visualFactory; // null on servers
    private GameObject? _visual; // null until it is loaded

    public NetworkTriggerPoint() => (Id, LabelLocalizeKey) = ("", "");

    [SyncVar] public partial string Id { get; private set; }
    [SyncVar(nameof(OnScaleChanged))] public partial Vector3 Scale { get; private set; }
    [SyncVar] public partial string LabelLocalizeKey { get; private set; }

    IReadOnlyList<string> ILabeled.LabelParams => LabelParams;
    bool ILabeled.IsLabelParamsLocalized => false;

    /// <summary>How the place looks; without a reference it has only its label.</summary>
    public AssetReference VisualPrefabReference { get; init; }

    public void Construct(NetworkPrefabsVisualFactory visualFactory) => _visualFactory = visualFactory;

    [Command(RequiresOwner = false)] public partial void CmdTriggered();

    protected override void OnStartClient()
    {
        RequestInjectUtils.RequestInject(this);
        if (VisualPrefabReference.IsValid)
            _visualFactory?.CreateVisualGameObject(VisualPrefabReference, Object, Show);
    }

    protected override void OnStopClient()
    {
        if (_visual is not null)
            _visualFactory?.ReleaseInstance(_visual);
    }

    private void Show(GameObject visual)
    {
        _visual = visual;
        visual.Transform.LocalScale = Scale;
    }

    private void OnScaleChanged(Vector3 old, Vector3 scale)
    {
        _visual?.Transform.LocalScale = scale;
        var volume = Object.Get<SphereCollider>();
        volume.Radius = scale.X;
        volume.Center = volume.Center with { Y = scale.X / 2 };
        volume.Rebuild();
    }
}
