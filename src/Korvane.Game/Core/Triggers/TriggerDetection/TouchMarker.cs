using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Quillon.Physics;

namespace Korvane.Game.Core.Triggers.TriggerDetection;

/// <summary>
/// Makes a thing one that players can touch: derive a class for each kind, add it with <see cref="TouchMarker.AddTo{TMarker}"/>, say in the
/// feature's offers what the button shows, and answer with <see cref="TriggerInteractionService.Answer{TMarker}"/>.
/// </summary>
/// <typeparam name="TThing">The part of the thing that the answer needs.</typeparam>
public abstract class TouchMarker<TThing> : TriggerMarker where TThing : class
{
    public TThing Thing => field ??= Object.FindInParent<TThing>()
        ?? throw new InvalidOperationException($"'{Object.Root}' has a {GetType().Name} but no {typeof(TThing).Name}");
}

public static class TouchMarker
{
    /// <param name="radius">Metres from which a player on foot reaches it.</param>
    /// <param name="height">Metres above its origin where the sign floats.</param>
    public static void AddTo<TMarker>(GameObject thing, float radius = 1.5f, float height = 1.2f) where TMarker : TriggerMarker, new()
    {
        var touch = new GameObject("Touch") { Layer = Layers.Trigger };
        touch.Add(new SphereCollider { IsTrigger = true, Radius = radius, Center = new(0, height / 2, 0) });
        touch.Add(SelectionMarkerPlace.Above(touch, height));
        touch.Add<TMarker>();
        thing.Add(touch);
    }
}
