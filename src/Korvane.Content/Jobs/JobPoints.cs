using Korvane.Content.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.Jobs;

/// <summary>Rings on the ground into which somebody steps for work.</summary>
internal static class JobPoints
{
    private const float Reach = 1.8f, Height = 3; // metres

    public static GameObject BuildCarry()
    {
        var point = new GameObject("Job point") { Layer = Layers.Trigger };
        point.Add(new BoxCollider { IsTrigger = true, Size = new(Reach * 2, Height, Reach * 2), Center = new(0, Height / 2, 0) });
        point.Add<CarryJobTrigger>();
        point.Add(BuildLook(Reach));
        return point;
    }

    /// <summary>Only to be seen: whoever waits there notices by themselves.</summary>
    public static GameObject BuildLook(float radius)
    {
        var look = TriggerLook.Build();
        look.Transform.LocalScale = new(radius, 1, radius);
        return look;
    }
}
