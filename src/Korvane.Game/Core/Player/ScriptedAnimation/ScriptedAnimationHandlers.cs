/*
 * Starts and stops the prop and effects that belong to an animation id. Begin ends the previous
 * animation, asks for the services if they are missing, then looks up the bindings in the config.
 * _current holds the running effects, so that EndCurrent can stop them without knowing the id.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>The things and effects of the animation that a player shows, on every machine.</summary>
internal sealed class ScriptedAnimationHandlers(PlayerPropSlots slots, ScriptedAnimationConfig config)
{
    /// <summary>
    /// Kept by id and used again, because each handler remembers its mark and its living effects.
    /// </summary>
    private readonly Dictionary<string, AnimationVfxHandler[]> _effects = [];
    private AssetCacheService? _assets; // null until it has asked, like the next
    private AnimationPropHandler? _prop;
    private AnimationVfxHandler[] _current = [];

    public void Construct(AssetCacheService assets, AnimationProps props) => (_assets, _prop) = (assets, new(slots, props));

    public void AskForServices()
    {
        if (_assets is null)
            RequestInjectUtils.RequestInject(this);
    }

    public void Begin(string id, Playback clip)
    {
        // Has to come first: the prop handler ignores a Begin while it still has a binding.
        EndCurrent();
        AskForServices();
        if (config.FindProp(id) is { } prop)
            _prop!.Begin(prop);
        if (config.FindEffects(id) is not { } bindings)
            return;

        if (!_effects.TryGetValue(id, out var effects))
            _effects.Add(id, effects = [.. bindings.Select(effect => new AnimationVfxHandler(effect, slots.Transform, _assets!))]);
        _current = effects;
        foreach (var effect in effects)
            effect.Begin(clip);
    }

    public void EndCurrent()
    {
        // Emptied before anything ends, so a second call finds no effects, and the prop handler
        // returns when it has no binding.
        var ended = _current;
        _current = [];
        _prop?.End();
        foreach (var effect in ended)
            effect.End();
    }
}
