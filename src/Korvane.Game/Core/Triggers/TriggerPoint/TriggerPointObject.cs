using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

public static class TriggerPointObject
{
    /// <summary>The same on both sides.</summary>
    public static GameObject Build()
    {
        var point = new GameObject("TriggerPoint") { Layer = Layers.Trigger };
        point.Add<NetworkObject>();
        point.Add<NetworkTriggerPoint>();
        return point;
    }

    /// <summary>What a client adds, so that players find it. The marker says whether entering is enough.</summary>
    /// <param name="look">One metre wide in each direction.</param>
    public static void Dress<TMarker>(GameObject point, GameObject look) where TMarker : TriggerPointMarker, new()
    {
        point.Add(new SphereCollider { IsTrigger = true });
        point.Add<TMarker>();
        point.Add(SelectionMarkerPlace.Above(point, 2.1f));
        point.Add<Label>();
        point.Add(look);
        point.Add(new TriggerPointVolume(look.Transform));
    }

    /// <summary>As large as the server says.</summary>
    private sealed class TriggerPointVolume(Transform look) : Component
    {
        protected override void OnCreated() => Object.Get<NetworkTriggerPoint>().ScaleChanged += Apply;

        private void Apply(Vector3 scale)
        {
            look.LocalScale = scale;
            var volume = Object.Get<SphereCollider>();
            volume.Radius = scale.X;
            volume.Center = volume.Center with { Y = scale.X / 2 };
            volume.Rebuild();
        }
    }
}
