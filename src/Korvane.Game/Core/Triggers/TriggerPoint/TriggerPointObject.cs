using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>The same on both sides; its marker says whether entering is enough.</summary>
public static class TriggerPointObject
{
    public static GameObject Build<TMarker>() where TMarker : TriggerPointMarker, new()
    {
        var point = new GameObject("TriggerPoint") { Layer = Layers.Trigger };
        point.Add<NetworkObject>();
        point.Add(new NetworkTriggerPoint { VisualPrefabReference = AssetKeys.Of("TriggerPoint") });
        point.Add(new SphereCollider { IsTrigger = true });
        point.Add<TMarker>();
        point.Add<Label>();
        return point;
    }
}
