using Korvane.Game.Core.Triggers.TriggerDetection;
using Quillon.Maths;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>A crate of the garrison that can be opened by those who shouldn't.</summary>
/// <param name="lid">Turns about its own origin.</param>
/// <param name="openRotate">Degrees, as the lid lies when it is open.</param>
public sealed class ArmyStealTriggerMarker(Transform lid, Vector3 openRotate) : TriggerMarker, IIdTriggerMarker
{
    private const float OpenDuration = 0.5f, OpenSeconds = 4;

    public string Id { get; set; } = "";

    public void PlayAnimation() => PlayAsync().Forget();

    private async Task PlayAsync()
    {
        lid.TurnLocalTo(Rotations.FromEuler(openRotate.X, openRotate.Y, openRotate.Z), OpenDuration);
        if (await Host.Tasks.Delay(OpenDuration + OpenSeconds, Object.LifeToken).Quietly())
            lid.TurnLocalTo(Quaternion.Identity, OpenDuration);
    }
}
