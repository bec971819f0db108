using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>Something that goes along with an animation. It begins and ends with it, any number of times.</summary>
internal interface IScriptedAnimationHandler
{
    void Begin(Playback clip);
    void End();
}

/// <summary>The things and effects of the animation that a player shows, on every machine.</summary>
internal sealed class ScriptedAnimationHandlers(PlayerPropSlots slots, ScriptedAnimationConfig config)
{
    private readonly Dictionary<string, IScriptedAnimationHandler[]> _handlers = [];
    private AssetCacheService? _assets; // injected when the first animation begins
    private IScriptedAnimationHandler[] _current = [];

    public void Construct(AssetCacheService assets) => _assets = assets;

    public void Begin(string id, Playback clip)
    {
        EndCurrent();
        if (!_handlers.TryGetValue(id, out var handlers))
            _handlers.Add(id, handlers = Create(id));

        _current = handlers;
        foreach (var handler in handlers)
            handler.Begin(clip);
    }

    public void EndCurrent()
    {
        var ended = _current;
        _current = [];
        foreach (var handler in ended)
            handler.End();
    }

    private IScriptedAnimationHandler[] Create(string id)
    {
        var prop = config.PropBindings.LastOrDefault(binding => binding.AnimationId == id);
        var effects = config.VfxBindings.Where(binding => binding.AnimationId == id).ToList();
        if (prop is null && effects.Count == 0)
            return [];

        if (_assets is null)
            RequestInjectUtils.RequestInject(this);
        return
        [
            .. prop is null ? [] : (IScriptedAnimationHandler[])[new AnimationPropHandler(prop, slots, _assets!)],
            .. effects.Select(effect => new AnimationVfxHandler(effect, slots.Transform, _assets!)),
        ];
    }
}
